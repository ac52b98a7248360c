/** Parts of signs that printed pages hold in place of the signs themselves. */
const radicals: Record<string, string> = Object.fromEntries(
  '⺠民⻑長⻓长⻔门⻋车⻅见⻆角⻉贝⻘青⻚页⻛风⻜飞⻝食⻢马⻣骨⻤鬼⻥鱼⻦鸟⻩黄⻬齐⻮齿⻰龙⻳龟⺟母⻄西⻨麦'
    .match(/../gu)!
    .map((pair) => [...pair]),
);

/** Only what looks alike is made alike: a full-width colon or a raised two has a meaning. */
export const withPlainSigns = (text: string) =>
  text
    .normalize('NFC')
    .replace(/\r\n?/g, '\n')
    .replace(/[\u00ad\u200b-\u200f\u2060\ufeff]/g, '')
    // biome-ignore lint/suspicious/noControlCharactersInRegex: files are full of them, texts are not
    .replace(/[\u0000-\u0008\u000b\u000e-\u001f]/g, '')
    .replace(/[\u00a0\u2000-\u200a\u3000]/g, ' ')
    .replace(/[\u2f00-\u2fd5\ufb00-\ufb06\uff10-\uff19\uff21-\uff3a\uff41-\uff5a]/g, (sign) =>
      sign.normalize('NFKC'),
    )
    .replace(/[\u2e80-\u2eff]/g, (sign) => radicals[sign] ?? sign)
    // How a sign is spoken, in brackets behind it.
    .replace(/(?<=[\u3400-\u9fff])\s?[(（][a-zāáǎàēéěèīíǐìōóǒòūúǔùǖǘǚǜü]{1,7}[)）]/g, '');

/** Between two Chinese signs a line ends without a blank. */
export const joined = (line: string, next: string) =>
  /[\u3000-\u9fff\uff00-\uffef]$/.test(line) || /^[\u3000-\u9fff\uff00-\uffef]/.test(next)
    ? line + next
    : `${line} ${next}`;

const wide: Record<string, string> = { ',': '，', ';': '；', ':': '：', '?': '？', '!': '！' };

/**
 * Whoever reads a picture sign by sign sees room between Chinese ones, takes their marks for ours
 * and an item's dot for a full stop.
 */
export const withoutGaps = (text: string) =>
  text
    .replace(/(?<=[\u3400-\u9fff]) ?([,;:?!]) ?(?=[\u3400-\u9fff]|$)/g, (_, mark) => wide[mark]!)
    .replace(/(?<=[\u3000-\u9fff\uff00-\uffef“”]) +(?=[\u3000-\u9fff\uff00-\uffef“”])/g, '')
    .replace(/(?<=[\u3400-\u9fff]) +(?=\d)|(?<=\d) +(?=[\u3400-\u9fff%])| +(?=[，。；：、])/g, '')
    .replace(/^。\s*(?=\S)/, '• ');
