type Find = (text: string) => string[];

/** Answers which of these things a text names. */
export function finderOf(things: string[], chinese: boolean): Find {
  if (!things.length) return () => [];
  const names = things.join('|');
  const pattern = new RegExp(chinese ? names : `\\b(?:${names})(?=s?\\b)`, 'gi');
  return (text) => (text.match(pattern) ?? []).map((name) => name.toLowerCase());
}

/** What one remembers of a letter: the same thing in the next one would look like the same letter. */
export const picturesIn = {
  chinese: finderOf(
    '猫 袜子 椅子 杯子 茶 枕头 冰箱 面 蛋糕 电影 铅笔 钥匙 鞋 鸟 壶 饼干 棋 风筝 地图 镜子 围巾 扣子 河 蚂蚁 日历 邮票 诗 门 车 山 照片 被子 影子 沙发 勺子 蜗牛'.split(
      ' ',
    ),
    true,
  ),
  english: finderOf(
    'cat sock chair cup tea pillow fridge noodles soup cake movie pencil keys shoes bird kettle cookie chess kite map mirror scarf button river ant calendar stamp poem door train hill photo blanket shadow couch spoon snail'.split(
      ' ',
    ),
    false,
  ),
};
