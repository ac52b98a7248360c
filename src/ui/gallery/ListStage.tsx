/*
 * Shows settings rows, a choice between two sides and a sheet of languages. A picked language goes
 * to the texts module, whereas the sound and the side live in this component's state and are gone
 * when it unmounts.
 */
import { useState } from 'react';
import {
  changeLanguage,
  getCurrentLanguage,
  type Language,
  SUPPORTED_LANGUAGES,
} from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { Chip, FlatScreen, ListCard, ListRow, Segmented, Sheet, SwitchRow, showToast } from '..';

export function ListStage() {
  const t = useT();
  const [sound, setSound] = useState(true);
  // Without the type argument the state would be a plain `string`, and the two values would no
  // longer be checked.
  const [side, setSide] = useState<'focus' | 'rest'>('focus');
  const [choosing, setChoosing] = useState(false);
  // Closing the sheet also renders this component again. That matters because the current language
  // isn't kept in state: the row's value and the mark in the sheet are read from
  // `getCurrentLanguage()` during each render.
  const choose = (language: Language) => {
    changeLanguage(language);
    setChoosing(false);
  };
  return (
    <FlatScreen title={t('账号安全')} onBack={() => showToast(t('返回'))}>
      <Segmented
        options={[
          { value: 'focus', label: t('专注任务') },
          { value: 'rest', label: t('小计划') },
        ]}
        value={side}
        onChange={setSide}
      />
      <ListCard>
        <ListRow label={t('语言')} value={getCurrentLanguage()} onPress={() => setChoosing(true)} />
        <SwitchRow
          label={t('声音')}
          hint={t('关闭后只展示文字不播放语音')}
          value={sound}
          onChange={setSound}
        />
        <ListRow label={t('内啡肽')} aside={<Chip kind="gift" label="305" />} />
      </ListCard>
      <ListCard>
        <ListRow label={t('关于我们')} onPress={() => {}} />
        <ListRow label={t('注销账号')} danger onPress={() => {}} />
      </ListCard>
      <Sheet visible={choosing} title={t('语言')} onClose={() => setChoosing(false)}>
        <ListCard>
          {SUPPORTED_LANGUAGES.map((language) => (
            <ListRow
              key={language}
              label={language}
              chosen={language === getCurrentLanguage()}
              onPress={() => choose(language)}
            />
          ))}
        </ListCard>
      </Sheet>
    </FlatScreen>
  );
}
