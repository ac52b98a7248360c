/*
 * Holds the answers to a note that the user writes after a session. One occasion has lines general
 * enough for any note; beside it a table has closer replies, keyed by what the note was found to
 * say. The table is partial, so looking up a name without an entry gives undefined, and the caller
 * needs something to fall back on, for which the general lines are suited. Its keys are checked
 * against SayingName, so a misspelt one does not compile. Its entries carry lines only, no scene.
 */
import type { Occasion } from '../lines';
import type { SayingName } from '../sayings';

/**
 * The scene refers to the note by the name "userSays", so the two must stay in step if that name
 * changes. The ready lines cannot know what was written: they only confirm that it was read and
 * look to next time. A line that guessed at a good or a bad session would be wrong for half of the
 * notes, and belongs in the table below.
 */
export const review: Occasion = {
  scene:
    'After the session the user wrote a note about how it went; "userSays" is that note. Answer the note itself. If it names a trouble, add one thing to try next time.',
  chinese: {
    '': [
      '看到了。写下来的，下次就用得上。',
      '这句我收着，下次开始前再看一眼。',
      '写出来，心里就松一点。下次从这里接着想。',
      '记下了。下次只改其中一样就好。',
      '谢谢你写给我看。下次第一步可以更小一点。',
    ],
  },
  english: {
    '': [
      'I read it. Future you will be glad you wrote it down.',
      'I’m keeping this one. Peek at it before you start next time.',
      'That’s in my pocket now. We’ll take it out next time.',
      'Noted. Change one little thing next time, only one.',
      'Thanks for telling me. Let’s start even smaller next time.',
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
        'Next time, your phone gets a seat across the room.',
        'Phones love waving at people. Lay it on its face next time.',
      ],
    },
  },
  tired: {
    chinese: { '': ['累着还坐下来了，我看见了。下次选短一点的。'] },
    english: { '': ['You were tired and you sat down anyway. Pick a shorter one next time.'] },
  },
  sleepy: {
    chinese: { '': ['困的时候，脑子已经打烊了。下次换个清醒的时候。'] },
    english: { '': ['Sleepy brains close early. Let’s try a wide-awake hour.'] },
  },
  stuck: {
    chinese: { '': ['卡住的那处，下次从它旁边开始。', '知道卡在哪儿，已经是半个答案。'] },
    english: {
      '': [
        'Next time, start right beside the spot where you got stuck.',
        'Knowing where it sticks is half the answer.',
      ],
    },
  },
  tooMuch: {
    chinese: { '': ['一段时间装一件就够。下次只带一件进来。'] },
    english: { '': ['One session fits one thing. Leave the others at the door.'] },
  },
  anxious: {
    chinese: { '': ['心慌也做到了这儿。下次开始前，先呼三口长气。'] },
    english: {
      '': ['You did that with your heart racing. Start with three long breaths next time.'],
    },
  },
  hungry: {
    chinese: { '': ['下次先吃点东西再坐下。'] },
    english: { '': ['Next time, it’s snack first, sit down second.'] },
  },
  bored: {
    chinese: { '': ['闷的事就定短一点，下次试试十五分钟。'] },
    english: { '': ['Boring stuff needs a short clock. Let’s try fifteen minutes.'] },
  },
  didIt: {
    chinese: {
      '': ['读着都替你高兴。下次就从做完的地方往前。', '这种感觉记住它，下次开始前想一想。'],
    },
    english: {
      '': [
        'That made my day. We’ll go on from there.',
        'Remember how this feels. Bring it along next time.',
      ],
    },
  },
  thanks: {
    chinese: { '': ['也谢谢你，坐下来的是你。'] },
    english: { '': ['Thank you, too! You’re the one who sat down.'] },
  },
  sad: {
    chinese: { '': ['这样的一天还坐了下来，够了。今晚对自己好一点。'] },
    english: {
      '': ['You sat down on a day like this. Be good to yourself tonight.'],
    },
  },
};
