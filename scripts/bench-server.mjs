// How fast the server answers a plain call, how many it answers in a second on one core, and whether
// it still does so for somebody with years behind them: while it works on one call, all others wait.
import { Agent, request } from 'node:http';
import { join } from 'node:path';
import Database from 'libsql';
import { startServer } from '../e2e/test-server.ts';
import { median, report } from './measuring.mjs';

const CALLS = 3000;
const AT_ONCE = 16;
const SESSIONS = 20_000;
const LINES = 50_000;

const began = performance.now();
const server = await startServer();
report('server: start to first call', Math.round(performance.now() - began), 'ms');
const agent = new Agent({ keepAlive: true, maxSockets: AT_ONCE });
try {
  const { accessToken, id } = (await call('/test/sign-in', { account: 'ada@example.com' })).data;
  const plain = () => call('/user/getInfoByToken', {}, accessToken);
  for (let i = 0; i < 500; i++) await plain();

  report('server: plain call', await timeOf(plain, 500), 'ms');

  const start = performance.now();
  let left = CALLS;
  const worker = async () => {
    while (left-- > 0) await plain();
  };
  await Promise.all(Array.from({ length: AT_ONCE }, worker));
  const perSecond = CALLS / ((performance.now() - start) / 1000);
  report('server: plain calls a second', Math.round(perSecond));

  const soulId = yearsFor(id);
  const session = { soulId, target: 'Read', duration: 25, timerMode: '1' };
  const { data: task } = await call('/zorbel/task/create', session, accessToken);
  const old = [
    ['word of a companion', '/zorbel/poke', { soulId, interactionType: 301, streamAudio: true }],
    ['page of records', '/zorbel/task/list', { pageIndex: 1 }],
    [
      'summary of a day',
      '/zorbel/task/summary',
      { date: new Date().toISOString().slice(0, 10), mode: 1 },
    ],
    ['end of a session', '/zorbel/task/update', { id: task.id, result: 0 }],
  ];
  for (const [name, path, body] of old) {
    const time = await timeOf(() => call(path, body, accessToken), 20);
    report(`server, after years: ${name}`, time, 'ms', 50);
  }
} finally {
  agent.destroy();
  await server.stop();
}

async function timeOf(work, times) {
  const found = [];
  for (let i = 0; i < times; i++) {
    const start = performance.now();
    await work();
    found.push(performance.now() - start);
  }
  return Number(median(found).toFixed(2));
}

/** Sessions and talk of years; answers with which companion. */
function yearsFor(userId) {
  const database = new Database(join(server.data, 'velmora.db'));
  const soul = database.prepare('select id from soul where user_id = ?').all([userId])[0].id;
  const rows = (count) =>
    `with recursive n(i) as (select 1 union all select i + 1 from n where i < ${count})`;
  const ago = (i) => `${Date.now()} - ${i} * 3600000`;
  database.exec(`
    insert into task (user_id, soul_id, target, duration, timer_mode, started_at, ended_at, result, seconds, favor_change, endorphin)
      ${rows(SESSIONS)} select ${userId}, ${soul}, 'Read', 25, '1', ${ago('i')} - 1500000, ${ago('i')}, 0, 1500, 1, 5 from n;
    insert into line (user_id, soul_id, type, role, text, shown_at, created_at)
      ${rows(LINES)} select ${userId}, ${soul}, 551, 'assistant', 'Line ' || i, ${ago('i')}, ${ago('i')} from n;`);
  database.close();
  return soul;
}

function call(path, body, token = '') {
  return new Promise((resolve, reject) => {
    const headers = { 'content-type': 'application/json', token };
    const sent = request(server.url + path, { agent, method: 'POST', headers }, (answer) => {
      let text = '';
      answer.on('data', (chunk) => {
        text += chunk;
      });
      answer.on('end', () => resolve(JSON.parse(text)));
    });
    sent.on('error', reject);
    sent.end(JSON.stringify(body));
  });
}
