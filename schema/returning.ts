/** How long a player was away. Every kind but the first is a returning player. */
export enum EReturnType {
  Normal = 0,
  Return7 = 1,
  Return14 = 2,
  Return30 = 3,
  /** One of the game's makers. They may draw any number of levels. */
  GM = 4,
  /** Came back after thirty days, by an advertisement. */
  Advert30 = 5,
}
