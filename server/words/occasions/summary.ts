import type { Occasion } from '../lines';

/** "{period}" is "这一周" or "that week". */
export const summary: Occasion = {
  scene:
    'The user looks back on a day, a week, a month or a year. Say what you make of the time that the two of you had then. Without any, be kind and never reproach them.',
  chinese: {
    together: [
      '{period}我们一起待了{time}。每一段都是你自己挤出来的。',
      '{time}，{period}的。我觉得挺好。',
      '{period}{time}。你说开始，就真的开始了。',
      '我还记得{period}那{time}，安安静静的。',
    ],
    plenty: [
      '{period}{time}，可真不少。记得留一晚给自己。',
      '{period}攒了{time}。歇一天也不会少。',
    ],
    'together zorbel': ['{period}{time}，藤蔓多绕了一圈。', '{time}的光，{period}我都攒在叶子里。'],
    'together cool': ['{period}{time}。还行。'],
    'together lively': ['{period}有{time}，我们也太合拍了！'],
    absent: [
      '{period}各忙各的，也挺好。',
      '{period}没碰上面。想坐的时候，五分钟也行。',
      '{period}我看了会儿闲书，你呢？',
    ],
    'absent zorbel': ['{period}我晒了很多太阳。你也晒晒。'],
  },
  english: {
    together: [
      'We had {time} {period}. You made room for every bit of it.',
      '{time} {period}. I call that good.',
      'You had {time} {period}. You said “start”, and then you did.',
      'I remember those {time} {period}. Nice and quiet.',
    ],
    plenty: [
      '{time} {period}, that is a lot. Keep an evening for yourself.',
      'You gathered {time} {period}. A day off takes none of it away.',
    ],
    'together zorbel': [
      '{time} {period}. The vine went round once more.',
      'I keep the light of those {time} in my leaf.',
    ],
    'together cool': ['{time} {period}. Not bad.'],
    'together lively': ['{time} {period}, what a team!'],
    absent: [
      'We each had our own things to do {period}. That is fine.',
      'Our paths did not cross {period}. Five minutes are enough, any time.',
      'I read a silly book {period}. And you?',
    ],
    'absent zorbel': ['I had a lot of sun {period}. Have some too.'],
  },
};
