/** A phone moves its screen reader to a new screen by itself. */
export const meetNewScreen = () => {};
