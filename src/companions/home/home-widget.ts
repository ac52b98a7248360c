import { createWidgetSync as createSync, widgetSession } from '@/core/widget-sync';
import type { PlanWidgetItem } from '@/plans';
import type { Home } from './home';

interface Shown {
  plans: PlanWidgetItem[];
  token: string | null;
  userId: string | null;
}

/** Tells the widget on the phone's home screen what is still to do today. */
export function createWidgetSync({ widget }: Pick<Home, 'widget'>) {
  const sync = createSync(widget);
  return ({ plans, ...session }: Shown) =>
    sync({ roleOverride: '0', plans, ...widgetSession(session) }); // its companion stays
}
