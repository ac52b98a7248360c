import type { Work } from '../work';

/** What a day asks for besides the desk and the house. */
export const life = {
  call: {
    words: /打.{0,8}电话|打给|致电|\b(phone call|call|ring)\b/i,
    start: {
      chinese: [
        ['写下要问的两件事', '一拨通，最先忘的就是它们。'],
        ['找到号码，放在眼前', '先不拨。'],
        ['把第一句话念出来', '“你好，我想问一下……”'],
        ['拨出去', '占线也算做过了。'],
        ['挂掉后记一行结果', '下次不用再问。'],
      ],
      english: [
        ['Note two things to ask', 'They’re the first thing you forget on the phone.'],
        ['Get the number ready', 'No dialing yet.'],
        ['Say your first sentence', '“Hi, I’d like to ask about …”'],
        ['Dial', 'A busy signal counts too.'],
        ['Jot down what they said', 'One line is plenty.'],
      ],
    },
    stuck: {
      chinese: [
        ['先发条消息约个时间', '约好了，就不算打扰。'],
        ['站起来打，边走边说', '声音会松下来。'],
      ],
      english: [
        ['Text to set up a time', 'Then you’re not interrupting anyone.'],
        ['Walk while you talk', 'It loosens up your voice.'],
      ],
    },
  },
  interview: {
    words: /面试|简历|求职|\b(interview|resume|résumé|cv|job hunt)\b/i,
    start: {
      chinese: [
        ['把招聘要求再看一遍', '圈出三个词。'],
        ['给每个词想一件做过的事', '小事也行。'],
        ['挑一件讲两分钟', '说出声，对着墙就好。'],
        ['写下想问对方的一句', '面试是两边互相看。'],
        ['把要带的放到门口', '明早少想一件。'],
      ],
      english: [
        ['Reread the job post', 'Circle three words.'],
        ['Find a story for each', 'Something you’ve done, however small.'],
        ['Tell one out loud', 'Two minutes, to the wall if you like.'],
        ['Think of one to ask them', 'You’re interviewing them, too.'],
        ['Pack for it tonight', 'One less thing for tomorrow morning.'],
      ],
    },
    stuck: {
      chinese: [
        ['找个朋友来当考官', '十分钟就够练一回。'],
        ['把最怕的那题写下来', '只给它想一个答案。'],
      ],
      english: [
        ['Let a friend quiz you', 'Ten minutes is a full round.'],
        ['Write down the scary one', 'You only need one answer, just for that.'],
      ],
    },
  },
  media: {
    words:
      /剪辑|视频(?!课)|修图|照片|播客|录音|\b(videos?|photos?|podcast|footage|vlog|recording)\b/i,
    start: {
      chinese: [
        ['把素材拖进一个文件夹', '先不看。'],
        ['挑出最喜欢的三段', '凭感觉，别回头。'],
        ['排个大概的顺序', '粗一点才好改。'],
        ['剪掉开头多余的几秒', '第一刀最难，它也最短。'],
        ['从头放一遍，只记不改', '记下两处就停。'],
      ],
      english: [
        ['Put it all in one folder', 'No watching yet.'],
        ['Pick three favorites', 'Go with your gut, no looking back.'],
        ['Put them in rough order', 'Rough is easier to change.'],
        ['Trim the first seconds', 'The first cut is the hardest, and the shortest.'],
        ['Play it, just take notes', 'Two notes, then stop.'],
      ],
    },
    stuck: {
      chinese: [
        ['关掉声音看一遍', '多余的画面自己会跳出来。'],
        ['先删掉最舍不得的那段', '删完看看，想它再放回来。'],
      ],
      english: [
        ['Watch it on mute', 'You’ll spot what doesn’t belong.'],
        ['Cut your favorite shot', 'If you miss it, put it back.'],
      ],
    },
  },
  errand: {
    words:
      /买(?!卖).{1,10}|取(?:快递|件|票|药|钱)|寄.{1,10}|缴费|交.{0,2}(费|租)|预约|挂号|订.{0,3}[票房]|快递|\b(buy|shopping|groceries|pay|book an?|appointment|post office|parcel|return the)\b/i,
    start: {
      chinese: [
        ['写下要办的是哪一件', '一张便签，一件事。'],
        ['看一眼要带什么', '卡、证件，或一个袋子。'],
        ['打开那个页面或地图', '只打开。'],
        ['办最短的那一步', '能现在办的就现在。'],
        ['办完划掉它', '划得用力一点。'],
      ],
      english: [
        ['Write down the errand', 'One sticky note, one thing.'],
        ['Check what to bring', 'A card, some ID, a bag.'],
        ['Open the site or the map', 'Just open it.'],
        ['Do the shortest part', 'If it can happen now, do it now.'],
        ['Cross it off', 'Use the fat marker.'],
      ],
    },
    stuck: {
      chinese: [
        ['看看几点关门', '有了时间，就好出门。'],
        ['和顺路的事绑在一起', '出一趟门，办两件。'],
      ],
      english: [
        ['Check when they close', 'A closing time gets you out the door.'],
        ['Tie it to another trip', 'One trip, two things done.'],
      ],
    },
  },
  skill: {
    words: /^(?:今天|我要|我想|去)*(?:自学|学)|学习|\b(learn|study|studying)\b/i,
    start: {
      chinese: [
        ['打开{thing|教程}上次停下的地方', '没有上次，就从第一页。'],
        ['定一个今天能用上的小点', '一个，不是一章。'],
        ['照着做一遍', '抄也算数。'],
        ['关掉例子，自己再做一遍', '忘了就偷看一眼。'],
        ['写一句：它是干什么用的', '写得出来就是会了。'],
      ],
      english: [
        ['Find where you left off', 'If you can’t tell, page one it is.'],
        ['Pick one small trick', 'One trick, not a whole chapter.'],
        ['Copy the example', 'Copying counts.'],
        ['Close it and try again', 'You’re allowed to peek.'],
        ['Say what it’s good for', 'If you can, you’ve got it.'],
      ],
    },
    stuck: {
      chinese: [
        ['换一个人讲的版本', '换张嘴，常常就通了。'],
        ['退回上一个会的地方', '从那儿慢慢再走一次。'],
      ],
      english: [
        ['Try another teacher', 'Someone else might say it so it clicks.'],
        ['Go back to what you know', 'Then take it slowly from there.'],
      ],
    },
  },
} satisfies Record<string, Work>;
