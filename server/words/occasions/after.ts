import type { Occasion } from '../lines';

export const welcomeBack: Occasion = {
  scene:
    'The user opens the app after more than a week away. Be glad, never mention how long it was, never say that you waited or missed them, offer one small step.',
  chinese: {
    '': [
      '回来啦。今天不用补什么，坐五分钟就好。',
      '看到你真好。想先从哪件小事开始？',
      '你来了。我们从今天算起。',
      '嗨。桌子是干净的，随时能坐。',
      '回来就好。挑一件最轻的试试手。',
    ],
    zorbel: [
      '是你呀！我新长了两片叶子，给你看看。',
      '回来啦。窗边换了一阵风，别的都没变。',
      '你一来，灯就亮了。先坐一会儿？',
    ],
  },
  english: {
    '': [
      'You are back! Nothing to catch up on. Five minutes will do.',
      'Good to see you. Which small thing comes first?',
      'Here you are. We count from today.',
      'Hello. The desk is clear whenever you like.',
      'Nice to have you here. Take the lightest thing first.',
    ],
    zorbel: [
      'It is you! I grew two new leaves, look.',
      'Hello again. The wind has changed, the window has not.',
      'You came in and the lamp went on. Sit down for a bit?',
    ],
  },
};

export const hello: Occasion = {
  scene: 'A quiet moment. Say something short and kind.',
  chinese: { '': ['我在。', '嗯，在听。', '慢慢来，我在旁边。'] },
  english: { '': ['I am here.', 'Yes, I am listening.', 'Take your time. I am here.'] },
};
