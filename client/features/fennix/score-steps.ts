/** The values that a score shows while it counts up in equal steps. The last steps may all show the goal. */
function countUp(from: number, to: number, steps: number): number[] {
  const stride = Math.ceil((to - from) / steps);
  return Array.from({ length: steps }, (_, step) => Math.min(to, from + (step + 1) * stride));
}

/** Five buns a step, but no more than twenty steps. */
export const countOfGain = (from: number, to: number): number[] =>
  countUp(from, to, Math.min(20, Math.ceil((to - from) / 5)));

/** Small results always take ten steps, or they would be over too soon. */
export const countOfResult = (score: number): number[] => (score > 50 ? countOfGain(0, score) : countUp(0, score, 10));

/** The sizes through which the mibo swells, in three gulps at most. A whole board makes it three times as large. */
export function pulsesOf(score: number): number[] {
  const helpings = Math.ceil(score / 5);
  const gulps = Math.min(helpings, 3);
  return Array.from({ length: gulps }, (_, gulp) => 1 + ((gulp + 1) * helpings) / gulps / 16);
}

/** How many buns fall on a player who has gained this many points. */
export const iconsOf = (gain: number): number => (gain > 60 ? 5 : gain > 30 ? 3 : 1);
