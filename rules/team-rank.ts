/** What decides the place of a guild's team in its room. */
export interface Standing {
  id: number;
  score: number;
  /** When the score last changed. */
  updateTime: number;
}

/** For sorting, the winner first: the higher score, then the earlier one, then the lower id. */
export const byTeamRank = (one: Standing, other: Standing): number =>
  other.score - one.score || one.updateTime - other.updateTime || one.id - other.id;
