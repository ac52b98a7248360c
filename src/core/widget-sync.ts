import type { desktopPetWidget } from '@/platform/desktop-pet-widget';
import type { AuthState } from './auth';
import { formatDate } from './dates';
import { apiBaseUrl, isTestApiBaseUrl } from './settings/environment';

/** Keeps the widget on the phone's home screen in step; what it shows already is not sent again. */
export function createWidgetSync(widget: typeof desktopPetWidget) {
  let last = '';
  return async (payload: Record<string, unknown>) => {
    if (!widget.isAvailable()) return;
    // A widget shows one day's plans; the same ones are news again tomorrow.
    const text = JSON.stringify([formatDate(new Date()), payload]);
    if (text === last) return;
    last = text;
    try {
      await widget.addWidget(payload);
    } catch (error) {
      if (last === text) last = '';
      console.warn('DesktopPetWidget sync failed', error);
    }
  };
}

/** The widget calls the server by itself. */
export const widgetSession = ({ token, userId }: Pick<AuthState, 'token' | 'userId'>) => ({
  test: isTestApiBaseUrl(apiBaseUrl()) ? '1' : '0',
  apptoken: token ?? '',
  userid: userId ?? '',
});
