import { lazy } from 'react';
import type { Gallery as GalleryOfPhone } from './gallery';

export const Gallery: typeof GalleryOfPhone = new URLSearchParams(location.search).has('gallery')
  ? lazy(async () => ({ default: (await import('@/ui/gallery/GalleryScreen')).GalleryScreen }))
  : null;
