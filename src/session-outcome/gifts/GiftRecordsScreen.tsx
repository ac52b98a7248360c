/*
 * Shows the gifts that companions brought as a list that grows on scrolling, and opens a tapped
 * one in a dialog. The paged list supplies the rows and its loading and failed states, which the
 * empty view and the footer pass on to the user. `selected` is the one link between rows and
 * dialog: a tap sets it, closing puts it back to null.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { type GiftRecord, giftRecordList } from '@/core/api/statistics';
import { portraitOf } from '@/core/companion-media';
import { createPagedList } from '@/core/paged-list';
import { useT } from '@/core/texts/use-texts';
import { Avatar, Button, Dialog, FlatScreen, Pressable, Text, UI_COLORS, UI_SPACE } from '@/ui';
import { MoreComing, Nothing } from '../paged-list-ends';
import { usePagedList } from '../use-paged-list';
import { giftDate, giftKey } from './gift';

/** What companions have brought along at the end of a session. */
export function GiftRecordsScreen() {
  const t = useT();
  const { list, items, loading, loadingMore, failed } = usePagedList(() =>
    createPagedList<GiftRecord>({ load: giftRecordList }),
  );
  const [selected, setSelected] = useState<GiftRecord | null>(null);
  return (
    <FlatScreen title={t('我的礼物')}>
      {(room) => (
        <>
          <FlatList
            data={items}
            keyExtractor={giftKey}
            renderItem={({ item }) => <Gift record={item} onPress={() => setSelected(item)} />}
            contentContainerStyle={[styles.content, room]}
            onEndReached={() => list.loadMore()}
            onEndReachedThreshold={0.4}
            ItemSeparatorComponent={Line}
            ListEmptyComponent={
              <Nothing
                text={t('暂无收到礼物')}
                loading={loading}
                failed={failed}
                retry={list.load}
              />
            }
            ListFooterComponent={loadingMore ? <MoreComing /> : null}
          />
          <Unwrapped record={selected} onClose={() => setSelected(null)} />
        </>
      )}
    </FlatScreen>
  );
}

const Line = () => <View style={styles.line} />;

function Gift({ record, onPress }: { record: GiftRecord; onPress: () => void }) {
  const t = useT();
  return (
    <Pressable onPress={onPress} style={styles.row}>
      <View style={styles.words}>
        <Text kind="title" shrink={0.62}>
          {record.gift || '-'}
        </Text>
        <Text kind="caption" tone="secondary">
          {giftDate(record)}
        </Text>
      </View>
      <Text lines={1} style={styles.name}>
        {record.soulNickname || t('未命名')}
      </Text>
      <Giver record={record} size={56} />
    </Pressable>
  );
}

/**
 * One face for both places, 56 wide in the row and 72 in the dialog.
 */
const Giver = ({ record, size }: { record: GiftRecord; size: number }) => (
  <Avatar
    name={record.soulNickname ?? ''}
    picture={portraitOf({ nickname: record.soulNickname, avatar: record.soulAvatar })}
    size={size}
  />
);

/**
 * Stays mounted while `record` is null. `visible` follows `record` but the contents follow `last`:
 * once gift A is closed, `record` is null and A's name and picture are still there to fade.
 */
function Unwrapped({ record, onClose }: { record: GiftRecord | null; onClose: () => void }) {
  const t = useT();
  const [last, setLast] = useState(record); // the dialog fades with its words
  // Set during render, so React renders again with the new gift before it shows the old one. The
  // comparison ends this after one round, and null is passed over so that `last` survives the
  // closing.
  if (record && record !== last) setLast(record);
  return (
    <Dialog
      visible={record !== null}
      picture={last && <Giver record={last} size={72} />}
      title={last?.soulNickname}
      message={last?.gift}
      onClose={onClose}
      buttons={<Button label={t('确定')} onPress={onClose} />}
    />
  );
}

/**
 * `flexGrow` in `content` lets the empty view have the whole height when there are no rows.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  row: { minHeight: 88, flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.xs },
  words: { flex: 1, gap: 4 },
  name: { maxWidth: 120 },
  line: { height: 1, backgroundColor: UI_COLORS.line },
});
