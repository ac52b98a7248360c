import { registerRootComponent } from 'expo';
import { whenOpened } from '@/platform/launch';

// No imports: while the app is closed, none of its lines may run.
whenOpened(() => {
  require('expo'); // first: it brings what later parts are fetched with, and the texts are one
  const { withTexts } = require('@/core/first-text');
  const { App } = require('@/shell/App');
  withTexts(() => registerRootComponent(App));
});
