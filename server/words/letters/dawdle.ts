/*
 * Holds ready-made pieces for the letters of one slow companion, in Chinese and in English,
 * grouped by the subject they tell of. The subjects carry the names that letter-day.ts gives out
 * as main and also, and the words in braces are the ones it draws from the day. In fill.ts,
 * knows() tells whether a piece has a word for each of its braces, and filled() puts them in. A
 * bar is only a mark inside a piece: the letters test fails when one is left in the finished text.
 * Nothing here runs or keeps state.
 */
import type { Hand } from './pieces';

/**
 * Braces must fit what letter-day.ts supplies for the subject: session and gaveUp get {task},
 * {time} and {clock}. The groups nothing, own, first and night use none, because their words can
 * be missing, and exampleOf in index.ts counts on nothing being free of facts. In English the
 * comma stands inside the quotation marks; filled() drops it after ?, ! or …, so “Why?,” becomes
 * “Why?”. It also gives a word after a full stop its capital: "half an hour" becomes "Half an hour
 * of them". {streak} is supplied from three upwards, so the plural "days" holds.
 */
export const dawdle: Hand = {
  chinese: {
    lacks: ['手', '指甲', '腿', '屁股', '口哨', '换了两次坐姿'],
    pieces: {
      session: [
        '你做“{task}”的时候，我从桌子那头出发，去看你做得怎么样。走了{time}，刚到，你做完了。 | 风景很好，我再慢慢爬回去。',
        '那{time}里，你走完了“{task}”，我走完了一支铅笔，从笔尖到橡皮。橡皮那头软一点，推荐。 | 下回我走背面。',
        '我本来想喊一声“开始吧”，等喊完，你那{time}的“{task}”都收尾了。 | 你就当它是回声。',
        '“{task}”今天走了{time}。我量过，合二十片叶子，外加一颗绕过去的石子。 | 石子我也绕了，还在绕。',
        '{clock}，你一只脚踩上“{task}”，后面的步子自己就来了。我在旁边看得触角都直了。 | 有一根到现在没弯回去。',
        '你做“{task}”的时候，我给你倒水去了。过了{time}，水到桌子中间了，我也是。 | 渴的话，先喝别的。',
        '你做“{task}”，我在后面看你的脚印。{time}，一步一个，没有哪个是着急的。',
        '我替你数那{time}的“{task}”，一分钟数一下。数到第三下，你说做完了。 | 我数的可能是别的东西。',
      ],
      nothing: [
        '今天我去了一趟窗台。出发的时候太阳刚起床，到的时候它在收拾东西。 | 我们在门口打了个招呼。',
        '今天谁也没赶路。我在一片叶子上迷了路，后来发现，叶子上就一条路。 | 走第二遍就熟了。',
        '有颗露水落在我家窗上，我看了一天。电视大概也就这样。 | 结局我不说，你自己看。',
        '我今天搬家了。房子还是原来那间，就是挪了两寸。 | 新地址：左边一点。',
        '今天我跟一块石头赛跑。它起步慢，我险胜。 | 它说明天再来。',
        '我今天关门，从早上关到现在，快关上了。 | 你要进来的话，还来得及。',
        '有朵花说它要开了，我就坐下看。开到一半，它问我急不急，我们俩都笑了。',
        '今天的早饭，我一直吃到晚饭，省了一顿。是片生菜，越吃越觉得大。',
      ],
      gaveUp: [
        '“{task}”走了{time}，停了。停下的地方有片草，我替你闻过，是甜的。',
        '你今天从“{task}”半路折回来了。折回来的路也是路，我常走，熟人多。 | 他们问你好。',
      ],
      talk: ['你说“{said}”，我当时点了头。头点到底，是刚才的事。'],
      plan: ['“{plan}”做完了？我才听说它开始。'],
      gift: ['那朵{gift}我是提前三天出发去摘的。'],
      streak: ['{streak} 天一步一步连起来，亮亮的一条，我认得，这叫路。'],
      night: ['那么晚，路都睡了，你踩得很轻，没吵醒它。'],
      first: [
        '我们认识的第一天。我说“你好”，“你”字今天说完，“好”字明天送到。 | 别着急，它认得路。',
      ],
      own: [
        '我今天超速了一次，从一片叶子滑到另一片。',
        '有只蚂蚁跟我借火，我没有火，聊了会儿。',
        '我把家里的窗擦了，从里面擦的，外面够不着。',
        '太阳在我壳上坐下了，我等它坐够了再走。',
        '我给自己倒了滴露水，端到嘴边，凉了。',
      ],
    },
  },
  english: {
    lacks: ['hand', 'hands', 'nails', 'leg', 'whistling', 'position', 'tiptoe'],
    pieces: {
      session: [
        'When you started “{task},” I set off from the far end of the desk to see how you were doing. I got there after {time}, just as you finished. | Lovely trip. I’m on my way back now.',
        'In {time} you got through “{task},” and I got through a pencil, from the tip to the eraser. The eraser end’s softer. I recommend it. | Next time I’m taking the scenic side.',
        'I wanted to call out “Off you go.” By the time I’d said it, your {time} of “{task}” was over. | Think of it as an echo.',
        'You went {time} into “{task}” today. I measured, and that’s twenty leaves and one pebble that you have to go around. | I’m still going around it.',
        'You put one foot on “{task}” {clock}, and the other steps turned up by themselves. My feelers went straight up. | One of them hasn’t come down yet.',
        'I went to get you some water when you started “{task}.” After {time}, the water’s halfway across the desk. So am I. | If you’re thirsty, don’t wait up.',
        'You did “{task},” and I came along behind and looked at your footprints. {time} of them, and not one in a hurry.',
        'I counted your {time} of “{task}” for you, one minute at a time. I’d gotten to three when you said you were done. | I may have been counting something else.',
      ],
      nothing: [
        'I went to the windowsill today. The sun was getting up when I left and packing its things when I arrived. | We said hello in the doorway.',
        'Nobody hurried today. I got lost on a leaf, and later I noticed that it only has the one road. | I know it quite well now.',
        'A drop of dew landed on my window, and I watched it all day. I imagine that’s what television’s like. | I won’t tell you how it ends.',
        'I moved today. It’s the same house, it’s only two inches over. | New address: a bit to the left.',
        'I ran a race against a stone today. It was slow off the line, and I just made it. | It wants a rematch.',
        'I’ve been closing the door since this morning. It’s nearly shut. | If you want to come in, there’s time.',
        'A flower told me it was about to open, so I sat down to watch. Halfway through, it asked if I was in a hurry. We both had to laugh.',
        'Breakfast went on until dinner today, so that’s one meal saved. It was a lettuce leaf. They get bigger as you eat.',
      ],
      gaveUp: [
        'You went {time} into “{task}” and stopped. There’s some grass where you stopped. I smelled it for you, and it’s sweet.',
        'You turned around halfway through “{task}.” That’s a road, too. I use it a lot, and you meet nice people. | They say hello.',
      ],
      talk: ['You said “{said},” and I nodded. The nod’s nearly finished.'],
      plan: ['You’ve done “{plan}”? I’d only just heard it was starting.'],
      gift: ['I left three days early to pick the {gift} for you.'],
      streak: [
        'That’s {streak} days, and there’s a shiny line behind you. Where I’m from we call that a road.',
      ],
      night: ['It was so late that the road was asleep. You stepped very softly.'],
      first: [
        'We met today. I’ve started saying hello. You’ll have the “hel” by tonight, and the “lo” tomorrow. | It knows the way.',
      ],
      own: [
        'I was speeding today. I slid from one leaf to another.',
        'An ant asked me for directions. It was back before I’d pointed.',
        'I cleaned my window. Only the inside, I can’t reach the outside.',
        'The sun sat down on my shell today. I’m waiting until it’s had enough.',
        'I poured myself some dew, and it was cold by the time I got there.',
      ],
    },
  },
};
