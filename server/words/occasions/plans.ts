/*
 * Holds the replies to changes in the user's plan, and two offers that go with planning:
 * notifications and a shared study room. The four replies, three for adding and one for ticking
 * off, can name the entry through {task}; the two offers have no such placeholder, as they concern
 * no single entry. The replies confirm something that has already happened, so they belong after
 * the change and not before it.
 */
import type { Occasion } from '../lines';

/**
 * A focus session has a set time that lies ahead, and the lines lean on that: “See you at the
 * table” and “the night before” would mean nothing for an entry without a time.
 */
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
      'Got it. When it’s time, we’ll start with five minutes.',
      '“{task}” has its spot now. You can forget about it till then.',
      'All set. Put your stuff on the desk the night before.',
      'Great! See you at the table.',
      'On the plan, off your mind.',
    ],
    zorbel: ['I drew a little leaf on that day.'],
  },
};

/**
 * Unlike a focus session, a to-do is treated as having no hour: it can “slip in wherever there’s a
 * gap”, or be done at once if it takes two minutes.
 */
export const todoPlanned: Occasion = {
  scene: 'The user has just added a to-do to their plan.',
  chinese: {
    '': [
      '记下了，做完来划掉它。',
      '“{task}”记上了，挑个顺手的时候办掉。',
      '写下来就不会丢了。',
      '好，这件不用再记在脑子里。',
      '两分钟能做完的话，现在做也行。',
    ],
  },
  english: {
    '': [
      'Got it. Come cross it off when it’s done.',
      '“{task}” can slip in wherever there’s a gap.',
      'It’s written down, so it can’t wander off.',
      'Good. Your head can put that one down now.',
      'If it only takes two minutes, you could do it right now.',
    ],
  },
};

/**
 * These lines are a promise to speak up later, and they tell the user to forget the matter. They
 * are true only if the reminder really is spoken at its time.
 */
export const reminderPlanned: Occasion = {
  scene: 'The user has just set a reminder, which you will speak at its time.',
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
      'Sure, I’ll remind you.',
      '“{task}”? Leave it with me.',
      'You can forget it now. I’ll speak up.',
      'Noted. Go enjoy your day.',
    ],
    zorbel: ['I tied a knot in my leaf. Can’t forget now.'],
  },
};

/**
 * The lines suit a tick on any sort of entry, as none says what sort it was. “Before bed” and
 * “before the coffee’s cold” would be wrong at noon, so they stand under night and morning.
 */
export const planDone: Occasion = {
  scene: 'The user has just ticked off something on their plan. Enjoy the tick with them.',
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
      'One less thing to carry.',
      '“{task}” is done. Ta-da!',
      'Off the list, out of your head.',
      'You said it, you did it. Nice.',
      'Ooh, that’s a handsome check mark.',
      'There goes another one. Take a breath.',
      'Just like that! You make it look easy.',
      'Turns out you can count on you.',
    ],
    zorbel: ['I stuck a leaf next to that one.', 'You checked it off and I lit up a little.'],
    night: ['One more crossed off before bed. Sleep tight.'],
    morning: ['One down before the coffee’s cold!'],
  },
};

/**
 * Fits only while both conditions of the scene hold: without plans today “You’ve got plans today”
 * is false, and with notifications on there is nothing left to offer.
 */
export const reminderPrompt: Occasion = {
  scene:
    "The user has plans today, and notifications are off. Offer to tell them when it's time, in one short sentence that takes a no.",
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
      'You’ve got plans today. Want me to tell you when it’s time?',
      'Let me watch the clock so you don’t have to.',
      'Turn on notifications. I’ll keep time, you do your thing.',
      'If today gets busy, I can give you a nudge.',
    ],
  },
};

/**
 * The seven days are written out in the scene and in two lines of each language, so another length
 * must be changed in all of these places. Some lines also take a window, a windowsill or a desk
 * for two as given.
 */
export const studyRoom: Occasion = {
  scene:
    "The user looks at a free study room, where the two of you could study for seven days. You'd like to share it: say what you like about it.",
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
      'Ooh, this one has a window! Want to try it for seven days?',
      'This desk fits both our books. Let’s move in.',
      'Seven days, a little each day. I’m in.',
      'It’s nice and quiet. Very us.',
    ],
    zorbel: ['The windowsill is exactly my size. This one!'],
  },
};
