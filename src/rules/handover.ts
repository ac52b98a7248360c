/** What it costs in endorphin to take the phone back from a companion who was not asked. */
export const TAKE_BACK_PRICE = 20;

const A_REAL_REASON = 20; // characters

/**
 * Whether the companion lets go: with the second message, whatever it says, or at once for somebody
 * who explains. A rule, so that nobody depends on the mood of a language model.
 */
export const letsGo = (message: string, asked: number) =>
  asked >= 2 || Array.from(message.trim()).length >= A_REAL_REASON;

const PLAIN_WISH =
  /我|想|要|把|能|可以|手机|还|拿|给|回|来|快|点|请|求|吗|吧|啦|了|呀|\b(?:please|pls|can|could|may|i|want|need|my|the|phone|back|give|me|it|now|have|get|return|hand|to|you|hey|hi)\b/gi;

/** "Give it back" tells no reason, "call my mum" does. */
export const saysWhatFor = (message: string) =>
  message.replace(PLAIN_WISH, '').replace(/[^\p{L}\p{N}]/gu, '').length >= 2;
