/*
 * Holds what a companion says in the middle of a running session, as data in Chinese and English.
 * Both languages have the same variants, so a key added to one belongs in the other too. Some
 * variants follow the progress of the session, others the hour, the companion or the kind of work.
 */
import type { Occasion } from '../lines';

/**
 * General lines have to be true at any point, so whatever depends on progress has its own key:
 * {left} appears under last, and over does without it, as nothing is left by then. {done} must
 * bring its unit along: "25 minutes" gives "25 minutes in, and you are still here." The long lines
 * speak of almost an hour in fixed words, so they become untrue if that variant is used much
 * earlier.
 */
export const encouragement: Occasion = {
  scene:
    'The user has been working quietly for a while. Say something true about how far they are; do not interrupt for long.',
  chinese: {
    '': [
      '{done}了，你一直在。',
      '走得很稳。做完手上这句，伸个懒腰。',
      '这会儿不用快，照这样就好。',
      '已经进去了。别看时间，看眼前这行。',
      '喝口水吧，杯子离你不远。',
      '刚才那阵很专心。接着来。',
      '眨眨眼，看看远处，再回来。',
      '你做的每一点都在纸上了。',
    ],
    half: [
      '一半啦。这段先写完，回头再改。',
      '过半了，后面是下坡。',
      '走到中间了。肩膀松一松，接着走。',
      '一半在身后了。剩下的，一步一步。',
    ],
    early: ['最难的开头已经过去了。', '坐稳了。就这样往下走。'],
    last: [
      '还有{left}。挑一个能收尾的地方。',
      '快到了。不开新的，把手上的做完。',
      '最后一小段，慢慢收。',
    ],
    over: ['说好的时间早到了。想停随时都行。', '已经多做了不少，找个地方收尾吧。'],
    long: ['坐了快一个钟头了，站起来转转肩。'],
    rested: ['歇完还能坐回来，这很不容易。'],
    zorbel: ['又长出一片叶子，你抬头就能看见。', '我长高了一节，是你带的。'],
    night: ['夜里也这么稳。做完这段就睡。'],
    write: ['先往下写，错字一会儿再抓。'],
    read: ['读到现在，哪一句最想记住？'],
    tidy: ['回头看一眼，已经空出一块了。'],
    problems: ['卡住的题先放着，做下一道。'],
    code: ['能跑了就先存一下。'],
  },
  english: {
    '': [
      '{done} in, and you are still here.',
      'Steady. Finish this line, then stretch.',
      'No need to hurry. Just like this.',
      'You are in it now. Never mind the clock.',
      'Have a sip of water, it is right there.',
      'That was a good quiet stretch. Go on.',
      'Blink, look far away, come back.',
      'Every bit you did is on the page now.',
    ],
    half: [
      'Halfway. Finish this part, polish it later.',
      'Past the middle. It is downhill from here.',
      'Half of it is behind you. Loosen your shoulders and walk on.',
      'Halfway there. The rest goes step by step.',
    ],
    early: [
      'The hardest part was starting, and that is done.',
      'You have settled in. Keep walking.',
    ],
    last: [
      '{left} to go. Look for a good place to land.',
      'Nearly there. Nothing new now, finish what is in your hands.',
      'The last little stretch. Bring it home gently.',
    ],
    over: [
      'You are past your plan. Stop whenever you like.',
      'That is more than you promised. Find a good end.',
    ],
    long: ['Almost an hour of sitting. Stand up and roll your shoulders.'],
    rested: ['You rested and came back. That is the hard part.'],
    zorbel: [
      'A new leaf on the vine. Look up and you will see it.',
      'I grew a little, thanks to you.',
    ],
    night: ['So steady, so late. Bed after this one.'],
    write: ['Keep writing. Typos can wait.'],
    read: ['Of all you have read so far, which line would you keep?'],
    tidy: ['Look behind you. There is space already.'],
    problems: ['Leave the stubborn one and take the next.'],
    code: ['If it runs, save it now.'],
  },
};
