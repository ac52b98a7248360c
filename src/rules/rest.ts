/** Every so many full minutes of focus earn so many minutes of rest. */
export const REST_EARNED = { everyMinutes: 20, minutes: 5 };

export const earnedRestSeconds = (focusedSeconds: number) =>
  Math.floor(focusedSeconds / (REST_EARNED.everyMinutes * 60)) * REST_EARNED.minutes * 60;
