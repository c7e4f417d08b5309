/** The kind of a reward. It decides how the reward is shown, and what the player gets. */
export enum ItemType {
  /** A costume; its id is the costume's. */
  skin = 1,
  /** Something that players count. */
  prop = 2,
  /** A picture for blocks; its id is the block's. */
  block = 3,
  blockRandom = 4,
  /** Costumes to come, for players who have them all. */
  advanceSkin = 5,
  package = 6,
  nationalScore = 7,
  /** Exchanged for a costume or a block of the player's choice. */
  randomSkinAndBlock = 8,
  dragonBoatScore = 9,
  raceCarFuel = 10,
  acorn = 11,
  /** Blocks to come, for players who have them all. */
  advanceBlock = 12,
  /** Only shown in lists. Nobody gets it. */
  ClientShow = 13,
  miboRally = 14,
  /** A card to collect; its id is the card's. */
  Card = 15,
  LuckyWheelItem = 16,
  CardBox = 17,
  GachaCoin = 18,
  Diamond = 20,
  Mushroom = 22,
  WorldMoveCard = 24,
  RandomTreasure = 25,
  /** A chest from which the player picks. */
  OptionalTreasure = 26,
}

/** The items that code names. `content/items/` has them all. */
export enum ItemId {
  None = 0,
  /** Fills the three props of a game. */
  AdCard = 2001,
  /** The coin of the guilds. */
  PlanetCoin = 2011,
  AdvanceSkin = 50001,
  RandomSkin = 50002,
  LimitSkinCard = 80001,
  LimitBlockCard = 80003,
  /** Fuel of the car race. */
  gas = 100007,
  Scissors = 100014,
  acorn = 110001,
  acorn2 = 110002,
  AnniversaryNut = 110003,
  /** Whichever card of the season the server draws. */
  AnyCard = 150000,
  NormalCardBox = 170001,
  AdvancedCardBox = 170002,
  RareCardBox = 170003,
  GachaCoin = 180001,
  Diamond = 200000,
  Mushroom = 220001,
  /** Only a picture, for the blocks of a lucky bag. */
  RedEnvelope = 230001,
  WorldMoveCard = 240001,
  RandomTreasure = 250001,
  OptionalTreasure = 260001,
}

/** The tier of each box of cards, and how many cards it holds. */
export const cardBoxes: Record<number, { tier: number; size: number }> = {
  [ItemId.NormalCardBox]: { tier: 1, size: 1 },
  [ItemId.AdvancedCardBox]: { tier: 2, size: 3 },
  [ItemId.RareCardBox]: { tier: 3, size: 3 },
};
