/** The apps and devices that Tufflo runs in. */
export enum Platform {
  web = 0,
  /** Our own apps. */
  android = 1,
  ios = 2,
  /** WeChat. */
  wx = 3,
  /** Douyin. */
  tt = 4,
  oppo = 5,
  vivo = 6,
  qq = 7,
  /** Kuaishou. */
  ks = 8,
  /** Huawei. */
  hw = 9,
  alipay = 10,
  /** Xiaohongshu. */
  xhs = 11,
  /** An edition for Alipay; only `isPlatform` knows it. */
  alipay_farm = 12,
  jd = 14,
}
