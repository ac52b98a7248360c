/*
 * Loads the gallery only when the address has a `gallery` parameter, even without a value, and
 * then removes the splash picture.
 */
import { lazy } from 'react';
import type { Gallery as GalleryOfPhone } from './gallery';

const asked = new URLSearchParams(location.search).has('gallery');

export const Gallery: typeof GalleryOfPhone = asked ? lazy(openGallery) : null;

async function openGallery() {
  const { GalleryScreen } = await import('@/ui/gallery/GalleryScreen');
  document.getElementById('splash')?.remove();
  return { default: GalleryScreen };
}
