/** When the person opened the app. */
export const openedAt = Date.now();
