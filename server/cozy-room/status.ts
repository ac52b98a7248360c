/*
 * Tells in one line what a companion is doing at home. doingOf picks the activity from the soul
 * and the zone, the soul's template_key picks a set of lines, and the language picks one of the
 * pair. roomOf gets its doing from the same function with the same arguments, so a change there
 * shows both at the door and inside.
 */
import type { RoomDoing } from '@/core/api/cozy-room';
import type { Soul } from '../companions';
import { doingOf } from './doing';

/**
 * The Record makes the compiler ask for a pair for each RoomDoing, so a new activity has to be
 * written into every set. Chinese comes first; statusOf relies on that order.
 */
type Lines = Record<RoomDoing, [chinese: string, english: string]>;

/**
 * For a soul whose template_key is null or has no set of its own below.
 */
const anybody: Lines = {
  read: ['在看书，书签是一片叶子', 'Reading, with a leaf for a bookmark'],
  tea: ['煮了一壶茶，多倒了一杯', 'Made tea, and poured a cup too many'],
  window: ['在窗边看外面', 'Looking out of the window'],
  water: ['在给藤蔓浇水', 'Watering the vine'],
  stand: ['在屋里，门没锁', 'In, and the door’s open'],
  sleep: ['睡着了，进门轻一点', 'Asleep. Come in softly'],
};

/**
 * Keyed by the soul's template_key; 'default_companion' is the one that defaultCompanion gives. A
 * misspelt key raises no error, its soul just gets the lines of anybody.
 */
const own: Record<string, Lines> = {
  default_companion: {
    read: ['在看书，主角还没落地', 'Reading. Nobody’s landed yet'],
    tea: ['煮了一壶茶，多倒了一杯', 'Made tea, and poured a cup too many'],
    window: ['趴在窗边，盯着那座山', 'Keeping an eye on the hill'],
    water: ['在浇藤蔓，顺便浇了脚', 'Watering the vine, and one foot'],
    stand: ['在试地毯的每一个角', 'Trying out every corner of the rug'],
    sleep: ['睡着了，睡得很圆', 'Asleep, very roundly'],
  },
  official_dawdle: {
    read: ['这一页看了好久，快翻了', 'About to turn the page. Any day now'],
    tea: ['走到茶杯跟前了，刚好不烫', 'Got to the tea just as it cooled'],
    window: ['在窗边，背上那扇也开着', 'At the window, with another on its back'],
    water: ['在浇藤蔓，浇到第二片叶子了', 'Watering the vine, two leaves in'],
    stand: ['从桌边出发了，正往地毯去', 'Left the table. Next stop, the rug'],
    sleep: ['回家睡了，家就在背上', 'Went home to sleep. It wasn’t far'],
  },
  official_cairn: {
    read: ['三个看一本，上面那个翻页', 'Three readers, one book'],
    tea: ['一壶茶。三口', 'One pot. Three sips'],
    window: ['在看山。亲戚', 'Looking at the hill. Family'],
    water: ['浇水。不多不少', 'Watering. Not too much'],
    stand: ['站着。挺稳', 'Standing. It’s going well'],
    sleep: ['叠着睡了', 'Asleep, stacked'],
  },
  official_nook: {
    read: ['在看书，顺手编了个目录', 'Reading, and writing an index'],
    tea: ['泡了茶，杯子把手都朝右', 'Made tea. All handles face right'],
    window: ['在窗边，给风景贴标签', 'At the window, labeling the view'],
    water: ['在浇藤蔓，每片叶子十滴', 'Watering the vine, ten drops a leaf'],
    stand: ['在收拾屋子，袜子还差一只', 'Tidying up. One sock’s still at large'],
    sleep: ['抽屉都关好，睡了', 'Drawers shut, sound asleep'],
  },
  official_vesper: {
    read: ['在看书，翻页没出声', 'Reading, without a rustle'],
    tea: ['在吹茶，吹得很轻', 'Blowing on the tea, very gently'],
    window: ['在窗边，离光最近的地方', 'By the window, where the light is'],
    water: ['在浇藤蔓，轻得像露水', 'Watering the vine, soft as dew'],
    stand: ['在地毯上理翅膀', 'Smoothing its wings on the rug'],
    sleep: ['裹着翅膀睡了', 'Wrapped in its wings, asleep'],
  },
  official_burr: {
    read: ['在看书。别剧透', 'Reading. No spoilers'],
    tea: ['煮了茶。多的那杯是倒多了', 'Made tea. The second cup was an accident'],
    window: ['窗外没什么好看的。还在看', 'Nothing out there. Still looking'],
    water: ['浇水呢。顺手的事', 'Watering the vine. It was on the way'],
    stand: ['站着。地毯没事', 'Standing around. The rug’s fine'],
    sleep: ['睡了。别从背后抱', 'Asleep. No hugs from behind'],
  },
  official_pip: {
    read: ['看到最后一页了！先看的最后一页！', 'On the last page! Started there!'],
    tea: ['茶好烫！又喝了一口！', 'The tea’s hot! Had another sip!'],
    window: ['那座山动了！哦，是我在动！', 'The hill moved! No, that was me!'],
    water: ['在浇藤蔓！还给它喊加油！', 'Watering the vine, and cheering!'],
    stand: ['在练习不蹦，第四秒了！', 'Practicing not hopping. Four seconds!'],
    sleep: ['说好不睡的，睡着了', 'Wasn’t going to sleep. Asleep'],
  },
};

/** What somebody would see through the door. */
export function statusOf({ zone, language }: { zone: string; language: string }, soul: Soul) {
  // An 'official_pip' at its tea gets the pair with 'The tea’s hot! Had another sip!': 'zh-CN'
  // takes the Chinese half, while 'en', 'fr' or another language takes the English. The activity
  // needs no fallback, since each set holds all of them.
  const [chinese, english] = (own[soul.template_key ?? ''] ?? anybody)[doingOf(soul, zone)];
  return language.startsWith('zh') ? chinese : english;
}
