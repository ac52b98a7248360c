import { registerRootComponent } from 'expo';
import { whenOpened } from '@/platform/launch';

// First of all: it brings what later parts are fetched with, such as the texts and the closed phone.
require('expo');

// No imports: while the app is closed, none of its lines may run.
whenOpened(() => {
  const { withTexts } = require('@/core/texts/first-text');
  const { App } = require('@/shell/App');
  withTexts(() => registerRootComponent(App));
});
