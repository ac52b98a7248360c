import { registerRootComponent } from 'expo';
import { whenOpened } from '@/platform/launch';

// No imports: while the app is closed, none of its lines may run.
whenOpened(() => {
  const { withTexts } = require('@/core/first-text');
  const { App } = require('@/shell/App');
  withTexts(() => registerRootComponent(App));
});
