/*
 * Gives small steps for studying: words to memorise, exams, exercises, courses and reading. A
 * pattern recognises the task in Chinese or English, `start` walks through a first short round in
 * order, and `stuck` holds ways out that don't build on one another. Both languages have equally
 * many steps at each place, and a step in one has its counterpart at the same position in the
 * other, though not word for word. `start` has five steps throughout, but `stuck` has four in
 * `problems` and three elsewhere, so its length shouldn't be taken as fixed.
 */
import type { Work } from '../work';

/**
 * Some steps carry braces with a bar, such as `{few|5}`. The `{name}` pattern in writer.ts accepts
 * only word characters between its braces, so `write` would leave these as they stand; they need a
 * reader that knows the bar. A text can fit several entries: "math test" fits both `exam` and
 * `problems`. `read` turns down a text with 写 or a word beginning with "writ" anywhere in it, so
 * "write about the book" doesn't fit. Its `^` is needed for that: without it, the search could
 * begin again behind the forbidden word and succeed.
 */
export const study = {
  vocabulary: {
    words: /单词|词汇|生词|背词|\b(vocab(ulary)?|flash ?cards?|\d+ (new )?words|words)\b/i,
    start: {
      chinese: [
        ['先挑 {few|5} 个词', '今天的头一把，不多拿。'],
        ['每个读出声两遍', '嘴巴比眼睛记得牢。'],
        ['盖住意思，猜一遍', '猜错的最容易记住。'],
        ['圈出没记住的', '有几个圈都正常。'],
        ['给圈住的各编一句', '越傻越好记。'],
      ],
      english: [
        ['Pick the first {few|5}', 'Just a handful.'],
        ['Say each one twice', 'Your mouth remembers better than your eyes do.'],
        ['Cover them and guess', 'Wrong guesses stick best.'],
        ['Circle the slippery ones', 'Everybody gets a few circles.'],
        ['Make a silly sentence', 'One per circle, the sillier the better.'],
      ],
    },
    stuck: {
      chinese: [
        ['把最顽固的词写大大的', '贴在看得见的地方。'],
        ['减到 3 个', '记住 3 个，再来 3 个。'],
        ['站起来，边走边念', '换个姿势，词会换个地方住。'],
      ],
      english: [
        ['Write the worst one big', 'Stick it where you’ll see it.'],
        ['Cut it to three words', 'Three now, three later.'],
        ['Say them while you walk', 'Your feet help you remember.'],
      ],
    },
  },
  exam: {
    words:
      /复习|备考|考试|期末|期中|四级|六级|考研|模拟|\b(exams?|revis(e|ion)|finals?|midterms?|test|quiz|study for)\b/i,
    start: {
      chinese: [
        ['写下会考哪几块', '凭记忆写，不翻书。'],
        ['圈出最没底的一块', '今天就陪它。'],
        ['看一页这块的笔记', '只看一页。'],
        ['合上本子，说出三点', '说出两点也算。'],
        ['做一道这块的题', '做错了，就找到了要补的地方。'],
      ],
      english: [
        ['List what might come up', 'From memory, books shut.'],
        ['Circle the shakiest part', 'Today’s all about that one.'],
        ['Read one page on it', 'One page, that’s it.'],
        ['Close it, name 3 things', 'Two is fine too.'],
        ['Try one question on it', 'A mistake just shows you where to look.'],
      ],
    },
    stuck: {
      chinese: [
        ['找一道做过的同类题', '看它第一步怎么走。'],
        ['把这块讲给我听', '讲不下去的地方，就是要看的地方。'],
        ['换一块熟的做十分钟', '手热了再回来。'],
      ],
      english: [
        ['Find a solved example', 'See how it starts.'],
        ['Explain it to me', 'Wherever you trail off, that’s what to read.'],
        ['Do ten easy minutes', 'Come back when you’re warmed up.'],
      ],
    },
  },
  problems: {
    words:
      /作业|习题|刷题|做题|练习册|高数|数学|物理|化学|\b(homework|problem set|problems|exercises|math|maths|physics|chemistry|worksheet)\b/i,
    start: {
      chinese: [
        ['把{thing|题目}摊开', '纸和笔也放好。'],
        ['勾出会做的题', '只勾，不做。'],
        ['做最短的那道', '先拿一道到手。'],
        ['对一下答案', '对了就往下，错了看一眼错在哪步。'],
        ['再做一道同类的', '趁手还热。'],
      ],
      english: [
        ['Get out pen and paper', 'The worksheet goes in the middle.'],
        ['Mark the ones you know', 'Just mark, no solving.'],
        ['Do the shortest one', 'That’s one in the bag.'],
        ['Check that answer', 'If it’s wrong, find the step where it slipped.'],
        ['Do one more like it', 'While you’re still warm.'],
      ],
    },
    stuck: {
      chinese: [
        ['把已知的全写出来', '写下来就会看见缺什么。'],
        ['画个图', '歪的也行。'],
        ['换成小数字试一遍', '规律会自己冒出来。'],
        ['先空着，做下一道', '回头看常常就会了。'],
      ],
      english: [
        ['Write down what’s given', 'You’ll see what’s missing.'],
        ['Draw a picture of it', 'Wonky is fine.'],
        ['Try it with tiny numbers', 'The pattern pops right out.'],
        ['Skip it, do the next one', 'It’s often easier on the way back.'],
      ],
    },
  },
  course: {
    words:
      /网课|视频课|听课|上课|课程|公开课|录播|听力|\b(lectures?|course|online class|webinar|listening|tutorial)\b/i,
    start: {
      chinese: [
        ['打开{thing|这节课}，先暂停', '把标题抄到本子上。'],
        ['听前五分钟', '只听，不记。'],
        ['记下一个新词', '一个就好。'],
        ['停下来，说说讲了什么', '一句话，说给自己听。'],
        ['再听十分钟', '有问题就打个问号，不停。'],
      ],
      english: [
        ['Open it and hit pause', 'Copy the title into your notes.'],
        ['Listen for five minutes', 'No notes yet.'],
        ['Write down one new word', 'One is enough.'],
        ['Pause and sum it up', 'One sentence, just for you.'],
        ['Do ten more minutes', 'If you get lost, jot a question mark and stay with it.'],
      ],
    },
    stuck: {
      chinese: [
        ['倒回去一分钟，慢速听', '只听没懂的那句。'],
        ['查一个词', '就查挡路的那个。'],
        ['先跳过，听完这节', '后面常常会再讲一遍。'],
      ],
      english: [
        ['Go back a minute, slower', 'Just the part that lost you.'],
        ['Look up one word', 'The one that’s in your way.'],
        ['Let it go and listen on', 'They’ll often say it again.'],
      ],
    },
  },
  read: {
    words:
      /^(?!.*(写|\bwrit)).*(读|看书|课文|教材|文献|看.{0,2}《|\b(read|reading|book|textbook|pages?|literature)\b)/i,
    start: {
      chinese: [
        ['翻到{thing|要读的那页}', '书签夹在五页之后。'],
        ['只看标题和小标题', '先知道要去哪儿。'],
        ['读第一段', '读慢一点，就一段。'],
        ['划出一个要紧的词', '别的先不划。'],
        ['用一句话说它讲了什么', '说不出就再看一眼。'],
      ],
      english: [
        ['Open {thing|the right page}', 'Stick a bookmark five pages ahead.'],
        ['Skim the headings', 'So you know where you’re headed.'],
        ['Read one paragraph', 'Slowly, and just the one.'],
        ['Underline one word', 'The one that matters.'],
        ['Sum it up in one line', 'If you can’t yet, take one more look.'],
      ],
    },
    stuck: {
      chinese: [
        ['把这段读出声', '耳朵会帮眼睛。'],
        ['跳到这一节的最后一段', '先看结论，再回来。'],
        ['写下没懂的那个词', '只查它一个。'],
      ],
      english: [
        ['Read it out loud', 'Your ears will help your eyes out.'],
        ['Jump to the last lines', 'See how it ends, then come back.'],
        ['Circle the mystery word', 'Look up just that one.'],
      ],
    },
  },
} satisfies Record<string, Work>;
