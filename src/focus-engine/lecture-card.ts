import { t } from '@/core/texts';

const PREFIX = '__FOCUS_LECTURE_CONTEXT_CARD__:';

export interface LectureCard {
  title: string;
  materialId: string | null;
}

/** A message that records which material was brought into the dialogue; it is drawn as a card. */
export function encodeLectureContextCard(title: unknown, materialId?: unknown) {
  const name = textOf(title) || t('课堂素材');
  const id = textOf(materialId);
  return PREFIX + (id ? JSON.stringify({ title: name, materialId: id }) : name);
}

export function parseLectureContextCard(text: unknown): LectureCard | null {
  const message = textOf(text);
  const content = message.startsWith(PREFIX) ? message.slice(PREFIX.length).trim() : '';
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
  return card ? `${t('已引入材料提问')}：${card.title}` : textOf(text);
}

export const textOf = (value: unknown) => String(value ?? '').trim();
