export const endorphinIcon = require('./endorphin_icon_android.webp');
/** A square with room for a number, 265 of 375 parts from its top. */
export const endorphinCover = require('./endorphin_cover_android.png');
