// Each test file works on a data folder of its own.
const { mkdtempSync } = require('node:fs');
const { tmpdir } = require('node:os');
const { join } = require('node:path');

process.env.DATA_DIR = mkdtempSync(join(tmpdir(), 'velmora-test-'));
process.env.TEST_CONTROL = '1';
process.env.WORD_MS = '0';
