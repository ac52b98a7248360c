/*
 * Shows a card with four reasons for what the guide asks: usage access, the overlay, the battery
 * exemption and running on in the background. It only explains: nothing here reads a permission or
 * opens a settings page.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Card, Icon, type IconName, Text, UI_SPACE } from '@/ui';

/** Why an app that helps to focus asks for so much. */
export function GuideIntro() {
  const t = useT();
  return (
    <Card style={styles.card}>
      <Reason
        icon="eye"
        title={t('查看应用使用情况权限说明')}
        text={t('请允许该权限，以便统计应用使用情况，辅助您达到专注目标。')}
      />
      <Reason
        icon="chat"
        title={t('悬浮窗权限说明')}
        text={t('请允许该权限，以便在注意力分散时为您进行提醒。')}
      />
      <Reason
        icon="clock"
        title={t('忽略电池优化权限说明')}
        text={t('请允许该权限，以便在后台状态下应用也能正常运行。')}
      />
      <Reason
        icon="lock"
        title={t('后台稳定运行说明')}
        text={t('交手机需要在后台持续运行，建议开启通知、自启动，并在最近任务中锁定Velmora。')}
      />
    </Card>
  );
}

const Reason = ({ icon, title, text }: { icon: IconName; title: string; text: string }) => (
  <View style={styles.reason}>
    <Icon name={icon} size={20} />
    <View style={styles.words}>
      <Text bold>{title}</Text>
      <Text tone="secondary">{text}</Text>
    </View>
  </View>
);

/**
 * `flex: 1` on the words gives them the width that the icon leaves, so that a long text wraps
 * inside the card instead of running past its edge.
 */
const styles = StyleSheet.create({
  card: { gap: UI_SPACE.lg },
  reason: { flexDirection: 'row', gap: UI_SPACE.sm },
  words: { flex: 1, gap: UI_SPACE.xxs },
});
