/** 330 by 420 points: an evening sky, and from 175 down the page for words. */
export const welcomeBackground = require('./recall_modal_bg.webp');
