/*
 * Holds the names of the gifts and, apart from them, the words that go with handing one over. The
 * names are bare phrases, since other words stand in front of them on the screen, so they take no
 * full stop. Some fit a time of day, others a long session, a first one or a streak.
 */
import type { Occasion } from '../lines';

/** "送你一朵" stands before it on the result screen, so every gift is something that blooms. */
export const gifts: Pick<Occasion, 'chinese' | 'english'> = {
  chinese: {
    '': ['小红花', '小雏菊', '蒲公英', '三色堇', '铃兰', '矢车菊', '野蔷薇', '山茶花', '软软的云'],
    morning: ['沾着露水的牵牛花', '刚睡醒的郁金香'],
    day: ['晒得暖暖的向日葵', '小太阳花'],
    evening: ['晚霞色的月季', '茉莉花'],
    night: ['夜里才开的月见草', '昙花'],
    long: ['很有耐心的莲花', '开得很大的牡丹'],
    first: ['第一次开的小红花'],
    streak: ['天天都开的长春花'],
    zorbel: ['我头顶开的小花'],
  },
  english: {
    '': [
      'Little red flower',
      'Daisy',
      'Dandelion',
      'Pansy',
      'Lily of the valley',
      'Cornflower',
      'Wild rose',
      'Camellia',
      'Soft little cloud',
    ],
    morning: ['Morning glory, still dewy', 'Tulip that just woke up'],
    day: ['Sun-warmed marigold', 'Sunflower'],
    evening: ['Sunset-colored rose', 'Sprig of jasmine'],
    night: ['Evening primrose', 'Moonflower'],
    long: ['Very patient water lily', 'Enormous peony'],
    first: ['Very first red flower'],
    streak: ['Periwinkle that blooms every day'],
    zorbel: ['Flower, right off the top of my head'],
  },
};

/**
 * None of these lines names the gift, so they can go with whichever one was picked from gifts.
 * This occasion has no scene, only ready lines under the general key.
 */
export const gift: Occasion = {
  chinese: {
    '': ['这个送给你。', '刚开的，给你。', '挑了一朵最像今天的。', '拿着，是你浇出来的。'],
  },
  english: {
    '': [
      'Here, this is for you.',
      'It just opened. Here, take it.',
      'I picked the one that looks most like today.',
    ],
  },
};
