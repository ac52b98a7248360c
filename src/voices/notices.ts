import { clientPlatform } from '@/platform/client-platform';
import { showAlert, showToast } from '@/ui';

const isAndroid = () => clientPlatform() === 'android';

/** Something has worked or must wait; an iPhone says it in a dialog. */
export const showNotice = (text: string) => (isAndroid() ? showToast(text) : showAlert(text));

/** What an iPhone's users see by themselves. */
export const showAndroidNotice = (text: string) => isAndroid() && showToast(text);
