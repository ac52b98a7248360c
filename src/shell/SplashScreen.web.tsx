import { useEffect } from 'react';
import type { SplashScreen as SplashScreenOfPhone } from './SplashScreen';

/** The picture stands in public/index.html, where it is seen before any script runs. */
export const SplashScreen: typeof SplashScreenOfPhone = ({ leaving }) => {
  useEffect(() => {
    const picture = document.getElementById('splash');
    if (!leaving || !picture) return;
    picture.classList.add('leaving');
    const timer = setTimeout(() => picture.remove(), 220);
    return () => clearTimeout(timer);
  }, [leaving]);
  return null;
};
