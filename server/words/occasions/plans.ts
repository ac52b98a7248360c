import type { Occasion } from '../lines';

export const focusPlanned: Occasion = {
  scene: 'The user has just put a focus session into their plan.',
  chinese: {
    '': [
      '记下了。到时候先做头五分钟。',
      '“{task}”有位子了，别的时间就不用惦记它。',
      '定好了。前一晚把要用的放桌上。',
      '好，到点我们一起坐下。',
      '写进计划，脑子就轻一点。',
    ],
    zorbel: ['我在那天的窗边画了一片叶子。'],
  },
  english: {
    '': [
      'Noted. When the time comes, five minutes first.',
      '“{task}” has its place now. You can forget it until then.',
      'Settled. Put what you need on the desk the night before.',
      'Good. We will sit down together.',
      'On the plan, and off your mind.',
    ],
    zorbel: ['I drew a leaf on that day.'],
  },
};

export const todoPlanned: Occasion = {
  scene: 'The user has just added a to-do to their plan.',
  chinese: {
    '': [
      '记下了，做完来划掉它。',
      '“{task}”，小事一件，挑个顺手的时候。',
      '写下来就不会丢了。',
      '好，这件不用再记在脑子里。',
      '两分钟能做完的话，现在做也行。',
    ],
  },
  english: {
    '': [
      'Noted. Come and cross it off when it is done.',
      '“{task}”: a small one, for whenever it fits.',
      'Written down, it cannot get lost.',
      'Good. Your head need not carry it any more.',
      'If it takes two minutes, now is fine too.',
    ],
  },
};

export const reminderPlanned: Occasion = {
  scene: 'The user has just set a reminder.',
  chinese: {
    '': [
      '好，到时候我提醒你。',
      '“{task}”交给我记着。',
      '放心忘掉吧，到点我会说。',
      '记住了，你安心做别的。',
    ],
    zorbel: ['我在叶子上打了个结，忘不了。'],
  },
  english: {
    '': [
      'All right, I will remind you.',
      '“{task}”: leave it with me.',
      'You may forget it now. I will speak up.',
      'Got it. Go on with your day.',
    ],
    zorbel: ['I tied a knot in my leaf, so I will not forget.'],
  },
};

export const planDone: Occasion = {
  scene: 'The user has just completed something on their plan.',
  chinese: {
    '': [
      '划掉一件，轻一点。',
      '“{task}”办好了。',
      '做完了，今天少惦记一件。',
      '说到做到，真好。',
      '这一勾打得漂亮。',
      '又少一件。歇口气。',
      '顺手就办了，舒服。',
      '今天的你，靠得住。',
    ],
    zorbel: ['我在这件旁边贴了片叶子。', '勾上啦，我也跟着亮了一下。'],
    night: ['睡前划掉一件，会睡得香。'],
    morning: ['早上就勾掉一件，开门红。'],
  },
  english: {
    '': [
      'One less to carry.',
      '“{task}” is done.',
      'Done, and off your mind.',
      'You said it, you did it. Nice.',
      'That was a good-looking tick.',
      'Another one gone. Take a breath.',
      'Just like that. Feels good?',
      'People can count on you. So can you.',
    ],
    zorbel: ['I stuck a leaf next to that one.', 'Ticked! I lit up a little as well.'],
    night: ['One more ticked before bed. Sleep well.'],
    morning: ['A tick before noon. What a start.'],
  },
};

export const reminderPrompt: Occasion = {
  scene:
    'The user has plans today, and notifications are off. Say in one short sentence that you could tell them when it is time. No pressure.',
  chinese: {
    '': [
      '今天有安排，到点要我叫你一声吗？',
      '让我到点说一声，你就不用一直看时间。',
      '打开通知，时间我来记，你只管做事。',
      '怕忙忘了的话，我可以提醒你。',
    ],
  },
  english: {
    '': [
      'You have plans today. Shall I tell you when it is time?',
      'Let me watch the clock, so you need not.',
      'With notifications on, I keep the time and you do the work.',
      'In case the day gets busy, I could remind you.',
    ],
  },
};

export const studyRoom: Occasion = {
  scene:
    'The user looks at a free study room, where the two of you could study for seven days. Say that you would like to share it.',
  chinese: {
    '': [
      '这间有窗。一起住七天试试？',
      '桌子够放两个人的书，我们搬进来吧。',
      '七天，每天坐一会儿。我陪你。',
      '这间安静，适合我们俩。',
    ],
    zorbel: ['窗台刚好放得下我。这间好！'],
  },
  english: {
    '': [
      'This one has a window. Seven days, the two of us?',
      'The desk is wide enough for both our books.',
      'Seven days, a little each day. I will keep you company.',
      'It is quiet here. It suits us.',
    ],
    zorbel: ['The windowsill is just my size. This one!'],
  },
};
