import type { Occasion } from '../lines';

export const kickstart: Occasion = {
  scene:
    'The user finds it hard to begin. Break the task into first steps that are almost too small.',
  chinese: {
    '': [
      '只看第一步就好，后面的先当没看见。',
      '我把它切小了。挑得动的先动。',
      '烂开头也是开头。从第一条来。',
      '不用有状态，先动手，状态会跟上来。',
      '头一步小得有点好笑，那就对了。',
      '“{task}”听着大，拆开就几小块。',
      '“{task}”先不求做完，先碰它一下。',
    ],
    night: ['夜里就做前两步，剩下的留给明天。'],
    morning: ['早上手脚慢，第一步也小。'],
    zorbel: ['我也是一片叶子一片叶子长的。先来第一片。'],
  },
  english: {
    '': [
      'Look at the first step only. The others are not there yet.',
      'I cut it smaller. Take the piece that moves.',
      'A bad start is a start. Begin at the top.',
      'You need not feel like it. Hands first, the rest follows.',
      'The first step is a little silly. That is how it should be.',
      '“{task}” sounds big. In pieces it is only a handful.',
      'Never mind finishing “{task}”. Just touch it once.',
    ],
    night: ['The first two tonight. The rest belongs to tomorrow.'],
    morning: ['Mornings are slow, so the first step is small.'],
    zorbel: ['I grow one leaf at a time too. Here is the first.'],
  },
};

export const unstick: Occasion = {
  scene: 'The user is in the middle of the task and stuck. Offer small ways around or through it.',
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
      'Stuck means that you have reached the hard part. Try another door.',
      'No pushing. Let us go around it.',
      'Only this little piece is hard. We cut it once more.',
      'Everybody stops here. Pick one and give it five minutes.',
      '“{task}” is not broken, there is a knot in it. Loosen one end.',
    ],
    zorbel: ['Roots turn when they meet a stone. So can we.'],
    night: ['Heads get knotted at night. Take the lightest one.'],
  },
};
