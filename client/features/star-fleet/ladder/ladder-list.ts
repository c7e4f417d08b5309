import type { SpaceshipRankTeam } from '#messages/star-fleet';

const ladderItemMaxCount = 50;

/** The best of a segment. In the player's own, their guild takes part with the score that they know. */
export function ladderOf(teams: readonly SpaceshipRankTeam[], own?: SpaceshipRankTeam): SpaceshipRankTeam[] {
  const entries = teams.map((team) => (team.PlanetId === own?.PlanetId ? { ...team, score: own.score } : team));
  // Behind those with as much: so it is cut off again unless it beats the last of a full list.
  if (own && !teams.some(({ PlanetId }) => PlanetId === own.PlanetId)) entries.push(own);
  return entries.sort((one, other) => other.score - one.score).slice(0, ladderItemMaxCount);
}
