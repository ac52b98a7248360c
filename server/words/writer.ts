import type { Moment, Words } from './index';

type Lines = [chinese: string[], english: string[]];

const lines: Partial<Record<Moment['occasion'], Lines>> = {
  100: [
    ['在呢，今天想先做哪一件？', '灯已经点好了，随时可以开始。'],
    ['I am here. What comes first today?', 'The lamp is lit. Start whenever you like.'],
  ],
  200: [
    ['坐下来吧，先从最小的一步开始。', '我把桌面收拾好了，我们慢慢来。'],
    ['Sit down, and begin with the smallest step.', 'The desk is clear. We can take our time.'],
  ],
  201: [
    ['准备好了就开始，我陪着你。', '先想好第一步是什么？'],
    ['Start when you are ready. I am with you.', 'What is the very first step?'],
  ],
  202: [
    ['开始了，先只做眼前这一步。', '好，灯亮了，我们一起。'],
    ['Here we go: just the step in front of you.', 'The lamp is on. Together, then.'],
  ],
  300: [
    ['又长出一片叶子了，你做得很稳。', '节奏很好，继续。'],
    ['Another leaf on the vine. You are steady.', 'A good rhythm. Go on.'],
  ],
  301: [
    ['我在看着藤蔓呢，你继续。', '手上这一步做完再歇。'],
    ['I am watching the vine. Go on.', 'Finish this step, then breathe.'],
  ],
  400: [['回来啦，从刚才停下的地方接着做。'], ['Welcome back. Pick up where you stopped.']],
  401: [['要停下也可以，做完的部分都算数。'], ['You may stop. What you did still counts.']],
  402: [['我在这里等着，忙完就回来。'], ['I will keep the lamp on until you are back.']],
  403: [['看完就回来，我们还差一点点。'], ['Have a look, then come back. Not much is left.']],
  404: [
    ['计划的时间早就到了，漂亮地收个尾吧。'],
    ['You are past your plan. Bring it to a good end.'],
  ],
  500: [
    ['做到了！这段时间，完完整整是你的。', '藤蔓爬到顶了，真好。'],
    ['You did it. This time was all yours.', 'The vine has reached the top. Lovely.'],
  ],
  501: [['这个送给你。'], ['This is for you.']],
  510: [
    ['没关系，开了头就比没开始多走了一步。'],
    ['That is all right. You began, and that is a step.'],
  ],
  540: [['先休息一下，喝口水，看看远处。'], ['Rest a little. Drink something, look far away.']],
  543: [['提前回来了，那就接着做吧。'], ['Back early. Then let us go on.']],
  review: [['我记下了，下次我们从这里接着想。'], ['Noted. Next time we begin from there.']],
  planDone: [['划掉一件，轻松一点。'], ['One less to carry.']],
  welcomeBack: [['好久不见，灯一直给你留着。'], ['It has been a while. I kept the lamp on.']],
};

const other: Lines = [['我在，说说现在卡在哪一步？'], ['I am here. Which step are you at?']];
const gifts: Lines = [
  ['一片新叶', '一颗小石子', '一小罐灯光'],
  ['a new leaf', 'a small pebble', 'a jar of light'],
];

const pick = ([chinese, english]: Lines, language: string) => {
  const all = language.startsWith('zh') ? chinese : english;
  return all[Math.floor(Math.random() * all.length)]!;
};

export const plainWords = ({ occasion, language }: Moment): Words => ({
  text: pick(lines[occasion] ?? other, language),
  gift: occasion === 501 ? pick(gifts, language) : undefined,
});
