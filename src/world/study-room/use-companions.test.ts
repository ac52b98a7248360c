/*
 * Runs useCompanions under fake timers against a fetch that fails until data is set, and follows
 * it from null to a loaded list.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useCompanions } from './use-companions';

jest.useFakeTimers();

test('companions that didn’t come are asked for again; until then nobody has none', async () => {
  let data: unknown;
  global.fetch = jest.fn(async () => {
    if (!data) throw new TypeError('Network request failed');
    return new Response(JSON.stringify({ code: 200, msg: '', data: { data } }));
  });
  const { result } = renderHook(() => useCompanions());
  await act(() => jest.advanceTimersByTimeAsync(4000));
  expect(result.current.companions).toBeNull();
  // The entry without an id is dropped, since NaN > 0 is false; the one left is chosen by default.
  data = [{ nickname: 'Nobody' }, { id: 10001, nickname: 'Nook' }];
  await act(() => jest.advanceTimersByTimeAsync(4000));
  expect(result.current.companions).toEqual([{ id: 10001, nickname: 'Nook' }]);
  expect(result.current.chosen?.id).toBe(10001);
});
