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
      '是太难，还是太累？太难就换一步，太累就歇。',
      '写下下一步是什么，就可以放心走了。',
    ],
    zorbel: [
      '叶子不会因为停下就掉。你定。',
      '藤蔓长到哪儿都是藤蔓。想停就停。',
      '不管停不停，我这盏小灯都亮着。',
    ],
    night: ['这么晚了，去睡也是正经事。'],
  },
  english: {
    '': [
      'You can stop here. What you did still counts.',
      'Finish the step in your hands, and then stop?',
      'Tired is a good reason. Note where you are, so it is easy to go on.',
      'Stopping is fine. Two more minutes are fine too. Your call.',
      'It can be enough for today.',
      'Stand up, drink some water, then decide.',
      'A smaller goal would do. You need not go all the way.',
      'No shame in stopping. You did begin.',
      'Too hard, or too tired? Hard: another step. Tired: a rest.',
      'Write down what comes next, and you can go in peace.',
    ],
    zorbel: [
      'No leaf falls because you stop. You decide.',
      'A short vine is a vine too. Stop if you like.',
      'Either way, my little light stays on.',
    ],
    night: ['It is late. Sleep is a good plan too.'],
  },
};

export const leaving: Occasion = {
  scene: `The user leaves the app while the session runs; they hear this on their way out. ${KIND}`,
  chinese: {
    '': [
      '去吧，回来从刚才那行接着。',
      '忙你的。这边的时间照走。',
      '办完那件事，就回到这一页。',
      '出去一下没关系，记得是去干什么的。',
      '查完就回来，别的先不点。',
      '好，桌上的东西我不动。',
      '去办一件事就好，只办一件。',
      '这一页先给你夹个书签。',
    ],
    zorbel: [
      '灯开着，你回来就看得见。',
      '藤蔓自己会长，你去吧。',
      '我给你占着位子，叶子搭在上面。',
    ],
  },
  english: {
    '': [
      'Go ahead. You can pick up at the same line.',
      'Do what you need. The clock runs on here.',
      'See to that one thing, then back to this page.',
      'Out for a moment is fine. Remember what for.',
      'Look it up, and leave the rest unopened.',
      'All right. I leave your desk as it is.',
      'One errand. Just the one.',
      'I put a bookmark in your page.',
    ],
    zorbel: [
      'The lamp stays on, you will find your way.',
      'The vine grows by itself. Off you go.',
      'My leaf is keeping your seat.',
    ],
  },
};

export const otherApp: Occasion = {
  chinese: {
    '': ['看一眼就好，看完接着刚才的。', '找到要的东西就收。', '先想好进去找什么。'],
  },
  english: {
    '': [
      'A quick look, then on with your page.',
      'Close it once you have found what you need.',
      'Know what you are looking for before you go in.',
    ],
  },
};

export const back: Occasion = {
  chinese: {
    '': [
      '回来啦。从刚才停下的地方接。',
      '来，先看一眼写到哪儿了。',
      '坐下就好。先做一小步热热手。',
    ],
  },
  english: {
    '': [
      'There you are. Pick up where you stopped.',
      'Have a look where you were.',
      'Just sit down. One small step to warm up.',
    ],
  },
};
