/*
 * Holds the words for free talk with the user, before a session and during it, and for short
 * replies that carry on from something said earlier. The ready lines of the two talk occasions
 * mostly admit to not knowing and turn to the work. In the follow-ups {unstick} needs a bare
 * phrase without a full stop, as the line adds its own: “open the notes” gives “Try it from here:
 * open the notes.”
 */
import type { Occasion } from '../lines';

/**
 * Shared by both talk occasions, so they cannot drift apart. It is a rule in words, not a number,
 * because the length depends on what the user asks for.
 */
const length =
  'One or two short sentences; up to five only where they ask for an explanation or for a text.';
/**
 * Set together with length on both talk occasions; followUp has neither, since its type picks only
 * the two languages.
 */
const limit = 500;

/** What is said when nobody can be sure what the user meant: one question that leads back. */
export const talkBeforeStart: Occasion = {
  scene:
    'The user talks with you before a session. Answer what they say or ask, first of all and truly. The work comes up only if they bring it up.',
  length,
  limit,
  chinese: {
    '': [
      '这个我答不好。等会儿坐下来，先碰哪一块？',
      '我没全听懂。它和今天要做的事有关吗？',
      '这个先放一放。要不要来个十分钟的？',
      '这个我说不准。你心里第一步是什么？',
      '换个简单的问我：今天从哪儿开始？',
      '“{task}”，最小的一步是哪一步？',
      '要是只做五分钟，你会先做什么？',
    ],
    zorbel: ['这题超出我的叶子了。今天最想动的是哪件？'],
  },
  english: {
    '': [
      'No idea, honestly. Which part should we poke first?',
      'I didn’t quite catch that. Is it about today’s work?',
      'That one’s over my head. What’s the one thing you’d love done today?',
      'Beats me. What’s the first step in your head?',
      'Ask me an easier one! Like, where do we start today?',
      'What’s the tiniest step in “{task}”?',
      'If you only had five minutes, what would you do first?',
    ],
  },
};

/**
 * The work is under way, so the lines ask about the step at hand, where talkBeforeStart asks about
 * the first one. Chinese has eight lines and English seven: a position in one list does not lead
 * to its translation in the other.
 */
export const talkRunning: Occasion = {
  scene:
    "The user talks with you while the session runs, with their hands full, so be brief. Answer what they say or ask. If they're stuck, give them one thing to do within two minutes, about their own task.",
  length,
  limit,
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
      'I’ve got no good answer for that. Which step are you on?',
      'I didn’t quite get that. Are you stuck somewhere?',
      'I don’t know that one. What’s in front of you right now?',
      'Hard to say. Do you know your next little step?',
      'Can we save that for the break? What are you working on?',
      'How far along is “{task}”?',
      'Is that about “{task}”? Which part?',
    ],
  },
};

/** To a few words that go on from what was said before. */
export const followUp: Pick<Occasion, 'chinese' | 'english'> = {
  chinese: {
    '': [
      '好。先试它两分钟？',
      '嗯。那里头最容易的一小块是哪块？',
      '行。做完那一步，再来跟我说一声？',
      '那就它了。要用的东西在手边吗？',
    ],
    stuck: ['先从这头松一松：{unstick}。', '换个口子进去：{unstick}。'],
  },
  english: {
    '': [
      'Okay. Want to give that two minutes?',
      'Mm-hm. What’s the easiest piece of that?',
      'Sounds good. Will you tell me how it goes?',
      'That one, then. Got everything you need for it?',
    ],
    stuck: ['Try it from here: {unstick}.', 'Here’s another way in: {unstick}.'],
  },
};
