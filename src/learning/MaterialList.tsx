/*
 * Shows the upload button with its progress, and below it the materials as rows of one card.
 * Everything is drawn from the learning store: the upload started here reports back through
 * uploading and uploadPercent, and a row marks itself as selected by writing to the same store.
 * Loading takes precedence over the rows, and the rows over the hint that nothing is there yet.
 */
import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { oneAtATime } from '@/core/taps';
import { useT } from '@/core/texts/use-texts';
import { Button, Card, Empty, Loading, Text, UI_COLORS, UI_SPACE } from '@/ui';
import type { Learning } from './learning';
import { uploadDocument } from './lecture';
import { selectedMaterial } from './lecture-state';
import { MaterialRow } from './MaterialRow';
import { ProgressBar } from './ProgressBar';
import { normalizeId } from './records';

/** What somebody brought along to learn from. */
export function MaterialList({ learning }: { learning: Learning }) {
  const t = useT();
  // Subscribes to the whole store, so each step of the upload percentage draws the list again.
  const state = useStore(learning.state);
  // Built once, in the state initializer, so that the same guarded function serves every render.
  // Built anew each time, it would forget an upload that is still running, and a second tap could
  // start another. It keeps the learning object of the first render.
  const [upload] = useState(() => oneAtATime(() => uploadDocument(learning)));
  // At 100 percent the upload is still on: until uploading is cleared the bar stays and its label
  // changes from uploading to saving.
  const { materials, uploading, uploadPercent, place } = state;
  // Both this id and those of the rows go through normalizeId before they are compared, so they
  // have the same form.
  const selected = normalizeId(selectedMaterial(state)?.id);
  return (
    <>
      <View style={styles.intro}>
        <Text kind="sectionTitle" role="heading">
          {t('上传资料')}
        </Text>
        <Text tone="secondary">
          {t('上传资料，{{var0}}会整理重点、支持追问和小测。', { var0: place.nickname })}
        </Text>
      </View>
      <Button
        label={uploading ? t('上传中 {{var0}}%', { var0: uploadPercent }) : t('上传材料')}
        disabled={uploading}
        onPress={upload}
      />
      {uploading && (
        <ProgressBar
          label={uploadPercent >= 100 ? t('保存中') : t('上传中')}
          percent={uploadPercent}
        />
      )}
      <View style={styles.header}>
        <Text kind="title" role="heading">
          {t('我的资料')}
        </Text>
        <Text kind="caption" tone="secondary">
          {t('{{var0}}个资料', { var0: materials.length })}
        </Text>
      </View>
      {state.loading ? (
        <Loading label={t('加载中...')} />
      ) : materials.length > 0 ? (
        <Card style={styles.rows}>
          {materials.map((material, i) => (
            <Fragment key={normalizeId(material.id)}>
              {i > 0 && <MaterialSeparator />}
              <MaterialRow
                learning={learning}
                material={material}
                selected={normalizeId(material.id) === selected}
              />
            </Fragment>
          ))}
        </Card>
      ) : (
        <Empty text={`${t('还没有资料')}\n${t('先上传资料，之后角色帮你分析和复习')}`} />
      )}
    </>
  );
}

/**
 * Drawn before each row but the first, so three rows get two lines and none at the card's edges.
 */
const MaterialSeparator = () => <View style={styles.separator} />;

/**
 * The card has no padding of its own because each row brings it. The separator's side margin
 * equals the row's side padding, so the line begins where the row's content does.
 */
const styles = StyleSheet.create({
  intro: { gap: UI_SPACE.xxs, paddingHorizontal: 8 },
  header: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    marginTop: UI_SPACE.xs,
    paddingHorizontal: 8,
  },
  rows: { padding: 0 },
  separator: { height: 1, marginHorizontal: UI_SPACE.md, backgroundColor: UI_COLORS.line },
});
