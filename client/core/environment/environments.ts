import { getBuildLocalIP } from './build-only';
import { release } from './release';

const { servers, overseas, files, analytics, wechatShop, wechatBetaShop } = release;

const countedBy = ({ project, address }: typeof analytics) => ({ appId: project, reportServerUrl: address });
/** At home and abroad events go to the analytics; on our own clusters they don't. */
const domestic = { cfgHost: files, ...countedBy(analytics) };
const abroad = (site: typeof overseas.test) => ({
  host: [site.server],
  cfgHost: site.files,
  ...countedBy(overseas.analytics),
});
const uncounted = { cfgHost: files };

const shopOf = ({ address, id }: typeof wechatShop) => ({ wxShopHost: address, wxShopId: id });
const shop = shopOf(wechatShop);
const developersShop = 'http://127.0.0.1:8080';

const server = (address: string) => ({ host: [address], socketHost: `${address}/gateway/ws` });
const production = { host: [servers.first, servers.second], socketHost: `${servers.first}/gateway/ws` };

/** A machine in our office. */
const developer = getBuildLocalIP() || '127.0.0.1';
const office = { host: [`http://${developer}:8080`], socketHost: `http://${developer}:7101/mibo/ws` };

export interface Environment {
  /** Game servers; the first that answers is taken. */
  host: string[];
  /** The gateway of all sockets. */
  socketHost: string;
  /** Files that change without a release. Ends with a slash. */
  cfgHost: string;
  /** Our project at the analytics; without one nothing is counted. */
  appId?: string;
  reportServerUrl?: string;
  /** The name by which switches and notices know this environment. */
  reportPrefix: string;
  wxShopHost?: string;
  wxShopId?: string;
  /** For developers and testers: more tools, more logs. */
  isTest?: boolean;
  /** What the environment calls itself, if not by its key. */
  evn?: 'beta';
}

export const environments = {
  local: { ...office, ...uncounted, ...shop, wxShopHost: developersShop, reportPrefix: 'local', isTest: true },
  beta: { ...server(servers.beta), ...domestic, ...shop, reportPrefix: 'beta', isTest: true },
  betaLocal: {
    ...server(servers.betaLocal),
    ...domestic,
    wxShopHost: developersShop,
    reportPrefix: 'betaLocal',
    isTest: true,
  },
  betaK3s: { ...server(servers.betaK3s), ...uncounted, reportPrefix: 'local', isTest: true },
  betaK3s_2: { ...server(servers.betaK3s_2), ...uncounted, reportPrefix: 'local', isTest: true },
  betaPlayer: { ...server(servers.betaPlayer), ...domestic, reportPrefix: 'betaPlayer', isTest: true },
  betaFire: { ...server(servers.betaFire), ...domestic, appId: '', reportPrefix: 'betaFire' },
  betaCloud: {
    ...server(servers.betaCloud),
    ...domestic,
    ...shopOf(wechatBetaShop),
    reportPrefix: 'betaCloud',
    isTest: true,
  },
  betaAlipayFarm: { ...server(servers.beta), ...domestic, reportPrefix: 'beta', evn: 'beta' },
  testXhs: { ...server(servers.betaCloud), ...domestic, reportPrefix: 'xhs' },

  onlineWx: { ...production, ...domestic, ...shop, reportPrefix: 'wx' },
  onlineOppo: { ...production, ...domestic, reportPrefix: 'oppo' },
  onlineVivo: { ...production, ...domestic, reportPrefix: 'vivo' },
  onlineQq: { ...production, ...domestic, reportPrefix: 'qq' },
  onlineKs: { ...production, ...domestic, reportPrefix: 'ks' },
  onlineTt: { ...production, ...domestic, reportPrefix: 'tt' },
  onlineHw: { ...production, ...domestic, reportPrefix: 'hw' },
  onlineAlipay: { ...production, ...domestic, reportPrefix: 'alipay' },
  onlineAlipayFarm: { ...production, ...domestic, reportPrefix: 'alipay-farm' },
  onlineXhs: { ...production, ...domestic, reportPrefix: 'xhs' },
  onlineJd: { ...production, ...domestic, reportPrefix: 'jd' },

  // The partner's apps: at home, and abroad.
  dasMirCn: { ...production, ...domestic, reportPrefix: 'dasmir_cn' },
  dasMirCnTest: { ...server(servers.dasMirCnTest), ...domestic, reportPrefix: 'dasmir_cn_test' },
  dasMir: { ...production, ...abroad(overseas.released), reportPrefix: 'dasmir' },
  dasMirTest: { ...production, ...abroad(overseas.test), reportPrefix: 'dasmir_test' },
} satisfies Record<string, Environment>;
