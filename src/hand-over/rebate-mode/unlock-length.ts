/*
 * Works out the length of an unlock from typed digits, a slider or a kept value. Each function
 * returns a new UnlockLength or the one it was given, and the caller passes in the credit each
 * time. An edit runs from beginEdit through typeDigits to commitEdit; until then the typed text
 * lives in edit and may exceed the credit. Limits are applied when the edit is committed.
 */
import { formatRebateDuration } from '@/focus-engine';

/** How long the phone is needed: typed digit by digit, or slid. */
export interface UnlockLength {
  text: string;
  /** While somebody types. */
  edit: { text: string; typed: string; at: number; before: string } | null;
}

const USUAL_SECONDS = 30;
const MOST_DIGITS = 6;

/** "12:30", "1:00:00", "130" for a minute and a half; 0 for what is no length. */
export function parseUnlockDurationInput(input: string) {
  const text = input.trim();
  // "130" splits into 1 and 30 and gives 90; for "5" the front part is empty, which Number turns
  // into 0.
  if (/^\d+$/.test(text)) return Number(text.slice(0, -2)) * 60 + Number(text.slice(-2));
  if (!/^\d+(:\d{1,2}){1,2}$/.test(text)) return 0;
  // Each further part multiplies the sum by 60: "1:00:05" goes 1, 60, 3605.
  return text.split(':').reduce((sum, part) => sum * 60 + Number(part), 0);
}

/**
 * The lower bound wins, so a credit of 0 would still give 1; normalizeUnlockDurationSeconds and
 * commitEdit therefore look at the credit first.
 */
const within = (seconds: number, credit: number) => Math.max(1, Math.min(seconds, credit));

/** What is kept from last time may be too long for today's credit, or missing. */
export function normalizeUnlockDurationSeconds(stored: unknown, credit: number) {
  if (credit === 0) return 0;
  const seconds = Math.floor(Number(stored));
  return within(Number.isFinite(seconds) && seconds > 0 ? seconds : USUAL_SECONDS, credit);
}

export const lengthOf = (seconds: number): UnlockLength => ({
  text: formatRebateDuration(seconds),
  edit: null,
});

export const selectedSeconds = ({ text }: UnlockLength, credit: number) =>
  normalizeUnlockDurationSeconds(parseUnlockDurationInput(text), credit);

export const shownLength = (length: UnlockLength, credit: number) =>
  length.edit?.text ?? formatRebateDuration(selectedSeconds(length, credit));

const isDigit = (text: string, at: number) => /\d/.test(text[at] ?? '');

/**
 * Skips colons: in "10:30" the digit after place 1 is at place 3. Where no digit follows, the same
 * place comes back, which typeDigits reads as the end.
 */
function digitBeside(text: string, at: number, step: 1 | -1) {
  let next = at + step;
  while (next >= 0 && next < text.length && !isDigit(text, next)) next += step;
  return isDigit(text, next) ? next : at;
}

/**
 * Typing starts on the first digit and overwrites; before keeps the text to return to if the
 * result is no length.
 */
export function beginEdit(length: UnlockLength, credit: number): UnlockLength {
  const text = shownLength(length, credit);
  return { text, edit: { text, typed: '', at: 0, before: text } };
}

/** The content of the field in which nobody sees anything: only its digits count. */
export function typeDigits(length: UnlockLength, content: string, credit: number): UnlockLength {
  if (!length.edit) return length;
  const typed = content.replace(/\D/g, '').slice(0, MOST_DIGITS);
  let { text, at } = length.edit;
  const { typed: known, before } = length.edit;
  // A shorter content means something was deleted. The place moves back by one digit, and the text
  // stays until it is overwritten.
  if (typed.length < known.length) {
    return { ...length, edit: { text, typed, at: digitBeside(text, at, -1), before } };
  }
  // The content holds all digits since the edit began, so just those beyond the known ones are
  // new.
  for (const digit of typed.slice(known.length)) {
    text = text.slice(0, at) + digit + text.slice(at + 1);
    const next = digitBeside(text, at, 1);
    // The last digit has been filled, so the edit ends by itself.
    if (next === at) return commitEdit({ text, edit: { text, typed, at, before } }, credit);
    at = next;
  }
  return { text, edit: { text, typed, at, before } };
}

/**
 * "00:00" or a missing credit restores the text from before the edit; anything longer than the
 * credit is cut to it.
 */
export function commitEdit(length: UnlockLength, credit: number): UnlockLength {
  if (!length.edit) return length;
  const seconds = parseUnlockDurationInput(length.edit.text);
  return seconds > 0 && credit > 0
    ? lengthOf(within(seconds, credit))
    : { text: length.edit.before, edit: null };
}

export const slideStep = (credit: number) => (credit <= 60 ? 1 : 30);

export function slideTo(fraction: number, credit: number): UnlockLength {
  const step = slideStep(credit);
  const part = Math.min(1, Math.max(0, fraction)) * credit;
  // At least one step, then cut to the credit: with 80 seconds, the far end rounds to 90 and
  // becomes 80, and the near end gives 30.
  return lengthOf(within(Math.max(step, Math.round(part / step) * step), credit));
}
