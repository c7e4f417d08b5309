import type { JumpMissionInfo } from '#messages/seasonal-linkage';

/** A step's bar begins this far left of its bubble. It runs to the bubble's edge, and beneath it once it is reached. */
export const BAR = { x: -179, barProW: 138, barMaxW: 217 };

export function barWidth({ param, maxParam, isGot }: JumpMissionInfo, previous: number): number {
  if (isGot || param >= maxParam) return BAR.barMaxW;
  const share = Math.max(0, param - previous) / (maxParam - previous);
  return Number.isFinite(share) ? Math.floor(BAR.barProW * share) : 0;
}

/** How far a ladder of steps this wide is scrolled, so that the end of its bar is in the middle of three. */
export function calScrollX(targets: readonly number[], progress: number, width: number): number {
  const middleOf = (step: number) => width / 2 + width * step;
  const next = targets.findIndex((target) => target > progress);
  if (next === 0) return 0;
  const reached = next < 0 ? targets.length - 1 : next - 1;
  const from = targets[reached]!;
  const isBetween = next > 0 && from < progress;
  const x = isBetween
    ? middleOf(next) + BAR.x + (BAR.barProW * (progress - from)) / (targets[next]! - from)
    : middleOf(reached);
  return Math.max(0, x - 1.5 * width);
}
