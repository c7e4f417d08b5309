import { Platform } from './platform';

const AD_UNIT = `ad_tiny_${'0'.repeat(16)}_${'0'.repeat(18)}`;
const otherGame = (number: number) => ({
  appId: `wx${`${number}`.repeat(16)}`,
  campaign: `campaign${number}`,
  more: '',
});

/**
 * Everything that a release fills in: addresses of servers, and numbers that the apps' consoles gave us. An address
 * without a scheme is on the server that the game came from, which is how a fresh checkout plays.
 */
export const release = {
  servers: {
    /** The servers of all players. The first also has the sockets. */
    first: '',
    second: '',
    /** The servers of testers, by their environments. */
    beta: '',
    betaLocal: '',
    betaK3s: '',
    betaK3s_2: '',
    betaPlayer: '',
    betaFire: '',
    betaCloud: '',
    dasMirCnTest: '',
  },
  /** The partner's servers abroad, for players and for testers. */
  overseas: {
    released: { server: '', files: '/' },
    test: { server: '', files: '/' },
    analytics: { address: '/analytics', project: '0'.repeat(32) },
  },
  /** Where our notices, pictures and level maps lie. Ends with a slash. */
  files: '/',
  /** The analytics service, and our project there. */
  analytics: { address: '/analytics', project: '0'.repeat(32) },
  /** The maker's account platform for players, and for testers. An empty one is on the game server. */
  accounts: { released: '', beta: '', others: '' },
  /** The shop in WeChat, which that platform runs, and its copy for testers. */
  wechatShop: { address: '', id: '0'.repeat(24) },
  wechatBetaShop: { address: '', id: '0'.repeat(24) },
  /** Paying in WeChat: the offer for orders that name none, and the picture on the card that iPhones send. */
  wechatPay: { offerId: '0'.repeat(10), banner: '' },
  /** The host of WeChat's pictures of players, which it has in several sizes. */
  wechatAvatars: '',

  /** What the packages call the game. The quick games know it by an id in the form of a class path. */
  packages: { title: '咪波三合一', quickGameId: 'com.example.tufflo', douyinAppId: `tt${'1'.repeat(18)}` },
  huaweiAppId: '',
  /** Our ad units for rewarded videos. */
  videos: {
    [Platform.wx]: `adunit-${'0'.repeat(16)}`,
    [Platform.tt]: '0'.repeat(18),
    [Platform.android]: '1',
    [Platform.ios]: '1',
    [Platform.oppo]: '0'.repeat(6),
    [Platform.vivo]: '0'.repeat(32),
    [Platform.qq]: '0'.repeat(32),
    [Platform.ks]: `${'0'.repeat(10)}_00`,
    [Platform.hw]: '0'.repeat(10),
    [Platform.alipay]: AD_UNIT,
    [Platform.alipay_farm]: AD_UNIT,
    [Platform.xhs]: '0'.repeat(64),
    [Platform.jd]: '0'.repeat(22),
  } as Partial<Record<Platform, string>>,
  /** The game's page on Weibo, as other apps open it. */
  weibo: { appId: '', path: '' },
  /** The game's pages on other services, for players abroad. */
  community: { Twitter: '', Facebook: '', Ins: '', Discord: '' },
  /** In WeChat: the place of the icon that advertises other games, two pages about ours, and the maker's video account. */
  wechat: {
    gameIconAd: '',
    gameCircle: 'circle-0',
    welfareWeek: '',
    channels: 'sph0',
    strollGame: `wx${'0'.repeat(16)}`,
    groupBanner: '',
    /** The five copies of the game for testers. Logins number them from 1, in this order. */
    copies: Array.from({ length: 5 }, () => `wx${'0'.repeat(16)}`),
  },
  /** When WeChat's welfare week begins and ends, by the player's own clock. */
  welfareWeek: { from: '2025-09-23T10:00', to: '2025-10-08T00:00' },
  /** The app id that QQ gives itself when it runs WeChat's games. */
  qqHostAppId: 'wxf14070172bb44e41',
  /** In WeChat: the maker's other games, each with our campaign there and what more its path needs, as `key=value`. */
  otherGames: {
    tufflo: otherGame(1),
    zandor: otherGame(2),
    fennix: otherGame(3),
    pulvo: otherGame(4),
    orrim: otherGame(5),
    quadrel: otherGame(6),
    /** The game to which the dialogs at a game's end lead. */
    linked: otherGame(7),
  },
  /** In WeChat: the games whose missions pay here, by their numbers, and what testers open in their place. */
  linkedGames: {
    2: { released: otherGame(5), test: otherGame(9) },
    3: { released: otherGame(6), test: otherGame(9) },
    4: { released: otherGame(8), test: otherGame(9) },
  },
  /** In WeChat: the delivery partner's program, and the address of the page in it that has our red packet. */
  takeaway: { appId: `wx${'a'.repeat(16)}`, page: 'https://takeaway.example/campaign?page=0&from=tufflo' },
  /** In WeChat: what players search for to follow us, and the events that the club's timeline knows. */
  wechatPublicAccount: 'tufflo_game',
  wechatClubEvents: { DailyEvent: '10001', WorldEvent: '10002' },
  /** In QQ: the game's page on Weibo, and the invitation to its group. */
  qq: { weiboPath: '', group: '' },
  /** In JD: the link that opens a page of the shop, and the timers of our videos. */
  jd: { openApp: '', advTimers: ['0'.repeat(22), '0'.repeat(22), '0'.repeat(22)] },
  /** In Douyin: the card that is shared, what the feed shows, and the ids of games that we recommend. */
  douyin: {
    shareTemplate: '0'.repeat(18),
    feedContents: ['CONTENT0', 'CONTENT1'],
    gameBox: ['', ''],
    recommended: '',
    gameStation: `tt${'0'.repeat(18)}`,
  },
  /** The game's page in Kuaishou. */
  kuaishouPage: '',
  /** Channels of the partner's app at home that are the partner's own. */
  officialChannels: ['100000', '100001', '100002'],
  /** Names that we have agreed on with those who build our own apps: `docs/app-shell.md`. */
  app: {
    /** Where the newest `build/app/` lies. Ends with a slash. */
    updates: '/app/',
    /** The names under which the page finds the app, and the app the game. */
    globals: { shell: 'TuffloShell', caller: 'NativeCaller', iosCallbacks: 'DasmirSdk' },
    android: {
      bridge: 'app/tufflo/Bridge',
      utility: 'app/tufflo/Utility',
      activity: 'app/tufflo/AppActivity',
      /** What the bridge calls an event for the analytics. */
      analyticsEvent: 'analyticsEventReport',
    },
    ios: { analytics: 'AnalyticsManager' },
    /** The ids of the two ad-free purchases in the phones' stores. */
    bundles: { week: 'tufflo.no_ads.week', month: 'tufflo.no_ads.month' },
    channels: { ios_off0: '200000', and_oppo: '300000' },
  },

  /** The company that runs the game, as the terms name it. */
  operator: { name: '', address: '' },
  /** The company's branch that runs the game in Douyin. */
  douyinOperator: { name: '', address: '' },
  /** The mail address to which players write about payments. */
  serviceMail: '',
  /** What the first screen must say about the publication. */
  publication: { owner: '', publisher: '', approval: '', number: '', software: '', farmSoftware: '', icp: '' },
  /** The page on which anybody can look up the ICP number. */
  icpPortal: '',
};
