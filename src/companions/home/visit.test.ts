import { testHome } from './test-home';
import { lookAround, meetUser } from './visit';

afterEach(() => jest.useRealTimers());

test('a night on the home tab brings the new day, and an evening asks nobody', async () => {
  jest.useFakeTimers({ now: new Date(2027, 0, 1, 21) });
  const home = testHome();
  meetUser(home);
  const asked = () => home.homeland.refreshHomelandFocusStatus.mock.calls.length;
  expect(asked()).toBe(1);

  jest.setSystemTime(new Date(2027, 0, 1, 23));
  lookAround(home);
  expect(asked()).toBe(1);
  jest.setSystemTime(new Date(2027, 0, 2, 0));
  lookAround(home);
  expect(asked()).toBe(2);
  expect(home.state.getState().hour).toBe(0);
});
