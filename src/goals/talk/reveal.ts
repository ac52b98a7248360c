import { ageOf, type GoalTalk } from './goal-talk';

const STEP_MS = 22;

const stepFor = (text: string) => (text.length <= 90 ? 2 : text.length <= 180 ? 3 : 4);

/** What came whole is read as if it were being said. The next one ends it: then all of it stands there. */
export function revealMessage(talk: GoalTalk, id: string, text: string) {
  const { state } = talk;
  const isOver = ageOf(talk);
  const step = stepFor(text);
  let shown = 0;

  function more() {
    if (isOver() || (shown > 0 && state.getState().revealing?.id !== id)) return;
    shown = Math.min(text.length, shown + step);
    const isWhole = shown === text.length;
    state.setState({ revealing: isWhole ? null : { id, shown } });
    if (!isWhole) setTimeout(more, STEP_MS);
  }
  if (text) more();
}
