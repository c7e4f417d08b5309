/** Hooks: what is heard and felt. What the player switched off is decided there, not by who asks. */
export const feedback = {
  playSound: (_path: string): void => {},
  vibrate: (): void => {},
};
