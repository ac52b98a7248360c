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
      ['Say what “done” means', 'One sentence is plenty.'],
      ['Grab what you need', 'If it’s far away, skip it.'],
      ['Find a two-minute piece', 'So small it’s a little silly.'],
      ['Do just that piece', 'Then you’re allowed to stop.'],
      ['Write down what’s next', 'That’s where you’ll start next time.'],
    ],
  },
  stuck: {
    chinese: [
      ['写下{task|这件事}卡在哪一点', '说清楚，就小了一半。'],
      ['绕过它，做旁边的', '路不止一条。'],
      ['想想能问谁一句', '把那句话写下来。'],
    ],
    english: [
      ['Name what’s in the way', 'Once it’s got a name, it’s half the size.'],
      ['Go around it', 'Do the part next to it.'],
      ['Think who you could ask', 'Then write down your question.'],
    ],
  },
};
