/*
 * Answers a question about a piece of material, with something to say even when the language model
 * writes nothing. A question heard as danger goes straight to the companion's own talk. Otherwise
 * passages are looked up and given to the model along with title, summary and key points, and the
 * fallbacks after it reuse that same lookup.
 */
import { InteractionType } from '@/rules/moments';
import { SECOND } from '../clock';
import type { Soul } from '../companions';
import { blocksIn, type Material } from '../material';
import { inThread } from '../reading/in-thread';
import type { Answer } from './from-text';
import { say } from './index';
import { heardIn } from './sayings';
import { writeWithModel } from './with-model';

interface Asker {
  soul: Soul;
  userId: number;
  language: string;
}

const LECTURE = `The user and you have their material in front of you, and they say what "userSays" holds. Answer from "material" alone: in two to four plain sentences, with its own words for whatever is a term. If it doesn't say, tell them so, and what comes closest. If they tried to explain something, say what of it the material bears out and what is missing. End with a small question only if one thing is worth trying.`;
const PATIENCE = 20 * SECOND; // the app waits for thirty

/** What the material says about it; what it doesn't say is not made up. */
export async function answerAbout(material: Material, question: string, asker: Asker) {
  const heard = heardIn(question);
  const occasion = InteractionType.FOCUS_ASSIST_BEFORE_START;
  // A function, so that nothing is said until one of the two exits below needs it.
  const talk = async () => (await say({ ...asker, occasion, said: question })).text;
  if (heard === 'danger') return talk();

  const answer = await inThread('answer', { blocks: blocksIn(material), question });
  // Key points must be stored as JSON; null counts as an empty list.
  const written = await writeWithModel({
    ...asker,
    moment: LECTURE,
    data: {
      material: {
        title: material.title,
        summary: material.summary,
        keyPoints: JSON.parse(material.key_points ?? '[]'),
        passages: answer.around,
      },
    },
    said: question,
    limit: 700,
    patienceMs: PATIENCE,
  });
  if (written) return written;
  // A recognised saying gets talk unless the lookup found it said outright: "near" and "nothing"
  // both lead here.
  if (heard && answer.found !== 'said') return talk();
  const chinese = asker.language.startsWith('zh');
  // A null or empty summary can't answer "总结一下", so that question gets the quotation instead.
  return ASKS_FOR_ALL.test(question) && material.summary
    ? `${chinese ? '材料大概是这么说的：' : 'In short, the material says: '}${material.summary}`
    : quoted(answer, chinese);
}

const ASKS_FOR_ALL =
  /总结|概括|主要内容|讲了?(?:些)?什么|说了?(?:些)?什么|重点是|\bsumm?ar|\bmain (?:idea|point)|key points|what(?:’s|'s| is) (?:this|it) about|in short/i;

const quoted = ({ found, quote }: Answer, chinese: boolean) =>
  ({
    said: chinese ? `材料里是这样说的：${quote}` : `The material says: ${quote}`,
    near: chinese
      ? `没有直接写，最接近的是：${quote}`
      : `Not said outright. The closest is: ${quote}`,
    nothing: chinese ? '这份材料里没找到。' : 'I can’t find that in this material.',
  })[found];
