/** Voices that everybody may use, some for each language in which companions speak. */
export const publicVoices = [
  { id: 1, name: '小藤', speakerid: 'minimax:vine-cn', language: 'cn' },
  { id: 2, name: '暖灯', speakerid: 'minimax:lamp-cn', language: 'cn' },
  { id: 3, name: '圆窗', speakerid: 'minimax:window-cn', language: 'cn' },
  { id: 4, name: 'Vine', speakerid: 'minimax:vine-en', language: 'en' },
  { id: 5, name: 'Lamp', speakerid: 'minimax:lamp-en', language: 'en' },
  { id: 6, name: 'Window', speakerid: 'minimax:window-en', language: 'en' },
  { id: 7, name: 'つる', speakerid: 'minimax:vine-ja', language: 'ja' },
  { id: 8, name: 'あかり', speakerid: 'minimax:lamp-ja', language: 'ja' },
  { id: 9, name: '덩굴', speakerid: 'minimax:vine-ko', language: 'ko' },
  { id: 10, name: '등불', speakerid: 'minimax:lamp-ko', language: 'ko' },
];
