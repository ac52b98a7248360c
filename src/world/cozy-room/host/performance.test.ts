/*
 * Checks how raw profiles are cleaned, and how following one behaves over time, with a small phone
 * whose changes the test sends by hand.
 */
import { followPerformance, normalizeProfile } from './performance';

// A known reason turns normal into economy, once however often it is named, and 'mood' is dropped.
// Reasons that aren't a list count as none.
test.each([
  [{ mode: 'normal' }, { mode: 'normal', reasons: [] }],
  [
    { mode: 'normal', reasons: ['thermal', 'thermal', 'mood'] },
    { mode: 'economy', reasons: ['thermal'] },
  ],
  [
    { mode: 'economy', reasons: 'low-ram' },
    { mode: 'economy', reasons: [] },
  ],
])('%j comes down to %j', (raw, profile) => {
  expect(normalizeProfile(raw)).toEqual(profile);
});

test.each([null, 'economy', { mode: 'Economy' }, {}])('%j is refused', (raw) => {
  expect(() => normalizeProfile(raw)).toThrow();
});

/**
 * By default the first answer never comes, so a test hears only what it sends through tells.
 */
function phone(first: Promise<unknown> = new Promise(() => {})) {
  const listeners = new Set<(raw: unknown) => void>();
  return {
    tells: (mode: string) => listeners.forEach((hear) => void hear({ mode })),
    isAvailable: () => true,
    getProfile: () => first,
    onChange(run: (raw: unknown) => void) {
      listeners.add(run);
      return () => void listeners.delete(run);
    },
  };
}

test('a page that once had to be sparing stays so; the next one begins anew', () => {
  const modes: string[] = [];
  const follow = {
    onProfile: ({ mode }: { mode: string }) => modes.push(mode),
    onError: jest.fn(),
  };
  const device = phone();
  const end = followPerformance(device, follow);
  for (const mode of ['normal', 'economy', 'normal']) device.tells(mode);
  end();
  // Comes after the end, so it must not show up among the modes.
  device.tells('economy');
  // Following again starts with a clean memory, and 'normal' is let through once more.
  followPerformance(device, follow);
  device.tells('normal');
  // An unknown mode goes to onError and is not thrown at the phone that sent it.
  device.tells('fast');
  expect(modes).toEqual(['normal', 'economy', 'normal']);
  expect(follow.onError).toHaveBeenCalledTimes(1);
});

test('a phone that cannot tell is spared, one that fails says so', async () => {
  const follow = { onProfile: jest.fn(), onError: jest.fn() };
  followPerformance({ ...phone(), isAvailable: () => false }, follow);
  expect(follow.onProfile).toHaveBeenCalledWith({ mode: 'economy', reasons: ['legacy-host'] });
  followPerformance(phone(Promise.reject('too hot')), follow);
  // Gives the rejected promise time to reach onError before the check.
  await Promise.resolve();
  await Promise.resolve();
  expect(follow.onError).toHaveBeenCalledWith(new Error('too hot'));
});
