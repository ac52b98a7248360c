/*
 * Lists the permission steps as switches, then the settings that keep the app running in the
 * background, and ends with a line on how the guide stands. The walk's store holds what the phone
 * reported, and taps go back to the walk, which opens settings pages and refreshes that store. The
 * last switch is different: it rests on a note that the app itself keeps in storage.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { useT } from '@/core/texts/use-texts';
import { Chip, ListCard, ListRow, SwitchRow, Text, UI_SPACE } from '@/ui';
import type { GuideWalk } from './guide-walk';
import { getNextStep, isStepGranted, type PermissionStep } from './permission-steps';

/** What the phone allows by now, and what else keeps a session alive. */
export function GuideSteps({ walk }: { walk: GuideWalk }) {
  const t = useT();
  const { status, guiding } = useStore(walk.state);
  const [hidden, setHidden] = useHiddenFromRecents();
  // The switch shows what the phone reported, not what was tapped. A tap just starts `tapStep`,
  // and the value moves once a refresh brings another status. For a granted step other than
  // battery, a tap opens no page.
  const row = (step: PermissionStep, label: string, hint: string) => (
    <SwitchRow
      label={label}
      hint={hint}
      value={isStepGranted(status, step)}
      onChange={() => walk.tapStep(step)}
    />
  );
  return (
    <>
      <Section title={t('基础权限')}>
        {row('usage', t('允许查看应用使用情况'), t('用于识别前台应用并执行专注限制'))}
        {row('notification', t('允许通知权限'), t('用于保持交手机守护服务常驻运行'))}
        {row('overlay', t('允许Velmora悬浮窗显示'), t('用于离开白名单应用时即时提醒'))}
        {row(
          'battery',
          t('关闭省电优化'),
          status.requiresBatteryBypass
            ? t('华为/荣耀建议开启，保障后台计时稳定')
            : t('当前设备一般无需开启该项'),
        )}
      </Section>
      <Section title={t('后台稳定运行')}>
        <ListRow
          label={t('打开自启动')}
          hint={t('允许系统回收后恢复交手机守护')}
          aside={<Chip label={t('去设置')} />}
          onPress={walk.openAutostart}
        />
        <ListRow
          label={t('将 App 锁定在后台')}
          hint={t(
            '在最近使用app列表（点多任务按钮）中，下滑Velmora的缩略图，右上角出现锁定图标即可。',
          )}
          aside={<Chip label={t('推荐')} />}
        />
        <SwitchRow
          label={t('从最近使用中隐藏')}
          hint={t('建议先锁定后台，再隐藏最近任务卡片')}
          value={hidden}
          onChange={setHidden}
        />
      </Section>
      <Text kind="caption" tone="secondary" centred>
        {guiding
          ? t('正在引导授权，返回应用后将继续下一步。')
          : getNextStep(status)
            ? t('权限未开启，可在本页手动继续授权')
            : t('权限已全部开启')}
      </Text>
    </>
  );
}

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text kind="sectionTitle" role="heading" style={styles.title}>
      {title}
    </Text>
    <ListCard>{children}</ListCard>
  </View>
);

const HIDDEN = STORAGE_KEYS.focusHideRecentTaskAcknowledged;

/** Remembers that somebody has seen to it; the app cannot do it for them. */
function useHiddenFromRecents() {
  const [hidden, setHidden] = useState(false);
  useEffect(() => {
    // Only '1' counts as on, so a missing value shows as off. A failed read leaves the switch at
    // its initial off.
    getString(HIDDEN).then(
      (stored) => setHidden(stored === '1'),
      () => {},
    );
  }, []);
  const change = (on: boolean) => {
    // The switch moves without waiting for storage. If the write fails, it keeps the new position
    // until the component is mounted again and reads the old value.
    setHidden(on);
    setString(HIDDEN, on ? '1' : '').catch(() => {});
  };
  return [hidden, change] as const;
}

const styles = StyleSheet.create({
  section: { marginTop: UI_SPACE.xs, gap: UI_SPACE.sm },
  title: { marginLeft: UI_SPACE.xs },
});
