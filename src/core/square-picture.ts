import { clientPlatform } from '@/platform/client-platform';
import { cropToSquare } from '@/platform/picture-crop';
import { uploadFileModule } from '@/platform/upload-file-module';

const SIDE = 1024;

/** Some pickers answer a bare path. A browser names its files by "blob:" and "data:". */
export const normalizeUploadUri = (uri: string) =>
  /^((file|content|assets-library|ph):\/\/|blob:|data:)/.test(uri) ? uri : `file://${uri}`;

/** The middle of a picture, at most 1024 pixels a side; answers the address of the cut copy. */
export async function cropImageToSquare(address: string) {
  const uri = normalizeUploadUri(address);
  const { canCopy, canCrop, cropImageToSquareToCache } = uploadFileModule;
  if (clientPlatform() === 'android' && canCopy() && canCrop()) {
    const cut = await cropImageToSquareToCache(uri, SIDE).catch(() => '');
    if (cut) return normalizeUploadUri(cut);
  }
  return normalizeUploadUri(await cropToSquare(uri, SIDE));
}
