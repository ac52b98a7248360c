/*
 * Lets somebody pick the group of apps that stays open while the phone is handed over. One
 * chooser, made when the sheet mounts, holds the groups and the highlight; tapping a row just
 * moves that highlight. The choice takes effect in confirm, which hands the id to changeKeptGroup,
 * reads the phone again and closes the sheet. Editing the apps of a group goes through the same
 * chooser, and is applied at once if the phone is locked with that very group.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { changeKeptGroup } from '@/focus-engine';
import { Button, ButtonRow, IconButton, ListCard, ListRow, Sheet, Text, UI_SPACE } from '@/ui';
import { GroupNameDialog } from '../GroupNameDialog';
import { ModeRow } from '../ModeRow';
import { createModeChooser, isChosen } from '../mode-chooser';
import { modeOf, type RebateMode, readPhone, whileBusy } from './rebate-mode';
import { useRebate } from './use-rebate';

/** Which apps the companion leaves open. */
export function WhitelistSheet({ onClose }: { onClose: () => void }) {
  const t = useT();
  const rebate = useRebate();
  // The initializer runs on the first render alone, so the highlight outlasts later renders.
  // Calling groupChooser in the render itself would load the groups again each time.
  const [chooser] = useState(() => groupChooser(rebate));
  const state = useStore(chooser.state);
  // Undefined as long as no listed group is highlighted; the button for confirming is then
  // disabled.
  const chosen = state.groups.find(({ id }) => isChosen(state, { type: 'group', groupId: id }));

  const confirm = () =>
    whileBusy(rebate, async () => {
      if (!chosen) return;
      if (await changeKeptGroup(rebate.engine, chosen.id)) {
        // handOver and a newly made chooser take the group from the store, so the store must be
        // fresh before the sheet closes.
        await readPhone(rebate);
        return onClose();
      }
      // After a refusal the sheet stays open with its highlight, and the same choice can be tried
      // again.
      return rebate.engine.screen.ask(t('开启失败'), t('请确认屏幕使用时间授权后重试'));
    });

  return (
    <>
      <Sheet
        // The system's page for the apps, and the question for a name, need the screen for themselves.
        visible={!state.busy && !state.naming}
        title={t('托管白名单')}
        message={t('白名单内 App 不受交手机锁定。')}
        onClose={onClose}
        buttons={
          <>
            <Text kind="caption" tone="secondary" centred style={styles.now}>
              {chosen
                ? t('当前交手机使用：{{var0}}', { var0: chosen.name })
                : t('请选择交手机使用的白名单')}
            </Text>
            <ButtonRow>
              <Button kind="second" label={t('取消')} onPress={onClose} />
              <Button label={t('确定')} disabled={!chosen} onPress={() => void confirm()} />
            </ButtonRow>
          </>
        }
      >
        <ListCard>
          {state.groups.map((group) => (
            <ModeRow
              key={group.id}
              name={group.name}
              hint={t('自定义模式')}
              chosen={group === chosen}
              onPress={() => chooser.highlight(group.id)}
            >
              <IconButton
                icon="pencil"
                label={t('待选择允许使用的 App')}
                onPress={() => void editApps(rebate, chooser, group.id)}
              />
            </ModeRow>
          ))}
          <ListRow
            icon="plus"
            label={t('自定义白名单')}
            onPress={() => void chooser.startCreating()}
          />
        </ListCard>
      </Sheet>
      <GroupNameDialog chooser={chooser} longest={LONGEST_NAME} />
    </>
  );
}

const LONGEST_NAME = 16;

/** The groups are those of the focus modes; only the choice among them is the companion's own. */
function groupChooser(rebate: RebateMode) {
  const { phone, platform, now, screen } = rebate.engine;
  const { groups, groupId } = rebate.state.getState();
  // A kept id that is no longer among the groups, or the empty id of the initial state, becomes
  // null, so that no missing group counts as chosen.
  const activeGroupId = groups.some(({ id }) => id === groupId) ? groupId : null;
  const chooser = createModeChooser(
    {
      phone,
      platform,
      now,
      alert: (title, message) => void screen.ask(title, message),
      openGuide: () => screen.navigate('FocusPermissionGuide'),
    },
    { value: 3, activeGroupId },
  );
  // Not awaited: the chooser is returned at once, and the sheet follows its store as that changes.
  void chooser.load();
  return chooser;
}

async function editApps(
  rebate: RebateMode,
  chooser: ReturnType<typeof groupChooser>,
  groupId: string,
) {
  await chooser.editApps(groupId);
  // Read after the editing has ended, because a temporary unlock may have begun or run out
  // meanwhile.
  const state = rebate.state.getState();
  // The phone takes over what was chosen when it is locked anew.
  if (modeOf(state) === 'locked' && state.groupId === groupId) {
    await changeKeptGroup(rebate.engine, groupId);
  }
}

const styles = StyleSheet.create({ now: { marginBottom: UI_SPACE.sm } });
