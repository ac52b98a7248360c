import type { Work } from '../work';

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
        ['Clothes, day by day', 'One set for each.'],
        ['Charger next to passport', 'Where you grab things last.'],
        ['Bag up the toiletries', 'One less. They have shops there.'],
        ['Zip it and lift it', 'Too heavy? One thing out.'],
      ],
    },
    stuck: {
      chinese: [
        ['先装一定会用的', '犹豫的放一边。'],
        ['犹豫的只留一件', '剩下的放回柜子。'],
        ['写下明早要放的三样', '贴在门上。'],
      ],
      english: [
        ['Pack the sure things', 'The maybes wait on a chair.'],
        ['Take one maybe', 'The others go back.'],
        ['Note three for tomorrow', 'And stick it on the door.'],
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
        ['不住这儿的放进一个筐', '先不送回去。'],
        ['擦干净这一块', '擦完站着看一眼。'],
        ['把筐里的送回家', '送三样就够。'],
      ],
      english: [
        ['Grab one rubbish bag', 'Rubbish only, for now.'],
        ['Clear one surface', 'As small as a plate is fine.'],
        ['Basket for lost things', 'Do not carry them home yet.'],
        ['Wipe what you cleared', 'Then stand and look at it.'],
        ['Bring three things home', 'Three will do.'],
      ],
    },
    stuck: {
      chinese: [
        ['只管一个抽屉', '别的今天不存在。'],
        ['放一首歌，收到歌完', '歌停人停。'],
        ['难扔的放进盒子写上日期', '三个月后再说。'],
      ],
      english: [
        ['One drawer, no more', 'The rest does not exist today.'],
        ['Tidy for one song', 'When it ends, you may stop.'],
        ['Box the hard ones', 'Write the date on it and decide in spring.'],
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
        ['Look into the fridge', 'Close it and name one dish.'],
        ['Set out what goes in', 'Salt and oil too.'],
        ['Wash, then chop', 'All into one bowl.'],
        ['Heat the pan', 'Phone stays on the shelf.'],
        ['Wash one bowl meanwhile', 'You will thank yourself later.'],
      ],
    },
    stuck: {
      chinese: [
        ['少一样就不放', '多半还是好吃的。'],
        ['改成一锅煮', '能煮熟就是饭。'],
        ['尝一口再决定', '缺盐还是缺酸？'],
      ],
      english: [
        ['Leave out what you lack', 'It will still be good.'],
        ['Make it a one-pot meal', 'Warm and done is dinner.'],
        ['Taste before you decide', 'Salt, or something sour?'],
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
        ['Put on your shoes', 'Laces tied, and you have begun.'],
        ['Two sips of water', 'Not more.'],
        ['Roll ankles, shoulders', 'Ten times each.'],
        ['Move for five minutes', 'Slow enough to talk.'],
        ['Feels good? Five more', 'If not, walk home.'],
      ],
    },
    stuck: {
      chinese: [
        ['慢到一半的速度', '还在动就行。'],
        ['数三十次呼吸', '数完再决定。'],
        ['换一个最喜欢的动作', '今天就多做它。'],
      ],
      english: [
        ['Go at half the speed', 'Moving is what counts.'],
        ['Count thirty breaths', 'Decide after that.'],
        ['Do your favourite move', 'More of that one today.'],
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
        ['Play one long note', 'And listen until it is gone.'],
        ['Play an easy bit slowly', 'Let your hands be glad.'],
        ['Mark the two worst bars', 'Only these two.'],
        ['Half speed, five times', 'Faster when it is right.'],
        ['Play through, no stops', 'Mistakes may come along.'],
      ],
    },
    stuck: {
      chinese: [
        ['左右手分开来', '先一只手。'],
        ['从最后一小节倒着练', '越弹越熟，不会越弹越慌。'],
        ['把节奏拍出来', '先不管音。'],
      ],
      english: [
        ['One hand at a time', 'Then the other.'],
        ['Start from the last bar', 'So you always play into what you know.'],
        ['Clap the rhythm', 'Notes come later.'],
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
        ['Scribble in a corner', 'To warm your hand.'],
        ['Place three big shapes', 'No details.'],
        ['Begin with the biggest', 'Leave the rest white.'],
        ['Step back and squint', 'What do you see first?'],
        ['Mend one single thing', 'The one that bothers you.'],
      ],
    },
    stuck: {
      chinese: [
        ['把画倒过来看', '歪的地方会自己跳出来。'],
        ['再起三张小草图', '每张一分钟。'],
        ['少用一个颜色', '画会安静下来。'],
      ],
      english: [
        ['Turn it upside down', 'What is off will jump out.'],
        ['Three tiny sketches', 'One minute each.'],
        ['Drop one colour', 'It gets calmer.'],
      ],
    },
  },
} satisfies Record<string, Work>;
