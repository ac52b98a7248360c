// How fast the server answers a plain call, and how many it answers in a second on one core.
import { Agent, request } from 'node:http';
import { startServer } from '../e2e/test-server.ts';
import { median, report } from './measuring.mjs';

const CALLS = 3000;
const AT_ONCE = 16;

const began = performance.now();
const server = await startServer();
report('server: start to first call', Math.round(performance.now() - began), 'ms');
const agent = new Agent({ keepAlive: true, maxSockets: AT_ONCE });
try {
  const { accessToken } = (await call('/test/sign-in', { account: 'ada@example.com' })).data;
  const plain = () => call('/user/getInfoByToken', {}, accessToken);
  for (let i = 0; i < 500; i++) await plain();

  const times = [];
  for (let i = 0; i < 500; i++) {
    const start = performance.now();
    await plain();
    times.push(performance.now() - start);
  }
  report('server: plain call', Number(median(times).toFixed(2)), 'ms');

  const start = performance.now();
  let left = CALLS;
  const worker = async () => {
    while (left-- > 0) await plain();
  };
  await Promise.all(Array.from({ length: AT_ONCE }, worker));
  const perSecond = CALLS / ((performance.now() - start) / 1000);
  report('server: plain calls a second', Math.round(perSecond));
} finally {
  agent.destroy();
  await server.stop();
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
