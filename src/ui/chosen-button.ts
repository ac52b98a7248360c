/** How a screen reader is told that a button stands for what is chosen. */
export const chosenButton = (chosen: boolean): object => ({ 'aria-selected': chosen });
