/** What it costs in endorphin to take the phone back from a companion who was not asked. */
export const TAKE_BACK_PRICE = 20;

const A_REAL_REASON = 20; // characters

/**
 * Whether the companion lets go: with the second message, whatever it says, or at once for somebody
 * who explains. A rule, so that nobody depends on the mood of a language model.
 */
export const letsGo = (message: string, asked: number) =>
  asked >= 2 || Array.from(message.trim()).length >= A_REAL_REASON;
