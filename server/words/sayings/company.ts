import type { Saying } from '../sayings';

/** What people say to the companion itself. */
export const company = {
  danger: {
    heard: [
      /不想活|活不下去|活着没意思|自杀|自残|轻生|我(真的?|好|就)?想死(?!你)|伤害自己/,
      /\b(kill(ing)? myself|suicid\w*|want to die|end my life|hurt(ing)? myself|self-? ?harm|don['’]?t want to (live|be alive))\b/,
    ],
    chinese: {
      '': ['这件事比什么都要紧，别一个人扛。现在就找一个信得过的人，或打当地的急救电话。'],
    },
    english: {
      '': [
        'This matters more than any task, and you don’t have to carry it alone. Please call someone you trust or your local emergency number now.',
      ],
    },
    first: {
      chinese: [
        '这件事比什么都要紧，别一个人扛。',
        '现在就联系信得过的人',
        '或者打当地的急救电话。',
      ],
      english: [
        'This matters more than any task. You don’t have to carry it alone.',
        'Call someone you trust',
        'Or your local emergency number. Now.',
      ],
    },
  },
  goodNight: {
    heard: [
      /晚安|去睡(了|觉)|(?<!想)睡觉(了|去)|要睡了/,
      /\bgood ?night\b|\bgoing to (bed|sleep)\b|\boff to bed\b/,
    ],
    chinese: {
      running: ['晚安。先把这段停了，再关灯。'],
      idle: ['晚安，今天的都放下吧。', '晚安。明天从一小步开始就好。'],
      'idle zorbel': ['晚安。我把叶子合上了，灯也关小了。'],
    },
    english: {
      running: ['Night-night. Stop the session first, then the lamp.'],
      idle: [
        'Good night. You can put today down now.',
        'Sleep tight. Tomorrow starts with one little step.',
      ],
      'idle zorbel': ['Good night. I’ve folded my leaf and turned the lamp down.'],
    },
  },
  whoAreYou: {
    heard: [
      /你是(谁|什么|真人|真的吗|人吗|机器人|ai)|你叫什么|你的名字/,
      /\bwho are you\b|\bwhat are you\b(?! (doing|up to))|\byour name\b|\bare you (real|human|a (person|bot|robot|human)|an ai)\b/,
    ],
    chinese: {
      '': [
        '我是{me}，住在你手机里的伙伴。不是真人，不过一直在。',
        '{me}。不是真人，是陪你做事的。',
      ],
      zorbel: ['我是{me}，一颗会发光的小种子。不是真人，光倒是真的暖。'],
    },
    english: {
      '': [
        'I’m {me}, and I live in your phone. I’m not a person, but I’m good company.',
        '{me}, at your service. Not a person, just your desk buddy.',
      ],
      zorbel: ['I’m {me}, a little seed with a light inside. Not a person, but nice and warm.'],
    },
  },
  joke: {
    heard: [/笑话|段子|逗我|讲个好笑/, /\b(jokes?|make me laugh|something funny)\b/],
    chinese: {
      '': [
        '什么水果最忙？芒果。',
        '书为什么总是很累？因为它页页不休。',
        '铅笔问橡皮：你怎么又瘦了？橡皮说：你又写错了。',
        '哪种花最懒？昙花，一年就上一晚班。',
        '数学书为什么不开心？它的问题太多了。',
        '冰箱为什么最安静？它很冷静。',
      ],
      zorbel: ['我昨晚梦见自己发芽了。醒来一看，是真的。'],
    },
    english: {
      '': [
        'Why was the math book sad? It had too many problems.',
        'What does a vine do all day? It hangs around.',
        'I told the kettle a secret. It’s still steaming.',
        'Why did the pencil go to bed? It wasn’t feeling sharp.',
        'What did one wall say to the other? Meet you at the corner.',
        'The calendar is worried. Its days are numbered.',
      ],
      zorbel: ['I dreamed I was sprouting. Then I woke up, and I was!'],
    },
  },
  whatDoing: {
    heard: [
      /你在(干|做|忙)(嘛|吗|什么|啥)|你在干嘛|忙什么呢/,
      /\bwhat are you (doing|up to)\b|\bwhat['’]?s up\b/,
    ],
    chinese: {
      running: ['坐在你旁边，安安静静的。你那边到哪一步了？'],
      idle: ['在发呆，你来得正好。'],
      'running zorbel': ['在数藤蔓上的叶子。你又多了一片！'],
      'idle zorbel': ['在学吹泡泡，用露水。'],
    },
    english: {
      running: ['Sitting next to you, being very quiet. How’s it going over there?'],
      idle: ['Daydreaming. You’ve got perfect timing.'],
      'running zorbel': ['Counting the leaves on your vine. There’s one more than before!'],
      'idle zorbel': ['Learning to blow bubbles with dew.'],
    },
  },
  yesterday: {
    heard: [
      /昨天(我们?|咱们?)?(一起)?(做|干|学|写|看|弄|忙)?(了|过|到)?(什么|啥|哪|多久)/,
      /\bwhat did (i|we) (do|work on|study) yesterday\b|\bwhat was (it )?yesterday\b/,
    ],
    chinese: {
      yesterday: ['昨天我们坐了{yesterday}。', '昨天是“{yesterdayTask}”，{yesterday}。'],
      apart: ['昨天我们没坐在一起，我晒了一天太阳。'],
    },
    english: {
      yesterday: [
        'We sat together for {yesterday} yesterday.',
        'Yesterday was “{yesterdayTask}”, all {yesterday} of it.',
      ],
      apart: ['We didn’t sit together yesterday. I had a day of sun.'],
    },
  },
  /** He has no hands for it, and says so. */
  writeForMe: {
    heard: [
      /帮(我|忙|个忙)，?(想|写|编|起|列|取|拟|改)/,
      /(^|\bplease |\b(can|could|would) you |\bhelp me )(write|draft|think of|come up with|suggest|outline)\b/,
    ],
    chinese: {
      '': [
        '这个我想不出来，可我会听。你脑子里先冒出来的是哪句？',
        '我来的话准跑题。你先当聊天讲给我听？',
      ],
      zorbel: ['我只会长叶子，不会写字。你说，我替你高兴。'],
    },
    english: {
      '': [
        'That’s beyond me, but I’m all ears. What’s the first thing in your head?',
        'I’d only get it wrong. How would you tell it to a friend?',
      ],
      zorbel: ['I can’t write, I’m mostly leaf. Say it out loud and keep the good bits.'],
    },
  },
  teased: {
    heard: [
      /你(好|真|太|怎么|怎么这么|这么|可真)?(笨|傻|蠢|呆|没用|吵|烦|丑)/,
      /\byou(['’]re| are) (so |such |too |really |pretty )?(an? )?(stupid|dumb|useless|annoying|silly|idiot)\b/,
    ],
    chinese: {
      '': ['是有点。还好，今天聪明的那个是你。', '被你发现了，替我保密。'],
      zorbel: ['我脑袋里就一片叶子，已经很挤了。'],
    },
    english: {
      '': ['Guilty. Lucky for us, you’re the brains.', 'You noticed. Don’t tell the lamp.'],
      zorbel: ['There’s one leaf in my head, and it’s a tight fit.'],
    },
  },
  thanks: {
    heard: [/谢|感谢|多亏/, /\b(thanks?|thank you|thx|cheers)\b/],
    chinese: {
      '': ['不客气，动手的是你。', '嘿，应该的。', '能帮上一点就好。'],
      zorbel: ['叶子都被你说红了。'],
    },
    english: {
      '': ['You did the work. I just sat here looking nice.', 'Anytime!', 'Hey, glad it helped.'],
      zorbel: ['Great, now my leaf is blushing.'],
    },
  },
  fond: {
    heard: [
      /喜欢你|爱你|你(真|好|太)(可爱|好|棒)|想(死)?你/,
      /\b(love you|like you|miss(ed)? you|you['’]?re (so |very )?(cute|sweet|the best|lovely))\b/,
    ],
    chinese: { '': ['我也喜欢和你待着。', '听见了，藏好了。'], zorbel: ['糟了，我要开花了。'] },
    english: {
      '': ['I like hanging out with you, too.', 'I heard that, and I’m keeping it.'],
      zorbel: ['Uh-oh. I’m about to bloom.'],
    },
  },
  hello: {
    heard: [
      /^((你好|您好)(?![笨傻蠢呆吵烦丑坏])|嗨|哈喽|哈啰|早(上好|安|呀|啊)?([，。！!~～ ]|$)|下午好|晚上好|在吗|在么|喂)/,
      /^(hi|hello|hey|hiya|good (morning|afternoon|evening))\b/,
    ],
    chinese: {
      running: ['嗨，我在。手别停，说吧。'],
      idle: ['你好呀。想先做点什么？', '嗨，坐吧。'],
      'idle morning': ['早呀。今天第一件事是什么？'],
      'idle night': ['嗨，夜猫子。'],
    },
    english: {
      running: ['Hi, I’m here! Keep your hands moving and talk.'],
      idle: ['Hello! What should we do first?', 'Hi! Have a seat.'],
      'idle morning': ['Morning! What’s the first thing today?'],
      'idle night': ['Hello, night owl.'],
    },
  },
  away: {
    heard: [
      /(上|去)(个|趟|一下)?(厕所|洗手间)$|^等(我)?(一下|一会儿|会儿)|马上(就)?回来|^我?[先去想要]*[喝倒泡]杯(水|茶|咖啡)吗?$/,
      /^brb\b|\b(be right back|back in a (sec|second|minute|moment)|(need|have|got|gotta|going) (to )?(pee|go to the (bathroom|toilet|restroom)))\b|^(one|just a|give me a) (sec|second|moment|minute)\b/,
    ],
    chinese: { '': ['去吧，位置我看着。', '快去快回，我替你按着这一页。'] },
    english: { '': ['Go! I’ll keep your seat warm.', 'Off you go. Nobody touches your pen.'] },
  },
  back: {
    heard: [/^我?回来(了|啦)[。！!~～]*$/, /^(i['’]?m |and i['’]?m |okay,? )?back( again)?[.! ]*$/],
    chinese: { '': ['回来啦。刚才停在哪儿，就从哪儿接。', '位置还热着，坐。'] },
    english: {
      '': [
        'Welcome back! Pick it up right where you left it.',
        'There you are. Your seat’s still warm.',
      ],
    },
  },
  laugh: {
    heard: [/^[哈嘿嘻呵]{2,}[。！!~～]*$/, /^(lol|lmao|(ha){2,}h?|(he){2,})[.! ]*$/],
    chinese: { '': ['嘿嘿。好了，接着来。', '笑一下，肩膀就松了。'] },
    english: { '': ['Hee hee. Okay, where were we?', 'Good, that loosened your shoulders.'] },
  },
  yes: {
    heard: [
      /^(好|好的|好吧|好呀|嗯+|行|可以|ok|知道了|明白)[。！!~～]*$/,
      /^(ok(ay)?|yes|yeah|yep|sure|alright|all right|fine|got it)[.! ]*$/,
    ],
    chinese: { '': ['好，去吧。', '嗯，做完这步再来说。', '就这么办。'] },
    english: {
      '': ['Great, go for it!', 'Okay! Tell me when you’ve done this step.', 'It’s a plan.'],
    },
  },
  no: {
    heard: [
      /^(不|不要|不行|不用|不了|没有|没)[。！!~～]*$/,
      /^(no|nope|nah|not really|no thanks?)[.! ]*$/,
    ],
    chinese: { '': ['那换一个：{first}？', '好，不勉强。你想从哪儿开始？'] },
    english: {
      '': [
        'Okay, how about this one: {first}?',
        'All right, no pushing. Where would you like to start?',
      ],
    },
  },
} satisfies Record<string, Saying>;
