/*
 * Gives small, concrete steps for hands-on tasks such as packing, tidying, cooking, sport, music
 * and drawing. Each entry joins a pattern that recognises such a task in Chinese or English text
 * with two sets of steps: `start` leads from the first move to a finished round, `stuck` offers
 * separate ways to get going again. A step is a pair, the thing to do and then a short remark on
 * it. `satisfies` checks the table against `Work` yet keeps the exact keys in its type, so a
 * misspelt key is caught where it is used.
 */
import type { Work } from '../work';

/**
 * The patterns can overlap: 收拾行李 fits `pack`, and through 收拾 it fits `tidy` too, so code that
 * stops at the first hit depends on `pack` standing earlier. Chinese words go without `\b`, which
 * knows only Latin letters, digits and the underscore; inside it the English ones match whole, so
 * "pushups" and "push-ups" fit `sport` but "push-up" doesn't. In `tidy`, 整理 needs a household word
 * at most three characters later: 整理一下书架 fits, 整理笔记 doesn't. In `draw`, `画(?!面)` keeps 调画面 out. No
 * pattern has the `g` flag, so repeated tests carry no position over.
 */
export const hands = {
  pack: {
    words: /收拾行李|行李|打包|搬家|\b(pack|packing|suitcase|luggage)\b/i,
    start: {
      chinese: [
        ['把包打开放到床上', '空着也放。'],
        ['按天数拿衣服', '一天一套，叠好。'],
        ['证件和充电器放一起', '放在最后拿的地方。'],
        ['洗漱的装进一袋', '少带一样，那边买得到。'],
        ['拉上拉链，掂一掂', '重了就拿出一件。'],
      ],
      english: [
        ['Open the bag on the bed', 'Empty is fine.'],
        ['Pick clothes day by day', 'One outfit each.'],
        ['Charger next to passport', 'Put them where you’ll grab them last.'],
        ['Bag up the toiletries', 'Leave one out, they’ve got shops there.'],
        ['Zip it and lift it', 'If it’s too heavy, one thing comes out.'],
      ],
    },
    stuck: {
      chinese: [
        ['先装一定会用的', '犹豫的放一边。'],
        ['犹豫的只留一件', '剩下的放回柜子。'],
        ['写下明早要放的三样', '贴在门上。'],
      ],
      english: [
        ['Pack the sure things', 'The maybes can wait on a chair.'],
        ['Pick one maybe', 'The rest go back in the closet.'],
        ['List what goes in last', 'Stick it on the door.'],
      ],
    },
  },
  tidy: {
    words:
      /收拾|打扫|整理.{0,3}(房|屋|家|衣|桌|柜|抽屉|书架)|厨房|洗碗|家务|卫生|洗衣|房间|拖地|\b(tidy|clean(ing)?|kitchen|dishes|laundry|declutter|vacuum|chores|my room|the room)\b/i,
    start: {
      chinese: [
        ['拿一个垃圾袋', '先只收垃圾。'],
        ['清出一块台面', '巴掌大也行。'],
        ['放错地方的收进一个筐', '先不送回去。'],
        ['擦干净这一块', '擦完站着看一眼。'],
        ['把筐里的送回家', '送三样就够。'],
      ],
      english: [
        ['Grab one trash bag', 'Just the trash for now.'],
        ['Clear one surface', 'Plate-sized is fine.'],
        ['Put strays in a basket', 'Don’t take them home yet.'],
        ['Wipe what you cleared', 'Then stand back and admire it.'],
        ['Take three strays home', 'Three is plenty.'],
      ],
    },
    stuck: {
      chinese: [
        ['只管一个抽屉', '别的今天不存在。'],
        ['放一首歌，收到歌完', '歌停人停。'],
        ['难扔的放进盒子写上日期', '三个月后再说。'],
      ],
      english: [
        ['Do one drawer', 'The rest doesn’t exist today.'],
        ['Tidy for one song', 'Song stops, you stop.'],
        ['Box up the hard ones', 'Put a date on it and decide in three months.'],
      ],
    },
  },
  cook: {
    words: /做饭|煮|炒菜|做菜|烘焙|晚饭|午饭|\b(cook|cooking|bake|baking|dinner|lunch|meal)\b/i,
    start: {
      chinese: [
        ['看一眼冰箱里有什么', '关上门，想一道菜。'],
        ['把食材拿上台面', '油盐也拿出来。'],
        ['先洗，再切', '切好的放一个碗里。'],
        ['热锅', '这会儿不看手机。'],
        ['边等边洗一个碗', '吃完会谢谢自己。'],
      ],
      english: [
        ['Look in the fridge', 'Shut it and name one dish.'],
        ['Get the ingredients out', 'Salt and oil too.'],
        ['Wash, then chop', 'It can all go in one bowl.'],
        ['Heat the pan', 'The phone stays on the shelf.'],
        ['Wash a bowl as you wait', 'After-dinner you says thanks.'],
      ],
    },
    stuck: {
      chinese: [
        ['少一样就不放', '多半还是好吃的。'],
        ['改成一锅煮', '能煮熟就是饭。'],
        ['尝一口再决定', '缺盐还是缺酸？'],
      ],
      english: [
        ['Skip what you don’t have', 'It’ll still be good.'],
        ['Make it a one-pot meal', 'If it’s hot, it’s dinner.'],
        ['Taste it first', 'More salt, or a squeeze of lemon?'],
      ],
    },
  },
  sport: {
    words:
      /跑步|健身|运动|瑜伽|锻炼|拉伸|游泳|俯卧撑|\b(run|running|jog|workout|work out|gym|yoga|stretch(ing)?|swim|push-?ups|exercise)\b/i,
    start: {
      chinese: [
        ['换上鞋', '鞋带系好就算开始。'],
        ['喝两口水', '别喝太多。'],
        ['转转脚踝和肩膀', '各十圈。'],
        ['先动五分钟', '慢到能说话。'],
        ['舒服就再来五分钟', '不舒服就走回来。'],
      ],
      english: [
        ['Put on your shoes', 'Once the laces are tied, you’ve started.'],
        ['Take two sips of water', 'Just two.'],
        ['Roll ankles & shoulders', 'Ten times each.'],
        ['Move for five minutes', 'Slow enough to chat.'],
        ['Go five more if you like', 'If not, just walk home.'],
      ],
    },
    stuck: {
      chinese: [
        ['慢到一半的速度', '还在动就行。'],
        ['数三十次呼吸', '数完再决定。'],
        ['换一个最喜欢的动作', '今天就多做它。'],
      ],
      english: [
        ['Drop to half speed', 'As long as you’re moving, it counts.'],
        ['Count thirty breaths', 'Then decide.'],
        ['Do your favorite move', 'Today you get seconds.'],
      ],
    },
  },
  music: {
    words:
      /练琴|钢琴|吉他|小提琴|古筝|唱歌|乐器|\b(piano|guitar|violin|cello|drums?|flute|singing|scales)\b/i,
    start: {
      chinese: [
        ['坐好，弹一个长音', '听它自己停。'],
        ['慢慢弹最熟的一段', '手先高兴起来。'],
        ['圈出总弹错的两小节', '就这两小节。'],
        ['慢一半，弹五遍', '对了才加速。'],
        ['连起来过一遍', '错了不停。'],
      ],
      english: [
        ['Play one long note', 'Listen till it’s gone.'],
        ['Play an easy bit slowly', 'Let your hands have some fun.'],
        ['Mark the two worst bars', 'Just those two.'],
        ['Play it slow, five times', 'Speed up once it’s right.'],
        ['Play it all, no stopping', 'Mistakes can tag along.'],
      ],
    },
    stuck: {
      chinese: [
        ['左右手分开来', '先一只手。'],
        ['从最后一小节倒着练', '越弹越熟，不会越弹越慌。'],
        ['把节奏拍出来', '先不管音。'],
      ],
      english: [
        ['Try one hand at a time', 'Then swap.'],
        ['Start from the last bar', 'That way you’re always heading for the part you know.'],
        ['Clap the rhythm', 'The notes can come later.'],
      ],
    },
  },
  draw: {
    words:
      /画画|素描|水彩|插画|设计|海报|画(?!面)|\b(draw|drawing|paint(ing)?|sketch|design|poster|illustration)\b/i,
    start: {
      chinese: [
        ['在角落乱画一团线', '热热手。'],
        ['用三个大块摆出构图', '不画细节。'],
        ['先画最大的一块', '别的留白。'],
        ['退后一步看看', '眯起眼睛。'],
        ['只补一处', '最想补的那处。'],
      ],
      english: [
        ['Scribble in a corner', 'Just to warm up your hand.'],
        ['Place three big shapes', 'No details yet.'],
        ['Start with the biggest', 'Leave the rest white.'],
        ['Step back and squint', 'What do you see first?'],
        ['Fix one little thing', 'The one that’s bugging you.'],
      ],
    },
    stuck: {
      chinese: [
        ['把画倒过来看', '歪的地方会自己跳出来。'],
        ['再起三张小草图', '每张一分钟。'],
        ['少用一个颜色', '画会安静下来。'],
      ],
      english: [
        ['Turn it upside down', 'Whatever looks off will jump out.'],
        ['Do three tiny sketches', 'One minute each.'],
        ['Drop one color', 'It’ll calm right down.'],
      ],
    },
  },
} satisfies Record<string, Work>;
