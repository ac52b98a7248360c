import type { Occasion } from '../lines';

export const rest: Occasion = {
  scene: 'The user takes a break that they have earned.',
  chinese: {
    '': [
      '{rest}，都是你挣来的。站起来走走。',
      '歇会儿。看看窗外最远的东西。',
      '去倒杯水，手机先别拿。',
      '伸个懒腰，越大越好。',
      '闭上眼，听听屋里有什么声音。',
      '什么都不用想，{rest}很长的。',
      '脖子慢慢转一圈，再转回来。',
      '去窗边站一下，风是免费的。',
    ],
    zorbel: ['我也把叶子放平一会儿。', '一起晒{rest}的太阳。', '歇着也在长，真的。'],
    night: ['把灯调暗点，让眼睛歇歇。'],
  },
  english: {
    '': [
      '{rest}, all earned. Get up and walk a little.',
      'Rest. Find the farthest thing you can see from the window.',
      'Fetch some water, and leave the phone where it is.',
      'Stretch as if nobody were watching.',
      'Close your eyes. What can you hear?',
      'Think of nothing. {rest} can be long.',
      'Turn your head slowly, once around and back.',
      'Stand by the window. The air is free.',
    ],
    zorbel: [
      'I will put my leaf down for a while too.',
      '{rest} of sun for both of us.',
      'Resting is growing too. Ask any plant.',
    ],
    night: ['Dim the light a little. Your eyes will like it.'],
  },
};

export const restOver: Occasion = {
  scene: 'The break is over and the session goes on.',
  chinese: {
    '': [
      '歇好了，从刚才停下的地方接。',
      '回来啦。先做一小步，热热手。',
      '坐下，先看一眼做到哪儿了。',
      '好，接着走。不用一下子快起来。',
    ],
    zorbel: ['叶子竖起来了，继续。'],
  },
  english: {
    '': [
      'Break is over. Go on where you stopped.',
      'Welcome back. One small step to warm up.',
      'Sit down and see where you were.',
      'On we go. No need to be fast at once.',
    ],
    zorbel: ['Leaf up. On we go.'],
  },
};

export const restEndedEarly: Occasion = {
  scene: 'The user ends the break early, by their own wish, and goes on working.',
  chinese: {
    '': [
      '歇够了就好，从刚才那儿接着。',
      '手痒了？那就接着来。',
      '剩下的休息先存着，想歇再歇。',
      '提前回来了。先看一眼做到哪儿。',
      '好，趁着这股劲走一段。',
    ],
    zorbel: ['我叶子刚放平，又竖起来了。', '这么快就精神了？走。'],
  },
  english: {
    '': [
      'Rested enough? Then on from where you were.',
      'Itching to go on? Go on.',
      'The rest of your break keeps. Take it when you like.',
      'Back early. Have a look where you were.',
      'Good. Use the fresh legs.',
    ],
    zorbel: ['My leaf was just lying down. Up it goes again.', 'Awake already? Come on, then.'],
  },
};
