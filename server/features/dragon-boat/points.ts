/** What the day's best percent in the daily game is worth: a drink at each station, with its points. */
export const STATIONS = [
  { percent: 25, drink: 90001, points: 600 },
  { percent: 50, drink: 90002, points: 1000 },
  { percent: 75, drink: 90003, points: 1400 },
  { percent: 100, drink: 90004, points: 2200 },
] as const;

export const stationsBy = (percent: number) => STATIONS.filter((station) => station.percent <= percent);

export const pointsFor = (percent: number): number => stationsBy(percent).reduce((sum, { points }) => sum + points, 0);
