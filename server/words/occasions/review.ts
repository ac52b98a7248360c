import type { Occasion } from '../lines';
import type { SayingName } from '../sayings';

export const review: Occasion = {
  scene:
    'After a session the user wrote a note about how it went. Answer the note itself: what you take from it, and one small thing for next time.',
  chinese: {
    '': [
      '看到了。写下来的，下次就用得上。',
      '这句我收着，下次开始前再看一眼。',
      '你看自己挺清楚的。下次从这里接着想。',
      '记下了。下次只改其中一样就好。',
      '谢谢你写给我看。下次第一步可以更小一点。',
    ],
  },
  english: {
    '': [
      'I read it. What is written down helps next time.',
      'I will keep this line. Have a look at it before you start again.',
      'You see yourself quite clearly. Next time we go on from here.',
      'Noted. Change just one of these next time.',
      'Thank you for telling me. Next time the first step can be smaller.',
    ],
  },
};

/** For notes that say what it was. */
export const repliesToNotes: Partial<Record<SayingName, Pick<Occasion, 'chinese' | 'english'>>> = {
  phone: {
    chinese: {
      '': ['下次开始前，先给手机找个远一点的座位。', '手机是挺会叫人的。下次把它扣过去试试。'],
    },
    english: {
      '': [
        'Next time the phone gets a seat further away.',
        'Phones are good at calling. Next time, face down.',
      ],
    },
  },
  tired: {
    chinese: { '': ['累着还坐下来了，我看见了。下次选短一点的。'] },
    english: { '': ['You sat down although you were tired. Next time take a shorter one.'] },
  },
  sleepy: {
    chinese: { '': ['困的时候脑子在关门。下次换个清醒的钟点。'] },
    english: { '': ['A sleepy head is closing up. Next time, an hour when you are awake.'] },
  },
  stuck: {
    chinese: { '': ['卡住的那处，下次从它旁边开始。', '知道卡在哪儿，已经是半个答案。'] },
    english: {
      '': [
        'Next time begin beside the spot where you got stuck.',
        'Knowing where it sticks is half of the answer.',
      ],
    },
  },
  tooMuch: {
    chinese: { '': ['一段时间装一件就够。下次只带一件进来。'] },
    english: { '': ['One session holds one thing. Bring only one next time.'] },
  },
  anxious: {
    chinese: { '': ['心慌也做到了这儿。下次开始前，先呼三口长气。'] },
    english: { '': ['You got this far with a racing heart. Next time, three long breaths first.'] },
  },
  hungry: {
    chinese: { '': ['下次先吃点东西再坐下。'] },
    english: { '': ['Next time, eat first and sit down after.'] },
  },
  bored: {
    chinese: { '': ['闷的事配个短一点的钟，下次试十五分钟。'] },
    english: { '': ['Dull things want short sessions. Try fifteen minutes next time.'] },
  },
  didIt: {
    chinese: {
      '': ['读着都替你高兴。下次就从做完的地方往前。', '这种感觉记住它，下次开始前想一想。'],
    },
    english: {
      '': [
        'That made me glad. Next time we go on from there.',
        'Remember how this feels, and think of it when you start again.',
      ],
    },
  },
  thanks: {
    chinese: { '': ['也谢谢你，坐下来的是你。'] },
    english: { '': ['Thank you, too. You are the one who sat down.'] },
  },
  sad: {
    chinese: { '': ['这样的一天还坐了下来，够了。今晚对自己好一点。'] },
    english: {
      '': ['You sat down on a day like this. That is enough; be kind to yourself tonight.'],
    },
  },
};
