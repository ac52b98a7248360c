/*
 * Shows the form for a vacant room: a row of companions to choose from, the chosen one's words
 * about moving in, and the deposit with the current balance. The list and the choice live in the
 * useCompanions result that the caller passes in, so a tap calls its choose and the new choice
 * returns through the props. The chosen companion's id then goes to useCompanionWord together with
 * the room and the range. Nothing is submitted here; the button for that belongs to the sheet
 * around the form.
 */
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { portraitOf } from '@/core/companion-media';
import type { RouteAgent } from '@/core/routes';
import { colon } from '@/core/texts';
import { useOwnText, useT } from '@/core/texts/use-texts';
import {
  Avatar,
  Pressable,
  Text,
  TextButton,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
  UI_TINTS,
} from '@/ui';
import type { depositOf } from './challenge';
import { type useCompanions, useCompanionWord } from './use-companions';

interface JoinFormProps {
  roomNo: number;
  range: string;
  /**
   * The hook's whole result, handed on as it is, so that the sheet's button and this form share
   * one choice.
   */
  companions: ReturnType<typeof useCompanions>;
  deposit: ReturnType<typeof depositOf>;
}

/** With whom to move in, and what is at stake. */
export function JoinForm({ roomNo, range, companions, deposit }: JoinFormProps) {
  const t = useT();
  // Only a loaded, empty list brings up the hint to create a companion. While the list is still
  // missing, the length is undefined, and Companions shows its spinner instead.
  const { companions: known, chosen } = companions;
  return (
    <View style={styles.form}>
      <Text bold>{t('选择一起入住的角色')}</Text>
      {known?.length === 0 ? (
        <Text tone="secondary">{t('你还没有角色，入住前需要先创建一个。')}</Text>
      ) : (
        <Companions {...companions} />
      )}
      {chosen && <Word roomNo={roomNo} range={range} companion={chosen} />}
      <Deposit {...deposit} />
    </View>
  );
}

function useNameOf() {
  const ownText = useOwnText();
  // An empty nickname falls back too, not just a missing one, so an avatar and its caption never
  // go without a name.
  return ({ nickname }: RouteAgent) => nickname || ownText('未命名角色');
}

function Companions({ companions, chosen, choose }: JoinFormProps['companions']) {
  const nameOf = useNameOf();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.toTheEdge}
      contentContainerStyle={styles.companions}
    >
      {!companions && <ActivityIndicator color={UI_COLORS.textTertiary} />}
      {companions?.map((companion) => {
        // Compared by identity: chosen has to be the very object from this list. An equal copy
        // would leave every companion unmarked.
        const isChosen = companion === chosen;
        return (
          <Pressable
            key={companion.id}
            aria-selected={isChosen}
            onPress={() => choose(companion.id)}
            style={styles.companion}
          >
            <Avatar
              name={nameOf(companion)}
              picture={portraitOf(companion)}
              size={64}
              chosen={isChosen}
            />
            <Text kind="caption" bold={isChosen} lines={1}>
              {nameOf(companion)}
            </Text>
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

function Word({
  roomNo,
  range,
  companion,
}: Pick<JoinFormProps, 'roomNo' | 'range'> & { companion: RouteAgent }) {
  const t = useT();
  const nameOf = useNameOf();
  // The word has three states: null while the answer is awaited, an empty string when it failed,
  // which brings the button for askAgain, and otherwise the text to show. The checks below are
  // strict because a plain falsy test would mix up the first two.
  const { word, askAgain } = useCompanionWord(roomNo, companion.id, range);
  return (
    <View style={styles.word} aria-live="polite">
      <Avatar name={nameOf(companion)} picture={portraitOf(companion)} size={32} />
      {word === null && (
        <>
          <ActivityIndicator size="small" color={UI_COLORS.textTertiary} />
          <Text tone="secondary">{t('角色正在回应…')}</Text>
        </>
      )}
      {word === '' && (
        <View style={styles.said}>
          <Text tone="secondary">{t('角色回应失败，请检查网络后重试。')}</Text>
          <TextButton label={t('重新请求')} onPress={askAgain} style={styles.again} />
        </View>
      )}
      {word && (
        <Text long style={styles.said}>
          <Text bold>{`${nameOf(companion)}${colon()}`}</Text>
          {word}
        </Text>
      )}
    </View>
  );
}

/**
 * All amounts arrive worked out by depositOf; shortfall and minutes are read only when the balance
 * is not sufficient. The 7 days, 60 minutes and 04:00 are part of the sentence itself, so a change
 * of those rules means a change of this text.
 */
function Deposit({ deposit, balance, sufficient, shortfall, minutes }: JoinFormProps['deposit']) {
  const t = useT();
  return (
    <View style={styles.deposit}>
      <Text bold>{t('{{amount}} 内啡肽挑战担保', { amount: deposit })}</Text>
      <Text kind="caption" long>
        {t(
          '报名时暂扣，连续 7 天每天完成 60 分钟有效专注后全额退回；未达标或主动退出不予退回。每天 04:00 结算。',
        )}
      </Text>
      <Text kind="caption" bold tone={sufficient ? 'primary' : 'danger'}>
        {t('当前可用：{{balance}} 内啡肽', { balance })}
      </Text>
      {!sufficient && (
        <Text kind="caption">
          {t('还差 {{amount}} 内啡肽，再专注 {{minutes}} 分钟即可报名。', {
            amount: shortfall,
            minutes,
          })}
        </Text>
      )}
    </View>
  );
}

/**
 * The negative margin of toTheEdge and the padding of companions cancel out: the first avatar
 * stays in line with the form, while the row can scroll past it on both sides. The minimum heights
 * hold the place while only a spinner is there, so the form jumps less when content arrives.
 */
const styles = StyleSheet.create({
  form: { gap: UI_SPACE.sm },
  toTheEdge: { marginHorizontal: -UI_SPACE.md, flexGrow: 0 },
  companions: { minHeight: 88, paddingHorizontal: UI_SPACE.md, gap: UI_SPACE.sm },
  companion: { width: 72, alignItems: 'center', gap: UI_SPACE.xxs },
  word: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: UI_SPACE.xs,
    padding: UI_SPACE.sm,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
  said: { flex: 1 },
  again: { alignSelf: 'flex-start', paddingHorizontal: 0 },
  deposit: {
    gap: UI_SPACE.xxs,
    padding: UI_SPACE.md,
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_TINTS.gift,
  },
});
