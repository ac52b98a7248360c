import type { Hand } from './pieces';

/**
 * In Chinese 手 matches inside longer words, so a shared piece that mentions 手机 is ruled out too.
 * Own pieces aren't checked against lacks, so the joke about having no legs can stay. Two Chinese
 * pieces under nothing name 冰箱; once one was used, the other waits behind pieces with fresh
 * pictures, even behind everyone's. When a letter just tells of the day, the main piece gets its
 * second half if the whole stays within 140 Chinese signs or 90 English words. A piece that was
 * drawn but dropped for lack of space isn't remembered as used.
 */
export const pip: Hand = {
  chinese: {
    lacks: ['手', '指甲', '腿', '口袋', '屁股'],
    pieces: {
      session: [
        '“{task}”！{time}！我从脚底板开始热，热到头顶，然后嘣，我就上天花板了，这封信就是在天花板上写的！ | 谁来接我一下！',
        '{clock}你一动手我就开始数，十，九，七，哎漏了八，重来，重来了好多遍，{time}就到了，“{task}”好啦！ | 八我找着了，在锅底！',
        '我跟你说我跟你说，“{task}”那{time}，我一句话没讲，憋得圆鼓鼓的，后来嘣的一声，全讲完了！',
        '“{task}”出锅，{time}，不焦不糊，我尝了一口空气，甜的！ | 又尝了一口，还是甜的！',
        '你做“{task}”，我在锅里做操，左一下右一下，{time}以后我比你还累，凭什么呀！ | 腿酸，等等，我没有腿！',
        '“{task}”那{time}，我一直小声喊加油，太小声了，只剩一个油！ | 油！',
        '{clock}锅一响，我就知道是你和“{task}”，我翻了{time}的跟头，左边三个，右边，等等，我晕了！',
        '我把你那{time}分成十份，尝了一份，嗯，是“{task}”味的，还挺脆！ | 再来一份，就一份！',
      ],
      nothing: [
        '今天没开火，我就在桌上滚，滚过去，滚回来，滚到第五趟才发现，桌子是圆的！ | 第六趟又忘了！',
        '今天我跟冰箱里的豌豆聊天，它们说话好慢，我替它们把下半句都说了！ | 它们说，谢，我说，谢！',
        '今天我练数数，一，二，念到二就想笑，二怎么这么好笑，你念念看，二！ | 二！不行，又笑了！',
        '锅今天放假，我在锅盖上滑滑梯，滑了八次，屁股还是凉的，好舒服！ | 第九次留给你！',
        '我跟计时器比谁先响，我赢了，因为它没参加！ | 奖品是我自己！',
        '今天我躺在米缸里冒充大米，三秒就被认出来了，因为我在笑！ | 下次我不笑，噗！',
        '我给冰箱讲了个鬼故事，它灯一亮，把我自己吓着了！ | 冰箱说，还行！',
        '今天我去应聘图钉，人家说我太圆，我说那我当句号，句号说它已经有人了！',
      ],
      gaveUp: [
        '“{task}”热了{time}，关火啦，我摸了摸，锅还温着，温的最舒服，我泡在里面给你写信呢！ | 水温刚好！',
        '{time}的“{task}”，没爆，可是唱了，滋滋滋，我一直给它打拍子！ | 滋！刚又唱了半句！',
      ],
      talk: ['你说“{said}”，我听完蹦了两下，一下是听见了，一下是又听见了！'],
      plan: ['“{plan}”也好啦，顺手一颠，翻面，漂亮！'],
      gift: ['那朵{gift}你收到没，收到没，我闻着像爆米花，可能是我自己！'],
      streak: ['连着 {streak} 天，锅都不用预热了，它看见你就热！'],
      night: ['那么晚啦，我小声蹦的，用脚尖，我没有脚尖，反正很小声！'],
      first: ['第一天第一天第一天，我说了三遍，因为太高兴了，其实说了八遍！ | 九遍了！'],
      own: [
        '我今天撞到盐罐了，它先道的歉，真有礼貌！',
        '我想坐着不动，成功了一秒，新纪录！',
        '勺子照出来的我好长，我喜欢那个我！',
        '今天我学会一个新声音，噗，旧的，再学！',
        '黄油说它认识我表哥！',
      ],
    },
  },
  english: {
    lacks: ['hand', 'hands', 'nails', 'leg', 'pocket'],
    pieces: {
      session: [
        '“{task}”! {time}! I got warm from the bottom up and then POP, I was on the ceiling, I’m writing this from the ceiling! | Could somebody come and get me?',
        'You started {clock}, so I started counting, ten, nine, seven, wait, eight, and again, and again, and suddenly it was {time} and “{task}” was done! | I found the eight, it was under the pan!',
        'I didn’t say one word during your {time} of “{task},” not one, I got rounder and rounder, and then it all came out at once, POP!',
        '“{task},” fresh from the pan, {time}, nothing burnt, I tried a bit of the air and it was sweet! | I tried some more, still sweet!',
        'You did “{task}” and I did my exercises in the pan, left, right, left, and after {time} I was more tired than you, how is that fair? | My legs hurt! Hold on, I don’t have legs!',
        'I cheered for your whole {time} of “{task},” but so quietly that only the “oo” of “woohoo” came out! | Oo!',
        'The pan went ding {clock} and I knew it was you and “{task},” so I did somersaults for {time}, three to the left, and to the right, whoa, I’m dizzy!',
        'I cut your {time} into ten slices and tried one, and it tastes of “{task},” it’s so crunchy! | One more, only one more!',
      ],
      nothing: [
        'The stove was off, so I rolled across the table, and back, and across, and on the fifth lap I noticed that the table’s round! | On the sixth I forgot again!',
        'I talked to the frozen peas today, they’re so slow, I had to finish all their sentences! | They said thank, and I said you!',
        'I practiced counting, one, two, and I couldn’t get past two, because two’s so funny, say it, two! | Two! Sorry! Two!',
        'The pan had the day off, so I used the lid as a slide, eight times, and my bottom’s still cold, it’s lovely! | I saved you a turn!',
        'I raced the kitchen timer to see who’d ring first, and I won, because it wasn’t playing! | The prize is me!',
        'I hid in the rice and pretended to be rice, and they found me in three seconds, because I was laughing! | Next time I won’t, pfff!',
        'I told the fridge a ghost story, and its light went on, and I’m the one who screamed! | The fridge gave it a six!',
        'I applied to be a thumbtack today, and they said too round, so I said, how about a period, and the period said that job’s taken!',
      ],
      gaveUp: [
        '“{task}” got {time} of heat and then we turned it off, and guess what, the pan’s still warm, I’m lying in it right now, it’s a spa! | I might never get out!',
        'Your {time} of “{task}” didn’t pop, but it sang, tsss, and I clapped along the whole time! | Tsss! There, it did another verse!',
      ],
      talk: [
        'You said “{said}” and I jumped twice, once because I heard it and once because I’d heard it!',
      ],
      plan: ['And “{plan},” flipped, done, next, beautiful!'],
      gift: ['Did you get the {gift}, did you, it smells like popcorn, or that’s me!'],
      streak: ['{streak} days in a row, the pan gets hot when it sees you coming!'],
      night: ['It was so late that I bounced on tiptoe, I don’t have toes, but I did it!'],
      first: [
        'First day, first day, first day, I only said it three times, I said it eight times! | Nine!',
      ],
      own: [
        'I bumped into the salt today, and it said sorry first, so polite!',
        'I sat still for a whole second, new record!',
        'I’m very long in a spoon, I like that me!',
        'I learned a new sound today, pfff, no, I had that one!',
        'The butter says it knows my cousin!',
      ],
    },
  },
};
