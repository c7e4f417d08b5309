/*
 * Gives the prefabs of screens and dialogs short names, and ties to each name the type of data
 * that its opener must pass. Two plain tables are merged into `paths`, which feeds both sides: the
 * compiler derives the names and their data types from it, and at load time `ResConfig` is built
 * from it with one `ResStruct` per name. Features add rows to `Dialogs` by declaration merging,
 * which changes types and nothing at run time. A new entry in a table is therefore enough to make
 * its name known to `ResConfig`, `Prefabs` and `pathOfPrefab`.
 */
import type { PrefabTable } from '#engine';

/**
 * The data that a dialog is opened with, by its name in `ResConfig`. The feature adds the row: in its door, or beside
 * the dialog when no other feature opens it. A dialog without a row takes no data.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface Dialogs {}

/** For a dialog that takes no data. */
export type NoData = Record<string, never>;

/** A dialog or a module by the path of its prefab. Two of the same path mean the same dialog. */
export class ResStruct<Data = unknown> {
  /** Only the compiler sees it. */
  declare readonly takes: Data;

  /**
   * The path is all that an instance holds at run time. `declare` emits no field, so reading
   * `takes` there gives undefined. The compiler needs it nonetheless: with `path` alone,
   * structures for different data would have the same shape and could be swapped without an error.
   * `Data` can't be inferred from the argument either, so a plain `new ResStruct(path)` has
   * unknown data, and the cast on `ResConfig` supplies the precise type. Two instances made from
   * one path are separate objects, so compare their `path` and not the instances.
   */
  constructor(readonly path: string) {}
}

/** The hall, the board, and modules that fill the screen: nobody opens them as dialogs. */
const views = {
  mainLayer: 'hall/prefab/main-layer',
  miboMove: 'mibo-move/prefab/mibo-move',
  planet: 'planet/prefab/planet',
  mahjong: 'mahjong/prefab/mahjong',
  zandor: 'zandor/prefab/zandor',
  fennix: 'fennix/prefab/fennix',
  stackCard: 'stack-card/prefab/stack-card',
  theme: 'theme/prefab/theme',
  gameLayer: 'match/prefab/game-layer',
  themeModePrefab: 'match/prefab/theme-cake-game-layer',
  matchMode: 'match/prefab/match-mode',
};

/**
 * The table has no type annotation on purpose of its keys: declared as a record of strings, it
 * would widen `Name` to any string, and misspelt names would compile. Being listed here and not in
 * `views` also matters, as a name here without a row in `Dialogs` takes `NoData`, while one there
 * takes unknown. When a key is renamed, its row must be renamed too, or the row no longer applies
 * and the dialog falls back to `NoData`. Paths can't be worked out from keys: `dialogRegression`
 * leads to `dialog-reflux-anniversary`. The compiler sees them as plain strings and doesn't check
 * that a prefab exists.
 */
const dialogs = {
  // Dialogs that all features use.
  confirmTipPop: 'pop-dialog/dialog-confirm-tip/prefab/dialog-confirm-tip',
  commonSecondaryPop: 'pop-dialog/dialog-common-secondary/prefab/dialog-common-secondary',
  commonSecondaryPop2: 'pop-dialog/dialog-common-secondary/prefab/dialog-common-secondary2',
  gameLoading: 'pop-dialog/dialog-gameLoading/prefab/gameLoading',
  universalRulePop: 'pop-dialog/dialog-universal-rule-pop/dialog-universal-rule-pop',
  btnPop: 'pop-dialog/dialog-btn-guide/prefab/btnGuidePop',
  netErrPop: 'pop-dialog/dialog-net-err/prefab/netErrPop',
  loginErrPop: 'pop-dialog/dialog-login-err/prefab/loginErrPop',
  itemNewPop: 'pop-dialog/dialog-item-details/prefab/itemNewPop',
  itemDetailsPop: 'pop-dialog/dialog-item-details/prefab/itemDetailsPop',
  flyItemPop: 'pop-dialog/dialog-fly-item/prefab/fly-item-pop',
  dialogRewardPreview: 'pop-dialog/dialog-reward-preview/prefab/dialog-reward-preview',
  activitySettle: 'pop-dialog/dialog-activity-settle/prefab/dialog-activity-settle',
  userAgreementPop: 'pop-dialog/dialog-user-agreement/prefab/userAgreementPop',
  privacyUserPop: 'pop-dialog/dialog-privacyUserPop/prefab/PrivacyUserPop',
  dialogPrivacy: 'prefab/dialog-privacy',

  // Hall.
  mainMenuPop: 'pop-dialog/dialog-main-menu-pop/dialog-main-menu-pop',
  setupPop: 'pop-dialog/dialog-setupPop/prefab/setupPop',
  setupBigMiboPop: 'pop-dialog/dialog-setupPop/prefab/setupBigMiboPop',
  noticePop: 'pop-dialog/dialog-noticePop/prefab/noticePop',
  boardPop: 'pop-dialog/dialog-board/prefab/board-pop',
  exchangePop: 'pop-dialog/dialog-exchange/prefab/dialog-exchange',
  mailPop: 'pop-dialog/dialog-mail/prefab/dialog-mail',
  fennixFreePop: 'fennix/prefab/fennix-free-pop',
  fennixEndPop: 'fennix/prefab/fennix-end-pop',
  fennixHelpPop: 'fennix/prefab/fennix-help-pop',
  fennixRankPop: 'fennix/prefab/fennix-rank-pop',
  fennixRulePop: 'fennix/prefab/fennix-rule-pop',
  miboRankPop: 'pop-dialog/dialog-miboRankPop/prefab/dialog-mibo-rank',
  /** Ends with `ChangeSelfAreaAdCodeEvent` when the player has chosen a home. */
  chooseAddressPop: 'pop-dialog/dialog-choose-address-pop/prefab/dialog-choose-address',
  chooseAddressConfirmPop: 'pop-dialog/dialog-choose-address-pop/prefab/dialog-choose-address-confirm',
  ttSidebarPop: 'pop-dialog/dialog-tt-sidebar/prefab/tt-sidebar-pop',
  ksSidebarPop: 'pop-dialog/dialog-ks-sidebar/prefab/ks-sidebar-pop',

  // Board.
  mapUpdate: 'pop-dialog/dialog-map-update/prefab/dialog-map-update',
  getPropPop: 'pop-dialog/dialog-getPropPop/prefab/getPropPop_1',
  nextLevelPop: 'pop-dialog/dialog-nextLevelPop/prefab/nextLevelPop',
  nothingPop: 'pop-dialog/dialog-nothingPop/prefab/nothingPop',
  loseLovePop: 'pop-dialog/dialog-loseLovePop/prefab/loseLovePop',
  failPop: 'pop-dialog/dialog-failPop/prefab/failPop_1',
  winPop: 'pop-dialog/dialog-winPop/prefab/winPop_1',
  abnormalPop: 'pop-dialog/dialog-abnormalPop/prefab/abnormalPop',
  helpStopPop: 'pop-dialog/dialog-world-challenge/prefab/helpStopPop',
  challengeSuccShare: 'pop-dialog/dialog-challenge-succ-share/dialog-challenge-succ-share',
  linkageGame: 'pop-dialog/dialog-linkage-game/prefab/dialog-linkage-game',
  shareNodePop: 'pop-dialog/dialog-shareNodePop/prefab/shareNodePop',
  chessboardInputBlock: 'pop-dialog/dialog-chessboard-input-block/prefab/dialog-chessboard-input-block',
  blockChangeHelpPop: 'pop-dialog/dialog-game-help/prefab/block-change-help-pop',
  goldBlockHelpPop: 'pop-dialog/dialog-game-help/prefab/gold-block-help-pop',
  cakeBlockHelpPop: 'pop-dialog/dialog-game-help/prefab/cake-block-help-pop',

  // Costumes and blocks.
  topicNewPop: 'pop-dialog/dialog-topicNewPop/prefab/topicNewPop',
  topicLimitPop: 'pop-dialog/dialog-topicNewPop/prefab/topic-limit-pop',
  topicAdvancePop: 'pop-dialog/dialog-topicNewPop/prefab/topic-advance-pop',
  topicCollectPop: 'pop-dialog/dialog-topicCollectPop/prefab/topicCollectPop',
  skinDetailsPop: 'pop-dialog/dialog-skin-details/prefab/skinDetailsPop',
  skinSavePop: 'pop-dialog/dialog-topicCollectPop/prefab/skin-save-pop',
  blockPackagePop: 'pop-dialog/dialog-item-details/prefab/blockPackagePop',
  blockTopicSlotPop: 'pop-dialog/dialog-topicCollectPop/prefab/blockTopicSlotPop',
  blockTopicAtlasPop: 'pop-dialog/dialog-topicCollectPop/prefab/blockTopicAtlasPop',
  blockTopicSlotSurePop: 'pop-dialog/dialog-topicCollectPop/prefab/blockTopicSlotSurePop',
  blockTopicSlotSavePop: 'pop-dialog/dialog-topicCollectPop/prefab/blockTopicSlotSavePop',
  blockTopicSlotUnlockPop: 'pop-dialog/dialog-topicCollectPop/prefab/blockTopicSlotUnlockPop',
  blockTopicDetailsPop: 'pop-dialog/dialog-topicCollectPop/prefab/blockTopicDetailsPop',
  blockTopicDetailsCollocationPop: 'pop-dialog/dialog-topicCollectPop/prefab/blockTopicDetailsCollocationPop',
  drawSkinVotePop: 'pop-dialog/dialog-mibo-community/prefab/draw-skin-vote-pop',
  drawSkinVoteConfirm: 'pop-dialog/dialog-mibo-community/prefab/dialog-draw-skin-vote-confirm',
  drawSkinVoteInfo: 'pop-dialog/dialog-mibo-community/prefab/dialog-draw-skin-vote-info',
  drawSkinVoteRule: 'pop-dialog/dialog-mibo-community/prefab/dialog-draw-skin-vote-rule',
  wxClubAuthPop: 'pop-dialog/dialog-wxClubAuth/prefab/wxClubAuthPop',
  worldGuidePop: 'pop-dialog/dialog-world-guide/prefab/worldGuidePop',

  // Activities.
  moonSignPop: 'pop-dialog/dialog-moon-sign/prefab/dialog-moon-sign',
  moonSignHelpPop: 'pop-dialog/dialog-moon-sign/prefab/dialog-moon-sign-help',
  refluxCheckinPop: 'pop-dialog/dialog-reflux-checkin/prefab/dialog-reflux-checkin',
  dialogSpringSign: 'pop-dialog/dialog-spring-sign/prefab/dialog-spring-sign',
  dialogSpringReSign: 'pop-dialog/dialog-spring-sign/prefab/dialog-spring-resign',
  dialogSpringDraw: 'pop-dialog/dialog-spring-sign/prefab/dialog-spring-draw',
  HorseNewYearPop: 'pop-dialog/dialog-horse-new-year/prefab/horse-new-year-pop',
  DialogAnnualSummary: 'annual-summary/prefab/dialog-annual-summary',
  preNewYearmain: 'pop-dialog/dialog-preNewYear/prefab/preNewYear-main',
  preNewYearScratch: 'pop-dialog/dialog-preNewYear/prefab/preNewYear-scratch',
  preNewYearGiftBox: 'pop-dialog/dialog-preNewYear/prefab/preNewYear-myPrize',
  preNewYearPrizeDetail: 'pop-dialog/dialog-preNewYear/prefab/preNewYear-prizeDetail',
  preNewYearRule: 'pop-dialog/dialog-preNewYear/prefab/preNewYear-rule',
  preNewYearInfo: 'pop-dialog/dialog-preNewYear/prefab/preNewYear-info',

  // Shop.
  dialogPlanetCoinShop: 'shop/dialog-planet-coin-shop/prefab/dialog-planet-coin-shop',
  dialogPlanetCoinShopRule: 'shop/dialog-planet-coin-shop/prefab/dialog-planet-coin-shop-rule',
  dialogMonthlyCardRule: 'shop/dialog-monthly-card/prefab/dialog-monthly-card-rule',
  dialogQrCodePay: 'shop/dialog-qr-code-pay/prefab/dialog-qr-code-pay',
  /** For testers: buys any sku by its number. */
  gmPop: 'shop/dialog-shop-gm/prefab/dialog-shop-gm',
  passPackage: 'shop/dialog-pass-package/prefab/dialog-pass-package',
  limitedTimePackage: 'shop/dialog-limited-time-package/prefab/dialog-limited-time-package',
  optionalGift: 'shop/dialog-pass-package/prefab/dialog-optional-gift',
  randomGiftNotice: 'shop/dialog-pass-package/prefab/dialog-random-gift-notice',
  packageReceive: 'shop/dialog-package-receive/prefab/dialog-package-receive',
  weeklyCardPackage: 'shop/dialog-weekly-card-package/prefab/dialog-weekly-card-package',
  weeklyCardPackageRule: 'shop/dialog-weekly-card-package/prefab/dialog-weekly-card-package-rule',
  dialogWxShop: 'pop-dialog/dialog-wx-shop/prefab/dialog-wx-shop',
  getGameCoinPop: 'pop-dialog/dialog-get-game-coin/prefab/dialog-get-game-coin',

  // World map.
  worldDynamicPop: 'pop-dialog/dialog-world-dynamic/prefab/worldDynamicPop',
  worldDynamicDetailsPop: 'pop-dialog/dialog-world-dynamic/prefab/worldDynamicDetailsPop',
  worldDynamicBindingPop: 'pop-dialog/dialog-world-dynamic/prefab/worldDynamicBindingPop',
  worldHelpPop: 'pop-dialog/dialog-world-help/prefab/worldHelpPop',
  worldHelpFollowPop: 'pop-dialog/dialog-world-help-follow/prefab/worldHelpFollowPop',
  worldHelpChallengePop: 'pop-dialog/dialog-world-challenge/prefab/worldHelpChallengePop',
  worldBeginChallengePop: 'pop-dialog/dialog-world-challenge/prefab/worldBeginChallengePop',
  worldChallengeEndPop: 'pop-dialog/dialog-world-challenge/prefab/worldChallengeEndPop',
  worldGiftExchangePop: 'pop-dialog/dialog-world-gift-exchange/prefab/worldGiftExchangePop',
  worldGiftPreviewPop: 'pop-dialog/dialog-world-challenge/prefab/worldGiftPreviewPop',
  worldGetAchievementPop: 'pop-dialog/dialog-world-get-achievement/prefab/worldGetAchievementPop',
  worldFlagPop: 'pop-dialog/dialog-world-flag/prefab/worldFlagPop',
  miboWorldMove: 'mibo-move/dialog-mibo-world-move/prefab/dialog-mibo-world-move',
  changeNewPop: 'pop-dialog/dialog-change-new/prefab/changeNewPop',

  // Players and friends.
  personalPop: 'pop-dialog/dialog-personalPop/prefab/dialog-personal-info',
  personalChangeGenderPop: 'pop-dialog/dialog-personalPop/prefab/dialog-choose-gender-pop',
  personalChangeTitlePop: 'pop-dialog/dialog-personalPop/prefab/dialog-badge-titles-pop',
  personalVisitPlanetPop: 'pop-dialog/dialog-personalPop/prefab/dialog-planet-visit-pop',
  dialogFriend: 'friend/prefab/dialog-friend',
  dialogFriendApplication: 'friend/prefab/dialog-friend-application',
  dialogAddFriend: 'friend/prefab/dialog-add-friend',
  dialogFriendRemove: 'friend/prefab/dialog-friend-remove',
  dialogFriendInfo: 'friend/prefab/dialog-friend-info',
  dialogFriendPrivate: 'friend/prefab/dialog-friend-private',

  // Guild.
  planetJoinPop: 'pop-dialog/dialog-planet-join/prefab/planetJoinPop',
  planetChatPop: 'pop-dialog/dialog-planet-chat/prefab/dialog-planet-chat',
  planetUpLevelPop: 'pop-dialog/dialog-planet-uplevel/prefab/dialog-planet-uplevel',
  planetMessagePop: 'pop-dialog/dialog-planet-message/prefab/dialog-planet-message',
  planetSettingsPop: 'pop-dialog/dialog-planet-message/prefab/dialog-planet-settings',
  planetApplicationPop: 'pop-dialog/dialog-planet-message/prefab/dialog-planet-application',
  autoKickOutConfirmPop: 'pop-dialog/dialog-planet-auto-kick-out/dialog-auto-kick-out-confirm',
  groupQrcodePop: 'pop-dialog/dialog-planet-group-qrcode/prefab/dialog-group-qrcode-pop',
  groupQrcodeUploadConfirmPop: 'pop-dialog/dialog-planet-group-qrcode/prefab/dialog-group-qrcode-upload-confirm-pop',
  groupQrcodeRevealPop: 'pop-dialog/dialog-planet-group-qrcode/prefab/dialog-group-qrcode-reveal-pop',
  planetQuickPlayPop: 'pop-dialog/dialog-planet-quick-play/prefab/dialog-planet-quick-play',
  planetHelpPop: 'pop-dialog/dialog-planet-help/prefab/dialog-planet-help',
  planetTipPop: 'pop-dialog/dialog-planet-tip/prefab/dialog-planet-tip',
  planetGuidePop: 'pop-dialog/dialog-planet-guide/prefab/dialog-planet-guide',
  planetTaskNewPop: 'pop-dialog/dialog-planet-task/prefab/dialog-planet-task-new',
  planetTaskRulePop: 'pop-dialog/dialog-planet-task/prefab/dialog-planet-task-rule',
  planetShopPop: 'pop-dialog/dialog-planet-dressup-shop/prefab/dialog-planet-dressup-shop',
  planetShopBuySurePop: 'pop-dialog/dialog-planet-dressup-shop/prefab/dialog-planet-dressup-buy-sure',
  /** The lucky wheel, for members of a guild in the star fleet's weeks. */
  dialogPlanetSlot: 'pop-dialog/dialog-planet-slot/prefab/dialog-planet-slot',
  dialogPlanetSlotRule: 'pop-dialog/dialog-planet-slot/prefab/dialog-planet-slot-rule',
  offerPlanetInfo: 'pop-dialog/dialog-planet-offer/prefab/dialog-offer-planet-info',
  offerUserInfo: 'pop-dialog/dialog-planet-offer/prefab/dialog-offer-user-info',
  offerPlanetInvite: 'pop-dialog/dialog-planet-offer/prefab/dialog-offer-planet-invite',
  offerSend: 'pop-dialog/dialog-planet-offer/prefab/dialog-offer-send',
  offerSendConfirm: 'pop-dialog/dialog-planet-offer/prefab/dialog-offer-send-confirm',
  collectCoinPop: 'pop-dialog/dialog-planet-coin-collected/prefab/dialog-planet-coin-collected',

  // Games of the guild.
  zandorPropPop: 'pop-dialog/dialog-zandor/prefab/dialog-zandor-prop',
  zandorFailPop: 'pop-dialog/dialog-zandor/prefab/dialog-zandor-fail',
  /** The slots of the block-moving game. */
  zandorCollectPop: 'pop-dialog/dialog-topicCollectPop/prefab/dialog-zandor-collect',
  zandorWinPop: 'pop-dialog/dialog-zandor/prefab/dialog-zandor-win',
  zandorRevivePop: 'pop-dialog/dialog-zandor/prefab/dialog-zandor-revive',
  zandorEndPop: 'pop-dialog/dialog-zandor/prefab/dialog-zandor-end',
  zandorCpsPop: 'pop-dialog/dialog-zandor/prefab/dialog-zandor-cps',
  propFlyPop: 'pop-dialog/dialog-prop-fly/prefab/dialog-prop-fly',
  mahjongResult: 'pop-dialog/dialog-mahjong-result/prefab/dialog-mahjong-result',
  mahjongGuide: 'pop-dialog/dialog-mahjong-guide/prefab/dialog-mahjong-guide',
  mahjongWelcome: 'pop-dialog/dialog-mahjong-guide/prefab/dialog-mahjong-welcome',
  mahjongHelp: 'pop-dialog/dialog-mahjong-guide/prefab/dialog-mahjong-help',
  kickTipPop: 'pop-dialog/dialog-kick-tip-pop/prefab/dialog-kick-tip-pop',

  // Cards.
  getCard: 'card/prefab/dialog-card-get-2',
  dialogSendToFriend: 'prefab/dialog-send-to-friend',
  dialogSendToFriendConfirm: 'prefab/dialog-send-to-friend-confirm',
  dialogSendToFriendSuccess: 'prefab/dialog-send-to-friend-success',

  // Races.
  raceRankPop: 'pop-dialog/dialog-race-rank/prefab/raceRankPop',
  raceRankEndPop: 'pop-dialog/dialog-race-rank-end/prefab/raceRankEndPop',
  raceStartPop2: 'pop-dialog/dialog-race-start/prefab/raceStartPop2',
  raceUpgradePop2: 'pop-dialog/dialog-race-start/prefab/raceUpgradePop2',
  raceHelpPop: 'pop-dialog/dialog-race-help/prefab/raceHelpPop',
  raceDailyAwardHelpPop: 'pop-dialog/dialog-race-help/prefab/raceDailyAwardHelpPop',

  // Sharing and promotion.
  shareAwardPop: 'pop-dialog/dialog-share-award/prefab/share-award-pop',
  playPlayPop: 'pop-dialog/dialog-play-play/prefab/playPlayPop',
  miboCommunityPop: 'pop-dialog/dialog-mibo-community/prefab/mibo-community-pop',
  gameCircleTaskAuthGuidePop: 'pop-dialog/dialog-mibo-community/prefab/game-circle-task-auth-guide-pop',
  ttFeedPushPop: 'pop-dialog/dialog-tt-feedpush/prefab/dialog-tt-feedpush',
  ttFollowPop: 'pop-dialog/dialog-ttFollowPop/prefab/dialog-ttFollowPop',
  ttFriendCoin: 'pop-dialog/dialog-tt-friend-coin/prefab/dialog-tt-friend-coin',
  ttRecordTipPop: 'pop-dialog/dialog-record/prefab/dialog-tt-record-tip',
  veltraOtherGame: 'pop-dialog/dialog-veltra-other-game/prefab/dialog-veltra-other-game',

  // Nothing opens these today.
  playPlayFly: 'pop-dialog/dialog-play-play/prefab/playPlayFly',
  wxPublicAccount: 'pop-dialog/dialog-wxPublicAccount/prefab/wxPublicAccount',
  stagePop: 'pop-dialog/dialog-stagePop/prefab/stagePop',
  communityPop: 'pop-dialog/dialog-communityPop/prefab/communityPop',
  /** The bundles of the partner's app. */
  adsPop: 'pop-dialog/dialog-adsPop/prefab/adsPop',
  challengeSucPop: 'pop-dialog/dialog-challengeSucPop/prefab/challengeSucPop',
  exitPop: 'pop-dialog/dialog-exit/prefab/exitPop',
  worldChangeMindPop: 'pop-dialog/dialog-so-good-pop/prefab/worldChangeMindPop',
  worldSoGoodPop: 'pop-dialog/dialog-so-good-pop/prefab/worldSoGoodPop',
  playerTestPop: 'pop-dialog/dialog-player-test/prefab/playerTestPop',
  toOtherGamePop: 'pop-dialog/dialog-to-other-game/prefab/dialog-to-other-game',
  dialogReflux: 'pop-dialog/dialog-reflux/prefab/dialog-reflux',
  dialogRegression: 'pop-dialog/dialog-reflux/prefab/dialog-reflux-anniversary',
  dialogRskHelp: 'pop-dialog/dialog-reflux/prefab/dialog-ask-help',
  inputBlock: 'pop-dialog/dialog-block-input/prefab/dialog-block-input',
  drawSkinVote: 'pop-dialog/dialog-mibo-community/prefab/dialog-draw-skin-vote',
  ttRecordPop: 'pop-dialog/dialog-record/prefab/dialog-tt-record',
  dialogMonthlyCard: 'shop/dialog-monthly-card/prefab/dialog-monthly-card',
};

/**
 * One merged table serves both `ResConfig` and `pathOfPrefab`, so a name leads to the same path
 * through either. It has to be set before `ResConfig`, which walks through its entries as the
 * module loads. The two tables share no key, and new keys should keep it so: in a spread the later
 * table wins, so a name in both would silently get the path from `dialogs`, while `DataOf` would
 * still treat it as one of the views. Two names may share a path, however, and then mean the same
 * dialog.
 */
const paths = { ...views, ...dialogs };
/**
 * The union of the literal keys, such as 'planet' or 'setupPop', taken from the object so that it
 * can't drift from the tables. It makes `ResConfig.setupPop` compile and a misspelt property fail.
 * `Object.fromEntries` loses these keys and gives a record with string keys, which is why
 * `ResConfig` needs its cast to a mapped type over `Name`. That cast is sound as long as the
 * entries come from `paths` itself. Since types are gone at run time, a string from elsewhere
 * can't be tested against `Name`, and has to be looked up in `paths`.
 */
type Name = keyof typeof paths;
/**
 * The order of the two tests decides. A row in `Dialogs` comes first, so even a view can be given
 * a precise type by adding one. Without a row, 'planet' is found among the views and gives
 * unknown, so any data passes the compiler, while 'setupPop' is not and gives `NoData`, which
 * accepts an empty object but no field with a value. The type distributes over unions: for
 * 'planet' and 'setupPop' together, unknown absorbs `NoData` and the check is lost. `ResConfig`
 * avoids that by asking for one name at a time.
 */
type DataOf<N extends Name> = N extends keyof Dialogs ? Dialogs[N] : N extends keyof typeof views ? unknown : NoData;

/** The dialogs and modules that features open of each other. The `.feature.ts` of each says where its code is. */
export const ResConfig = Object.fromEntries(
  Object.entries(paths).map(([name, path]) => [name, new ResStruct(path)]),
) as { [N in Name]: ResStruct<DataOf<N>> };

/** The functions that load the code of prefabs, by their name in `ResConfig` or by a path of their own. */
export type Prefabs = { [N in Name | `${string}/${string}`]?: PrefabTable[string] };

/**
 * Accepts both kinds of key that `Prefabs` allows. A name is looked up: 'failPop' gives
 * 'pop-dialog/dialog-failPop/prefab/failPop_1'. A path is not a key of the table, so the lookup
 * gives undefined and `??` returns the argument as it came: 'friend/prefab/dialog-friend' stays
 * the same. The two can't be confused while names contain no slash, and resolving a path a second
 * time changes nothing. The cast to `Name` merely allows the indexing; it hides from the compiler
 * that the result may be undefined, so the fallback must stay. An unknown name also comes back
 * unchanged, without an error here.
 */
export const pathOfPrefab = (name: string): string => paths[name as Name] ?? name;
