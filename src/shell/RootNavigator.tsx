import { NavigationContainer } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { navigationRef, returnToOpenRoutes } from '@/core/navigation';
import type { RootRoutes } from '@/core/routes';
import { PlainPage } from './PlainPage';
import { rootScreens } from './screens';

const Stack = createNativeStackNavigator<RootRoutes>();

const noBackSwipe: NativeStackNavigationOptions = { gestureEnabled: false };

/** How a route is presented, where that differs from the platform's own way. */
const presentations: Partial<Record<keyof RootRoutes, NativeStackNavigationOptions>> = {
  WelcomeBack: {
    presentation: 'transparentModal',
    animation: 'fade',
    gestureEnabled: false,
    contentStyle: { backgroundColor: 'transparent' },
  },
  AgentDetail: noBackSwipe,
  MakeProgress: noBackSwipe,
  FocusLoading: noBackSwipe,
  FocusResult: noBackSwipe,
  FocusPermissionGuide: noBackSwipe,
  Homeland: {
    contentStyle: { backgroundColor: 'transparent' },
    statusBarStyle: 'dark',
  },
  CozyRoom: { animation: 'none', gestureEnabled: false },
  StudyRoom: { statusBarStyle: 'dark' },
};

export function RootNavigator() {
  const routes = Object.entries({ Main: PlainPage, ...rootScreens }) as [
    keyof RootRoutes,
    ComponentType,
  ][];
  return (
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator
        initialRouteName="Main"
        screenOptions={{ headerShown: false }}
        UNSTABLE_router={returnToOpenRoutes}
      >
        {routes.map(([name, component]) => (
          <Stack.Screen
            key={name}
            name={name}
            component={component}
            options={presentations[name]}
          />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}
