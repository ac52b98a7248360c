import { t } from '@/core/texts';
import { showAlert } from './alert';

interface MaterialSources {
  onPickFromPhotoLibrary: () => void;
  onPickFromFiles: () => void;
}

/** Asks where a recording or a video lies; what follows, failures too, is the caller's. */
export const showMaterialSourcePicker = (sources: MaterialSources) =>
  showAlert(t('选择素材'), '', [
    { text: t('取消'), style: 'cancel' },
    { text: t('从文件中选'), onPress: sources.onPickFromFiles },
    { text: t('从相册选择'), onPress: sources.onPickFromPhotoLibrary },
  ]);
