import type { Work } from '../work';

/** For a task whose words tell nothing about the kind of work. */
export const anyWork: Omit<Work, 'words'> = {
  start: {
    chinese: [
      ['写下{task|这件事}做完的样子', '一句话就行。'],
      ['{task|这件事}要用的，先拿来', '拿不到的先不管。'],
      ['找出两分钟能做的一块', '小得有点好笑才对。'],
      ['现在就做这一块', '做完可以停。'],
      ['写下紧接着的一步', '下次从这里开始。'],
    ],
    english: [
      ['Say what “done” means', 'One sentence.'],
      ['Get what you need', 'Skip what is far away.'],
      ['Find a two-minute piece', 'So small that it is a little funny.'],
      ['Do just that piece', 'After it you may stop.'],
      ['Write down what is next', 'That is where you go on.'],
    ],
  },
  stuck: {
    chinese: [
      ['写下{task|这件事}卡在哪一点', '说清楚，就小了一半。'],
      ['绕过它，做旁边的', '路不止一条。'],
      ['想想能问谁一句', '把那句话写下来。'],
    ],
    english: [
      ['Name what is in the way', 'Said clearly, it is half as big.'],
      ['Go around it', 'Do the part beside it.'],
      ['Who could you ask?', 'Write down the one question.'],
    ],
  },
};
