export const logoIcon = require('./logo_icon.webp');
export const reviewPicture = require('./user_ic_review.webp');
/** Of people who have chosen none. */
export const defaultUserAvatar = require('./user_default_avatar.webp');

export const minePictures = {
  /** 393 by 196 points, behind the top of the tab. */
  background: require('./user_bg_top.webp'),
  /** 147 by 71 points. */
  friends: require('./user_friends.webp'),
  voice: require('./user_ic_voice.webp'),
  records: require('./user_ic_records.webp'),
  gift: require('./user_ic_gift.webp'),
  summary: require('./user_ic_summary.webp'),
} as const;
