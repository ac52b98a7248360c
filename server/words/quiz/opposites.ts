const english = `increase/decrease increases/decreases increased/decreased increasing/decreasing
  higher/lower highest/lowest larger/smaller largest/smallest
  longer/shorter above/below always/never strong/weak stronger/weaker strongly/weakly
  positive/negative faster/slower earlier/later easier/harder easy/difficult
  minimum/maximum majority/minority includes/excludes public/private direct/indirect equal/unequal
  legal/illegal rise/fall rose/fell northern/southern eastern/western inside/outside
  internal/external buyers/sellers assets/liabilities imports/exports reduced/increased
  reduces/increases gain/lose cold/warm liquid/solid single/double united/divided narrower/wider
  shallower/deeper heavier/lighter hardest/least upwards/downwards`;
const chinese = `增加/减少 上升/下降 提高/降低 增强/减弱 扩大/缩小 最大/最小 最高/最低 最早/最晚 最多/最少 内部/外部
  东部/西部 南部/北部 大量/少量 直接/间接 有利于/不利于 促进/阻碍 加强/削弱 强大/弱小
  复杂/简单 容易/难以 长期/短期 積極/消極 必须/不必 高于/低于 大于/小于 越大/越小 越长/越短 越多/越少 越低/越高
  越快/越慢 越浅/越深 繁荣/衰落 强盛/衰弱 湿润/干燥 內在/外在 長期/短期 增加/減少 常用/少用 
  全盛/衰落 提前/推迟 均匀/随意 成熟/落后 丰富/贫乏 吸收/释放 最先/最后
  积极/消极 困难/顺利 便宜/昂贵 高峰/低谷 支持/反对 成功/失败`;

const pairsOf = (words: string) =>
  words.split(/\s+/).flatMap((pair) => {
    const [one, other] = pair.split('/') as [string, string];
    return [
      [one, other],
      [other, one],
    ] as [string, string][];
  });

const opposites = { english: pairsOf(english), chinese: pairsOf(chinese) };

const HAPPENED = /^ (?:\w+ed|was|were|had|won|became|made|took|left|went|gave|saw|came)\b/;

/** The same sentence with one word turned into its opposite; with two such words it might stay true. */
export function withOpposite(sentence: string, isChinese: boolean) {
  const found = opposites[isChinese ? 'chinese' : 'english'].flatMap(([word, opposite]) =>
    [
      ...sentence.matchAll(isChinese ? new RegExp(word, 'g') : new RegExp(`\\b${word}\\b`, 'g')),
    ].map(({ index }) => ({ word, opposite, index })),
  );
  const places = new Set(found.map(({ index }) => index));
  const [hit] = found;
  if (!hit || places.size !== 1) return;
  const before = sentence.slice(0, hit.index);
  const after = sentence.slice(hit.index + hit.word.length);
  const vowel = (word: string) => /^[aeiou]/.test(word);
  const breaksArticle = /\ban? $/.test(before) && vowel(hit.word) !== vowel(hit.opposite);
  const isAside = /[(（][^)）]*$/.test(before) || /^.{0,3}[(（]/.test(after);
  // What never happened did not "always happen" either: nobody would believe it.
  const neverHappened = hit.word === 'never' && HAPPENED.test(after);
  if (breaksArticle || isAside || neverHappened) return;
  return before + hit.opposite + after;
}
