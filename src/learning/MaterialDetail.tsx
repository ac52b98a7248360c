/*
 * Draws one material's analysis and the buttons that go below it. The detail is handed its
 * material and only renders it: a notes card with the summary and the key points, then the source
 * text in a second card if there is one. The actions get the shared learning object instead and
 * look up the opened material in its store when they are pressed. Quizzes open only for a
 * completed material; otherwise the user gets an alert.
 */
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import type { LectureMaterial } from '@/core/api/materials';
import { navigate } from '@/core/navigation';
import { t } from '@/core/texts';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Card, Chip, Text, UI_SPACE } from '@/ui';
import type { Learning } from './learning';
import { askCharacterAboutMaterial } from './lecture';
import { detailMaterial } from './lecture-state';
import {
  getMaterialKeyPoints,
  getMaterialTitle,
  isCompletedMaterial,
  normalizeId,
  normalizeMaterialKind,
} from './records';

/**
 * A cap on the key points in the notes card: of eleven, the first eight are shown.
 */
const POINTS = 8;

/** What a material says, the short of it first. */
export function MaterialDetail({ material }: { material: LectureMaterial }) {
  const t = useT();
  const kind = normalizeMaterialKind(material) === 'audio' ? t('音频') : t('课件');
  // An empty summary is falsy, so the card then shows a notice in its place.
  const summary = normalizeId(material.summary);
  // Blank lines part the paragraphs, while a single line break stays inside its paragraph. An
  // empty text splits into one empty string and not into an empty list, which is why the card
  // below tests the first entry and not the length.
  const paragraphs = normalizeId(material.transcription).split(/\n{2,}/);
  return (
    <>
      <View style={styles.intro}>
        <Text kind="display" role="heading">
          {t('解析')}
        </Text>
        <Text tone="secondary">{`${getMaterialTitle(material)} · ${kind}`}</Text>
      </View>
      <Card style={styles.card}>
        <View style={styles.head}>
          <Text kind="title" role="heading">
            {t('笔记')}
          </Text>
          <Chip label={t('已解析')} />
        </View>
        <Text long selectable>
          {summary || t('这份素材暂时没有可展示的摘要。')}
        </Text>
        {getMaterialKeyPoints(material)
          .slice(0, POINTS)
          .map((point, i) => (
            <Text key={i} long selectable>{`· ${point}`}</Text>
          ))}
      </Card>
      {paragraphs[0] && (
        <Card style={styles.card}>
          <Text kind="title" role="heading">
            {t('解析原文')}
          </Text>
          {paragraphs.map((paragraph, i) => (
            <Text key={i} long selectable>
              {paragraph}
            </Text>
          ))}
        </Card>
      )}
    </>
  );
}

export function MaterialActions({ learning }: { learning: Learning }) {
  const t = useT();
  const ownText = useOwnText();
  // While this is set the second button is disabled and says that it is opening, so another press
  // can't ask twice.
  const opening = useStore(learning.state, (state) => state.opening);
  return (
    <ButtonRow>
      <Button kind="second" label={t('测验')} onPress={() => openMaterialExams(learning)} />
      <Button
        label={opening ? ownText('打开中') : t('问角色')}
        disabled={opening}
        onPress={() => void askCharacterAboutMaterial(learning)}
      />
    </ButtonRow>
  );
}

function openMaterialExams({ state, place, alert }: Learning) {
  // Read at the press and not at render, so the check below sees the material that is open right
  // now.
  const material = detailMaterial(state.getState());
  // This check also has to turn away a missing material, because the id below is read with a
  // non-null assertion.
  if (!isCompletedMaterial(material)) return alert(t('请先完成素材解析'));
  navigate('LectureExamList', {
    agent: place.agent,
    materialId: normalizeId(material!.id),
    materialTitle: getMaterialTitle(material),
  });
}

const styles = StyleSheet.create({
  intro: { gap: UI_SPACE.xxs, paddingHorizontal: 8 },
  card: { gap: UI_SPACE.sm },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
