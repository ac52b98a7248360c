/*
 * Breaks a screen inside ScreenNet and walks both ways out of it, first back, then another try.
 * The flag `isBroken` decides whether the child throws when it is drawn.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { ScreenNet } from './ScreenNet';

const navigation = {
  getState: () => ({ type: 'stack', index: 1 }),
  canGoBack: () => true,
  goBack: jest.fn(),
  isFocused: () => true,
  addListener: () => () => {},
};

let isBroken = true;
function Room() {
  if (isBroken) throw new Error('no such picture');
  return <Text>A room</Text>;
}

const press = (name: string) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })));

test('a screen that breaks can be left, and is there again after another try', async () => {
  // React reports caught errors on console.error too; the mock keeps the expected one out of the
  // test's output.
  jest.spyOn(console, 'error').mockImplementation();
  render(
    <NavigationContext value={navigation as never}>
      <ScreenNet>
        <Room />
      </ScreenNet>
    </NavigationContext>,
  );
  // goBack is a mock and leaves nothing, so the broken screen still stands for the press on Retry.
  await press('Back');
  expect(navigation.goBack).toHaveBeenCalled();

  // This must come before the press, since Retry draws the child again at once.
  isBroken = false;
  await press('Retry');
  expect(screen.getByText('A room')).toBeOnTheScreen();
});
