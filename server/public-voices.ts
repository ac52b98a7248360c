/**
 * Holds a fixed table of eighteen voices and the five tunings that they share. From high to deep,
 * root falls from 392 to 156 while syllableSeconds rises from 0.092 to 0.136. Rows point to a
 * tuning by its constant, so a change here reaches its voices in several languages at once. The
 * rows stand by language and not by id, so a row's place says nothing of its id.
 */
const high = { root: 392, syllableSeconds: 0.092 };
const clear = { root: 330, syllableSeconds: 0.104 };
/**
 * Only the Chinese and English rows have this one; Japanese and Korean have four voices each.
 */
const middle = { root: 262, syllableSeconds: 0.112 };
/**
 * The rows 2, 8, 5 and 10 hold this same object, so writing to it through one voice would change
 * all four.
 */
const warm = { root: 208, syllableSeconds: 0.124 };
const deep = { root: 156, syllableSeconds: 0.136 };

/** Voices that everybody may use, some for each language in which companions speak. */
export const publicVoices = [
  { id: 1, name: '小藤', speakerid: 'minimax:vine-cn', language: 'cn', tuning: clear },
  { id: 2, name: '暖灯', speakerid: 'minimax:lamp-cn', language: 'cn', tuning: warm },
  { id: 3, name: '圆窗', speakerid: 'minimax:window-cn', language: 'cn', tuning: middle },
  { id: 11, name: '晚风', speakerid: 'minimax:wind-cn', language: 'cn', tuning: deep },
  { id: 12, name: '晨露', speakerid: 'minimax:dew-cn', language: 'cn', tuning: high },
  { id: 4, name: 'Vine', speakerid: 'minimax:vine-en', language: 'en', tuning: clear },
  { id: 5, name: 'Lamp', speakerid: 'minimax:lamp-en', language: 'en', tuning: warm },
  { id: 6, name: 'Window', speakerid: 'minimax:window-en', language: 'en', tuning: middle },
  { id: 13, name: 'Breeze', speakerid: 'minimax:wind-en', language: 'en', tuning: deep },
  { id: 14, name: 'Dew', speakerid: 'minimax:dew-en', language: 'en', tuning: high },
  { id: 7, name: 'つる', speakerid: 'minimax:vine-ja', language: 'ja', tuning: clear },
  { id: 8, name: 'あかり', speakerid: 'minimax:lamp-ja', language: 'ja', tuning: warm },
  { id: 15, name: 'よかぜ', speakerid: 'minimax:wind-ja', language: 'ja', tuning: deep },
  { id: 16, name: 'あさつゆ', speakerid: 'minimax:dew-ja', language: 'ja', tuning: high },
  { id: 9, name: '덩굴', speakerid: 'minimax:vine-ko', language: 'ko', tuning: clear },
  { id: 10, name: '등불', speakerid: 'minimax:lamp-ko', language: 'ko', tuning: warm },
  { id: 17, name: '밤바람', speakerid: 'minimax:wind-ko', language: 'ko', tuning: deep },
  { id: 18, name: '이슬', speakerid: 'minimax:dew-ko', language: 'ko', tuning: high },
];
