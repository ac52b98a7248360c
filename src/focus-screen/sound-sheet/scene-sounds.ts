import { sceneSounds } from '@/assets/sound';
import type { VoiceResourceRecord } from '@/core/api';
import { t } from '@/core/texts';
import type { SceneSoundItem } from '@/focus-engine';
import type { Sound } from '@/platform/audio-player';
import type { IconName } from '@/ui';

export interface SceneSound extends SceneSoundItem {
  icon: IconName;
  audioSource?: Sound;
  /** Only what somebody uploaded can be renamed and deleted. */
  resourceId?: number;
}

/** Silence, and what comes with the app; the names go with a new task as they stand here. */
export const ownSceneSounds = (): SceneSound[] => [
  { id: 'none', kind: 'none', name: t('无'), icon: 'none' },
  local('moon', t('月色真美'), 'moon'),
  local('rainy', t('潺潺雨夜'), 'rain'),
  local('beach', t('海风轻抚'), 'wave'),
];

const local = (id: keyof typeof sceneSounds, name: string, icon: IconName): SceneSound => ({
  id: `local-${id}`,
  kind: 'local',
  name,
  icon,
  audioSource: { asset: sceneSounds[id] },
});

export const uploadedSceneSound = ({
  id,
  name,
  audioOssUrl,
}: Partial<VoiceResourceRecord>): SceneSound => ({
  id: `remote-${id ?? name ?? ''}`,
  kind: 'remote',
  name: name ?? t('场景音'),
  icon: 'music',
  audioSource: audioOssUrl ? { url: audioOssUrl } : undefined,
  resourceId: id,
});

const KINDS = ['mp3', 'wav', 'm4a'];

const KIND_OF_TYPE: Record<string, string> = {
  'audio/mpeg': 'mp3',
  'audio/mp3': 'mp3',
  'audio/x-mp3': 'mp3',
  'audio/mpeg3': 'mp3',
  'audio/x-mpeg-3': 'mp3',
  'audio/wav': 'wav',
  'audio/x-wav': 'wav',
  'audio/wave': 'wav',
  'audio/vnd.wave': 'wav',
  'audio/m4a': 'm4a',
  'audio/x-m4a': 'm4a',
  'audio/mp4': 'm4a',
  'audio/x-mp4': 'm4a',
};

const getAudioExtension = (name: string) =>
  /\.([^.]+)$/.exec(name.trim().toLowerCase())?.[1] ?? null;

const getAudioExtensionFromMime = (type: string) =>
  KIND_OF_TYPE[type.split(';')[0]!.trim().toLowerCase()] ?? null;

/** The name decides; only a file without an ending is known by its type. */
export const isSupportedUploadAudio = ({ name, type }: { name: string; type: string }) =>
  KINDS.includes(getAudioExtension(name) ?? getAudioExtensionFromMime(type) ?? '');
