/*
 * Holds the words by which six kinds of desk work are known, and the small steps offered for each.
 * A task's text is tested against the patterns in the order of `kinds` in work.ts, not in the
 * order here; the kind found then gives its steps for starting or for being stuck, in Chinese or
 * English. Each step is a title and a description. Marks such as {thing|your draft} stay in the
 * text as they are, since nothing here fills them in. The lists are handed out themselves, not as
 * copies, so whoever receives them must not change them.
 */
import type { Work } from '../work';

/**
 * A kind added here is found only once it also stands in `kinds`, and its place there matters:
 * "写代码" fits both code and write, and code wins because it comes earlier. English words stand
 * between word boundaries, so "tax" is not found in "taxi"; Chinese has no such boundaries, so its
 * words match anywhere, and `写(?!字)` keeps "写字" from counting as writing a text. The patterns are
 * shared by all calls and must stay without the g flag, or `test` would remember where it stopped
 * and miss words the next time.
 */
export const desk = {
  talk: {
    words:
      /演讲|演示|汇报|答辩|展示|讲稿|发言|ppt|\b(talk|speech|presentation|slides?|pitch|keynote)\b/i,
    start: {
      chinese: [
        ['写下听众该记住的一句', '只有一句，别的都为它服务。'],
        ['列出三个要讲的点', '每个点两三个词。'],
        ['给每个点配一个例子', '自己经历过的最好讲。'],
        ['把开场白说出声', '站着说，说错了接着说。'],
        ['掐表讲第一个点', '看看是长了还是短了。'],
      ],
      english: [
        ['Write the one takeaway', 'The line they’ll repeat on the way home.'],
        ['Name your three points', 'Two or three words each.'],
        ['Give each an example', 'Things that happened to you work best.'],
        ['Say the opening out loud', 'Standing up, flubs and all.'],
        ['Time the first point', 'Now you know how much fits.'],
      ],
    },
    stuck: {
      chinese: [
        ['不看稿，讲给空椅子听', '忘掉的部分多半可以删。'],
        ['删掉一页', '删完再看，多半没人会想它。'],
        ['把最难讲的那页换成提问', '让听的人先想一想。'],
      ],
      english: [
        ['Tell it to a chair', 'Whatever you forget can probably go.'],
        ['Cut one slide', 'Nobody will miss it.'],
        ['Turn one into a question', 'Let them do the thinking for a sec.'],
      ],
    },
  },
  code: {
    words:
      /代码|编程|程序|调试|接口|重构|部署|\bbugs?\b|\b(code|coding|debug|refactor|script|deploy|program(ming)?|api)\b/i,
    start: {
      chinese: [
        ['先原样跑一次', '看清它现在做什么。'],
        ['写下它本该做什么', '一行就够。'],
        ['找到要改的那个函数', '别的先不看。'],
        ['只改一行', '最小、最有把握的一行。'],
        ['再跑一次', '看哪里变了。'],
      ],
      english: [
        ['Run it just as it is', 'See what it’s doing right now.'],
        ['Note what it should do', 'One line is plenty.'],
        ['Find the one function', 'Leave the rest closed.'],
        ['Change one small line', 'Pick the one you’re sure about.'],
        ['Run it again', 'See what changed.'],
      ],
    },
    stuck: {
      chinese: [
        ['把报错从头念一遍', '一个字一个字念。'],
        ['写下你以为会发生什么', '再看实际发生了什么。'],
        ['注释掉一半，再跑', '问题在哪一半，很快就知道。'],
      ],
      english: [
        ['Read the error out loud', 'Every single word.'],
        ['Write what you expect', 'Then see what it really does.'],
        ['Comment out half of it', 'Now you know which half it’s hiding in.'],
      ],
    },
  },
  paperwork: {
    words:
      /报税|税|报销|表格|填表|申请|发票|账单|记账|签证|合同|\b(tax(es)?|forms?|invoices?|expenses?|paperwork|job application|application form|bills?|visa|insurance|receipts?)\b/i,
    start: {
      chinese: [
        ['把单据放到一起', '先不分类，堆成一摞。'],
        ['列出还缺哪几张', '缺的写在便签上。'],
        ['打开{thing|表格}，填上姓名', '从不用想的那格开始。'],
        ['填完不用查的格子', '要查的先空着。'],
        ['把要查的一次查完', '查到一个，填一个。'],
      ],
      english: [
        ['Pile up your papers', 'No sorting yet.'],
        ['List what’s missing', 'A sticky note will do.'],
        ['Put your name on it', 'That box needs zero thinking.'],
        ['Fill in the easy boxes', 'Skip anything you’d have to look up.'],
        ['Look up one number', 'Then the next.'],
      ],
    },
    stuck: {
      chinese: [
        ['圈出看不懂的那一栏', '只有这一栏，别的没问题。'],
        ['看一眼去年怎么填的', '多半能照着来。'],
        ['写下要问的一句话', '打电话或发消息时照着念。'],
      ],
      english: [
        ['Circle the confusing box', 'It’s only this one.'],
        ['Look at last year’s copy', 'Most of it’s probably the same.'],
        ['Write down one question', 'Then call or write, and just read it out.'],
      ],
    },
  },
  mail: {
    words: /邮件|邮箱|回信|回消息|回复|\b(e-?mails?|inbox|reply|replies)\b/i,
    start: {
      chinese: [
        ['数一数有几封要回', '只数，不回。'],
        ['先回最短的一封', '两句话就够。'],
        ['给最难的那封写个称呼', '开了头就好写了。'],
        ['要等别人的，标出来', '它们今天不归你管。'],
        ['再回一封就收', '剩下的明天还在。'],
      ],
      english: [
        ['Count what needs a reply', 'Just count.'],
        ['Answer the shortest one', 'Two lines is plenty.'],
        ['Say hi in the worst one', 'Just the “hi”, and it’s started.'],
        ['Flag what has to wait', 'Those aren’t your problem today.'],
        ['One more, then close it', 'The rest will still be there tomorrow.'],
      ],
    },
    stuck: {
      chinese: [
        ['写下对方要的是什么', '多半只是一个答案。'],
        ['先写结论，再写客气话', '客气话最后补。'],
        ['告诉对方哪天给答复', '这也是一封好回信。'],
      ],
      english: [
        ['Name what they want', 'It’s usually just one answer.'],
        ['Write the answer first', 'The nice stuff goes in last.'],
        ['Tell them when', '“You’ll hear from me Friday” is a good reply too.'],
      ],
    },
  },
  write: {
    words:
      /写(?!字)|论文|作文|文章|稿|周报|日报|总结|日记|小说|\b(write|writing|essay|thesis|dissertation|report|article|blog|chapter|draft|novel|paper)\b/i,
    start: {
      chinese: [
        ['打开{thing|要写的文件}', '只打开，不改前面的。'],
        ['读一遍最后写好的那句', '从它往下接。'],
        ['写一句很烂的新句子', '烂句子能改，空白改不了。'],
        ['列三个这段要说的点', '几个词就行。'],
        ['挑一个点写满两行', '两行就算过关。'],
      ],
      english: [
        ['Open {thing|your draft}', 'Just open it, don’t touch anything.'],
        ['Reread your last line', 'Then keep going from there.'],
        ['Write one bad sentence', 'You can fix a bad one, but not a blank.'],
        ['Jot down three points', 'A few words each.'],
        ['Turn one into two lines', 'Two lines and you’re in.'],
      ],
    },
    stuck: {
      chinese: [
        ['用大白话说出这段的意思', '像讲给朋友听，说完照着写。'],
        ['给卡住的句子打个记号', '跳过去，往下写。'],
        ['先写你最有把握的一段', '顺序最后再排。'],
        ['十分钟只写不删', '到点再回头改。'],
      ],
      english: [
        ['Say it in plain words', 'The way you’d tell a friend, then write that down.'],
        ['Mark the line, skip it', 'It’ll look easier from the other side.'],
        ['Write the part you know', 'You can sort the order out later.'],
        ['Ten minutes, no deleting', 'Fixing comes after.'],
      ],
    },
  },
  plan: {
    words: /计划|规划|安排|攻略|预算|旅行|旅游|\b(plan|planning|trip|budget|schedule|itinerary)\b/i,
    start: {
      chinese: [
        ['写下最后要变成什么样', '一句话，不用漂亮。'],
        ['写下是哪一天', '大概的日子也行。'],
        ['列五件绕不开的事', '想到哪件写哪件。'],
        ['圈出这周能动的一件', '只圈一件。'],
        ['给它定个钟点', '写进日历就算数。'],
      ],
      english: [
        ['Write down where it ends', 'One plain sentence.'],
        ['Put a date on it', 'Roughly is fine.'],
        ['List five must-dos', 'Any order.'],
        ['Circle one for this week', 'Just the one.'],
        ['Give that one an hour', 'Once it’s in the calendar, it’s real.'],
      ],
    },
    stuck: {
      chinese: [
        ['划掉一件不做也行的', '少一件，就清楚一点。'],
        ['只排好头两天', '后面的到时候再说。'],
        ['在两个选择里选便宜的', '选错了也不疼。'],
      ],
      english: [
        ['Cross out one extra', 'One less, and it all looks clearer.'],
        ['Plan just two days', 'The rest can wait.'],
        ['Take the cheaper option', 'If it’s wrong, it won’t hurt as much.'],
      ],
    },
  },
} satisfies Record<string, Work>;
