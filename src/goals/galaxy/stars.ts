/** Sample goals, spread evenly over a sphere. */
export interface Star {
  /**
   * Counted from 1 by place in TITLES, so inserting a title renames those after it.
   */
  id: string;
  /** A text of the catalogue. */
  title: (typeof TITLES)[number];
  totalMinutes: number;
  /**
   * x, y and z lie on a sphere of radius 1; seenFrom needs that to get a depth from 0 to 1, and
   * scales it up itself.
   */
  x: number;
  y: number;
  z: number;
  color: string;
  glowColor: string;
}

const TITLES = [
  ...(['早睡早起', '读完10本书', '坚持运动', '学会新技能', '存一笔钱', '遇见更好的自己'] as const),
  ...(['更自律', '每天复盘', '练英语口语', '整理房间', '做完作品集', '少刷手机'] as const),
  ...(['每周写一篇文章', '学做三道菜', '完成毕业论文', '去旅行', '考过四级', '每天喝水'] as const),
  ...(['练字30天', '背完单词书', '学会剪辑', '跑完5公里', '攒下旅行基金', '完成插画集'] as const),
  ...(['学一首歌', '每天冥想', '准备面试', '做完课程项目', '每晚护肤', '整理相册'] as const),
  ...(['学会游泳', '早起看日出', '每周读论文', '完成健身计划', '学会做早餐', '坚持记账'] as const),
  ...(['断舍离房间', '完成一场演讲', '练习钢琴', '写完小说大纲', '学会摄影', '每天拉伸'] as const),
  ...(['完成公开课', '周末不赖床', '减少奶茶', '准备作品展示'] as const),
];

/**
 * Fill first, then glow. The twelve pairs repeat, so the 13th star looks like the first.
 */
const COLOURS = [
  ['#FAD9B1', '#FFD28C'],
  ['#FFE0EE', '#FF91C7'],
  ['#BFF3FF', '#72DFF5'],
  ['#D9E7FF', '#8BB5FF'],
  ['#DFF6C7', '#BBEA70'],
  ['#FFE4A9', '#FFE168'],
  ['#E9D8FF', '#B991FF'],
  ['#B8F1E6', '#62E8CD'],
  ['#FFD5D5', '#FF8D8D'],
  ['#E2E5EA', '#C7CFDD'],
  ['#C7F7FF', '#6EE9FF'],
  ['#FFD0E6', '#FF7CB8'],
] as const;

/**
 * About 137.5 degrees. Turning by it from star to star keeps neighbours from lining up in columns.
 */
const GOLDEN_ANGLE = Math.PI * (3 - Math.sqrt(5));

export const stars = TITLES.map((title, i): Star => {
  // Runs in equal steps from 1 down to -1; both ends have a radius of 0. It takes at least two
  // titles, or this divides by zero.
  const y = 1 - (2 * i) / (TITLES.length - 1);
  const radius = Math.sqrt(1 - y * y);
  const [color, glowColor] = COLOURS[i % COLOURS.length]!;
  return {
    id: `goal-${i + 1}`,
    title,
    totalMinutes: 360 + ((i * 287) % 4200),
    x: Math.cos(i * GOLDEN_ANGLE) * radius,
    y,
    z: Math.sin(i * GOLDEN_ANGLE) * radius,
    color,
    glowColor,
  };
});
