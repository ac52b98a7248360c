import type { Occasion } from '../lines';

/**
 * "{period}" is "这周" or "this week", "{when}" "多半在晚上" or "mostly in the evening", "{than}"
 * "比上周多了 20 分钟" or "20 minutes more than last week", "{mostly}" a task.
 */
export const summary: Occasion = {
  scene:
    'The user looks back on a day, a week, a month or a year. Say what you make of the time that the two of you had then. Name one or two things from "period" that are true of this time and of no other: its hours, its tasks, how it compares with the one before if it was more. Never reproach them for little or nothing. If there was none, you had days of your own and are curious about theirs.',
  chinese: {
    together: [
      '{period}我们一起待了{time}，{when}。每一段都是你自己挤出来的。',
      '{period}我们有{time}，{when}。我觉得挺好。',
      '{period}我们的{time}，大半给了“{mostly}”。{when}，我都记着。',
    ],
    'together more': [
      '{period}有{time}，{than}。{when}，安安静静的。',
      '{period}{when}，一共{time}。{than}，你自己发现了吗？',
    ],
    'plenty more': ['{period}有{time}，{than}。记得留一晚给自己。'],
    plenty: ['{period}我们攒了{time}，{when}。歇一天也不会少。'],
    'together zorbel': [
      '{period}一起坐了{time}，{when}。藤蔓多绕了一圈。',
      '{period}{time}的光，{when}，我都攒在叶子里了。',
    ],
    'together cool': ['{period}，{time}，{when}。还行。'],
    'together lively': ['{period}一起坐了{time}，{when}，我们也太合拍了！'],
    absent: [
      '{period}各忙各的，也挺好。',
      '{period}没碰上面。想坐的时候，五分钟也行。',
      '{period}我看了会儿闲书，你呢？',
    ],
    'absent elsewhere': [
      '{period}你和{other}坐在一起，我在隔壁看了会儿闲书。',
      '{period}有{other}陪你，我放心。下回换我也行。',
    ],
    'absent zorbel': ['{period}我晒了很多太阳。你也晒晒。'],
  },
  english: {
    together: [
      'We had {time} together {period}, {when}. You made room for all of it.',
      '{time} together {period}, {when}. I’d call that good.',
      'We had {time} {period}, and “{mostly}” got the most of it. I was there, {when}.',
    ],
    'together more': [
      '{time} {period}, {when}. That’s {than}.',
      'We had {time} {period}: {than}. Did you notice?',
    ],
    'plenty more': ['{time} {period}, {than}. Save an evening for yourself.'],
    plenty: ['We stacked up {time} {period}, {when}. A day off won’t knock it over.'],
    'together zorbel': [
      'We had {time} together {period}, {when}. The vine did another lap around the window.',
      'There’s {time} of light from {period} saved up in my leaf, {when}.',
    ],
    'together cool': ['{time} {period}, {when}. Not bad.'],
    'together lively': ['{time} {period}, {when}, what a team!'],
    absent: [
      'We both had other things going on {period}. That’s fine.',
      'Our paths didn’t cross {period}. Five minutes is plenty, any time.',
      'I read a silly book {period}. How about you?',
    ],
    'absent elsewhere': [
      'You sat with {other} {period}, and I read a silly book next door.',
      '{other} kept you company {period}. My door is open too.',
    ],
    'absent zorbel': ['I soaked up a lot of sun {period}. Go get some too.'],
  },
};
