import type { CozyRoom } from '@/core/api/cozy-room';

/** What is true in this room: all that is drawn and said comes from here. */
export let truth: CozyRoom;

export function learn(room: CozyRoom) {
  truth = room;
}

export const isNight = () => truth.hour < 5 || truth.hour >= 20;

export const sky = () => (truth.weather === 'clear' && isNight() ? 'stars' : truth.weather);

export const isWatered = () => truth.left.wateredOn === truth.day;

/** From the third visit on there is something to be found on your cup. */
export const hasSurprise = () => truth.visits > 2 && !truth.left.painted;
