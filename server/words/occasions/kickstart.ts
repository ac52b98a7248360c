/*
 * Holds the words that go with a task cut into small pieces, once for beginning it and once for
 * getting through the middle. The lines only encourage; they speak of steps that must stand beside
 * them to make sense. Some name the task through {task}, set in quotation marks so that any
 * wording fits.
 */
import type { Occasion } from '../lines';

/**
 * The steps are meant in order, easiest first: “Go from the top” relies on it. The night line
 * keeps two for tonight and leaves the rest for tomorrow, so it needs at least three steps.
 */
export const kickstart: Occasion = {
  scene:
    'The user finds it hard to begin. Cut the task into first steps that are almost too small.',
  chinese: {
    '': [
      '只看第一步就好，后面的先当没看见。',
      '我把它切小了。哪块搬得动，先搬哪块。',
      '烂开头也是开头。从第一条来。',
      '不用有状态，先动手，状态会跟上来。',
      '头一步小得有点好笑，那就对了。',
      '“{task}”听着大，拆开就几小块。',
      '“{task}”先不求做完，先碰它一下。',
    ],
    night: ['夜里就做前两步，剩下的留给明天。'],
    morning: ['早上手脚慢，第一步我切得特别小。'],
    zorbel: ['我也是一片叶子一片叶子长的。先来第一片。'],
  },
  english: {
    '': [
      'Only look at the first step. The others aren’t here yet.',
      'I chopped it up small. Grab whichever piece moves.',
      'A bad start still counts as a start. Go from the top.',
      'You don’t have to feel like it. Hands first, the mood catches up.',
      'The first step is a little silly. That’s the idea.',
      '“{task}” sounds big. Cut up, it’s a plate of snacks.',
      'Forget finishing “{task}”. Poke it once.',
    ],
    night: ['The first two tonight. Tomorrow can have the rest.'],
    morning: ['Mornings are slow, so I made the first step tiny.'],
    zorbel: ['I grow one leaf at a time too. Here’s the first.'],
  },
};

/**
 * Here the pieces are alternatives, not a sequence: “Pick one” and “Take the easiest one” let the
 * user choose freely, where kickstart points to the first.
 */
export const unstick: Occasion = {
  scene: 'The user is in the middle of the task and stuck. Find small ways around or through it.',
  chinese: {
    '': [
      '卡住说明你走到难的地方了。换个口子进去。',
      '先别使劲。从旁边绕一下试试。',
      '难的只是这一小块。我们把它再切开。',
      '停在这儿很正常。挑一条试五分钟。',
      '“{task}”没坏，只是有个结。先松一头。',
    ],
    zorbel: ['根碰到石头也会拐弯。我们拐一下。'],
    night: ['晚上脑子会打结。挑最轻的一条。'],
  },
  english: {
    '': [
      'If you’re stuck, you’ve found the hard part. Try another door.',
      'Don’t push. Let’s go around it.',
      'It’s only this one piece that’s hard. Let’s cut it smaller.',
      'Everybody gets stuck here. Pick one and give it five minutes.',
      '“{task}” isn’t broken, there’s a knot in it. Tug one end.',
    ],
    zorbel: ['When roots hit a rock, they turn. So can we.'],
    night: ['Brains get tangled at night. Take the easiest one.'],
  },
};
