import { SECOND } from '../clock';
import { occasionOf } from './occasions';
import { gifts } from './occasions/gift';
import { type Moment, situationOf } from './situation';
import { write } from './writer';

export type { Moment } from './situation';

export interface Words {
  text: string;
  gift?: string;
}

/** The one place where companions' texts come from. It answers within the caller's patience. */
export async function say(moment: Moment, _patienceMs = 8 * SECOND): Promise<Words> {
  const situation = situationOf(moment);
  const language = situation.chinese ? 'chinese' : 'english';
  return {
    text: write(occasionOf(moment.occasion)[language], situation),
    gift: moment.occasion === 501 ? write(gifts[language], situation) : undefined,
  };
}

/** The same in pieces, as they are found. */
export async function* stream(moment: Moment, patienceMs?: number): AsyncGenerator<string> {
  const { text } = await say(moment, patienceMs);
  for (const piece of text.match(/.{1,4}/gsu) ?? []) yield piece;
}
