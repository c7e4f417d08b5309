/*
 * Chooses the adapter class by the platform in the config and creates it. The choice comes from
 * one map shared by the whole program, which `registerAdapter` can change while the program runs.
 * A platform that isn't in the map gets the browser's adapter.
 */
import { Platform } from '#core/environment/platform-utils';
import { AdLogger } from '../ad-logger';
import type { AdConfig } from '../ad-service-config';
import { AlipayAdapter } from './alipay-adapter';
import type { BaseAdapter } from './base-adapter';
import { HwAdapter } from './hw-adapter';
import { JdAdapter } from './jd-adapter';
import { KsAdapter } from './ks-adapter';
import { AndroidAdapter, IosAdapter } from './native-adapter';
import { OppoAdapter } from './oppo-adapter';
import { QqAdapter } from './qq-adapter';
import { TtAdapter } from './tt-adapter';
import { VivoAdapter } from './vivo-adapter';
import { WebAdapter } from './web-adapter';
import { WxAdapter } from './wx-adapter';
import { XhsAdapter } from './xhs-adapter';

type AdapterClass = new (config: AdConfig) => BaseAdapter;

/**
 * The browser has no entry here and is served by the fallback in `create`, unless a class is
 * registered for it.
 */
const adapterMap: Partial<Record<Platform, AdapterClass>> = {
  [Platform.wx]: WxAdapter,
  [Platform.android]: AndroidAdapter,
  [Platform.ios]: IosAdapter,
  [Platform.tt]: TtAdapter,
  [Platform.qq]: QqAdapter,
  [Platform.ks]: KsAdapter,
  [Platform.oppo]: OppoAdapter,
  [Platform.vivo]: VivoAdapter,
  [Platform.hw]: HwAdapter,
  [Platform.alipay]: AlipayAdapter,
  [Platform.xhs]: XhsAdapter,
  [Platform.jd]: JdAdapter,
};

/** Creates the adapter of each app. Apps without one get the browser's. */
export const AdAdapterFactory = {
  create(config: AdConfig): BaseAdapter {
    const Adapter = adapterMap[config.platform];
    AdLogger.info(
      'AdAdapterFactory',
      Adapter ? 'Creating' : 'No adapter for',
      Platform[config.platform],
      config.platform,
    );
    // The fallback gets a copy that says `web`, so the caller's config stays as it is. The ad id
    // and the options are still those of the app that was asked for.
    return Adapter ? new Adapter(config) : new WebAdapter({ ...config, platform: Platform.web });
  },

  // Replaces an earlier entry for the same platform. Adapters that were already created stay as
  // they are, so register before the service's `init`.
  registerAdapter(platform: Platform, Adapter: AdapterClass): void {
    adapterMap[platform] = Adapter;
  },
};
