/** Fields that hold a colour are known by their names. */
const isColour = (field: string): boolean => /^tint$|colour$/i.test(field);

/** A colour between two others. Red, green and blue are mixed separately. */
export function mixColours(from: number, to: number, ratio: number): number {
  let mixed = 0;
  for (let shift = 0; shift <= 16; shift += 8) {
    const byte = ((from >> shift) & 0xff) * (1 - ratio) + ((to >> shift) & 0xff) * ratio;
    // Easings overshoot, and a byte must not spill into its neighbour.
    mixed |= Math.min(0xff, Math.max(0, Math.round(byte))) << shift;
  }
  return mixed;
}

const mixNumbers = (from: number, to: number, ratio: number): number => from * (1 - ratio) + to * ratio;

/** How a field gets from one value to another. */
export const mixerOf = (field: string) => (isColour(field) ? mixColours : mixNumbers);
