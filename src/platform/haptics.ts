import * as Haptics from 'expo-haptics';

/** Short pulses under the finger; a device without them stays still. */
export const haptics = {
  tick: () => quietly(Haptics.selectionAsync()),
  soft: () => quietly(Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Light)),
  strong: () => quietly(Haptics.impactAsync(Haptics.ImpactFeedbackStyle.Heavy)),
};

function quietly(pulse: Promise<void>) {
  pulse.catch(() => {});
}
