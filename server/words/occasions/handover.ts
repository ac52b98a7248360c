/*
 * Holds what is said around a phone that the user leaves in keeping: a scene that tells the
 * situation, and ready lines in Chinese and English. The scenes form a path: an offer, the handing
 * over, the quiet keeping, then either a loan of a few minutes that ends with the phone in keeping
 * again, or a request that ends with the phone back with the user. The lines take the phone's
 * state for granted, asleep while kept and awake once it is out, so an occasion chosen at the
 * wrong moment says something untrue. Within an occasion both languages carry the same keys.
 */
import type { Occasion } from '../lines';

/** The phone is still the user's own: an offer, and no more. */
export const invite: Occasion = {
  scene: 'The user wonders whether to give you their phone to keep. Offer it lightly.',
  chinese: {
    '': [
      '手机要不要放我这儿？',
      '今天手机给我看着？',
      '想清静一会儿，就把它交给我。',
      '它要是老吵你，让它来我这儿睡。',
    ],
    zorbel: ['床铺好了，就等它了。'],
  },
  english: {
    '': [
      'Want me to hold on to your phone?',
      'I can keep an eye on it, if you like.',
      'If it keeps buzzing at you, let it nap over here.',
      'Need some quiet? I’ll take the phone.',
    ],
    zorbel: ['I made the bed. Only the phone is missing.'],
  },
};

/**
 * Spoken at the moment of giving, before the work has begun: “Go make a little start” would sound
 * odd to someone already busy. That sets it apart from keptAgain, which sends them back to where
 * they were.
 */
export const handedOver: Occasion = {
  scene: 'The user has just given you their phone to keep. It sleeps now; they can work in peace.',
  chinese: {
    '': [
      '它睡着了，我看着。',
      '收好了。手机归我，时间归你。',
      '放心，它在我这儿。你先开个头。',
      '好，我守着。你忙你的。',
      '它困了，刚好。你去做你的事。',
    ],
    zorbel: ['被子盖好了，它睡了。', '嘘，它刚睡着。'],
  },
  english: {
    '': [
      'It’s asleep. I’ve got it.',
      'Got it! The phone’s mine, the time’s yours.',
      'Safe and sound. Go make a little start.',
      'I’ll watch it. You do your thing.',
      'It was sleepy anyway. Off you go!',
    ],
    zorbel: ['All tucked in.', 'Shh. It just fell asleep.'],
  },
};

/**
 * These lines hold at any point of the keeping, as none names an hour or a duration. They do not
 * hold during the minutes of lent, when “Still got your phone” would be false.
 */
export const stillKept: Occasion = {
  scene: 'You keep the phone that the user gave you. It sleeps, all is well.',
  chinese: {
    '': [
      '它睡得很沉。你忙你的。',
      '手机还在我这儿，很安静。',
      '它没吵，我也没吵。',
      '都好，我看着呢。',
    ],
    zorbel: ['它翻了个身，又睡了。'],
  },
  english: {
    '': [
      'Sleeping like a log. Take your time.',
      'Still got your phone. All quiet.',
      'Not a peep out of it.',
      'All good here. I’m watching it.',
    ],
    zorbel: ['It rolled over once. Still asleep.'],
  },
};

/** The task is what the phone is needed for. */
export const lent: Occasion = {
  scene:
    'For a few minutes the user gets the phone that you keep, for the purpose that stands as their task. Wish them well; you will call when the time is up.',
  chinese: {
    '': [
      '它醒了，拿去用。到点我叫你。',
      '去吧，时间我看着。',
      '用完放回来就行。',
      '去{task}吧，到点我叫你。',
      '“{task}”，好。我数着时间。',
    ],
  },
  english: {
    '': [
      'It’s awake. I’ll call you when time’s up.',
      'Go ahead, I’ll watch the clock.',
      'All yours for a bit. Just bring it back after.',
      'Here you go. I’m counting.',
    ],
  },
};

/**
 * Closes the loan that lent opens. The word “again” needs an earlier keeping, and “Pick up where
 * you were” needs work that was interrupted, so these lines do not suit a first handing over.
 */
export const keptAgain: Occasion = {
  scene:
    'The phone is back with you after the minutes that the user had it for, and sleeps again. Lead them back to the work with one small step.',
  chinese: {
    '': [
      '它又睡了。从刚才那儿接着来。',
      '手机回来了。我们接着走。',
      '收到，它躺好了。下一小步是什么？',
      '好，它歇着，你继续。',
    ],
    zorbel: ['被子重新盖好了。回来吧。'],
  },
  english: {
    '': [
      'Back to sleep it goes. Pick up where you were.',
      'Phone’s back with me. On we go!',
      'It’s tucked in again. What’s the next little step?',
      'It rests, you carry on.',
    ],
    zorbel: ['Blanket’s back on. Come on over.'],
  },
};

/**
 * For a request that came without a reason: every line ends by asking what the phone is for. Where
 * the reason is already known, phoneNeeded fits instead, as its lines ask about the time and not
 * the purpose.
 */
export const wantsPhoneBack: Occasion = {
  decided: true,
  scene:
    'The user asks for the phone that you keep for them. Ask kindly, in one short sentence, what they need it for. You neither refuse nor promise anything, and never lecture.',
  chinese: {
    '': [
      '好呀，要拿它做什么？',
      '行。跟我说一声，用来干嘛？',
      '可以的。是要找谁，还是查点什么？',
      '嗯，它醒醒就来。你要用它做什么？',
    ],
  },
  english: {
    '': [
      'Sure. What do you need it for?',
      'Okay! Calling someone, or looking something up?',
      'Of course. What’s it for?',
      'I’ll wake it up. What are you going to do with it?',
    ],
  },
};

/** They have said it in a word already; nobody likes to be asked twice. */
export const phoneNeeded: Occasion = {
  decided: true,
  scene:
    'The user asks for the phone that you keep for them, and has told you what for. Show in one short sentence that you heard it, and ask whether they need it right now. No lecture.',
  chinese: {
    '': [
      '听到了。现在就要吗？',
      '好，明白。马上用，还是等会儿？',
      '嗯，是该办。现在就去？',
      '行，我去叫醒它。这会儿就用？',
    ],
  },
  english: {
    '': [
      'Got it. Right now?',
      'Makes sense. Now, or after this bit?',
      'Sure, I’ll go wake it. You need it right away?',
      'Okay, I hear you. This very minute?',
    ],
  },
};

/**
 * The user completes the giving, not these words: each line points to a tap or a button, so it
 * makes sense only where that button is shown. No line asks a question, since that would come
 * close to the condition that the scene rules out.
 */
export const givesPhoneBack: Occasion = {
  decided: true,
  scene:
    'The user asked for the phone that you keep for them, and you give it back now, gladly, without a condition and without a lecture. They only have to tap the button below.',
  chinese: {
    '': [
      '好，拿去吧。点下面就行。',
      '明白了，它是你的。点一下就拿回去。',
      '没问题，我叫醒它了。下面点一下。',
      '行，去忙吧。按钮在下面。',
    ],
  },
  english: {
    '': [
      'Sure, it’s yours. Just tap below.',
      'Got it. One tap below and you have it back.',
      'No problem, I woke it up. Tap the button below.',
      'Okay, go ahead! The button’s right below.',
    ],
  },
};

export const phoneReturned: Occasion = {
  scene: 'The user has just got their phone back from you. A light good-bye to the phone.',
  chinese: {
    '': [
      '还你啦，它睡得不错。',
      '给你。想清静的时候再给我。',
      '拿好。它精神着呢。',
      '好，物归原主。',
    ],
    zorbel: ['它走了，我来叠被子。'],
  },
  english: {
    '': [
      'Here you go. It slept well.',
      'All yours! I’ll take it again whenever you like.',
      'There. Wide awake and fully rested.',
      'Back where it belongs.',
    ],
    zorbel: ['Off it goes. I’ll fold the blanket.'],
  },
};
