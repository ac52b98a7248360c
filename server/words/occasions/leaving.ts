/*
 * Holds what is said when the user turns away from a running session, for good or for a while, and
 * when they return. The first two occasions have a scene and lines for several voices; the last
 * two have only a few general lines and no scene, so code that reads an occasion must cope with a
 * scene that is absent. None of the lines blames the user for going.
 */
import type { Occasion } from '../lines';

/**
 * Spoken while the question is still open, so no line may treat the session as ended. Several
 * offer a middle way: finish this step, two more minutes, a smaller goal. {name} stands at the
 * very start or end of its line, and without a name “Your call, {name}.” would be left with a
 * loose comma.
 */
export const giveUp: Occasion = {
  scene:
    'The user is about to end the session early and is asked whether they mean it. Both answers are fine with you, and they can hear that.',
  chinese: {
    '': [
      '停在这儿也行，做过的都算数。',
      '要不把手上这一步做完，再停？',
      '累了就停。先记下做到哪儿，下次好接。',
      '可以停。也可以再来两分钟，你来定。',
      '今天就到这里也没关系。',
      '先站起来喝口水，再决定也来得及。',
      '换个小一点的目标也行，不一定要走完。',
      '停下不丢人。你已经开了头。',
      '太难就换一步，太累就歇一歇。你看是哪样？',
      '把下一步记下来，就可以放心走了。',
      '“{task}”不会跑。今天到哪儿都行。',
      '{name}，你说了算。',
    ],
    zorbel: [
      '叶子不会因为停下就掉。你定。',
      '藤蔓长到哪儿都是藤蔓。想停就停。',
      '停不停，我这盏小灯都亮着。',
    ],
    night: ['这么晚了，去睡也是正经事。'],
    teacher: ['可以下课。先把没弄懂的那处折个角。'],
    lover: ['不管停不停，都过来坐会儿。'],
    family: ['歇着去吧，身体要紧。'],
    cool: ['行。停之前存一下。'],
    lively: ['没事没事！停下也可以击个掌。'],
  },
  english: {
    '': [
      'You can stop here. It all still counts.',
      'Want to finish this one step first, then stop?',
      'If you’re tired, stop. Jot down where you are.',
      'Stop, or give it two more minutes. I’m good either way.',
      'That can be it for today.',
      'Stand up, have some water, then decide.',
      'You could pick a smaller goal. You don’t have to go all the way.',
      'Nothing wrong with stopping. You got it started.',
      'If it’s too hard, try a different step. If you’re tired, rest.',
      'Write down what’s next, then go with a clear head.',
      '“{task}” won’t run away. Here’s a fine place to stop.',
      'Your call, {name}.',
    ],
    zorbel: [
      'My leaves won’t fall off if you stop. Up to you.',
      'A short vine is still a vine. Stop if you like.',
      'Stop or stay, my little light’s on.',
    ],
    night: ['It’s late. Sleep is a solid plan too.'],
    teacher: ['We can end class here. Fold down the corner at the tricky part.'],
    lover: ['Whatever you pick, there’s a spot next to me.'],
    family: ['Go get some rest. You come first.'],
    cool: ['Sure. Save before you go.'],
    lively: ['No problem at all! Stopping gets a high five too.'],
  },
};

/**
 * The session is not paused by leaving: “The clock keeps going here” says so, and a line that
 * promised a halt would contradict it. The lines expect a return, which is why they ask the user
 * to remember their place and their errand.
 */
export const leaving: Occasion = {
  scene:
    'The user leaves the app while the session runs and hears this on the way out. You wave; the seat is theirs.',
  chinese: {
    '': [
      '去吧，回来从刚才那儿接着。',
      '忙你的。这边的钟继续走。',
      '办完那件事，就回到这件事。',
      '出去一下没关系，记得是去干什么的。',
      '查完就收，别的先不点。',
      '好，你的东西我不动。',
      '去办一件事就好，只办一件。',
      '停在哪儿了？记一眼再走。',
    ],
    desk: ['这一页先给你夹个书签。'],
    zorbel: ['灯开着，你一眼就能看见。', '藤蔓自己会长，你去吧。', '我把叶子搭在你的位子上。'],
    cool: ['快去快回，或者慢慢来。'],
    lively: ['一路顺风，记得看路！'],
    family: ['慢点走，不赶。'],
    lover: ['去吧，我在门口挥手。'],
  },
  english: {
    '': [
      'Go ahead. You can pick up right where you left off.',
      'Do your thing. The clock keeps going here.',
      'Go do that one thing, then come back to this one.',
      'Pop out if you need to. Remember what for, though.',
      'Look it up, then get out. Don’t pet the other apps.',
      'Okay. I won’t touch your stuff.',
      'One errand. Just the one.',
      'Where’d you leave off? Take a quick look, then go.',
    ],
    desk: ['I’ll stick a bookmark in your page.'],
    zorbel: [
      'The lamp’s on. You can’t miss it.',
      'The vine can grow by itself for a while. Off you go.',
      'I put my leaf on your seat. Nobody’s stealing it.',
    ],
    cool: ['Be quick. Or don’t, up to you.'],
    lively: ['Safe travels! Watch your step.'],
    family: ['Take your time, and no running!'],
    lover: ['Go on. I’m waving from the door.'],
  },
};

/**
 * A visit to another app is taken as one errand with an end. The lines cover its course: know the
 * aim before going in, look briefly, close it once the thing is found.
 */
export const otherApp: Occasion = {
  chinese: { '': ['看一眼就好，看完接着刚才的。', '找到要的东西就收。', '先想好进去找什么。'] },
  english: {
    '': [
      'Quick peek, then back to it.',
      'Found what you need? Then close it.',
      'Know what you’re after before you go in.',
    ],
  },
};

/**
 * Answers the promise in leaving that they can pick up where they left off. No line says how long
 * they were away, so the same words serve after a minute or an hour.
 */
export const back: Occasion = {
  chinese: {
    '': ['回来啦。从刚才停下的地方接。', '来，先看一眼做到哪儿了。', '先做一小步，热热手。'],
  },
  english: {
    '': [
      'There you are! Pick up right where you left off.',
      'Take a peek at where you were.',
      'One little step to warm up.',
    ],
  },
};
