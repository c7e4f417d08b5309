/** The apps of Douyin's family, as they name themselves. */
export enum TTAppName {
  TOUTIAO = 'Toutiao',
  DOUYIN = 'Douyin',
  TOUTIAO_LITE = 'news_article_lite',
  DOUYIN_LITE = 'douyin_lite',
  DOUYIN_HOTSON = 'aweme_hotsoon',
  XIGUA = 'XiGua',
}

/** The digits with which their scenes begin. */
export enum TTApp {
  TT = '01',
  DY = '02',
  TTS = '06',
  DYS = '10',
  FQ_CT = '14',
  FQ_XS = '18',
}

/** The ways by which players come to the game: the app, a digit for the kind of way, three for the way itself. */
export const TTSceneID = {
  TT_RECENTLY_USED: '011001',
  DY_SEARCH: '021036',
  DY_MICRO_CARD: '023040',
  DY_AD: '025001',
  ECOM_CHAMBER: '027002',
  ECOM_CHAMBER_PERSON: '027002',
  DEV_START: '990001',
  /** No way in: the feed hears under this number that the game is ready. */
  FEEDPUSH_LOAD: 7001,
  /** The player tapped on the game between two videos, in whichever app. */
  IsFeedpushGame: (scene: string): boolean => scene.endsWith('3041'),
} as const;
