/**
 * The launch background, with its title in Chinese and English.
 */
export const splash = {
  background: require('./launch_bg.webp'),
  titleZh: require('./splash_title_zh.webp'),
  titleEn: require('./splash_title_en.webp'),
} as const;
