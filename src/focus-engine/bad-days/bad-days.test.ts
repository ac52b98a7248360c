import '../../../server/testing/setup.js';
import { person as signIn } from '../../../server/testing/person';
import { playDay } from './day';
import { pricesPaid } from './invariants';

jest.mock('@/platform/app-state', () => jest.requireActual('./app-state'));
jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask'] });

// SEED=5 DAYS=1 plays the fifth day alone.
const FIRST = Number(process.env.SEED ?? 1);
const DAYS = Number(process.env.DAYS ?? 200);

test(`days ${FIRST} to ${FIRST + DAYS - 1}: a session is right about itself whatever happens`, async () => {
  const here = await signIn('ada@example.com', 'phone-1');
  const elsewhere = await signIn('ada@example.com', 'phone-2');
  const { data } = await here.asks<{ data: { id: number }[] }>('/zorbel/soul/list', {});
  for (let day = FIRST; day < FIRST + DAYS; day++) {
    await playDay(day, here, elsewhere, data[0]!.id);
  }
  // Days without a phone in bed would prove nothing about it.
  expect(pricesPaid(here.id)).toBeGreaterThanOrEqual(Math.floor(DAYS / 100));
}, 600_000);
