/*
 * Offers the search field for tasks and the notice that stands in for an empty result. Neither
 * part searches or keeps the text: the caller owns `value`, filters by it and decides when the
 * notice replaces the list.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Button } from './Button';
import { Field } from './Field';
import { IconButton } from './IconButton';
import { Text } from './Text';
import { UI_SPACE } from './tokens';

interface TaskSearchProps {
  value: string;
  /**
   * Gets each edit, and an empty text from the close button, which is there only while `value` is
   * not empty. The platform's own clear button is turned off, or iOS could show two.
   */
  onChange: (text: string) => void;
  style?: StyleProp<ViewStyle>;
}

/** Above the tasks of a sheet. */
export function TaskSearch({ value, onChange, style }: TaskSearchProps) {
  const t = useT();
  return (
    <Field
      label={t('搜索任务')}
      labelHidden
      placeholder={t('搜索任务')}
      value={value}
      onChangeText={onChange}
      returnKeyType="search"
      clearButtonMode="never"
      right={
        value !== '' && (
          <IconButton icon="close" label={t('取消')} size={28} onPress={() => onChange('')} />
        )
      }
      style={style}
    />
  );
}

/** In the place of the tasks; who finds none writes it. */
export function NoTaskFound({ onWrite }: { onWrite: () => void }) {
  const t = useT();
  return (
    <View style={styles.nothing}>
      <Text kind="title">{t('没有匹配任务')}</Text>
      <Text tone="secondary">{t('换个关键词试试')}</Text>
      <Button kind="second" label={t('新建任务')} onPress={onWrite} style={styles.write} />
    </View>
  );
}

const styles = StyleSheet.create({
  nothing: { minHeight: 224, alignItems: 'center', justifyContent: 'center', gap: 4 },
  write: { marginTop: UI_SPACE.sm, alignSelf: 'center' },
});
