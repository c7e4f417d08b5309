/** The costumes that only sign-ins give. The ten-day boards have one for the fifth day and one for the last. */
export const signInCostumes = {
  rocket: 2601,
  anniversary: [2602, 2603],
  spring: [2604, 2605],
  newYear: 2606,
  returning: 663,
} as const;

/** The theme of blocks that each sign-in gives, piece by piece. */
export const signInThemes = { rocket: 211, anniversary: 212, spring: 213 } as const;
