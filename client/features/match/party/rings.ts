import type { Point } from '#engine';

/** The distance from one ring to the next. */
const GAP = 70;
/** Mibos on the first ring, and how many more there are on each further one. */
const FIRST = 6;
/** How far from the middle the party may reach on the screen, and half the room of a mibo. */
const REACH = 365;
const HALF = 45;
const LARGEST = 1.5;
/** The number of petals of the big circle, and how deep the notches between them are, as a part of its radius. */
const PETALS = 8;
const NOTCH = 0.2;
/** The part of the big circle's radius that stays free for the costume that was won. */
const HEART = 0.12;

/** Where somebody stands on the rings, counted from the middle. */
export interface RingPlace extends Point {
  /** The first ring is 1; 0 is the middle. */
  ring: number;
  radius: number;
  /** In degrees. */
  angle: number;
  /** Degrees to the next place on the same ring. */
  step: number;
}

export const onRing = (radius: number, angle: number): Point => ({
  x: radius * Math.cos((angle * Math.PI) / 180),
  y: radius * Math.sin((angle * Math.PI) / 180),
});

/** Spreads `count` guests over as few rings as possible. Longer rings get more of them. */
export function ringPlaces(count: number): RingPlace[] {
  let rings = 0;
  let room = 0;
  while (room < count) room += FIRST * ++rings;
  const places: RingPlace[] = [];
  for (let ring = 1; ring <= rings; ring++) {
    // The guests for this ring and all inner ones, minus those that have a place already.
    const onThis = Math.round((count * ring * (ring + 1)) / (rings * (rings + 1))) - places.length;
    const radius = GAP * ring;
    const step = 360 / onThis;
    for (let index = 0; index < onThis; index++) {
      const angle = 90 + (index + ring / 2) * step;
      places.push({ ...onRing(radius, angle), ring, radius, angle, step });
    }
  }
  return places;
}

/** The same places, with the outer rings in the shape of a flower's petals. */
export function inPetals(places: readonly RingPlace[]): RingPlace[] {
  const rings = places.at(-1)?.ring ?? 1;
  return places.map((place) => {
    const wave = Math.abs(Math.cos((PETALS * place.angle * Math.PI) / 360)) - 1;
    const outwards = place.ring / rings;
    const radius = GAP * rings * (HEART + (1 - HEART) * outwards) * (1 + NOTCH * wave * outwards);
    return { ...place, ...onRing(radius, place.angle), radius };
  });
}

/** How large the rings are drawn, so that they fill the screen. */
export const ringScale = (places: readonly RingPlace[]): number =>
  Math.min(LARGEST, REACH / (GAP * (places.at(-1)?.ring ?? 0) + HALF));
