import { Platform } from '#core/environment/platform';
import type { Host } from '#engine/machine/machine';
import {
  alipayJson,
  type Config,
  douyinJson,
  gameJson,
  huaweiManifest,
  ICON,
  manifestJson,
  vivoManifest,
} from './configs';
import type { Constants } from './constants';

export interface HostRow {
  platform: Platform;
  /** The host's kind of machine, and the global name of its API object. */
  host: Host;
  api: string;
  /** The file that the host runs first; a sub-package has one of the same name. */
  entry: string;
  config: Config;
  /** Whether code that the start doesn't need is a sub-package. `supportSubPackage` names the same hosts. */
  isSplit?: boolean;
  /** In MB: the main package, and all of it. */
  limits: [main: number, all: number];
  constants?: Constants;
  /** The atlas of the logo and the skeleton that runs on the first screen, if they aren't the usual ones. */
  logo?: string;
  runner?: string;
  /** Files of the content that the host itself reads, by their names in the package's root. */
  rootFiles?: string[];
}

const family = { host: 'wechat', entry: 'game.js', config: gameJson, limits: [4, 20] } satisfies Partial<HostRow>;
const quick = { api: 'qg', entry: 'game.js', limits: [4, 30], rootFiles: [`hosts/${ICON}`] } satisfies Partial<HostRow>;
const alipay: HostRow = {
  ...family,
  platform: Platform.alipay,
  host: 'alipay',
  api: 'my',
  config: alipayJson,
  logo: 'logo-zh',
};

/** What each host asks of a package. Some of it is second-hand, and none was tried in a real host: mend it here. */
export const hosts = {
  wechat: { ...family, platform: Platform.wx, api: 'wx', isSplit: true },
  qq: { ...family, platform: Platform.qq, api: 'qq' },
  douyin: {
    ...family,
    platform: Platform.tt,
    host: 'douyin',
    api: 'tt',
    config: douyinJson,
    isSplit: true,
    rootFiles: ['hosts/tt-sever-btn.png'],
  },
  kuaishou: { ...family, platform: Platform.ks, api: 'ks', limits: [6, 30] },
  xiaohongshu: { ...family, platform: Platform.xhs, api: 'wx', logo: 'logo-zh' },
  jd: { ...family, platform: Platform.jd, api: 'wx' },
  alipay,
  'alipay-farm': { ...alipay, constants: { isAliFarm: true }, logo: 'logo-farm-zh', runner: 'mibo/ali-farm/Loading' },
  oppo: { ...quick, platform: Platform.oppo, host: 'oppo', entry: 'main.js', config: manifestJson, isSplit: true },
  vivo: { ...quick, platform: Platform.vivo, host: 'vivo', config: vivoManifest, isSplit: true },
  huawei: { ...quick, platform: Platform.hw, host: 'huawei', config: huaweiManifest, limits: [20, 30] },
} satisfies Record<string, HostRow>;

export type HostName = keyof typeof hosts;

export const hostNames = Object.keys(hosts) as HostName[];

/** The endings that files may have. WeChat uploads no others, and no other host promises more. */
export const ENDINGS = ['js', 'json', 'png', 'jpg', 'atlas', 'txt', 'bin', 'mp3', 'ttf'];
