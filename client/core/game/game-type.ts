/** What is played. Its number and its name also go to the server and to the analytics. */
export enum GAMETYPE {
  Invalid = -1,
  /** The hall. */
  GAMEMAIN = 0,
  GAMETOMB = 1,
  GAMELEVEL = 2,
  /** The daily challenge of two levels. */
  GAMEDAILY = 3,
  /** Topic levels. */
  GAMETOPIC = 4,
  /** Tag levels. */
  GAMEFOLD = 5,
  /** The world map and its levels. */
  GAME_WORLD = 6,
  /** The guild. */
  GAME_Planet = 7,
  GAME_Mahjong = 8,
  /** Limited-time levels. */
  REFLUX = 9,
  /** The block-moving game; it is played from the guild. */
  GAME_Zandor = 10,
  /** The make-ten game. */
  GAME_Fennix = 11,
  /** An activity that has a game of its own. */
  Game_Activity = 12,
  GAME_Zodiac = 13,
  GAME_StackCard = 14,
  /** Levels for players who come back. */
  GAME_ReturnLevel = 15,
  GAME_Theme = 16,
  GAME_ThemeLevel = 17,
}

/** What the game scene shows. Features return to the hall with `COMMON`. */
export enum MODULETYPE {
  COMMON = 0,
  TOPIC = 1,
  WORLD = 3,
  PLANET = 4,
  MAHJONG = 5,
  FENNIX = 7,
  ZANDOR = 8,
  STACK_CARD = 10,
  Theme = 11,
}
