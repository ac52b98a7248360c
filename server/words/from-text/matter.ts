/*
 * Drops the blocks that teach nothing, judging each by its own text and by the titles above it,
 * while one flag carries an exercise on to the items behind it.
 */
import type { Block } from './block';
import { wordsIn } from './block';

const ASIDE =
  /^(?:learning (?:outcomes|objectives)|thank(?:s| you)\b|questions?\?|q ?& ?a|references|bibliography|further reading|housekeeping|exercises?|review questions|see also|external links|table of contents|contents|acknowledg|谢谢|感谢|声明|目录|參考|参考|思考题|练习|作业|课后|预习|学习目标|延伸阅读|(?:for )?next (?:time|week|lesson|class)|resources|practice|related|practice questions|common .*exam|exam (?:tips|topics|prep)|study tips|memory tricks|考试技巧|应试)/i;
const EXERCISE =
  /^(?:calculate|compute|answer|find|solve|discuss|complete|计算|回答|求|完成|讨论)\b.*[:：]$|^(?:计算|回答|完成|讨论).*[:：]$/i;

/** What there is to learn: no aims, no exercises, no sources. */
export function matterOf(blocks: Block[]) {
  let isExercise = false;
  return blocks.filter((block) => {
    const { kind, text, path } = block;
    // Items after "Calculate:" leave the flag as it is, so they go too; the next block of another
    // kind clears it, unless that begins an exercise itself.
    if (EXERCISE.test(text)) isExercise = true;
    else if (kind !== 'item') isExercise = false;
    const isAside = ASIDE.test(text) || path.some((title) => ASIDE.test(title));
    return !isExercise && !isAside && kind !== 'code' && /\p{L}{2}/u.test(wordsIn(block));
  });
}
