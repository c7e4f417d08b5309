import type { SpaceshipRankTeam } from '#messages/star-fleet';

const ladderItemMaxCount = 50;

/** The best guilds of a segment. `own` is the player's guild, if it races there, with the score that the race shows. */
export function ladderOf(teams: readonly SpaceshipRankTeam[], own?: SpaceshipRankTeam): SpaceshipRankTeam[] {
  const entries = teams.map((team) => (team.PlanetId === own?.PlanetId ? { ...team, score: own.score } : team));
  // The guild comes after others with the same score. On a full list it stays only if it beats the last one.
  if (own && !teams.some(({ PlanetId }) => PlanetId === own.PlanetId)) entries.push(own);
  return entries.sort((one, other) => other.score - one.score).slice(0, ladderItemMaxCount);
}
