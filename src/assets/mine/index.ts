export const logoIcon = require('./logo_icon.webp');
