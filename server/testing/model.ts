import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { now, SECOND, setClock } from '../clock';
import { settings } from '../settings';

interface Asked {
  /** As it came: "Bearer …". */
  key?: string;
  messages: { role: string; content: string }[];
  max_tokens?: number;
}
export type Behaviour = (
  say: (text: string) => void,
  answer: ServerResponse,
  asked: Asked,
) => unknown;

const frame = (data: object | string) =>
  `data: ${typeof data === 'string' ? data : JSON.stringify(data)}\n\n`;

export const answers =
  (...pieces: string[]): Behaviour =>
  (say, answer) => {
    for (const piece of pieces) say(piece);
    answer.write(frame({ choices: [{ delta: {}, finish_reason: 'stop' }] }));
    answer.write(frame({ choices: [], usage: { total_tokens: 7 } }));
    answer.end(frame('[DONE]'));
  };

export const refuses =
  (status: number): Behaviour =>
  (_, answer) =>
    answer.writeHead(status).end('{"error":{"message":"secret-key"}}');

/** Says this much, and then nothing for ever. */
export const stallsAfter =
  (...pieces: string[]): Behaviour =>
  (say) => {
    for (const piece of pieces) say(piece);
  };

export const breaksOffAfter =
  (piece: string, last = ''): Behaviour =>
  (say, answer) => {
    if (piece) say(piece);
    answer.write(last);
    setTimeout(() => answer.destroy(), 20);
  };

/** Plays a language model on this machine's own address; tells what it was asked. */
export async function playModel() {
  await import('openai'); // on a busy machine that alone takes longer than anybody waits for a word
  const asked: Asked[] = [];
  let askedBefore = 0;
  let behave: Behaviour = answers('灯亮着。');
  const server = createServer((request, answer) => {
    let body = '';
    request.on('data', (chunk) => {
      body += chunk;
    });
    request.on('end', () => {
      asked.push({ ...JSON.parse(body), key: request.headers.authorization });
      const say = (content: string) => answer.write(frame({ choices: [{ delta: { content } }] }));
      behave(say, answer, asked.at(-1)!);
    });
  });
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  const { port } = server.address() as AddressInfo;
  settings.ai = { url: `http://127.0.0.1:${port}/v1`, model: 'played', key: 'secret-key' };
  return {
    asked,
    plays: (next: Behaviour) => {
      behave = next;
      askedBefore = asked.length;
    },
    /**
     * How many seconds people wait for this. The server's clock stands still until the model has
     * had its say, so that a busy machine makes nothing longer.
     */
    async secondsUntil(work: Promise<unknown>) {
      const start = now();
      let [seconds, turns, isThere] = [0, 0, false];
      const end = () => {
        isThere = true;
      };
      work.then(end, end);
      while (!isThere) {
        await new Promise((turn) => setTimeout(turn, 5));
        if (asked.length > askedBefore) turns += 1;
        if (turns > 20) seconds += 0.1;
        setClock(start + seconds * SECOND);
      }
      return seconds;
    },
    ends: () => {
      settings.ai = { url: '', model: '', key: '' };
      server.closeAllConnections();
      server.close();
    },
  };
}
