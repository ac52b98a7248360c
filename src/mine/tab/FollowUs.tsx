/*
 * Shows a short invitation beside a heart button that opens a hosted page inside the app's web
 * view. Whether there is a social page decides the page's title and the button's spoken label,
 * while the visible words stay the same. An error on the way there becomes an alert.
 */
import { StyleSheet, View } from 'react-native';
import { hasSocialPage, hostedPage } from '@/core/hosted-pages';
import { navigate } from '@/core/navigation';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Icon, Pressable, showAlert, Text, UI_COLORS } from '@/ui';
import type { TabSizes } from './sizes';

/** To where people show each other how they begin. */
export function FollowUs({ sizes: { follow } }: { sizes: TabSizes }) {
  const t = useT();
  const ownText = useOwnText();
  // Serves twice: as the web view's title in either case, and as the button's label when there is
  // a social page.
  const title = hasSocialPage ? t('小红书') : ownText('看看别人今天怎么开始的');
  const open = () => {
    // The address is worked out at the press and inside the `try`, so a throw from `hostedPage` or
    // from `navigate` itself ends in the alert instead of escaping the handler. A page that fails
    // to load later is not caught here.
    try {
      navigate('WebView', { url: hostedPage('followUs'), title });
    } catch {
      showAlert(t('无法打开小红书'));
    }
  };
  return (
    <View style={[styles.row, { marginTop: follow.top, gap: follow.gap }]}>
      <View style={[styles.invitation, { width: follow.width, height: follow.height }]}>
        <Text kind="caption" bold centred shrink={0.75}>
          {ownText('看看别人今天怎么开始的')}
        </Text>
      </View>
      <Pressable
        label={hasSocialPage ? title : ownText('关注')}
        hitSlop={10}
        onPress={open}
        style={[styles.follow, { minWidth: follow.icon, height: follow.iconHeight }]}
      >
        <Icon name="heart" solid size={13} color={UI_COLORS.accentWarm} />
        <Text kind="caption" bold style={styles.word}>
          {ownText('关注')}
        </Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  invitation: {
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 16,
    backgroundColor: 'rgba(253, 254, 249, 0.8)',
  },
  follow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    paddingHorizontal: 8,
    borderRadius: 14,
    backgroundColor: '#C43C3C',
  },
  word: { color: '#FFFFFF' },
});
