/** The camps go by their numbers, from the rat's 1 to the pig's 12. */
export const CAMPS: readonly number[] = Array.from({ length: 12 }, (_, index) => index + 1);

/** How many days a run can be played. */
export const ZODIAC_DAYS = 7;

/** The costume for a player's first clear in a run. */
export const costumeOfCamp = (camp: number): number => 2851 + camp;

/** The coins for clearing the day's level, by the camp's place. `upTo` is the last place that gets them. */
export const zodiacPrizes = [
  { upTo: 1, coins: 500 },
  { upTo: 3, coins: 300 },
  { upTo: 6, coins: 200 },
  { upTo: CAMPS.length, coins: 100 },
] as const;
