import { createServer, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { settings } from '../settings';

interface Asked {
  /** As it came: "Bearer …". */
  key?: string;
  messages: { role: string; content: string }[];
}
type Behaviour = (say: (text: string) => void, answer: ServerResponse) => void;

export const answers =
  (...pieces: string[]): Behaviour =>
  (say, answer) => {
    for (const piece of pieces) say(piece);
    answer.write('data: {"choices":[{"delta":{},"finish_reason":"stop"}]}\n\n');
    answer.end('data: [DONE]\n\n');
  };

/** Plays a language model on this machine's own address; tells what it was asked. */
export async function playModel() {
  const asked: Asked[] = [];
  let behave: Behaviour = answers('');
  const server = createServer((request, answer) => {
    let body = '';
    request.on('data', (chunk) => {
      body += chunk;
    });
    request.on('end', () => {
      asked.push({ ...JSON.parse(body), key: request.headers.authorization });
      const say = (content: string) =>
        answer.write(`data: ${JSON.stringify({ choices: [{ delta: { content } }] })}\n\n`);
      behave(say, answer);
    });
  });
  await new Promise<void>((listening) => server.listen(0, '127.0.0.1', listening));
  const { port } = server.address() as AddressInfo;
  settings.ai = { url: `http://127.0.0.1:${port}/v1`, model: 'played', key: 'secret-key' };
  return {
    asked,
    plays: (next: Behaviour) => {
      behave = next;
    },
    ends: () => {
      settings.ai = { url: '', model: '', key: '' };
      server.closeAllConnections();
      server.close();
    },
  };
}
