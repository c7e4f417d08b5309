/*
 * Chooses the implementation of `Host` for the platform that the game runs on. The platform is
 * looked up at each call of `host`, not once at import.
 */
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { alipay } from './alipay/alipay';
import { browser } from './browser';
import { douyin } from './douyin/douyin';
import type { Host } from './host';
import { huawei } from './huawei/huawei';
import { jd } from './jd/jd';
import { kuaishou } from './kuaishou/kuaishou';
import { nativeApp } from './native/native-app';
import { oppo } from './oppo/oppo';
import { qq } from './qq/qq';
import { vivo } from './vivo/vivo';
import { wechat } from './wechat/wechat';
import { xiaohongshu } from './xiaohongshu';

/**
 * The `Record` type demands an entry for every platform, so a new one doesn't compile until it has
 * a host. Both native systems share one host, as do both Alipay platforms.
 */
const hosts: Record<Platform, Host> = {
  [Platform.web]: browser,
  [Platform.android]: nativeApp,
  [Platform.ios]: nativeApp,
  [Platform.wx]: wechat,
  [Platform.tt]: douyin,
  [Platform.oppo]: oppo,
  [Platform.vivo]: vivo,
  [Platform.qq]: qq,
  [Platform.ks]: kuaishou,
  [Platform.hw]: huawei,
  [Platform.alipay]: alipay,
  [Platform.alipay_farm]: alipay,
  [Platform.xhs]: xiaohongshu,
  [Platform.jd]: jd,
};

/** The app that the game runs in. */
export const host = (): Host => hosts[getPlatform()];
