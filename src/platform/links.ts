import { Linking } from 'react-native';

/** Links by which others open the app. */
export const appLinks = {
  /** The one that started the app, if one did. */
  launchLink: (): Promise<string | null> => Linking.getInitialURL(),

  /** Those that come while the app runs; answers the function that ends it. */
  onLink(run: (url: string) => void): () => void {
    const listener = Linking.addEventListener('url', ({ url }) => run(url));
    return () => listener.remove();
  },
};
