import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { auth } from '@/core/auth';
import { currentRoute, navigationRef, returnToOpenRoutes } from '@/core/navigation';
import type { RootRoutes } from '@/core/routes';
import { pause } from '@/core/waiting';
import { meetNewScreen } from '@/platform/screen-focus';
import { Room, UI_COLORS } from '@/ui';
import { isAgreementPage } from './consent';
import { gates } from './gates';
import { fetchAhead, lazyScreen } from './lazy-screen';
import { overRoom, type ScreenInStack } from './over-room';
import { trackFirstScreen, trackScreen } from './screen-tracking';
import { rootScreens } from './screens';
import { MainTabs } from './tabs/MainTabs';

const Stack = createNativeStackNavigator<RootRoutes>();

const screens = {
  Main: MainTabs,
  ...rootScreens,
  WebView: lazyScreen(async () => (await import('./WebViewScreen')).WebViewScreen),
  Auth: lazyScreen(async () => (await import('./sign-in/AuthStack')).AuthStack),
};

const noBackSwipe: NativeStackNavigationOptions = { gestureEnabled: false };
const transparent = { backgroundColor: 'transparent' };
const page = { backgroundColor: UI_COLORS.page };

/** It stands in the room behind the stack: the room moves, not the screen. */
const inRoom = (screen: ScreenInStack): NativeStackNavigationOptions => ({
  animation: 'none',
  gestureEnabled: false,
  contentStyle: transparent,
  ...overRoom(screen),
});

/** How a route is presented, where that differs from the platform's own way. */
const presentations: {
  [Name in keyof RootRoutes]?: NativeStackNavigationOptions | typeof inRoom;
} = {
  Main: { contentStyle: transparent },
  WelcomeBack: {
    presentation: 'transparentModal',
    animation: 'fade',
    gestureEnabled: false,
    contentStyle: transparent,
  },
  AgentDetail: { ...noBackSwipe, animation: 'fade' }, // its own window opens
  MakeProgress: inRoom,
  FocusLoading: inRoom,
  FocusResult: inRoom,
  FocusPermissionGuide: noBackSwipe,
  Homeland: { contentStyle: transparent },
  CozyRoom: { animation: 'none', gestureEnabled: false },
};

/** The room lies behind the stack, so only its screens have a ground. */
const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'transparent' } };

interface Props {
  /** Somebody opens or leaves one of the texts that they are asked to agree to. */
  onAgreementPage: (open: boolean) => void;
}

export function RootStack({ onAgreementPage }: Props) {
  useEffect(() => () => gates.setState({ navigationReady: false }), []);

  return (
    <NavigationContainer
      ref={navigationRef}
      theme={theme}
      initialState={{ routes: gates.getState().firstRoutes }}
      documentTitle={{ enabled: false }}
      onReady={() => {
        trackFirstScreen(currentRoute()?.name ?? '');
        // Another language builds the stack anew; then it begins at home, or in the guide.
        gates.setState({ navigationReady: true, firstRoutes: [{ name: 'Main' }] });
        fetchScreens();
      }}
      onStateChange={() => {
        meetNewScreen();
        onAgreementPage(isAgreementPage(currentRoute()));
        if (gates.getState().privacyAgreed) trackScreen(currentRoute()?.name ?? '');
      }}
    >
      <Room />
      <Stack.Navigator
        screenOptions={{ headerShown: false, contentStyle: page }}
        UNSTABLE_router={returnToOpenRoutes}
      >
        {(Object.keys(screens) as (keyof RootRoutes)[]).map((name) => (
          <Stack.Screen
            key={name}
            name={name}
            component={screens[name]}
            options={presentations[name]}
          />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

/** What home's green button leads to comes at once, the others when home has all it asked for. */
async function fetchScreens() {
  await fetchAhead([auth.getState().token ? screens.MakeProgress : screens.Auth]);
  await pause(OTHERS_AFTER_MS);
  await fetchAhead();
}

const OTHERS_AFTER_MS = 1500;
