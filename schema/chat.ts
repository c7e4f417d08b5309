/** What a link in a chat leads to. Its `content` is the id of the room, or of the card. */
export enum ChatSubType {
  JoinPlanet = 1,
  MahjongInvite = 201,
  CardAsk = 202,
}

/** The most UTF-16 units of a message, and of what goes into a bottle. */
export const chatLengths = { private: 100, planet: 100, world: 50, wish: 60, comment: 50 } as const;
