import type { Move, Stance } from '../../mascot/motion';
import { flight, once, swing, through } from '../../mascot/steps';

// The airplane and the mibo on its swing are two figures that go the same way. Times are seconds, lengths the map's.

/** The airplane comes, the mibo hops on, and they are gone; they come, it hops off, and the airplane is gone. */
export const TIMES = { comes: 0.9, leaves: 1.3, returns: 1.2, lands: 0.9 };
/** How high the seat hangs while the airplane hovers. */
export const SEAT = 22;
/** The map shows mibos at this scale. */
const MIBO_SCALE = 0.5;

const rushing = (part: number) => Math.max(0, part) ** 2.2;

/** Where the swing is on its way in, and out, seen from where it hovers. */
export const wayIn = (part: number) => ({ x: -760 * rushing(1 - part), y: 520 * rushing(1 - part) });
export const wayOut = (part: number) => ({
  x: 760 * rushing((part - 0.25) / 0.75),
  y: 620 * rushing((part - 0.25) / 0.75),
});

const swinging = ({ x, y }: { x: number; y: number }, height: number, part: number): Stance => ({
  x: x / MIBO_SCALE,
  up: (y + height) / MIBO_SCALE,
  left: { raise: 44 },
  right: { raise: 44 },
  leftFoot: { turn: swing(part, 3) * 14 },
  rightFoot: { turn: swing(part, 3, 0.5) * 14 },
  eyes: 'happy',
  mouth: 'laugh',
  shadow: height < SEAT,
});

const ARRIVAL = TIMES.returns + TIMES.lands;
const HOVERS = TIMES.returns / ARRIVAL;

/** How the mibo moves on the swing. */
export const lifts: Record<string, Move> = {
  lift_01: once(TIMES.leaves, (part) =>
    swinging(wayOut(part), through([0, 0], [0.2, SEAT])(part) + flight(part, 0, 0.25) * 30, part),
  ),
  lift_02: once(ARRIVAL, (part) => {
    const height = through([HOVERS, SEAT], [HOVERS + 0.16, 0])(part) + flight(part, HOVERS, HOVERS + 0.16) * 26;
    const waves = part > HOVERS + 0.16;
    return {
      ...swinging(wayIn(part / HOVERS), height, part),
      tall: 1 - flight(part, HOVERS + 0.16, HOVERS + 0.28) * 0.16,
      ...(waves && { left: {}, right: { raise: 58 + swing(part, 8) * 14 }, leftFoot: {}, rightFoot: {}, look: 0.6 }),
    };
  }),
};
