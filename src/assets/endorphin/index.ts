export const endorphinIcon = require('./endorphin_icon_android.webp');
