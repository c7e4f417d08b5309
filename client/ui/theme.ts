/** The colours of everything the engine draws. `content/drawing.ts` has the same for the pictures. */
export const colours = {
  ink: 0x4a3b52,
  cream: 0xfff8e8,
  sky: 0xb9c8ff,
  white: 0xffffff,
} as const;
