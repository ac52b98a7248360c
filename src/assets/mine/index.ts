export const logoIcon = require('./logo_icon.webp');
export const reviewPicture = require('./user_ic_review.webp');
