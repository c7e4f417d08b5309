import { checkTime, formatTime } from '#core/text/time-texts';
import { SECOND } from '#schema/times';
import { DragonBoatBaseConfig } from './base-config';

/** How far a boat has come `time` seconds after the start. In each turn its points speed it up for a while. */
export function calcCurDistance(
  parts: readonly number[],
  time: number,
  { accDuration, rushKeepDuration, decDuration, normalKeepDuration, normalSpeed } = DragonBoatBaseConfig.phyMoveConfig,
): number {
  let left = Math.max(0, time - DragonBoatBaseConfig.rowingLaunchDuration);
  let [distance, speed] = [0, 0];
  const phase = (seconds: number, acceleration: number): void => {
    const passed = Math.min(seconds, left);
    distance += speed * passed + (acceleration * passed ** 2) / 2;
    speed += acceleration * passed;
    left -= passed;
  };
  for (const part of parts) {
    phase(accDuration, part * DragonBoatBaseConfig.runtimeSetting.scoreToAccRatio);
    phase(rushKeepDuration, 0);
    phase(decDuration, (normalSpeed - speed) / decDuration);
    phase(normalKeepDuration, 0);
  }
  return distance;
}

/** How far a boat comes in all turns. */
export const calcSumDistance = (parts: readonly number[], move = DragonBoatBaseConfig.phyMoveConfig): number =>
  calcCurDistance(parts, Number.POSITIVE_INFINITY, move);

/** 01天02时, or 02时03分. Unlike the game's usual text, this one counts down to 00时00分. */
export function getRemainTime(seconds: number): string {
  if (seconds < 0) return '活动已结束';
  const [days, hours, minutes] = formatTime(seconds * SECOND);
  return days > 0 ? `${checkTime(days)}天${checkTime(hours)}时` : `${checkTime(hours)}时${checkTime(minutes)}分`;
}
