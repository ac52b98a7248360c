import type { Saying } from '../sayings';

/** How people say that they feel, and what a companion answers. */
export const feelings = {
  sad: {
    heard: [
      /难过|想哭|伤心|委屈|心情不好|失落|(我|他|她|它|妈|爸|爷爷|奶奶|孩子|女儿|儿子|猫|狗)(又|都)?(生病|病了|住院)/,
      /\b(sad|crying|cry|heartbroken|feel(ing)? (down|low|awful)|(is|am|['’]s|['’]m|got) (really |very |so )?(sick|ill)(?! of)|in (the )?hospital)\b/,
    ],
    chinese: {
      '': [
        '难过的时候，做多少都算多。',
        '那就先陪你坐会儿，什么都不用做。',
        '抱一下。先喝口热的。',
      ],
      zorbel: ['我靠过来一点。叶子借你挡着。'],
    },
    english: {
      '': [
        'On a sad day, anything you do counts double.',
        'Then let’s sit here for a while. There’s nothing you have to do.',
        'Come here. Let’s get you a cup of something warm.',
      ],
      zorbel: ['I’m scooting closer. You can hide behind my leaf.'],
    },
    first: {
      chinese: ['难过的日子，步子就小一点。', '倒一杯热的，捧一会儿', '喝完再看下一步。'],
      english: [
        'Sad days get smaller steps.',
        'Hold a warm cup',
        'When it’s empty, look at the next step.',
      ],
    },
  },
  /** Somebody was unkind to them, or has gone. */
  hurt: {
    heard: [
      /(骂|吼|凶|训|批评|嘲笑|欺负|冤枉)(了)?我|被.{0,6}(骂|吼|凶|训|批评|嘲笑|欺负|冤枉|开除|甩)|吵架|吵了一架|分手|失恋/,
      /\b(yelled|shouted|screamed|snapped|laughed) at (me\b|by)|\bgot (fired|dumped|yelled at)\b|\b(broke up|dumped me|fired me)\b|\b(had|big) (a )?fight\b/,
    ],
    chinese: {
      '': ['听着就疼。想讲讲，还是先坐会儿？', '那今天别的事都排后面。先喝口热的。'],
      zorbel: ['哎哟。那句话放我这儿，我拿叶子盖住。'],
    },
    english: {
      '': [
        'Ouch. Want to tell me, or sit for a bit?',
        'That stings. Everything else can get in line.',
      ],
      zorbel: ['Ouch. Leave it with me, I’ll put my leaf over it.'],
    },
  },
  downOnSelf: {
    heard: [
      /我(好|真|太|怎么|怎么这么|这么|就是)?(笨|蠢|没用|差劲|失败|废物)/,
      /\bi(['’]m| am) (so |such |too |really |just )?(an? )?(stupid|dumb|useless|idiot|failure|loser|worthless)\b/,
    ],
    chinese: {
      '': ['喂，你说的可是我朋友。', '是这件事难，不是你。', '这句话没有座位，请它出去。'],
    },
    english: {
      '': [
        'Hey, that’s my friend you’re talking about.',
        'It’s a hard thing. That’s not the same as you.',
        'No seat at this table for that sentence.',
      ],
    },
  },
  anxious: {
    heard: [
      /焦虑|紧张|心慌|好慌|害怕|压力|担心|恐慌|怕(考|做|写|来|失|赶|不)/,
      /\b(anxious|nervous|worr(y|ied)|stress(ed)?|scared|panic(king)?|afraid|pressure)\b/,
    ],
    chinese: {
      '': [
        '先呼一口长气，比吸的长。再来一次。',
        '把怕的那件事写成一句话。写下来，它就不转圈了。',
        '脚踩实地面，说出你看见的三样东西。',
        '慌的时候只管眼前两分钟，后面的先不归你管。',
      ],
    },
    english: {
      '': [
        'Long breath out, longer than the one in. And again.',
        'Write the worry down in one line. On paper, it stops spinning.',
        'Feet flat on the floor. Name three things you can see.',
        'You only have to look after the next two minutes. The rest can wait.',
      ],
    },
    first: {
      chinese: ['心慌的时候，只看第一条。', '慢慢呼三口长气', '呼的比吸的长。'],
      english: [
        'When your heart is racing, look at the first step and nothing else.',
        'Take three long breaths',
        'Longer out than in.',
      ],
    },
  },
  sleepy: {
    heard: [
      /困(?![难惑住境])|想睡|瞌睡|睁不开眼|打哈欠|没睡(好|够)/,
      /\b(sleepy|drowsy|falling asleep|yawn(ing)?|need (a nap|sleep)|half asleep)\b|keep my eyes open/,
    ],
    chinese: {
      '': [
        '站起来，用凉水洗把脸。',
        '开窗吹两分钟，再看还困不困。',
        '原地踮脚二十下，瞌睡会掉下来。',
      ],
      idle: ['先眯二十分钟，定个闹钟。'],
      night: ['困了就去睡。书明天还认得你。'],
    },
    english: {
      '': [
        'Up we go! Splash some cold water on your face.',
        'Open the window for two minutes, then see how you feel.',
        'Go up on your toes twenty times. The sleepy falls right off.',
      ],
      idle: ['Take a twenty-minute nap. Set an alarm first.'],
      night: ['Then go to bed. The book will still know you tomorrow.'],
    },
    first: {
      chinese: ['先把自己叫醒，事情后面再说。', '用凉水洗把脸', '毛巾不用叠。'],
      english: [
        'Wake yourself up first. Work comes after.',
        'Splash your face',
        'Cold water, then straight back.',
      ],
    },
  },
  tired: {
    heard: [
      /累(?!计|积|了解)|疲惫|疲倦|没力气|没劲儿?|腰酸|头疼|头痛|眼睛(酸|疼)/,
      /\b(tired|exhausted|worn out|drained|no energy|burn(ed|t) out|headache)\b/,
    ],
    chinese: {
      running: [
        '那就慢下来，只做手上这一步。',
        '靠一靠，数十口气，再接着来。',
        '把这步切一半，做一半就好。',
      ],
      earned: ['你攒着{earned}的休息，现在就用。'],
      last: ['就剩{left}了，慢慢滑过去就行。'],
      idle: ['先歇着，躺十分钟比硬撑强。', '今天选最短的那段就好，或者干脆不选。'],
      'idle night': ['这个点累是应该的。今天就收在这儿。'],
    },
    english: {
      running: [
        'Then slow down. One step, that’s all.',
        'Lean back, count ten breaths, then carry on.',
        'Cut this step in half. Half is plenty.',
      ],
      earned: ['You’ve got {earned} of rest saved up. Use it now.'],
      last: ['Only {left} to go. You can coast from here.'],
      idle: [
        'Lie down for ten minutes. It beats toughing it out.',
        'Pick the shortest session today. Or none.',
      ],
      'idle night': ['Of course you’re tired, it’s late. Leave it for today.'],
    },
    first: {
      chinese: ['累了也有第一步：先歇两分钟。', '靠着椅背歇两分钟', '闭眼，不看手机。'],
      english: [
        'You’re allowed to be tired. Let’s start with two minutes of nothing.',
        'Lean back for 2 minutes',
        'Eyes closed, no phone.',
      ],
    },
  },
  hungry: {
    heard: [/饿|肚子叫|想吃|没吃饭/, /\b(hungry|starving|snack|need food|want to eat)\b/],
    chinese: {
      '': ['先去吃点东西，空着肚子干不动活。', '抓个苹果回来，边啃边想。'],
      last: ['还有{left}就开饭。想好吃什么了吗？'],
      night: ['这么晚就吃点热的，七分饱。'],
    },
    english: {
      '': [
        'Go eat something. Nothing works on an empty stomach.',
        'Grab an apple and think while you crunch.',
      ],
      last: ['{left} till food. What’s on the menu?'],
      night: ['At this hour, something small and warm.'],
    },
    first: {
      chinese: ['先喂饱自己，再喂任务。', '去拿点吃的', '拿回来，坐下吃。'],
      english: [
        'Feed yourself first, then the task.',
        'Get something to eat',
        'Bring it back and sit down with it.',
      ],
    },
  },
  bored: {
    heard: [/无聊|没意思|枯燥|好闷/, /\b(bor(ed|ing)|dull|tedious)\b/],
    chinese: {
      '': [
        '打个赌：十分钟能做多少？',
        '换个顺序，先挑你最好奇的那块。',
        '闷的部分做快一点，当热身。',
      ],
      zorbel: ['我每天看同一扇窗，秘诀是找一处新的。你找找？'],
    },
    english: {
      '': [
        'Let’s bet. How much can you get done in ten minutes?',
        'Mix up the order. Start with what you’re curious about.',
        'Do the boring part fast, like a warm-up.',
      ],
      zorbel: ['I’ve got one window, all day. The trick is to spot something new.'],
    },
    first: {
      chinese: ['顺序今天由你，从好玩的来。', '挑出最好奇的那一块', '顺序今天由你定。'],
      english: [
        'You pick the order today. Fun stuff first.',
        'Pick the part you like',
        'The rest can line up behind it.',
      ],
    },
  },
  /** At the work, not at the companion. */
  annoyed: {
    heard: [
      /烦(死|人|透)|[好真太]烦|气死|讨厌|受不了|^[好真太]蠢/,
      /\bi hate (this|it)\b|\bthis (sucks|is (so |really )?(stupid|dumb|awful|annoying|the worst))\b|\b(so annoying|fed up|frustrat(ed|ing))\b|^ugh+\b/,
    ],
    chinese: {
      '': [
        '是挺烦的。骂它一句，再看下一步。',
        '最烦的是哪一处？指给我，我帮你瞪它。',
        '先挑里面最不烦的一小块，别的让它等着。',
      ],
    },
    english: {
      '': [
        'Fair enough. Call it one rude name, then look at the next step.',
        'Which bit’s the worst? Point at it, and I’ll glare.',
        'Take the least annoying piece. The others can wait outside.',
      ],
    },
  },
  phone: {
    heard: [
      /手机|刷(视频|剧|朋友圈|屏|会儿|一会儿)|短视频|[看玩刷](会儿|一会儿|一下)?(抖音|朋友圈)|打游戏|分心|走神|专注不了|静不下心|注意力|集中不了/,
      /\b(phone|distract(ed|ing|ion|s)?|scrolling|social media|(check|open|watch) (instagram|tiktok|youtube)|notifications?|can['’]?t (focus|concentrate))\b/,
    ],
    chinese: {
      '': [
        '把它扣过去，放到伸手够不着的地方。时间我看着。',
        '想看的先写在纸上，歇的时候一次看个够。',
        '走神了就走回来，不用算几次。刚才做到哪儿了？',
      ],
    },
    english: {
      '': [
        'Flip it over, out of reach. I’ll watch the time.',
        'Write down what you want to look at. It’s all yours at break time.',
        'Minds wander, that’s what they do. Where were you?',
      ],
    },
    first: {
      chinese: ['先安顿手机，再安顿自己。', '把手机扣在够不着的地方', '计时会自己走。'],
      english: [
        'Tuck the phone in first, then get going.',
        'Phone down, out of reach',
        'The timer can look after itself.',
      ],
    },
  },
  tooMuch: {
    heard: [
      /太多了?|做不完|写不完|看不完|背不完|来不及|一大堆|好多(事|作业|题|东西|任务)/,
      /\b(too much|overwhelm(ed|ing)?|so much to do|never (get|be) (done|finished)|too many|no time)\b/,
    ],
    chinese: {
      '': [
        '全写到纸上，再只圈一件。',
        '今天不用都做完。哪一件明天会来敲门？',
        '一次搬一块砖。离手最近的是哪块？',
      ],
    },
    english: {
      '': [
        'Dump it all on paper, then circle one.',
        'It’s not all for today. Which one is knocking the loudest?',
        'One brick at a time. Which one is closest?',
      ],
    },
    first: {
      chinese: ['先把它们从脑子里倒出来。', '全写下来，只圈一件', '没圈的今天不存在。'],
      english: [
        'Let’s tip it all out of your head first.',
        'List it all, circle one',
        'The rest don’t exist today.',
      ],
    },
  },
} satisfies Record<string, Saying>;
