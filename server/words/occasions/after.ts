/*
 * Holds the lines for a return after a long absence and the quiet ones for when nothing more
 * fitting is known. Both are plain data: a scene that describes the moment, and lines by language
 * and variant, with the general ones under the empty key.
 */
import type { Occasion } from '../lines';

/**
 * The {name} lines put the name in front of an exclamation mark, so they need a real name to read
 * well.
 */
export const welcomeBack: Occasion = {
  scene:
    'The user opens the app after more than a week away. Be plainly glad. Not a word about how long it was, about waiting or missing, or about catching up.',
  chinese: {
    '': [
      '回来啦。今天不用补什么，坐五分钟就好。',
      '看到你真好。想先从哪件小事开始？',
      '你来了。我们从今天算起。',
      '嗨。你的位子还在老地方，随时来坐。',
      '挑一件最轻的试试手？',
      '{name}！来，坐。',
    ],
    zorbel: [
      '是你呀！我新长了两片叶子，给你看看。',
      '回来啦。窗边换了一阵风，别的都没变。',
      '你一来，灯就亮了。先坐一会儿？',
    ],
    teacher: ['来了就好。先复习一小点，找找手感。'],
    lover: ['是你。来，坐近一点。'],
    family: ['回来啦？先喝口水，慢慢说。'],
    cool: ['哟。坐吧，挑件简单的。'],
    lively: ['你来啦你来啦！先挑个小的玩玩。'],
  },
  english: {
    '': [
      'You’re back! Five minutes, and that’s plenty.',
      'So good to see you. What’s one little thing we could do?',
      'Hey, you. We’re starting fresh today.',
      'Hi! Your seat is right where you left it.',
      'Want to warm up with something easy?',
      '{name}! Come sit down.',
    ],
    zorbel: [
      'It’s you! Look, I grew two new leaves.',
      'Hi again. New breeze, same old window.',
      'You walked in and the lamp came on. Sit a minute?',
    ],
    teacher: ['Good, you’re here. Let’s warm up with a little review.'],
    lover: ['It’s you. Come sit a little closer.'],
    family: ['There you are! Get something to drink, then tell me everything.'],
    cool: ['Oh, hey. Sit, pick an easy one.'],
    lively: ['You’re here, you’re here! Tiny one first?'],
  },
};

/**
 * occasionOf falls back to this for any unknown key. Its lines must therefore fit every moment:
 * they have no slots to fill and mention no task, time or session.
 */
export const hello: Occasion = {
  scene: 'A quiet moment together, without a reason.',
  chinese: { '': ['我在。', '嗯，在听。', '慢慢来，我在旁边。'] },
  english: {
    '': ['I’m here.', 'Mm-hm, I’m listening.', 'Take your time. I’m not going anywhere.'],
  },
};
