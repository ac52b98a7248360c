import { apiBaseUrl, isTestApiBaseUrl } from '@/core/settings/environment';
import type { PlanWidgetItem } from '@/plans';
import type { Home } from './home';

interface Shown {
  plans: PlanWidgetItem[];
  token: string | null;
  userId: string | null;
}

/** Keeps the widget on the phone's home screen in step; what it shows already is not sent again. */
export function createWidgetSync({ widget }: Pick<Home, 'widget'>) {
  let last = '';
  return async ({ plans, token, userId }: Shown) => {
    if (!widget.isAvailable()) return;
    const payload = {
      roleOverride: '0', // its companion stays
      plans,
      test: isTestApiBaseUrl(apiBaseUrl()) ? '1' : '0',
      apptoken: token ?? '', // it calls the server by itself
      userid: userId ?? '',
    };
    const text = JSON.stringify(payload);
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
