/** A phone's own frame knows nothing of the room inside. */
export const lightSurroundings = (_light: string) => {};
