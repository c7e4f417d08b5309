/** Where a part of a toy is at a moment, seen from where it is drawn: lengths up and to the right, angles to the left. */
export interface Stand {
  x?: number;
  y?: number;
  angle?: number;
  scale?: number;
  /** In place of one scale for both. */
  wide?: number;
  tall?: number;
  /** 0 can't be seen, 1 is as drawn. */
  alpha?: number;
  /** Another drawing of the same part. */
  shows?: string;
}

const RATE = 24;

/**
 * Writes a movement down in the skeleton format. Each part, on a joint and in a slot of the same name, is told where it
 * is at every moment from 0 to 1.
 */
export function film(seconds: number, parts: Record<string, (moment: number) => Stand>): object {
  const count = Math.round(seconds * RATE);
  const bones: Record<string, object> = {};
  const slots: Record<string, object> = {};
  for (const [name, stand] of Object.entries(parts)) {
    const stands = Array.from({ length: count + 1 }, (_, index) => stand(index / count));
    const keys = (key: (stand: Stand) => object) => withoutRests(stands.map(key), (index) => (index / count) * seconds);
    bones[name] = {
      rotate: keys(({ angle = 0 }) => ({ angle: round(angle) })),
      translate: keys(({ x = 0, y = 0 }) => ({ x: round(x), y: round(y) })),
      scale: keys(({ scale = 1, wide = scale, tall = scale }) => ({ x: round(wide), y: round(tall) })),
    };
    slots[name] = {
      ...(stands.some(({ alpha }) => alpha !== undefined) && {
        color: keys(({ alpha = 1 }) => ({ color: `ffffff${hex(alpha)}` })),
      }),
      ...(stands.some(({ shows }) => shows) && { attachment: keys(({ shows = name }) => ({ name: shows })) }),
    };
  }
  return { bones, slots };
}

/** Only the keys between which something happens. */
function withoutRests(values: object[], time: (index: number) => number): object[] {
  const texts = values.map((value) => JSON.stringify(value));
  const last = texts.length - 1;
  const isRest = (index: number) =>
    index > 0 && index < last && texts[index] === texts[index - 1] && texts[index] === texts[index + 1];
  return values.flatMap((value, index) => (isRest(index) ? [] : [{ time: round(time(index)), ...value }]));
}

const round = (value: number): number => Math.round(value * 1000) / 1000;

const hex = (part: number): string =>
  Math.round(255 * Math.min(1, Math.max(0, part)))
    .toString(16)
    .padStart(2, '0');
