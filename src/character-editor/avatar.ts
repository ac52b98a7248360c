import { uploadVideo } from '@/core/api/files';
import {
  assertImageSize,
  pickImage,
  resolveAvatarUploadFailureMessage,
  UNREADABLE,
  uploadSquare,
} from '@/core/avatar-upload';
import { reasonOf } from '@/core/reason';
import { uploadFile } from '@/core/request/upload-file';
import { resolveRemoteMediaUri } from '@/core/settings/environment';
import { normalizeUploadUri } from '@/core/square-picture';
import { t } from '@/core/texts';
import type { TextKey } from '@/core/texts/text-keys';
import { prepareAndroidUploadUri } from '@/core/upload-address';
import { clientPlatform } from '@/platform/client-platform';
import { type PickedFile, pickers } from '@/platform/pickers';
import { videoThumbnail } from '@/platform/video-thumbnails';
import type { AvatarMedia } from './record';

/** A way to a companion's face: choose a file, bring it to the server, say what went wrong. */
export interface AvatarWay {
  /** Null when nobody chose anything. */
  pick(): Promise<PickedFile | null>;
  pickFailed: TextKey;
  upload(file: PickedFile): Promise<AvatarMedia>;
  explain(failure: unknown): [title: string, message?: string];
}

export const avatarImage: AvatarWay = {
  pick: pickImage,
  pickFailed: UNREADABLE,
  async upload({ uri, size }) {
    // What an iPhone's own cutter answers is sent nearly as it is; all others are made smaller here.
    if (clientPlatform() === 'ios') assertImageSize(size);
    return { avatar: await uploadSquare(uri), avatarVideo: null };
  },
  explain(failure) {
    const title = resolveAvatarUploadFailureMessage(failure);
    return title === t('上传失败') ? [title, reasonOf(failure)] : [title];
  },
};

const AVATAR_VIDEO_MAX_BYTES = 50 * 1024 * 1024;
const TOO_LARGE = '视频不能超过50MB';

/** A moving picture; its sound, if it has one, is never heard. */
export const avatarVideo: AvatarWay = {
  pick: () => (clientPlatform() === 'ios' ? pickers.video() : pickers.file(['video/*'])),
  pickFailed: '选择视频失败',
  async upload({ uri: picked, name, type, size }) {
    if (!picked.trim()) throw new Error(t(UNREADABLE));
    if (Number(size ?? 0) > AVATAR_VIDEO_MAX_BYTES) throw new Error(t(TOO_LARGE));
    const file = {
      uri: await readable(picked.trim(), name),
      name: name || 'avatar.mp4',
      type: type || 'video/mp4',
      size,
    };
    const video = await uploadFile(uploadVideo, file);
    return { avatar: await uploadSquare(await coverOf(file.uri, video)), avatarVideo: video };
  },
  explain(failure) {
    const reason = reasonOf(failure);
    const isClear = [t(UNREADABLE), t(TOO_LARGE)].includes(reason);
    return isClear ? [reason] : [t('上传失败'), reason];
  },
};

const readable = async (uri: string, name: string) =>
  uri.startsWith('content://') ? prepareAndroidUploadUri(uri, name) : normalizeUploadUri(uri);

/** Many clips begin in the dark, so the first second is looked at first. */
const AVATAR_COVER_TIMESTAMPS_MS = [1000, 0, 2000];

/** A still that shows the video wherever it doesn't move. */
async function coverOf(local: string, remote: string) {
  for (const source of [local, resolveRemoteMediaUri(remote)]) {
    for (const at of AVATAR_COVER_TIMESTAMPS_MS) {
      const still = await videoThumbnail(source, at).catch(() => '');
      if (still.trim()) return still;
    }
  }
  throw new Error(t('封面生成失败'));
}
