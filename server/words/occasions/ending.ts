/*
 * Holds the lines for the three ways a session closes: finish while the user still works past the
 * plan, praise after a success and failure after an early end. Each has a scene with the tone to
 * keep, and lines by language and variant. Within an occasion both languages have the same
 * variants. The three are kept apart because their lines state different facts, and a line moved
 * from one to another can become untrue.
 */
import type { Occasion } from '../lines';

/**
 * These lines take it as given that the plan has run out: they call it over and speak of an extra
 * bit. The session itself isn't closed yet, so they invite to stop and don't praise a result.
 * {planned} needs its unit and a plural: "25 minutes" gives "Your 25 minutes were over a while
 * ago."
 */
export const finish: Occasion = {
  scene: 'The planned time is over, the user worked on and now wants to finish.',
  chinese: {
    '': [
      '说好的{planned}早到了，漂亮地收个尾吧。',
      '可以收了。先记一笔下次从哪儿开始。',
      '够了，今天这段很满。',
      '多做的这点是送给自己的。收工？',
      '存好文件，合上本子。',
      '停在顺手的地方，下次好接。',
    ],
    zorbel: ['藤蔓已经爬过窗顶了。收工吧。', '叶子都长到外面去了，可以歇了。'],
    night: ['收了吧，枕头比桌子软。'],
  },
  english: {
    '': [
      'Your {planned} were over a while ago. Bring it to a good end.',
      'You can wrap up. Note where to begin next time.',
      'That is plenty. A full stretch of work.',
      'The extra bit was a gift to yourself. Done?',
      'Save the file, close the book.',
      'Stop while it is going well, then it is easy to come back.',
    ],
    zorbel: [
      'The vine has grown past the window. Time to stop.',
      'My leaves are halfway out of the frame. You may rest.',
    ],
    night: ['Let it be. Pillows are softer than desks.'],
  },
};

/**
 * Variants such as rested, left, stuck and tired claim that something happened, so their lines may
 * not move to the general list, which must hold for any success. The same words are asked of the
 * circumstances in momentTold. {planned} carries its unit, but {streak} is a bare number: 7 gives
 * "Day 7." The task stands in quotation marks, because it is the user's own wording and needn't
 * fit the grammar around it.
 */
export const praise: Occasion = {
  scene:
    'The session ends with success. Say how it really went, from what you know, and be glad with them. No advice.',
  chinese: {
    '': [
      '做到了！这段时间完完整整是你的。',
      '{planned}，一分不少。',
      '坐下来，做完了。就这么简单，也就这么难。',
      '你说做就做了。今晚可以记一笔。',
      '桌上多了一点东西，是你做出来的。',
      '收工。手放下来，歇一歇。',
      '“{task}”往前走了一截。',
      '“{task}”，今天有你动过的地方了。',
      '没有谁催你，你自己做完的。',
    ],
    long: ['{planned}坐下来，这可不短。去走走吧。', '这么长一段，你是一步一步走完的。'],
    rested: ['中间歇了一回，又自己坐了回来。最难的就是这个。'],
    left: ['出去过，又回来做完了。回来这一下最值钱。'],
    stuck: ['中间卡过，你没绕开。现在它在身后了。'],
    tired: ['累着也做完了。今天对自己好一点。'],
    first: ['第一段做完了！以后都从这里往上长。'],
    again: ['今天又一段。够扎实了。'],
    streak: ['第 {streak} 天。没有哪天是白坐的。'],
    morning: ['早上就有一件做完了，后面都轻松。'],
    night: ['夜里也做完了。关灯，睡个好觉。'],
    zorbel: [
      '藤蔓爬到头了，开了一朵。',
      '十二片叶子，一片不少。',
      '我亮得有点收不住。是你做完的！',
    ],
    write: ['纸上多出来的这些字，刚才还没有。'],
    read: ['读过的这几页，从今天起是你的了。'],
    tidy: ['看看这屋子，空气都宽了。'],
    sport: ['心还在跳吧？好听。'],
  },
  english: {
    '': [
      'You did it! All of that time was yours.',
      '{planned}, every one of them.',
      'You sat down and finished. That simple, and that hard.',
      'You said so, and you did so.',
      'There is something on the desk that was not there before.',
      'Done. Hands down, breathe.',
      '“{task}” has moved on a good bit.',
      'You left your mark on “{task}” today.',
      'Nobody pushed you. That was you.',
    ],
    long: [
      '{planned} at a desk is a long way. Go for a little walk.',
      'Such a long stretch, and you took it step by step.',
    ],
    rested: ['You took a break and came back by yourself. That is the hardest part.'],
    left: ['You went out, came back and finished. Coming back is what counts.'],
    stuck: ['You got stuck and did not run. Now it is behind you.'],
    tired: ['Tired, and done all the same. Be kind to yourself today.'],
    first: ['Your first one is done! Everything grows from here.'],
    again: ['One more today. That is solid.'],
    streak: ['Day {streak}. Not one of them was wasted.'],
    morning: ['One thing done, and it is still morning.'],
    night: ['Done, at this hour. Lights out, sleep well.'],
    zorbel: [
      'The vine reached the end and put out a flower.',
      'Twelve leaves. I counted.',
      'I am glowing and cannot stop. You did that!',
    ],
    write: ['Those words were not in the world an hour ago.'],
    read: ['The pages you read are yours now.'],
    tidy: ['Look at this room. It can breathe.'],
    sport: ['Is your heart still drumming? I like the sound.'],
  },
};

/**
 * No line here has a slot, so none depends on knowing the task, the plan or the minutes done, and
 * no number can sound like a count against the user. There is also no variant for tired or stuck;
 * apart from the companion, only the night has lines of its own, which send people to bed and not
 * out for a walk.
 */
export const failure: Occasion = {
  scene:
    'The session ended before its time. Never plead, sulk, blame, count failures or speak of the future as a duty. Say what is true and offer one small step.',
  chinese: {
    '': [
      '这次到这儿也行。开过头的事，下次好接。',
      '停下来了，没关系。去喝口水。',
      '做过的那一点还在，没有谁拿得走。',
      '今天这段短一点。短的也是一段。',
      '有时候就是坐不住。出去走五分钟。',
      '先放着吧。想起来的时候，从最小那步来。',
      '下次选十分钟，十分钟很好过。',
      '歇会儿。明天的你会从这里接着走。',
      '不是每次都要走完。你来过了。',
      '记下停在哪一步，今天就算收好了。',
    ],
    zorbel: [
      '叶子还是绿的，你看。',
      '这一节长得短些，根可一点没少。',
      '植物也有不长的日子。晒晒太阳就好。',
    ],
    night: ['晚了，先睡。明早脑子会帮忙的。'],
  },
  english: {
    '': [
      'This far is fine. What is begun is easy to pick up.',
      'You stopped, and that is all right. Have some water.',
      'The bit you did is still there. Nobody takes it away.',
      'A short one today. Short ones count.',
      'Some days will not sit still. Walk for five minutes.',
      'Let it lie. When it comes to mind, take the smallest step.',
      'Next time make it ten minutes. Ten go by easily.',
      'Rest a bit. Tomorrow can start from here.',
      'Not every road is walked to the end. You were on it.',
      'Note where you stopped, and the day is in order.',
    ],
    zorbel: [
      'Still green, see?',
      'A short piece of vine. The roots are all there.',
      'Plants have days without growing too. A little sun helps.',
    ],
    night: ['It is late, sleep first. Your head will help in the morning.'],
  },
};
