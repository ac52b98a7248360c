/*
 * Checks what an open screen keeps when the app goes back to it. `after` feeds dispatched actions
 * to a real stack router with our override, so no screen has to be rendered.
 */
import { CommonActions, StackRouter } from '@react-navigation/native';
import { navigate, navigationRef, returnTo, returnToOpenRoutes } from './navigation';

/** A root stack with a session and a page over it; answers its routes after a move. */
function after(move: () => void) {
  const plain = StackRouter({});
  // The later spread wins, so only `getStateForAction` is replaced; it still calls the plain
  // router.
  const router = { ...plain, ...returnToOpenRoutes(plain) };
  const routeNames = ['Main', 'MakeProgress', 'StoryLearning'];
  const options = { routeNames, routeParamList: {}, routeGetIdList: {} };
  const open = (state: ReturnType<typeof plain.getInitialState>, name: string, params?: object) =>
    router.getStateForAction(state, CommonActions.navigate(name, params), options) as typeof state;
  let state = open(plain.getInitialState(options), 'MakeProgress', { agent: { id: 7 } });
  state = open(state, 'StoryLearning');

  // Without this, `dispatch` in the module would answer false and send nothing.
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationRef, 'dispatch').mockImplementation((action) => {
    state = router.getStateForAction(state, action as never, options) as typeof state;
  });
  move();
  return state.routes.map(({ name, params }) => [name, params]);
}

// Both moves close StoryLearning, since the override sets `pop`. Only `returnTo` merges, so agent
// 7 stays beside the nonce, while `navigate` replaces the params.
test('what is brought back to an open screen is added to what it has', () => {
  expect(after(() => returnTo('MakeProgress', { launchNonce: 2 }))).toEqual([
    ['Main', undefined],
    ['MakeProgress', { agent: { id: 7 }, launchNonce: 2 }],
  ]);
  expect(after(() => navigate('MakeProgress', { agent: { id: 8 } }))).toEqual([
    ['Main', undefined],
    ['MakeProgress', { agent: { id: 8 } }],
  ]);
});
