/*
 * Holds what one character, a chest of drawers, writes in its letters, as plain data in Chinese
 * and English. pieces.ts adds the character's hello and goodbye and files the result under
 * official_nook, where the pen in write.ts finds it. For a topic the pen tries the pieces here
 * first and turns to everyone's where none of these fits or is fresh. Other topics that are
 * missing here come from everyone's pieces alone. The import is of a type and vanishes at runtime:
 * pieces.ts reads this hand while it loads, so a real import back would close a circle.
 */
import type { Hand } from './pieces';

/**
 * The words in lacks are held against everyone's pieces, not against these. In Chinese they match
 * anywhere, so 腿 also rules out a piece with 火腿; in English “leg” rules out “legs” but not
 * “legend”. A start or end written here would be overwritten by official(). Extras such as gift
 * and streak show just what stands before " | ", so a punch line there would be lost. Pieces are
 * remembered by their raw text for 14 letters, which makes a reworded one count as new. The
 * manners have no entry for this key, so borrowed pieces keep their wording.
 */
export const nook: Hand = {
  chinese: {
    lacks: ['指甲', '腿', '屁股'],
    pieces: {
      session: [
        '今日入库一件：“{task}”，{time}。验收的时候我戴了白手套，有点紧张。 | 货物完好，手套是借的。',
        '“{task}”归哪一格，我想了半天。放“正事”，又想放“得意的事”，最后给它单打了一格，{time}宽。 | 那格朝南。',
        '你那{time}，我把抽屉关得严严的，连回形针都不许翻身。“{task}”一个字没被吵着。 | 现在它们在里面开派对。',
        '我给今天写标签，写上“{task}”，写上{time}，又小小地添了个“好”字。歪了，不改了。 | 我又去看了一眼。真不改了。',
        '{clock}起，桌上只摆着“{task}”。{time}以后我去收拾，没什么可收拾的，有点失落，更多是佩服。',
        '“{task}”送来的时候皱着，你熨了{time}，现在边是边，角是角。 | 我摸了一下，还热着。',
        '我给你那{time}配了把钥匙，齿是照着“{task}”刻的。 | 锁还没有，先高兴着。',
        '台账上写着：{clock}，“{task}”，经手人，你。旁边那滴墨水是我激动的。',
      ],
      nothing: [
        '今日无入库，无出库。我把第三格的扣子按心情排了队，最高兴的那颗是黄的。 | 它请你来坐坐。',
        '今天清点自己：四格，一把钥匙，半首歌。歌比昨天短了一句，可能是漏风。 | 你要是听见那一句，先替我哼着。',
        '今天空着一格，我进去坐了坐。挺宽敞，木头的味道，像一支新铅笔。 | 那格给你留着，不用登记。',
        '今天歇业盘点。盘出糖一颗，线头两根，还有一张纸条，写着“别忘了”。忘了什么，没写。 | 糖归你，线头归我。',
        '今天有人来问，有没有多余的晴天。我翻遍四格，找到半个，借出去了。 | 说好下周还。',
        '我打开“急事”那格看了看，里面睡着一只手套。我轻轻关上了。 | 不急。',
        '今天收到一份寄存：空下午一个，没写名字。我猜是你的，给你留着。 | 凭这封信来取。',
        '我把铜把手擦亮了，亮得能照见人。照了一下，是我，挺整齐的。 | 歪头看，更整齐。',
      ],
      gaveUp: [
        '“{task}”，{time}，已叠好，放在顺手那格。标签上写的是：还热着。',
        '“{task}”今天办了暂存，手续齐全，不收费。那{time}另开了收据，归你。 | 收据折成小船了。',
      ],
      talk: ['你说的“{said}”，已收进最上面那格，带软垫的。'],
      plan: ['“{plan}”已办结，章是我盖的，盖得很响。'],
      gift: ['{gift}一朵，已寄出，泥土另寄。'],
      streak: ['连着 {streak} 天，签到本换第二本了，我挑了带花边的。'],
      night: ['那么晚了，柜台早关了，我给你留了个小窗口。'],
      first: [
        '新开一格，今天的日期，你的名字。抽屉第一次拉开，有点涩，也有点高兴。 | 已上油。高兴没擦。',
      ],
      own: [
        '今天有一张标签贴歪了，我假装没看见，看了它六次。',
        '另一只袜子有线索了，我先不声张。',
        '回形针少了一枚，后来发现是我别着的。',
        '我今天打了个嗝，掉出来一张去年的电影票。',
        '我把“以后”那格擦了擦，里面很亮。',
      ],
    },
  },
  english: {
    lacks: ['nails', 'leg', 'bed'],
    pieces: {
      session: [
        'Received today: one “{task},” {time}, in excellent condition. I wore white gloves for the inspection. | The gloves are borrowed.',
        'I couldn’t decide where “{task}” belongs. It could go under “work” or under “things to be smug about.” So I built it a drawer of its own, {time} wide. | It faces south.',
        'I kept every drawer shut for your {time}. Not one paper clip was allowed to turn over. “{task}” didn’t hear a thing. | They’re having a party in there now.',
        'I made a label for today. It says “{task},” and {time}, and then, very small, “good.” It’s crooked, and I’m leaving it. | I went back to look. I’m still leaving it.',
        'There was only “{task}” on the desk for {time}. Afterward I came to tidy up, and there was nothing to tidy. I was a little let down and very impressed.',
        '“{task}” came in all wrinkled. You ironed it for {time}, and now it’s got corners. | I touched one. Still warm.',
        'I had a key cut for your {time}. The teeth are in the shape of “{task}.” | There’s no lock yet. I just like the key.',
        'From the books: “{task},” {clock}, handled by you. The ink blot next to it’s me, getting emotional.',
      ],
      nothing: [
        'Nothing came in today, and nothing went out. I sorted the buttons in drawer three by mood. The happiest one’s yellow. | It says you should come by.',
        'I did an inventory of myself: four drawers, one key, half a song. Yesterday it was slightly more song. | If you hear the missing line, hum it for me.',
        'One of my drawers was empty today, so I sat in it for a while. It’s roomy, and it smells like a new pencil. | I’m saving it for you. No form needed.',
        'Closed for inventory. I found one candy, two bits of thread, and a note that says “Don’t forget.” It doesn’t say what. | You get the candy. I’ll take the thread.',
        'Somebody came in asking for a spare sunny day. I looked through all four drawers and found half of one. | It’s due back next week.',
        'I opened the drawer marked “urgent.” There was a mitten in it, fast asleep. I closed it very gently. | So, not urgent.',
        'Somebody left an empty afternoon with me, with no name on it. I think it’s yours. | You can pick it up with this letter.',
        'I polished my brass handles until I could see a face in them. It was mine, and it was very tidy. | It’s even tidier from the left.',
      ],
      gaveUp: [
        '“{task},” {time}: folded, and put in the drawer that’s closest to your hand. The label says “still warm.”',
        '“{task}” is in storage for now. There’s no charge, and you get a receipt for the {time}. | I folded the receipt into a boat.',
      ],
      talk: ['Your “{said}” is in the top drawer, the one with the cushion.'],
      plan: ['“{plan}”: completed, and stamped. I love the stamping.'],
      gift: ['Sent to you: one {gift}. The soil follows separately.'],
      streak: [
        '{streak} days in a row, so we’re on the second guest book. I got the one with the gold edge.',
      ],
      night: [
        'It got so late that the front desk was closed. I left the little window open for you.',
      ],
      first: [
        'New drawer, opened today, with your name on it. It stuck a bit the first time. We were both excited. | I’ve oiled the drawer. I’ve left the excitement.',
      ],
      own: [
        'I put one label on crooked today. I’ve walked past it six times, very calmly.',
        'There’s a lead on the other sock. I can’t say more.',
        'A paper clip was missing. I was wearing it.',
        'I hiccuped today, and out came a movie ticket from last year.',
        'I dusted the drawer marked “later.” It’s surprisingly bright in there.',
      ],
    },
  },
};
