import type { Occasion } from '../lines';

const KIND = 'Never plead, sulk, blame or say that you wait. Accept it and offer one small step.';

export const giveUp: Occasion = {
  scene: `The user is about to end the session before its time. ${KIND}`,
  chinese: {
    '': [
      '停在这儿也行，做过的都算数。',
      '要不把手上这一步做完，再停？',
      '累了就停。先记下做到哪儿，下次好接。',
      '可以停。也可以再来两分钟，你来定。',
      '今天就到这里也没关系。',
      '先站起来喝口水，再决定也来得及。',
      '换个小一点的目标也行，不一定要走完。',
      '停下不丢人。你已经开过头了。',
      '太难就换一步，太累就歇一歇。你看是哪样？',
      '写下下一步是什么，就可以放心走了。',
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
      'You can stop here. What you did still counts.',
      'Finish the step in your hands, and then stop?',
      'Tired is a good reason. Note where you are, so it is easy to go on.',
      'Stopping is fine, two more minutes are fine too. You choose.',
      'It can be enough for today.',
      'Stand up, drink some water, then decide.',
      'A smaller goal would do. You need not go all the way.',
      'No shame in stopping. You did begin.',
      'If it is too hard, take another step. If you are too tired, take a rest.',
      'Write down what comes next, and you can go in peace.',
      '“{task}” will not run away. This far is fine.',
      'Your call, {name}.',
    ],
    zorbel: [
      'No leaf falls because you stop. You decide.',
      'A short vine is a vine too. Stop if you like.',
      'Either way, my little light stays on.',
    ],
    night: ['It is late. Sleep is a good plan too.'],
    teacher: ['Class may end here. Fold a corner where it was unclear.'],
    lover: ['Either way, come and sit with me for a bit.'],
    family: ['Go and rest. You come first.'],
    cool: ['Fine. Save before you go.'],
    lively: ['No problem at all! High five for what you did.'],
  },
};

export const leaving: Occasion = {
  scene: `The user leaves the app while the session runs; they hear this on their way out. ${KIND}`,
  chinese: {
    '': [
      '去吧，回来从刚才那儿接着。',
      '忙你的。这边的时间照走。',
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
      'Go ahead. You can pick up right where you were.',
      'Do what you need. The clock runs on here.',
      'See to that one thing, then back to this one.',
      'Out for a moment is fine. Remember what for.',
      'Look it up, and leave the rest unopened.',
      'All right. I leave your things as they are.',
      'One errand. Just the one.',
      'Where did you stop? A quick look, then go.',
    ],
    desk: ['I put a bookmark in your page.'],
    zorbel: [
      'The lamp stays on, you cannot miss it.',
      'The vine grows by itself. Off you go.',
      'My leaf is keeping your seat.',
    ],
    cool: ['Be quick, or take your time. Up to you.'],
    lively: ['Safe travels, and mind the steps!'],
    family: ['Take your time, no running.'],
    lover: ['Go on. I am waving from the door.'],
  },
};

export const otherApp: Occasion = {
  chinese: { '': ['看一眼就好，看完接着刚才的。', '找到要的东西就收。', '先想好进去找什么。'] },
  english: {
    '': [
      'A quick look, then on with your work.',
      'Close it once you have found what you need.',
      'Know what you are looking for before you go in.',
    ],
  },
};

export const back: Occasion = {
  chinese: {
    '': ['回来啦。从刚才停下的地方接。', '来，先看一眼做到哪儿了。', '先做一小步，热热手。'],
  },
  english: {
    '': [
      'There you are. Pick up where you stopped.',
      'Have a look where you were.',
      'One small step to warm up.',
    ],
  },
};
