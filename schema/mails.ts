/** Which words a mail has, and in brackets the values that they need. `content/tables/mails.ts` has the words. */
export enum MailType {
  /** It brings its own title and text. */
  Own = 0,
  /** A place in the day's race, and in the week's (time, rank). */
  RaceRank = 1,
  RaceWeekRank = 4,
  /** The end of a race season (segment, inherit); the second begins with (last_season, current_season). */
  RaceSeason = 2,
  RaceSeasons = 30,
  /** (n) */
  RaceSeasonEmpty = 3,
  /** Sent instead of a costume or blocks, when the player has them all. */
  CostumeAdvance = 5,
  BlockAdvance = 19,
  /** The costume of a division (current_season, inherit). */
  LastSeasonCostume = 6,
  SeasonCostume = 7,
  /** (prank) */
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
  /** (name); the mail's id is that of the invitation. */
  PlanetInvite = 26,
  LotteryLuck = 20,
  /** (rank) */
  LotteryPrize = 21,
  LotteryBlank = 22,
  LotteryThanks = 42,
  Referral = 31,
  PromotionWall = 43,
  Subscription = 44,
  Sidebar = 45,
  /** (days) */
  Membership = 32,
  DailyShop = 34,
  /** (air_segment, air_inherit) */
  FleetSeason = 36,
  Package = 40,
  /** (title, content as "id*count&id*count") */
  NamedPackage = 41,
  /** What was left when an activity ended. One that needs its own words takes 11, 23 to 25, 27 to 29, 33, 37 or 39. */
  Unclaimed = 9,
}
