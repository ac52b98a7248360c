import type { showAlert as showAlertOnPhone } from './alert';
import { queueAlert } from './alert-queue';

/** The toolkit's alert does nothing in a browser, so it appears in the `AlertHost`. */
export const showAlert: typeof showAlertOnPhone = (title, message, buttons = [], options) =>
  queueAlert({ title, message, buttons, options });
