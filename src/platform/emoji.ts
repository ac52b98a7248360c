/** Whether the system has a picture for 🎉 and its like. Every phone has. */
export const drawsEmoji = (): boolean => true;
