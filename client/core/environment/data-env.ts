import { machine } from '#engine';
import { getBuildEnvName, isAliFarm, isBetaEnv } from './build-only';
import { type Environment, environments } from './environments';
import { getPlatform, Platform } from './platform-utils';

export type ENV = keyof typeof environments;

/** The servers and names that this client goes by. */
export type EnvConfig = Omit<Environment, 'evn'> & { evn: ENV };

/** Each app has its own servers; browsers play on the test servers. */
const released: Partial<Record<Platform, ENV>> = {
  [Platform.wx]: 'onlineWx',
  [Platform.qq]: 'onlineQq',
  [Platform.ks]: 'onlineKs',
  [Platform.tt]: 'onlineTt',
  [Platform.oppo]: 'onlineOppo',
  [Platform.vivo]: 'onlineVivo',
  [Platform.hw]: 'onlineHw',
  [Platform.alipay]: 'onlineAlipay',
  [Platform.xhs]: 'onlineXhs',
  [Platform.jd]: 'onlineJd',
  [Platform.android]: 'dasMirCn',
  [Platform.ios]: 'dasMirCn',
};

function getEnv(): ENV {
  const name = getBuildEnvName();
  if (name === 'local' || name === 'betaCloud') return name;
  if (isBetaEnv()) return 'beta';
  const platform = getPlatform();
  if (platform === Platform.alipay && isAliFarm()) return 'onlineAlipayFarm';
  return released[platform] ?? 'beta';
}

export const getEnvConfig = (): EnvConfig => getLocalEnvConfig(getEnv());

/** The servers and names of any environment. */
export function getLocalEnvConfig(env: ENV): EnvConfig {
  const record: Environment = environments[env];
  const whole = (address = '') => (address.includes('://') ? address : machine().origin + address);
  return {
    evn: env,
    ...record,
    host: record.host.map(whole),
    socketHost: whole(record.socketHost).replace(/^http/, 'ws'),
    cfgHost: whole(record.cfgHost),
    reportServerUrl: whole(record.reportServerUrl),
    wxShopHost: whole(record.wxShopHost),
  };
}

const isOneOf =
  (...all: ENV[]) =>
  () =>
    all.includes(getEnv());

/** On test servers there are more tools, and more to read. */
export const checkIsTest = (): boolean => Boolean((environments[getEnv()] as Environment).isTest);

/** The edition for the farm in Alipay. */
export const isAlipayFarmOrTest = isOneOf('betaAlipayFarm', 'onlineAlipayFarm');

/** The partner's app at home. */
export const isDasmirCN = isOneOf('dasMirCn', 'dasMirCnTest');

/** The partner's app abroad. */
export const isDasmirOS = isOneOf('dasMir', 'dasMirTest');
