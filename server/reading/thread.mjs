import { parentPort } from 'node:worker_threads';
// A thread can't begin with TypeScript, but it can go on with it.
import { require as load } from 'tsx/cjs/api';

const { works } = load('./works.ts', import.meta.url);

parentPort.on('message', async ({ work, input }) => {
  const progress = (percent) => parentPort.postMessage({ percent });
  const result = await works[work]()(input, progress);
  parentPort.postMessage({ result });
});
