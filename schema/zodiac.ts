/** The camps go by their numbers, from the rat's 1 to the pig's 12. */
export const CAMPS: readonly number[] = Array.from({ length: 12 }, (_, index) => index + 1);

/** How many days a run can be played. */
export const ZODIAC_DAYS = 7;

/** What a player's first clear of a run brings. */
export const costumeOfCamp = (camp: number): number => 2851 + camp;

/** The coins for a day's clear, by the last place of the camp that still gets them. */
export const zodiacPrizes = [
  { upTo: 1, coins: 500 },
  { upTo: 3, coins: 300 },
  { upTo: 6, coins: 200 },
  { upTo: CAMPS.length, coins: 100 },
] as const;
