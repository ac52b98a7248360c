/*
 * Shows the language setting, the way to the profile and either signing in or signing out,
 * depending on the token. A stored language is read once after the first render; until then the
 * row shows the system choice. The sheet lists the system choice and the supported languages, and
 * a tap there goes through choose, which updates the page, the storage and the texts in that
 * order.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { signOut, useAuth } from '@/core/auth';
import { navigate, resetTo } from '@/core/navigation';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import {
  APP_LANGUAGE_SYSTEM,
  changeLanguage,
  getSystemLanguage,
  languageOfChoice,
  resolveSupportedLanguage,
  SUPPORTED_LANGUAGES,
} from '@/core/texts';
import { useT } from '@/core/texts/use-texts';
import { ListCard, ListRow, Sheet, showAlert, Text, UI_COLORS, UI_SPACE, useInsets } from '@/ui';

/** Never translated: everybody finds their own language. */
const NAMES: Record<string, string> = {
  en: 'English',
  'zh-CN': '简体中文',
  ja: '日本語',
  ko: '한국어',
  fr: 'Français',
  de: 'Deutsch',
  es: 'Español',
  it: 'Italiano',
  'pt-BR': 'Português (Brasil)',
  ru: 'Русский',
  id: 'Bahasa Indonesia',
  th: 'ไทย',
  vi: 'Tiếng Việt',
  tr: 'Türkçe',
  nl: 'Nederlands',
};

/** The language and the way out, until the mine tab has its own screen. */
export function MinePage() {
  const t = useT();
  const { token } = useAuth();
  const { top } = useInsets();
  // What was chosen, not the language in use: following the system is a choice of its own and
  // stays one when the system's language changes.
  const [choice, setChoice] = useState(APP_LANGUAGE_SYSTEM);
  const [choosing, setChoosing] = useState(false);

  // With nothing stored, only blanks or a failed read, the initial system choice simply stays.
  useEffect(() => {
    getString(STORAGE_KEYS.appLanguage)
      .then((stored) => {
        const text = stored?.trim();
        // Resolved first, because NAMES and the tick in the sheet compare exact codes, and a
        // stored text need not be one of them.
        if (text && text !== APP_LANGUAGE_SYSTEM) setChoice(resolveSupportedLanguage(text));
      })
      .catch(() => {});
  }, []);

  // The sheet closes and the tick moves at once. The language changes only after the choice is
  // written, and languageOfChoice turns the system choice into a real language for it.
  const choose = async (next: string) => {
    setChoosing(false);
    setChoice(next);
    await setString(STORAGE_KEYS.appLanguage, next);
    await changeLanguage(languageOfChoice(next));
  };
  const askToSignOut = () =>
    showAlert(t('退出登录'), t('确定退出登录吗？'), [
      { text: t('取消'), style: 'cancel' },
      {
        text: t('退出'),
        style: 'destructive',
        // Main is reset only once signOut has fulfilled, so the new stack starts without the old
        // session.
        onPress: () => signOut().then(() => resetTo('Main')),
      },
    ]);

  // Stands in the language row whenever NAMES has no entry for the choice, and names the language
  // the system leads to.
  const system = t('跟随系统（{{var0}}）', { var0: NAMES[getSystemLanguage()] });
  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={[styles.content, { paddingTop: top + UI_SPACE.xxl }]}
    >
      <Text kind="display" role="heading">
        {t('我')}
      </Text>
      <ListCard>
        <ListRow
          icon="globe"
          label={t('语言')}
          value={NAMES[choice] ?? system}
          onPress={() => setChoosing(true)}
        />
        <ListRow label={t('编辑自设')} onPress={() => navigate('SelfProfile')} />
        {token ? (
          <ListRow label={t('退出登录')} onPress={askToSignOut} />
        ) : (
          <ListRow icon="person" label={t('登录/注册')} onPress={() => navigate('Auth')} />
        )}
      </ListCard>
      <Sheet visible={choosing} title={t('语言')} onClose={() => setChoosing(false)}>
        <ListCard>
          {[APP_LANGUAGE_SYSTEM, ...SUPPORTED_LANGUAGES].map((code) => (
            <ListRow
              key={code}
              label={NAMES[code] ?? t('跟随系统')}
              value={code === choice ? '✓' : undefined}
              onPress={() => choose(code)}
            />
          ))}
        </ListCard>
      </Sheet>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: UI_COLORS.page },
  content: { gap: UI_SPACE.md, padding: UI_SPACE.md },
});
