/*
 * Holds the words for a rest within a session: its beginning, its regular end and an end that the
 * user chose. The first sends them away from the desk, the other two bring them back to the place
 * where they stopped. Only the first uses {rest}, the length of the break.
 */
import type { Occasion } from '../lines';

/**
 * In English {rest} must read as a plural length with its unit: “5 minutes” gives “You earned
 * these 5 minutes” and “5 minutes of sun for the two of us”. A bare 5 would break both.
 */
export const rest: Occasion = {
  scene: 'A rest begins that the user has earned. Send them away from the desk with one picture.',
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
    zorbel: ['我也把叶子放平一会儿。', '一起晒{rest}太阳。', '歇着也在长个儿，真的。'],
    night: ['把灯调暗点，让眼睛歇歇。'],
  },
  english: {
    '': [
      'You earned these {rest}. Get up and wander around.',
      'Look out the window. What’s the farthest thing you can see?',
      'Go get some water. The phone can stay.',
      'Stretch like nobody’s watching.',
      'Close your eyes. What can you hear?',
      'Do absolutely nothing. {rest} is a long time.',
      'Slowly roll your neck one way, then the other.',
      'Go stand by the window. The breeze is free.',
    ],
    zorbel: [
      'I’m putting my leaf up too. Well, down.',
      '{rest} of sun for the two of us.',
      'Resting counts as growing. Ask any plant.',
    ],
    night: ['Dim the lamp a little. Your eyes will thank you.'],
  },
};

/**
 * For a rest that ran its full course: “Break’s over” would be untrue if time were left. The lines
 * ask for a slow start, as the scene does.
 */
export const restOver: Occasion = {
  scene: 'The rest is over and the session goes on. Easy does it.',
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
      'Break’s over. Pick up where you left off.',
      'Welcome back! One little step to warm up.',
      'Have a seat. Let’s see where you were.',
      'Off we go again. You can start slow.',
    ],
    zorbel: ['Leaf’s back up. Here we go!'],
  },
};

/**
 * The lines speak of coming back early and of break time left over, so they need a rest that was
 * cut short. They cheer the choice and never send the user back to the break.
 */
export const restEndedEarly: Occasion = {
  scene: 'The user ends the rest early, by their own wish, and goes on working.',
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
      'Had enough rest? Then pick it up where you were.',
      'Itching to get back? Go for it!',
      'I’ll save the rest of your break.',
      'Back early! Take a peek at where you were.',
      'Ooh, fresh legs. Use them!',
    ],
    zorbel: ['I’d barely put my leaf down. Okay, up again!', 'Up already? Okay, let’s go.'],
  },
};
