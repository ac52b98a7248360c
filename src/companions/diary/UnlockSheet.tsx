/*
 * Asks whether a letter may be paid for, showing its price under the user's present balance. The
 * sheet has no state of its own: a cost opens it, null closes it, and the caller changes that
 * after onCancel or onConfirm. The balance can be pressed and leads to the Endorphin screen.
 */
import { Image, StyleSheet, View } from 'react-native';
import { endorphinIcon } from '@/assets/endorphin';
import { useAuth } from '@/core/auth';
import { navigate } from '@/core/navigation';
import { useT } from '@/core/texts/use-texts';
import {
  Button,
  ButtonRow,
  Icon,
  Pressable,
  Sheet,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
} from '@/ui';

interface UnlockSheetProps {
  /** Nothing without an offer. */
  cost: number | null;
  /**
   * Called by the cancel button and also when the sheet itself is closed, so it has to clear the
   * offer.
   */
  onCancel: () => void;
  /**
   * The balance isn't compared with the cost before this is called.
   */
  onConfirm: () => void;
}

/** What a letter costs, and what one has. */
export function UnlockSheet({ cost, onCancel, onConfirm }: UnlockSheetProps) {
  const t = useT();
  // There may be no user, and the balance then reads 0.
  const { user } = useAuth();
  return (
    <Sheet
      visible={cost !== null}
      title={t('查看传讯')}
      onClose={onCancel}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={onCancel} />
          <Button label={t('确认')} onPress={onConfirm} />
        </ButtonRow>
      }
    >
      <Pressable
        label={t('打开内啡肽')}
        onPress={() => navigate('Endorphin')}
        style={styles.balance}
      >
        <Text style={styles.words}>{t('我的内啡肽')}</Text>
        <Image source={endorphinIcon} style={styles.small} />
        <Text kind="title">{user?.zorbelEndorphin ?? 0}</Text>
        <Icon name="next" size={20} color={UI_COLORS.textTertiary} />
      </Pressable>
      <View style={styles.price}>
        <Image source={endorphinIcon} style={styles.large} aria-hidden />
        <Text kind="display">{`-${cost}`}</Text>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  balance: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.xs,
    paddingHorizontal: UI_SPACE.md,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  words: { flex: 1 },
  small: { width: 24, height: 24 },
  price: { alignItems: 'center', gap: UI_SPACE.xs, paddingVertical: UI_SPACE.xl },
  large: { width: 88, height: 88 },
});
