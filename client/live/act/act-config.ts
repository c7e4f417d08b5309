import { GAMETYPE } from '#core/game/game-type';

/** The kinds of acts. They are made, ticked and asked in this order. */
export enum EActType {
  None,
  StarFleetRankRace,
  StarFleetSlot,
  MonthlyCard,
  PassPackage,
  CardCollect,
  RaceRank,
  RaceSprint,
  DragonBoatRace,
  MoonSign,
  ZodiacSign,
  AnnualSummary,
  MiboRally,
  RaceCar,
  JumpToOtherGame,
  Anniversary,
  MarketLinkage,
  SpringFortune,
  RefluxCheckin,
  ReturnPlayer,
  HuaweiLogin,
  AnniversarySign,
  Theme,
  KsAddDesktop,
  WelfareWeek,
  DrawSkinVote,
  WeeklyCardPackage,
  SleepGame,
  MiboShearing,
  QqShareAct,
  HorseYear,
}

/** Only an `Active` act is ticked, has an entrance and may pop up. */
export enum EActState {
  None,
  Active,
  Inactive,
}

/** Later entries pop up first. An act also tells its own events apart by their priority. */
export enum EActPriority {
  CardCollectEntrance,
  HorseYearPop,
  MiboRallyStartPop,
  CardShareGain,
  MonthlyCardPop,
  SpringFortuneProceedAni,
  AnniversaryProceedAni,
  AnniversaryStartPop,
  LinkageStartPop,
  StarFleetSettle,
  StarFleetWelcome,
  CardCollectWelcome,
  StackFreePop,
  RaceCarWelcome,
  DragonBoatRaceWelcome,
  DragonBoatRaceSettle,
  MoonSignCanSign,
  RefluxCheckinCanSign,
  MiboRaceRankEnd,
  MiboRaceGetCarrot,
  WatchMiboRaceDailyRank,
  ReturnPlayerWelcome,
  HuaweiLoginActRewardPop,
  KsAddDesktopActRewardPop,
  ThemeStartPop,
  WelfareWeekAct,
  DrawSkinVotePop,
  SleepGame,
  MiboShearing,
}

export enum EActEventState {
  None,
  /** The act is still deciding; nothing pops up in its scene meanwhile. */
  Blocking,
  /** The event has had its turn. */
  Yield,
  WaitFocus,
  Focusing,
  /** The event has had its turn, and can't ask for another one. */
  Focused,
}

/** The screens that have entrances and pop-ups. */
export enum EActSceneType {
  MainScene,
  Planet,
  MoveWorld,
}

/** What the player must be playing for something to pop up in a scene. */
export const ActSceneTypeExecutableMap: Record<EActSceneType, readonly GAMETYPE[]> = {
  [EActSceneType.MainScene]: [GAMETYPE.GAMEMAIN],
  [EActSceneType.Planet]: [GAMETYPE.GAME_Planet],
  [EActSceneType.MoveWorld]: [GAMETYPE.GAME_WORLD],
};

/** Where in a scene an entrance stands. */
export enum EActEntranceContainerType {
  BottomCenter = 1,
  BottomLeft,
  BottomRight,
  TopCenter,
  TopLeft,
  TopRight,
}

/** One occasion on which an act pops up. */
export interface ActEventConfig {
  actType: EActType;
  sceneType: EActSceneType;
  /** For the log. */
  eventName: string;
  priority: EActPriority;
  state: EActEventState;
}

/** One button that leads to an act. */
export interface ActEntranceConfig {
  actType: EActType;
  sceneType: EActSceneType;
  ECType: EActEntranceContainerType;
  /** Its root has an `ActEntranceComp`. */
  PrefabPath: string;
  /** The lowest comes first. Without a number the entrance comes after those that are there already. */
  ZOrder?: number;
}
