import { registerRootComponent } from 'expo';
import { withTexts } from '@/core/first-text';
import { App } from '@/shell/App';

withTexts(() => registerRootComponent(App));
