import { clientPlatform } from '@/platform/client-platform';
import { pickers } from '@/platform/pickers';
import { uploadImage } from './api/files';
import { uploadFile } from './request/upload-file';
import { cropImageToSquare } from './square-picture';
import { t } from './texts';

const MAX_BYTES = 10 * 1024 * 1024;

export const UNREADABLE = '文件读取失败';
const TOO_LARGE = '图片不能超过10MB';

/** Answers where the new picture lies, or null when nobody chose one. */
export async function pickAndUploadAvatarImage() {
  const picked = await pickImage();
  if (!picked) return null;
  assertImageSize(picked.size);
  return uploadSquare(picked.uri);
}

/** Sends the middle of a picture. */
export async function uploadSquare(picture: string) {
  if (!picture.trim()) throw new Error(t(UNREADABLE));
  const uri = await cropImageToSquare(picture.trim()).catch(() => {
    throw new Error(t(UNREADABLE));
  });
  return uploadFile(uploadImage, { uri, name: 'avatar.jpg', type: 'image/jpeg', size: null });
}

/** Only the iPhone's own picker lets people choose the square. */
export const pickImage = async () =>
  clientPlatform() === 'ios' ? pickers.squareImage() : ((await pickers.images())[0] ?? null);

export function assertImageSize(bytes: number | null) {
  if (Number(bytes ?? 0) > MAX_BYTES) throw new Error(t(TOO_LARGE));
}

/** What to say after a failed `pickAndUploadAvatarImage`. */
export function resolveAvatarUploadFailureMessage(failure: unknown) {
  const { message, code } = Object(failure) as { message?: unknown; code?: unknown };
  const text = String(message || code || '').trim();
  if (text.includes('图片包含敏感内容')) return t('换个图片试试吧');
  const isClear = ([UNREADABLE, TOO_LARGE] as const).some(
    (known) => text.includes(known) || text.includes(t(known)),
  );
  return isClear ? text : t('上传失败');
}
