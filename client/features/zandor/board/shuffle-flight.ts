import { rnd } from '#core/random';
import type { Point } from '#engine';

const MOVE_IN_TIMES = 15;
const ROTATION_TIMES = 80;
const CIRCLE_RADIUS_MAX = 250;
/** Degrees of the whole flight. */
const TURN = 690;

/** Where a shuffled tile is after each step: it is drawn into a whirl, which widens as it turns. */
export function shuffleFlight(from: Point, centre: Point): Point[] {
  const [x, y] = [from.x - centre.x, from.y - centre.y];
  const [outer, inner] = [Math.hypot(x, y), rnd(71, 170)];
  const swerve = rnd(-90, 90);
  const at = (radius: number, degrees: number): Point => {
    const angle = Math.atan2(y, x) + (degrees * Math.PI) / 180;
    return { x: centre.x + radius * Math.cos(angle), y: centre.y + radius * Math.sin(angle) };
  };
  const steps = (count: number, place: (part: number) => Point): Point[] =>
    Array.from({ length: count }, (_, step) => place((step + 1) / count));
  return [
    ...steps(MOVE_IN_TIMES, (part) => at(outer + (inner - outer) * part, swerve * part)),
    ...steps(ROTATION_TIMES, (part) => at(inner + (CIRCLE_RADIUS_MAX - inner) * part, swerve + (TURN - swerve) * part)),
  ];
}
