/** The apps of Douyin's family, as they name themselves. */
export enum TTAppName {
  TOUTIAO = 'Toutiao',
  DOUYIN = 'Douyin',
  TOUTIAO_LITE = 'news_article_lite',
  DOUYIN_LITE = 'douyin_lite',
  DOUYIN_HOTSON = 'aweme_hotsoon',
  XIGUA = 'XiGua',
}

/** The first two digits of each app's scenes. */
export enum TTApp {
  TT = '01',
  DY = '02',
  TTS = '06',
  DYS = '10',
  FQ_CT = '14',
  FQ_XS = '18',
}

/**
 * The scenes, which are the ways by which players come to the game: two digits for the app, one for the kind of scene,
 * three for the scene itself.
 */
export const TTSceneID = {
  TT_RECENTLY_USED: '011001',
  DY_SEARCH: '021036',
  DY_MICRO_CARD: '023040',
  DY_AD: '025001',
  ECOM_CHAMBER: '027002',
  ECOM_CHAMBER_PERSON: '027002',
  DEV_START: '990001',
  /** Not a way into the game. With this number we tell the feed that the game is ready. */
  FEEDPUSH_LOAD: 7001,
  /** The player tapped on the game in the feed, in any of the apps. */
  IsFeedpushGame: (scene: string): boolean => scene.endsWith('3041'),
} as const;
