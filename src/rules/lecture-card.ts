/** What a line of the talk begins with that stands for a material; the app draws it as a card. */
export const LECTURE_CARD = '__FOCUS_LECTURE_CONTEXT_CARD__:';

/** Server and app write it alike, so that the same card is known again. */
export const lectureCardText = (title: string, materialId: string) =>
  LECTURE_CARD + (materialId ? JSON.stringify({ title, materialId }) : title);
