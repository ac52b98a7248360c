import * as api from '@/core/api';
import { auth } from '@/core/auth';
import { navigate } from '@/core/navigation';
import * as push from '@/core/push';
import { clientPlatform } from '@/platform/client-platform';
import { desktopPetWidget } from '@/platform/desktop-pet-widget';
import { showAlert } from '@/ui';
import { createPlanTabState, type PlanTab } from './plan-tab';

/** One for each time that the tab is built. */
export const createPlanTab = (): PlanTab => ({
  state: createPlanTabState(),
  account: auth.getState,
  server: api,
  widget: {
    ...desktopPetWidget,
    // Elsewhere home alone keeps the widget.
    isAvailable: () => clientPlatform() === 'ios' && desktopPetWidget.isAvailable(),
  },
  push,
  navigate,
  alert: showAlert,
});
