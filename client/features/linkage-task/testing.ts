/** The options of a game on the first day of the linked game's run, and of the partner's. */
export const ladderDay = { activities: ['linked-game'], day: 37 };
export const partnerDay = { activities: ['takeaway'], day: 48 };
