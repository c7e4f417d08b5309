/** The fields of a car race's lane that decide its place. */
interface Lane {
  updateTime: number;
  user?: { score: number };
}

export const fuelOf = ({ user }: Lane): number => user?.score ?? 0;

/** A copy in the order of the ranking: more fuel first. With equal fuel, the lane that had it earlier is first. */
export const sortRunways = <T extends Lane>(lanes: readonly T[]): T[] =>
  [...lanes].sort((a, b) => fuelOf(b) - fuelOf(a) || a.updateTime - b.updateTime);

/** The place whose reward a lane gets. Every lane that has crossed the line gets the winner's reward. */
export const rewardedPlace = (lane: Lane, place: number, maxGasoline: number): number =>
  fuelOf(lane) === maxGasoline ? 1 : place;
