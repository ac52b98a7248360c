import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { currentRoute, navigationRef, returnToOpenRoutes } from '@/core/navigation';
import type { RootRoutes } from '@/core/routes';
import { meetNewScreen } from '@/platform/screen-focus';
import { UI_COLORS } from '@/ui';
import { isAgreementPage } from './consent';
import { gates } from './gates';
import { lazyScreen, preloadScreens } from './lazy-screen';
import { trackFirstScreen, trackScreen } from './screen-tracking';
import { rootScreens } from './screens';
import { MainTabs } from './tabs/MainTabs';

const Stack = createNativeStackNavigator<RootRoutes>();

const screens = {
  Main: MainTabs,
  Auth: lazyScreen(async () => (await import('./sign-in/AuthStack')).AuthStack),
  WebView: lazyScreen(async () => (await import('./WebViewScreen')).WebViewScreen),
  ...rootScreens,
};

const noBackSwipe: NativeStackNavigationOptions = { gestureEnabled: false };
const transparent = { backgroundColor: 'transparent' };

/** How a route is presented, where that differs from the platform's own way. */
const presentations: { [Name in keyof RootRoutes]?: NativeStackNavigationOptions } = {
  WelcomeBack: {
    presentation: 'transparentModal',
    animation: 'fade',
    gestureEnabled: false,
    contentStyle: transparent,
  },
  AgentDetail: noBackSwipe,
  MakeProgress: noBackSwipe,
  FocusLoading: noBackSwipe,
  FocusResult: noBackSwipe,
  FocusPermissionGuide: noBackSwipe,
  Homeland: {
    contentStyle: transparent,
    statusBarStyle: 'dark',
    statusBarTranslucent: true,
    statusBarBackgroundColor: 'transparent',
    navigationBarTranslucent: true,
    navigationBarColor: 'transparent',
  },
  CozyRoom: { animation: 'none', gestureEnabled: false },
  StudyRoom: { statusBarStyle: 'dark', statusBarBackgroundColor: '#B99970' },
};

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: UI_COLORS.page } };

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
        setTimeout(preloadScreens, PRELOAD_AFTER_MS);
      }}
      onStateChange={() => {
        meetNewScreen();
        onAgreementPage(isAgreementPage(currentRoute()));
        if (gates.getState().privacyAgreed) trackScreen(currentRoute()?.name ?? '');
      }}
    >
      <Stack.Navigator screenOptions={{ headerShown: false }} UNSTABLE_router={returnToOpenRoutes}>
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

const PRELOAD_AFTER_MS = 1500; // the first screen's own calls go first
