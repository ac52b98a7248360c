/*
 * Calls `startUp` once when the module is loaded, before anything is rendered, and wraps the
 * screens in their providers. Alerts and toasts stand outside the Suspense, so they stay up while
 * a screen is still being fetched.
 */
import { StatusBar } from 'expo-status-bar';
import { Suspense } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { GestureRoot } from '@/platform/GestureRoot';
import { AlertHost, ToastHost } from '@/ui';
import { Gallery } from './gallery';
import { LanguageProvider } from './LanguageProvider';
import { RootNavigator } from './RootNavigator';
import { startUp } from './start-up';

startUp();

export function App() {
  return (
    <GestureRoot>
      <SafeAreaProvider>
        <StatusBar style="dark" />
        <LanguageProvider>
          <Suspense>{Gallery ? <Gallery /> : <RootNavigator />}</Suspense>
          <AlertHost />
          <ToastHost />
        </LanguageProvider>
      </SafeAreaProvider>
    </GestureRoot>
  );
}
