import { Platform } from '#core/environment/platform';
import type { Host } from '#engine/machine/machine';
import { alipay } from './alipay';
import { type Calls, type Device, FakeApp } from './fake-app';
import { douyin, jd, kuaishou, qq, wechat, xiaohongshu } from './family';
import { wechatPlugIn } from './payments';
import { huawei, oppo, vivo } from './quick-games';

interface Fake {
  /** The kind of machine on which the app runs games. */
  host: Host;
  /** The global names of the app's API. */
  names: string[];
  /** All calls of the app, with the answers that they give unless a test gives others. */
  calls?(app: FakeApp): Calls;
  /** What the app's `requirePlugin` gives. */
  plugIn?(app: FakeApp): unknown;
}

const fakes: Partial<Record<Platform, Fake>> = {
  [Platform.web]: { host: 'browser', names: [] },
  [Platform.android]: { host: 'android', names: [] },
  [Platform.ios]: { host: 'ios', names: [] },
  [Platform.wx]: { host: 'wechat', names: ['wx'], calls: wechat, plugIn: wechatPlugIn },
  [Platform.jd]: { host: 'wechat', names: ['wx', 'jd'], calls: jd },
  [Platform.xhs]: { host: 'wechat', names: ['wx', 'xhs'], calls: xiaohongshu },
  [Platform.qq]: { host: 'wechat', names: ['qq', 'wx'], calls: qq },
  [Platform.ks]: { host: 'wechat', names: ['ks', 'KSGameGlobal'], calls: kuaishou },
  [Platform.tt]: { host: 'douyin', names: ['tt'], calls: douyin },
  [Platform.oppo]: { host: 'oppo', names: ['qg'], calls: oppo },
  [Platform.vivo]: { host: 'vivo', names: ['qg'], calls: vivo },
  [Platform.hw]: { host: 'huawei', names: ['qg'], calls: huawei },
  [Platform.alipay]: { host: 'alipay', names: ['my'], calls: alipay },
};

/** Makes the fake of an app, and puts it where games look for it. */
export function installFake(platform: Platform, device: Device) {
  const { host, names, calls, plugIn } = fakes[platform]!;
  const app = new FakeApp(platform, device);
  app.answers(calls?.(app) ?? {});
  const globals = {
    ...Object.fromEntries(names.map((name) => [name, app.api])),
    ...(plugIn && { requirePlugin: plugIn(app) }),
  };
  Object.assign(globalThis, globals);
  const remove = (): void => {
    for (const name of Object.keys(globals)) Reflect.deleteProperty(globalThis, name);
  };
  return { app, host, remove };
}
