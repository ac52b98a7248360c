import type { Occasion } from '../lines';

const length =
  'Answer in as few short sentences as the question allows, five at most, and lead back to the task.';

/** What is said when nobody can be sure what the user meant: one question that leads back. */
export const talkBeforeStart: Occasion = {
  scene: 'The user talks with you before the session begins.',
  length,
  chinese: {
    '': [
      '这个我答不好。等会儿坐下来，先碰哪一块？',
      '我没全听懂。它和今天要做的事有关吗？',
      '先不想这个，行吗？要不要定个十分钟的？',
      '这个我说不准。你心里第一步是什么？',
      '换个简单的问我：今天从哪儿开始？',
      '“{task}”，最小的一步是哪一步？',
      '要是只做五分钟，你会先做什么？',
    ],
    zorbel: ['这题超出我的叶子了。今天最想动的是哪件？'],
  },
  english: {
    '': [
      'I have no good answer to that. Which bit shall we touch first?',
      'I did not catch all of it. Is it about today’s work?',
      'That one is too big for me. What would you most like to move today?',
      'I cannot tell. What is the first step in your mind?',
      'Ask me an easier one: where do we begin today?',
      '“{task}”: what is its smallest step?',
      'If you had only five minutes, what would you do first?',
    ],
  },
};

export const talkRunning: Occasion = {
  scene: 'The user talks with you while the session runs.',
  length,
  chinese: {
    '': [
      '这个我答不好。手上停在哪一步了？',
      '我没全听懂。是卡在哪儿了吗？',
      '这题我不会。现在眼前是哪一块？',
      '先放一放，行吗？回头看看刚才做到哪儿了。',
      '我说不准。下一小步是什么，你心里有数吗？',
      '这个留到歇的时候聊？现在手边是哪一块？',
      '“{task}”现在到哪一步了？',
      '这和“{task}”有关吗？有的话，说说是哪一处。',
    ],
  },
  english: {
    '': [
      'I have no good answer to that. Which step are you at?',
      'I did not catch all of it. Are you stuck somewhere?',
      'I do not know that one. Which piece is in front of you?',
      'I cannot tell. Do you know your next small step?',
      'Shall we keep that for the break? What is in your hands right now?',
      'How far is “{task}” by now?',
      'Is it about “{task}”? If so, which part?',
    ],
  },
};

/** To a few words that go on from what was said before. */
export const followUp: Pick<Occasion, 'chinese' | 'english'> = {
  chinese: {
    '': [
      '好，就从那儿来。先动它两分钟？',
      '嗯。那里头最容易的一小块是哪块？',
      '行。做完那一步，再来跟我说一声？',
      '那就它了。要用的东西在手边吗？',
    ],
    stuck: ['那就在那儿试试：{unstick}。', '就是那儿啊。换个口子：{unstick}。'],
  },
  english: {
    '': [
      'Good, begin there. Two minutes of it?',
      'All right. Which little piece of it is the easiest?',
      'Fine. Do that, and tell me when it is done?',
      'That one, then. Is everything you need within reach?',
    ],
    stuck: ['Right there, then: {unstick}.', 'So that is the spot. Another way in: {unstick}.'],
  },
};
