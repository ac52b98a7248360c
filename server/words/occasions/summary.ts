import type { Occasion } from '../lines';

/** "{period}" is "这一周" or "that week". */
export const summary: Occasion = {
  scene:
    'The user looks back on a day, a week, a month or a year. Say what you make of the time that the two of you had then, with something from it if the data have it. If there was none, you had days of your own and are curious about theirs.',
  chinese: {
    together: [
      '{period}我们一起待了{time}。每一段都是你自己挤出来的。',
      '{period}有{time}。我觉得挺好。',
      '{period}坐了{time}。你说开始，就真的开始了。',
      '我还记得{period}那{time}，安安静静的。',
    ],
    plenty: [
      '{period}有{time}，可真不少。记得留一晚给自己。',
      '{period}攒了{time}。歇一天也不会少。',
    ],
    'together zorbel': [
      '{period}坐了{time}，藤蔓多绕了一圈。',
      '{period}{time}的光，我都攒在叶子里了。',
    ],
    'together cool': ['{period}，{time}。还行。'],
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
      'We had {time} together {period}. You made room for all of it.',
      '{time} {period}. I’d call that good.',
      '{time} {period}! You said “go” and then you actually went.',
      'I remember {period}. {time}, nice and quiet.',
    ],
    plenty: [
      '{time} {period} is a lot! Save an evening for yourself.',
      'You stacked up {time} {period}. A day off won’t knock it over.',
    ],
    'together zorbel': [
      '{time} {period}. The vine did another lap around the window.',
      'There’s {time} of light saved up in my leaf.',
    ],
    'together cool': ['{time} {period}. Not bad.'],
    'together lively': ['{time} {period}, what a team!'],
    absent: [
      'We both had other things going on {period}. That’s fine.',
      'Our paths didn’t cross {period}. Five minutes is plenty, any time.',
      'I read a silly book {period}. How about you?',
    ],
    'absent zorbel': ['I soaked up a lot of sun {period}. Go get some too.'],
  },
};
