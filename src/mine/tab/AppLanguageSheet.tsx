/*
 * Lists the device's own language setting and each supported language in a sheet, with the present
 * choice marked. A press closes the sheet, hands the choice to the parent, stores it and only then
 * switches the texts. The parent owns both the visibility and the choice.
 */
import { STORAGE_KEYS, setString } from '@/core/storage';
import {
  APP_LANGUAGE_SYSTEM,
  changeLanguage,
  languageOfChoice,
  SUPPORTED_LANGUAGES,
} from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { ListCard, ListRow, Sheet, showAlert } from '@/ui';
import { languageName } from './language-names';

interface Props {
  visible: boolean;
  choice: string;
  onChoose: (choice: string) => void;
  onClose: () => void;
}

export function AppLanguageSheet({ visible, choice, onChoose, onClose }: Props) {
  const t = useT();
  // Closing and reporting come before the first `await`, so the header shows the new name without
  // waiting for storage. If storing fails, the language still changes for this run.
  const choose = async (next: string) => {
    onClose();
    onChoose(next);
    // Kept first: the change builds every screen anew, and the next start reads it.
    await setString(STORAGE_KEYS.appLanguage, next).catch(() => {});
    // The choice may be `APP_LANGUAGE_SYSTEM`, which is no language itself, so `languageOfChoice`
    // has to resolve it first.
    await changeLanguage(languageOfChoice(next)).catch(
      () => showAlert(t('加载失败'), t('请检查网络后重试')), // a browser has to fetch its texts first
    );
  };
  return (
    <Sheet visible={visible} title={t('语言')} onClose={onClose}>
      <ListCard>
        {[APP_LANGUAGE_SYSTEM, ...SUPPORTED_LANGUAGES].map((code) => (
          <ListRow
            key={code}
            label={code === APP_LANGUAGE_SYSTEM ? t('跟随系统') : languageName(code)}
            chosen={code === choice}
            onPress={() => choose(code)}
          />
        ))}
      </ListCard>
    </Sheet>
  );
}
