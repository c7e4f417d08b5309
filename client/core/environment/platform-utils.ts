import { machine } from '#engine';
import { Log } from '../log';
import { Platform } from './platform';

export { Platform };

/** Servers know these numbers too. */
export enum OperatingSystem {
  None = 0,
  Android = 1,
  IOS = 2,
  Windows = 3,
  Mac = 4,
  Ohos = 5,
}

/** What we ask of the objects in which hosts keep their API. */
interface HostObject {
  getDeviceInfo?(): { platform?: string };
  getSystemInfoSync(): { platform?: string; osType?: string };
}
const hosts = globalThis as unknown as Record<string, HostObject | undefined>;

export const isKsEnv = (): boolean => Boolean(hosts.KSGameGlobal);
export const isXhsEnv = (): boolean => Boolean(hosts.wx && hosts.xhs);
export const isJdEnv = (): boolean => Boolean(hosts.wx && hosts.jd);
export const isQQEnv = (): boolean => Boolean(hosts.qq);

/** How each platform is recognised. The first that fits counts, because several hosts also have the API of WeChat. */
const signs: [Platform, () => boolean][] = [
  [Platform.android, () => machine().host === 'android'],
  [Platform.ios, () => machine().host === 'ios'],
  [Platform.tt, () => machine().host === 'douyin'],
  [Platform.oppo, () => machine().host === 'oppo'],
  [Platform.vivo, () => machine().host === 'vivo'],
  [Platform.hw, () => machine().host === 'huawei'],
  [Platform.alipay, () => machine().host === 'alipay'],
  [Platform.alipay_farm, () => machine().host === 'alipay'],
  [Platform.ks, isKsEnv],
  [Platform.xhs, isXhsEnv],
  [Platform.jd, isJdEnv],
  [Platform.qq, () => machine().host === 'wechat' && isQQEnv() && !isKsEnv() && !isXhsEnv()],
  [Platform.wx, () => machine().host === 'wechat' && !isQQEnv() && !isKsEnv() && !isXhsEnv() && !isJdEnv()],
  [Platform.web, () => machine().host === 'browser'],
];

const recognised = new Map<string, Platform>();

/** Recognises the platform once for each machine, and then remembers it. */
export function getPlatform(): Platform {
  const { host } = machine();
  if (!recognised.has(host)) recognised.set(host, recognise());
  return recognised.get(host)!;
}

export const resetPlatformCache = (): void => recognised.clear();

function recognise(): Platform {
  const found = signs.find(([, fits]) => fits());
  if (!found) Log.Error('获取不到正确的平台类型, 将使用默认的值 Platform.web !!!');
  return found?.[0] ?? Platform.web;
}

export function isPlatform(platform: Platform): boolean {
  return signs.some(([each, fits]) => each === platform && fits());
}

/** How the apps name the system they run on. */
const systems: Partial<Record<Platform, () => string | undefined>> = {
  [Platform.android]: () => 'android',
  [Platform.oppo]: () => 'android',
  [Platform.hw]: () => 'android',
  [Platform.ios]: () => 'ios',
  [Platform.wx]: () => (hosts.wx!.getDeviceInfo?.() ?? hosts.wx!.getSystemInfoSync()).platform,
  [Platform.xhs]: () => hosts.wx!.getSystemInfoSync().platform,
  [Platform.tt]: () => hosts.tt!.getSystemInfoSync().platform,
  [Platform.qq]: () => hosts.qq!.getSystemInfoSync().platform,
  [Platform.ks]: () => hosts.ks!.getSystemInfoSync().platform,
  [Platform.alipay]: () => hosts.my!.getSystemInfoSync().platform,
  [Platform.vivo]: () => hosts.qg!.getSystemInfoSync().osType,
  [Platform.jd]: () => hosts.jd!.getDeviceInfo!().platform,
};

const systemNames: Record<string, OperatingSystem> = {
  ios: OperatingSystem.IOS,
  'iphone os': OperatingSystem.IOS,
  android: OperatingSystem.Android,
  windows: OperatingSystem.Windows,
  mac: OperatingSystem.Mac,
  ohos: OperatingSystem.Ohos,
};

export const parseOS = (name?: string): OperatingSystem =>
  systemNames[name?.toLowerCase() ?? ''] ?? OperatingSystem.None;

/** Gives `None` in browsers and for systems we don't know. */
export function getOperatingSystem(): OperatingSystem {
  const platform = getPlatform();
  try {
    return parseOS(systems[platform]?.());
  } catch (error) {
    Log.Warn(`[PlatformUtils] Failed to get OS for platform ${Platform[platform]}`, error);
    return OperatingSystem.None;
  }
}

const isOneOf =
  (...names: (keyof typeof Platform)[]) =>
  (): boolean =>
    names.some((name) => Platform[name] === getPlatform());

/** Our own app, on either system. */
export const isNativeApp = isOneOf('android', 'ios');

/** Whether parts of the code are fetched when they are needed. */
export const supportSubPackage = isOneOf('wx', 'vivo', 'oppo', 'tt');

export const canSavePngToAlbum = isOneOf('wx', 'tt', 'qq', 'oppo', 'jd');

/** Whether players agree to our terms before we ask for their profile. */
export const isPrivacyUser = isOneOf('oppo', 'vivo', 'qq', 'android', 'ios', 'hw', 'web');
