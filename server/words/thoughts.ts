const THOUGHTS = '(?:think|thinking|thoughts?|reasoning|reflection)';
const END = new RegExp(`^[\\s\\S]*</${THOUGHTS}>`, 'i');
const BEGIN = new RegExp(`<${THOUGHTS}>`, 'i');
const UNTIL_END = new RegExp(`<${THOUGHTS}>[\\s\\S]*$`, 'i');
/** "<thi": nobody can say yet what this will be. */
const HALF_A_MARK = /<[/a-z|]*$/i;

/** Some services leave out the mark with which their thoughts begin. */
export const thinksUnmarked = (answer: string) => END.test(answer) && !BEGIN.test(answer);

/** What a model says aloud: many think first, between marks like <think> and </think>. */
export function aloud(answer: string, { whole = false, unmarked = false } = {}) {
  if (unmarked && !whole && !END.test(answer)) return '';
  const said = answer.replace(END, '').replace(UNTIL_END, '');
  return (whole ? said : said.replace(HALF_A_MARK, '')).trimStart();
}
