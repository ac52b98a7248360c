import { textOf } from '@/core/foreign-values';
import { colon, t } from '@/core/texts';
import { LECTURE_CARD, lectureCardText } from '@/rules/lecture-card';

export interface LectureCard {
  title: string;
  materialId: string | null;
}

/** A message that records which material was brought into the dialogue; it is drawn as a card. */
export const encodeLectureContextCard = (title: unknown, materialId?: unknown) =>
  lectureCardText(textOf(title) || t('课堂素材'), textOf(materialId));

export function parseLectureContextCard(text: unknown): LectureCard | null {
  const message = textOf(text);
  const content = message.startsWith(LECTURE_CARD) ? message.slice(LECTURE_CARD.length).trim() : '';
  if (!content) return null;
  if (!content.startsWith('{')) return { title: content, materialId: null };
  try {
    const { title, materialId } = JSON.parse(content);
    return textOf(title) ? { title: textOf(title), materialId: textOf(materialId) || null } : null;
  } catch {
    return null;
  }
}

/** The line as a card or a shield has room for it. */
export function formatFocusDialoguePreviewMessage(text: unknown) {
  const card = parseLectureContextCard(text);
  return card ? t('已引入材料提问') + colon() + card.title : textOf(text);
}
