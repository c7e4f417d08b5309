/** The names under which the device keeps texts. */
export enum STORAGEKEY {
  // Plain texts, under the same key on every host.
  /** The player's save, and its check value. */
  GAMEUSERLOCALDATA = 'gameUserLocalData',
  GAMEUSERLOCALDATA_CRC = 'gameUserLocalDataCrc',
  /** Results that the server doesn't have yet. */
  GameDailyPassData = 'GameDailyPassData',
  GameTopicPassData = 'GameTopicPassData',
  GameFoldPassData = 'GameFoldPassData',
  GameMovePassData = 'GameMovePassData',
  GameRefluxPassData = 'GameRefluxPassData',
  GameZodiacPassData = 'GameZodiacPassData',
  GameReturnLevelPassData = 'GameReturnLevelPassData',
  GameThemePassData = 'GameThemePassData',
  /** Who the player is on the test servers. */
  BetaOpenId = 'BetaOpenId',
  /** The WeChat shop, with the time at which it is out of date. */
  WxShopInfoCache = 'WxShopInfoCache',

  // Items that may expire.
  DataVersion = 'DataVersion',
  AppVersion = 'AppVersion',
  /** The WeChat name with which the player asked for a place on the test servers. */
  BetaWxName = 'BetaWxName',
  /** The ranking of the provinces. */
  RANKDATANEW = 'RANKDATANEW',
  /** More of the day's play: what players called out, the best, the topic's results, the levels. */
  BULLETDATA = 'BULLETDATA',
  STAGEDATA = 'STAGEDATA',
  TOPICMATCHRECORD = 'TOPICMATCHRECORD',
  GAMEDAILYLEVELDATA = 'GAMEDAILYLEVELDATA',
  GAMETOPICLEVELDATA = 'GAMETOPICLEVELDATA',
  /** How many seconds the player took to win today's challenge. */
  ClearanceTime = 'ClearanceTime',
  DailyFail = 'DailyFail',
  ItemData = 'ItemData',
  DragonBoatScore = 'DragonBoatScore',
  /** When the start of the game began. */
  startTime = '__start_time__',
  /** The ad-free purchase. */
  AdsBuyData = 'AdsBuyData',
  /** The store is to open by itself. */
  AutoAlertShop = 'auto_alert_shop_page',
  /** How many rewarded videos were watched. */
  AdInfo = 'adInfo',
  UseAdItem = 'UseAdItem',
  WorldEat = 'WorldEat',
  WorldFail = 'WorldFail',
  ZandorFailCount = 'ZandorFailCount',
  RaceDailyData = 'RaceDailyData',
  ZodiacRace = 'ZodiacRace',
  FennixData = 'FennixData',
  BoardInfo = 'BoardInfo',
  /** The player last came by a shared card. This is the time at which it was shared. */
  LastShareCard = 'last-share-card-ts',
  InvalidShareCacheKey = 'InvalidShareCacheKey',
  CardLastGiftCacheKey = 'CardLastGiftCacheKey',
  UseOwnBlockNew = 'UseOwnBlockNew',
  /** The promotion of other games: its entries, how often they were shown, and what was earned. */
  CPSGameData = 'CPSGameData',
  CPSShowCache = 'CPSShowCache',
  CPSJumpRewardCache = 'CPSJumpRewardCache',

  // What the player has seen or done, some of it for a day.
  SkinNewChecked = 'SkinNewChecked',
  showCollection = 'showCollection',
  UseOwnBlockTips = 'UseOwnBlockTips',
  ItemUseGuide = 'ItemUseGuide',
  OpenWorldHelpFollow = 'OpenWorldHelpFollow',
  ZandorShowClick = 'ZandorShowClick',
  FennixFreeShow = 'FennixFreeShow',
  OpenPageWxClick = 'OpenPageWxClick',
  TtSidebarClick = 'TtSidebarClick',
  KsSidebarClick = 'KsSidebarClick',
  TtGameStationClick = 'TtGameStationClick',
  TTSmallPayment = 'TTSmallPayment',
  TtAdUser = 'TtAdUser',
  drawVote = 'draw-skin-checked',
  entryGiftClick = 'entryGiftClick',
  SpringSignClick = 'SpringSignClick',
  AnnualSummary = 'AnnualSummary',
  themeLevelTip = 'themeLevelTip',
  WelfareWeek = 'WelfareWeek',
  MiboSpreadOpen = 'MiboSpreadOpen',
  selectAddressTime = 'selectAddressTime',
  IpPrivacyTip = 'IpPrivacyTip',
  InviteAwardShowNew = 'InviteAwardShowNew',
  BlockGuideNew = 'BlockGuideNew',
  LoginActivityShowed = 'LoginActivityShowed',
  TtRecordClick = 'TtRecordClick',

  // Left behind by older clients. The client removes them.
  /** Stands at the beginning of many keys. */
  GAMEMAP = 'GAMEMAP_',
  MIBOCLOTHESDATA = 'MIBOCLOTHESDATA',
  CollectGuide = 'CollectGuide',
  BlockGuide = 'BlockGuide',
  MenuGuide = 'MenuGuide',
  WorldRefreshMibo = 'WorldRefreshMibo',
}
