/*
 * Builds the card at the top of the tab from absolutely placed layers: a green block, a yellow one
 * over it, the friends' picture, then the rows that can be pressed. The sign-in state decides
 * whether the name or an invitation to sign in stands in the one shared place. The invite code has
 * a row only once there is one. All positions come from `topCard` in the sizes, measured from the
 * card's top edge.
 */
import { Image, StyleSheet, View } from 'react-native';
import { endorphinIcon } from '@/assets/endorphin';
import { minePictures } from '@/assets/mine';
import { useAuth } from '@/core/auth';
import { navigate } from '@/core/navigation';
import { useT } from '@/core/texts/use-texts';
import { copyText } from '@/platform/clipboard';
import { Icon, Pressable, showAlert, showToast, Text, UI_COLORS } from '@/ui';
import { resolveUserNickname } from '../profile/self-profile';
import type { TabSizes } from './sizes';
import { useInviteCode } from './use-invite-code';

/** Who one is and what one has earned, with friends looking over the card's edge. */
export function TopCard({ sizes: { card } }: { sizes: TabSizes }) {
  // A token can be there before the user's record, hence the `?.` and a balance of 0 until the
  // record arrives.
  const { token, user, userId } = useAuth();
  // Empty when signed out, while the code is being fetched and when there is none; the row is left
  // out in each of these cases.
  const code = useInviteCode();
  // Later children are drawn over earlier ones, so this order matters. At a width of 393 the green
  // runs from 15 to 123 and the yellow covers it from 49 down. The friends start at -22 and, being
  // 71 high, stand exactly on the yellow's edge at 49.
  return (
    <View style={{ marginTop: card.top, height: card.height }}>
      <View style={[styles.green, card.green]} />
      <View style={[styles.yellow, card.yellow]} />
      <Image source={minePictures.friends} style={[styles.friends, card.friends]} aria-hidden />
      <Balance sizes={card} endorphin={user?.zorbelEndorphin ?? 0} />
      {token ? (
        <Nickname sizes={card} name={resolveUserNickname(user?.nickname, userId)} />
      ) : (
        <SignIn sizes={card} />
      )}
      {code !== '' && <InviteCode sizes={card} code={code} />}
    </View>
  );
}

/**
 * Each row takes the whole card's sizes and picks its own part of them.
 */
interface RowProps {
  sizes: TabSizes['card'];
}

function Balance({ sizes: { endorphin }, endorphin: balance }: RowProps & { endorphin: number }) {
  const t = useT();
  // What is left in `place` is the row's position and height, which go straight into its style;
  // `icon` must be taken out because it is no style property. The automatic left margin on the
  // number then pushes it to the row's right end.
  const { icon, gap, ...place } = endorphin;
  return (
    <Pressable onPress={() => navigate('Endorphin')} style={[styles.row, { ...place, gap }]}>
      <Image source={endorphinIcon} style={{ width: icon, height: icon }} aria-hidden />
      <Text bold shrink={0.75}>
        {t('内啡肽')}
      </Text>
      <Text bold lines={1} style={styles.balance}>
        {balance}
      </Text>
    </Pressable>
  );
}

/**
 * The row is held to 65% of the card's width. The name may shrink, the edit mark may not, so a
 * long name cannot push the mark out.
 */
function Nickname({ sizes: { nickname }, name }: RowProps & { name: string }) {
  const t = useT();
  return (
    <Pressable
      onPress={() => navigate('SelfProfile')}
      hitSlop={{ top: 14, bottom: 14, left: 14, right: 28 }}
      style={[styles.row, styles.nickname, nickname]}
    >
      <Text kind="display" shrink={0.62} style={styles.name}>
        {name}
      </Text>
      <View style={styles.edit}>
        <Icon name="pencil" size={12} color={UI_COLORS.textSecondary} />
        <Text kind="caption" tone="secondary">
          {t('自设')}
        </Text>
      </View>
    </Pressable>
  );
}

/**
 * Takes the same place and styles as `Nickname`, so signing in does not move the card's layout.
 */
function SignIn({ sizes: { nickname } }: RowProps) {
  const t = useT();
  return (
    <Pressable
      onPress={() => navigate('Auth')}
      hitSlop={14}
      style={[styles.row, styles.nickname, nickname]}
    >
      <Text kind="display" shrink={0.62} style={styles.name}>
        {t('登录/注册')}
      </Text>
      <Icon name="next" size={20} />
    </Pressable>
  );
}

function InviteCode({ sizes: { invite }, code }: RowProps & { code: string }) {
  const t = useT();
  const copy = async () => {
    // A rejected copy is turned into `false`, so a refusal and an error end in the same alert, and
    // the toast appears only after a copy that worked.
    const copied = await copyText(code).catch(() => false);
    if (copied) showToast(t('邀请码已复制'));
    else showAlert(t('复制失败'), t('请稍后再试'));
  };
  return (
    <Pressable
      onPress={copy}
      hitSlop={{ top: 10, bottom: 10, left: 8, right: 12 }}
      style={[styles.row, styles.invite, invite]}
    >
      <Text kind="caption" tone="secondary">
        {t('邀请码：{{var0}}', { var0: code })}
      </Text>
      <Icon name="copy" size={14} color={UI_COLORS.textSecondary} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  green: {
    position: 'absolute',
    left: 0,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: '#D3E093',
  },
  yellow: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    borderRadius: 20,
    backgroundColor: '#FFE79E',
  },
  friends: { position: 'absolute', right: 0 },
  row: { position: 'absolute', flexDirection: 'row', alignItems: 'center' },
  balance: { marginLeft: 'auto' },
  nickname: { maxWidth: '65%', minHeight: 32, gap: 4 },
  name: { flexShrink: 1, marginRight: 4 },
  edit: { flexShrink: 0, flexDirection: 'row', alignItems: 'center', gap: 4 },
  invite: { gap: 6 },
});
