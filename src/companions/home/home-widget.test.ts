/*
 * Checks when the widget sync calls the native widget and when it stays quiet. A fake home
 * supplies the widget, and its recorded calls are the evidence.
 */
import { createWidgetSync } from './home-widget';
import { testHome } from './test-home';

test('the widget hears of changes only, and again of what it missed', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const { widget } = testHome();
  const sync = createWidgetSync({ widget });
  const shown = { plans: [], token: 'secret', userId: '10001' };
  // Both calls start before either has finished, and still only one may reach the widget.
  await Promise.all([sync(shown), sync(shown)]);
  expect(widget.addWidget.mock.calls).toEqual([
    [{ roleOverride: '0', plans: [], test: '0', apptoken: 'secret', userid: '10001' }],
  ]);

  const signedOut = { ...shown, token: null, userId: null };
  // The first signed-out call fails, the second must try again, and the third has nothing new:
  // with the earlier call that makes three.
  widget.addWidget.mockRejectedValueOnce(new Error('no widget'));
  await sync(signedOut);
  await sync(signedOut);
  await sync(signedOut);
  expect(widget.addWidget).toHaveBeenCalledTimes(3);
  expect(JSON.stringify(warn.mock.calls)).not.toContain('secret');
});

test('what is planned for every day reaches the widget every day', async () => {
  jest.useFakeTimers({ now: new Date(2026, 2, 2, 22) });
  const { widget } = testHome();
  const sync = createWidgetSync({ widget });
  const daily = { plans: [{ title: 'Read', time: '8:05' }], token: 'secret', userId: '10001' };
  await sync(daily);
  // Same plans, but the date has changed overnight, so equal content alone must not suppress the
  // call.
  jest.setSystemTime(new Date(2026, 2, 3, 7));
  await sync(daily);
  jest.useRealTimers();
  expect(widget.addWidget).toHaveBeenCalledTimes(2);
});
