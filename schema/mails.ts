/** Which text a mail has. The texts are in `content/tables/mails.ts`; "needs" names the values that a text shows. */
export enum MailType {
  /** It brings its own title and text. */
  Own = 0,
  /** A place in the day's race, and in the week's. Both need time and rank. */
  RaceRank = 1,
  RaceWeekRank = 4,
  /** The end of a race season. Both need segment and inherit, the second also last_season and current_season. */
  RaceSeason = 2,
  RaceSeasons = 30,
  /** Needs n. */
  RaceSeasonEmpty = 3,
  /** Sent instead of a costume or blocks, when the player has them all. */
  CostumeAdvance = 5,
  BlockAdvance = 19,
  /** The costume of a division. Both need current_season and inherit. */
  LastSeasonCostume = 6,
  SeasonCostume = 7,
  /** Needs prank. */
  PeakMatch = 8,
  CommunityGift = 10,
  FollowGift = 38,
  CircleJoin = 12,
  CircleLike = 13,
  CircleComment = 14,
  CirclePost = 15,
  PlanetRefused = 16,
  PlanetRemoved = 17,
  PlanetAdmitted = 18,
  /** Needs name. The mail's id is that of the invitation. */
  PlanetInvite = 26,
  LotteryLuck = 20,
  /** Needs rank. */
  LotteryPrize = 21,
  LotteryBlank = 22,
  LotteryThanks = 42,
  Referral = 31,
  PromotionWall = 43,
  Subscription = 44,
  Sidebar = 45,
  /** Needs days. */
  Membership = 32,
  DailyShop = 34,
  /** Needs air_segment and air_inherit. */
  FleetSeason = 36,
  Package = 40,
  /** Needs title, and content as "id*count&id*count". */
  NamedPackage = 41,
  /** Rewards left unclaimed when an activity ended. 11, 23 to 25, 27 to 29, 33, 37 and 39 are for words of its own. */
  Unclaimed = 9,
}
