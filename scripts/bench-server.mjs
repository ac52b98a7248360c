// How fast the server answers a plain call, how many it answers in a second on one core, and whether
// it still does so for somebody with years behind them: while it works on one call, all others wait.
import { Agent, request } from 'node:http';
import { startServer } from '../e2e/test-server.ts';
import { givesAYear, median, report } from './measuring.mjs';

const CALLS = 3000;
const AT_ONCE = 16;
const LINES = 50_000;

const began = performance.now();
const server = await startServer();
report('server: start to first call', Math.round(performance.now() - began), 'ms');
/**
 * As many sockets as workers, kept open: no worker waits for a connection, and calls after the
 * first ones do not pay for opening one.
 */
const agent = new Agent({ keepAlive: true, maxSockets: AT_ONCE });
try {
  const { accessToken, id } = (await call('/test/sign-in', { account: 'ada@example.com' })).data;
  const plain = () => call('/user/getInfoByToken', {}, accessToken);
  // Not measured: the first calls run code that the engine has not yet optimised.
  for (let i = 0; i < 500; i++) await plain();

  report('server: plain call', await timeOf(plain, 500), 'ms');

  const start = performance.now();
  let left = CALLS;
  const worker = async () => {
    // All workers draw on one counter. Nothing is awaited between the check and the decrement, so
    // exactly 3,000 calls are made, although the counter ends at -16 after each worker's last
    // look.
    while (left-- > 0) await plain();
  };
  await Promise.all(Array.from({ length: AT_ONCE }, worker));
  // 3,000 calls in 1,500 ms would give 2,000 a second.
  const perSecond = CALLS / ((performance.now() - start) / 1000);
  report('server: plain calls a second', Math.round(perSecond));

  // Comes after the plain calls, so that those are measured on an account without a history.
  // addTalk is handed over to put the lines of talk into the same database.
  const soulId = givesAYear(id, server.data, addTalk);
  const session = { soulId, target: 'Read', duration: 25, timerMode: '1' };
  // Created only to be ended by the last entry of the list below, which needs its id.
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
  // Runs after a failure too. The kept sockets are closed before the server is asked to stop.
  agent.destroy();
  await server.stop();
}

/**
 * One call after the other, never overlapping, so each time is that of a call alone. The median is
 * given in ms with two decimals.
 */
async function timeOf(work, times) {
  const found = [];
  for (let i = 0; i < times; i++) {
    const start = performance.now();
    await work();
    found.push(performance.now() - start);
  }
  return Number(median(found).toFixed(2));
}

/** An hour between one line and the next. */
function addTalk(database, soulId) {
  database.exec(`
    insert into line (user_id, soul_id, type, role, text, shown_at, created_at)
      with recursive n(i, time) as (
        select 1, ${Date.now()} union all select i + 1, time - 3600000 from n where i < ${LINES})
      select user_id, id, 551, 'assistant', 'Line ' || i, time, time from n
        join soul on soul.id = ${soulId}`);
}

function call(path, body, token = '') {
  return new Promise((resolve, reject) => {
    const headers = { 'content-type': 'application/json', token };
    const sent = request(server.url + path, { agent, method: 'POST', headers }, (answer) => {
      let text = '';
      answer.on('data', (chunk) => {
        text += chunk;
      });
      // An answer may arrive in several chunks, so it is parsed only once it is complete. Callers
      // get the whole body and take data from it themselves.
      answer.on('end', () => resolve(JSON.parse(text)));
    });
    sent.on('error', reject);
    sent.end(JSON.stringify(body));
  });
}
