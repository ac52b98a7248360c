/*
 * Holds the advice for a voice clone that failed, as fixed text in Chinese and English. Both
 * languages give the same five points in the same order, so a change to one belongs in the other
 * too.
 */
import type { PageTexts } from './page';

/**
 * The file types and the 100 MB are only words here. If the upload accepts something else one day,
 * both languages have to be changed by hand.
 */
export const cloneHelp: PageTexts = {
  zh: {
    title: '克隆失败？',
    parts: [
      ['找一段只有一个人说话的录音', '十几秒就够。背景越安静，声音学得越像。'],
      [
        '看看格式',
        '音频用 mp3、wav、m4a，视频用 mp4、mov、webm 都可以，最大 100 MB。没有声音的视频不行。',
      ],
      ['网络断了也没关系', '再点一次克隆同一段录音，会接着上次的进度，不会多占一个位置。'],
      ['这里的克隆是怎样的', '角色会用这段录音的音高和语速，轻轻地咿呀说话，不会说出真人的声音。'],
      ['请用你有权使用的声音', '用别人的声音之前，先问问 TA。'],
    ],
  },
  en: {
    title: 'Clone failed?',
    parts: [
      [
        'Use a recording of one person',
        'A dozen seconds are enough. The quieter the background, the closer the voice.',
      ],
      [
        'Check the file',
        'Sound as mp3, wav or m4a, video as mp4, mov or webm, up to 100 MB. A video needs a sound track.',
      ],
      [
        'The connection broke?',
        'Clone the same recording again: it goes on where it was and takes up no second slot.',
      ],
      [
        'What a clone is here',
        'Your character babbles softly, as high and as fast as the recording. It doesn’t speak with the real voice.',
      ],
      ['Only voices that you may use', 'Ask before you borrow somebody else’s.'],
    ],
  },
};
