import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationAction,
  type NavigationState,
  type PartialState,
  type Router,
  StackActions,
} from '@react-navigation/native';
import type { RootRoutes } from './routes';

export const navigationRef = createNavigationContainerRef<RootRoutes>();

type Target<Name extends keyof RootRoutes> = undefined extends RootRoutes[Name]
  ? [name: Name, params?: RootRoutes[Name]]
  : [name: Name, params: RootRoutes[Name]];

/** Goes back to a route that is open already, else opens it. False before the app shows a screen. */
export function navigate<Name extends keyof RootRoutes>(...[name, params]: Target<Name>) {
  return dispatch(CommonActions.navigate(name, params));
}

/** As `navigate`, but what the open screen was given stays: what comes along is added to it. */
export function returnTo<Name extends keyof RootRoutes>(
  name: Name,
  params: Partial<RootRoutes[Name]>,
) {
  return dispatch(CommonActions.navigate(name, params, { merge: true }));
}

/** Puts a route in the place of the top one. */
export function replace<Name extends keyof RootRoutes>(...[name, params]: Target<Name>) {
  return dispatch(StackActions.replace(name, params));
}

/** Makes a route the only one. */
export function resetTo<Name extends keyof RootRoutes>(...[name, params]: Target<Name>) {
  return dispatch(CommonActions.reset({ index: 0, routes: [{ name, params }] }));
}

export function goBack() {
  return navigationRef.isReady() && navigationRef.canGoBack() && dispatch(CommonActions.goBack());
}

/** Closes the top route of the root stack, with everything inside it. False when it is the only one. */
export function closeRootRoute() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  if (!state || state.routes.length < 2) return false;
  return dispatch({ ...CommonActions.goBack(), target: state.key });
}

/** The screen in front, within tabs and stacks too: "Home", "PlanList", "Login" … */
export const currentRoute = () =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined;

/** The top route of the root stack: "Main", "Auth", "MakeProgress" … */
export function currentRootRoute() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return state?.routes[state.index];
}

function dispatch(action: NavigationAction) {
  if (!navigationRef.isReady()) return false;
  navigationRef.dispatch(action);
  return true;
}

/**
 * For a stack's `UNSTABLE_router`: "navigate" goes back to a route that is open already,
 * where the library would open it a second time.
 */
export function returnToOpenRoutes<State extends NavigationState, Action extends NavigationAction>(
  router: Router<State, Action>,
): Partial<Router<State, Action>> {
  return {
    getStateForAction(state, action, options): State | PartialState<State> | null {
      const returning =
        action.type === 'NAVIGATE'
          ? { ...action, payload: { ...action.payload, pop: true } }
          : action;
      return router.getStateForAction(state, returning as Action, options);
    },
  };
}
