import { BackHandler } from 'react-native';

/** Answers the function that ends it. */
export function onBackKey(handle: () => boolean) {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handle);
  return () => subscription.remove();
}
