/** Scan, agree, talk; 390 by 164 points. */
export const wechatSteps = require('./wechat_steps.webp');
