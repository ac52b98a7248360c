/*
 * Checks which stored payloads lead back to the focus screen: `source` is dropped from the params,
 * and a companion without any identifying value counts as none.
 */
import { buildRestoreParams } from './guide-return';

const agent = { id: 5, nickname: 'Ada' };
const payload = { source: 'MakeProgress', agent, firstMessage: 'Hi' } as const;
const params = { agent, firstMessage: 'Hi' };

test.each([
  ['the focus screen as it was', payload, params],
  ['nothing from elsewhere', { ...payload, source: 'Home' }, null],
  ['nothing without a companion', { source: 'MakeProgress' }, null],
  ['nothing for an empty companion', { ...payload, agent: { nickname: '', avatar: '' } }, null],
  ['nothing without a payload', null, null],
])('leads back to %s', (_, stored, restored) => {
  // The cast admits payloads that the type forbids but storage may hold.
  expect(buildRestoreParams(stored as typeof payload)).toEqual(restored);
});
