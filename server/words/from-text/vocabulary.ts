const SPOKEN = String.raw`(?:(?:\/[^/]+\/|\[[^\]]+\])\s*)?`;
const KIND = String.raw`(?:n|v|vt|vi|a|ad|adj|adv|prep|conj|pron|num|int|art|aux|phr)\.`;

/** Without its kind a word is told from a sentence by how little stands behind it. */
const ENTRIES = [
  new RegExp(
    String.raw`^([a-z][a-z’' -]*?)\s*[:：]?\s*(${SPOKEN}${KIND}.*[\u3400-\u9fff].*)$`,
    'i',
  ),
  /^([a-z][a-z’' -]*?)\s*[:：]?\s*((?![是的和与在中可为有])[\u3400-\u9fff][^。是的]{0,14})$/,
];

/** "abandon v. 放弃": a word of a foreign language, and what it means. */
export function entryIn(text: string) {
  for (const form of ENTRIES) {
    const [, term, meaning] = form.exec(text) ?? [];
    if (term && meaning) return { label: term, value: meaning };
  }
}
