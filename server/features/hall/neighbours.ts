import { RankUser } from '#messages/hall';
import { XorShift } from '#rules/xor-shift';
import type { Clock } from '../../frame/clock';

export interface Area {
  adCode: string;
  provinceCode: string;
  cityCode: string;
}

/** Somebody who plays today, and where they live. */
export interface Ranked {
  area: Area;
  user: RankUser;
}

const aDay = 4000;
const day = 86_400_000;
/** Those that anybody may wear. */
const costumes = 20;

/**
 * Nobody plays here alone: neighbours come one after another all through the day. The same day has the same ones, and
 * every third wins.
 */
export function neighbours(areas: readonly Area[], clock: Clock): Ranked[] {
  const random = new XorShift([Number(clock.day), 1, 2, 3]);
  const draw = (below: number) => Math.floor(random.random() * below);
  const divided = new Set(
    areas.flatMap(({ adCode, provinceCode, cityCode }) => [provinceCode, cityCode].filter((code) => code !== adCode)),
  );
  const homes = areas.filter(({ adCode }) => !divided.has(adCode));
  const midnight = new Date(clock.now).setHours(0, 0, 0, 0);
  return Array.from({ length: aDay }, (_, index) => ({
    area: homes[draw(homes.length)]!,
    user: new RankUser({
      uid: 1_000_000 + index,
      skin: 1 + draw(costumes),
      state: draw(3) === 0 ? 1 : 2,
      fail: draw(40),
      ts: midnight + draw(day),
    }),
  })).filter(({ user }) => user.ts <= clock.now);
}
