import { Alert, type AlertButton, type AlertOptions } from 'react-native';
import { t } from '@/core/texts';

export type { AlertButton, AlertOptions };

/** Says something that must be answered. Without buttons there is one to agree. */
export function showAlert(
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options?: AlertOptions,
) {
  Alert.alert(title, message, buttons?.length ? buttons : [{ text: t('确定') }], options);
}
