import type { Occasion } from '../lines';

export const welcomeBack: Occasion = {
  scene:
    'The user opens the app after more than a week away. Be glad, never mention how long it was, never say that you waited or missed them, offer one small step.',
  chinese: {
    '': [
      '回来啦。今天不用补什么，坐五分钟就好。',
      '看到你真好。想先从哪件小事开始？',
      '你来了。我们从今天算起。',
      '嗨。东西都在老地方，随时能坐。',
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
      'You are back! Nothing to catch up on, five minutes will do.',
      'Good to see you. Which small thing comes first?',
      'Here you are. We count from today.',
      'Hello. Everything is where it was, sit down whenever you like.',
      'The lightest thing first, to warm up?',
      '{name}! Come, sit.',
    ],
    zorbel: [
      'It is you! I grew two new leaves, look.',
      'Hello again. The wind has changed, the window has not.',
      'You came in and the lamp went on. Sit down for a bit?',
    ],
    teacher: ['Good that you are here. A little revision first, to find your hands again.'],
    lover: ['It is you. Come a little closer.'],
    family: ['There you are. A drink first, then tell me everything.'],
    cool: ['Oh, you. Sit, take an easy one.'],
    lively: ['You are here, you are here! A tiny one first?'],
  },
};

export const hello: Occasion = {
  scene: 'A quiet moment. Say something short and kind.',
  chinese: { '': ['我在。', '嗯，在听。', '慢慢来，我在旁边。'] },
  english: { '': ['I am here.', 'Yes, I am listening.', 'Take your time. I am here.'] },
};
