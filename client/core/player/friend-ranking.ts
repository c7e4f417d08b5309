/** What the ranking of friends shows. The host draws it in a program of its own, which knows these words. */
export enum SubContextShowType {
  friendRank = 'friendRank',
  todayRank = 'todayRank',
  fennixRank = 'fennixRank',
  stackCardRank = 'stackCardRank',
  reset = 'reset',
}

/** How a new score changes that ranking. */
export enum RefreshType {
  add = 'add',
}
