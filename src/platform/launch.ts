/** Runs the app's first line. In the browser the simulated phone may lie there with the app closed. */
export const whenOpened = (start: () => void): void => start();
