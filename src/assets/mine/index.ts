export const logoIcon = require('./logo_icon.webp');
export const reviewPicture = require('./user_ic_review.webp');
/** Of people who have chosen none. */
export const defaultUserAvatar = require('./user_default_avatar.webp');
