import { release } from '#core/environment/release';
import type { Shell } from '#engine/machine/shell';
import { Till } from '../../testing/till';

type Fields = Record<string, unknown>;
type Method = (...args: string[]) => unknown;

/** The account that logs in at the partner. */
interface Account {
  userId: string;
  userName?: string;
  channelNo?: string;
}

/** How the partner behaves. Each list says how the next calls end. After those all go well. */
export interface PartnerScript {
  account: Account;
  channel: string;
  appVersion: string;
  /** False refuses a login. */
  logins: boolean[];
  videos: ('watched' | 'closed' | number)[];
  shares: boolean[];
  /** The partner's `sdkInitEnd` doesn't come by itself. */
  isSlow: boolean;
  /** Methods that this version of the app doesn't have. */
  lacks: string[];
  payment: string | number;
}

const DEVICE = { androidId: 'a1', imei: 'i1', oaid: 'o1', mac: 'm1', terminInfo: 'Phone', osVer: '14' };
const TEXT = '(Ljava/lang/String;)V';

/**
 * A fake of the partner's SDK, in the dialect of its system. Like a real one, it refuses methods that it doesn't have.
 */
export class FakePartner {
  /** Each call as it came: class, method and arguments. */
  readonly asked: (string | number)[][] = [];
  readonly script: PartnerScript;
  /** The phone's store. */
  readonly till = new Till();

  constructor(
    private readonly os: Shell['os'],
    script: Partial<PartnerScript> = {},
  ) {
    const usual = { account: { userId: '7', userName: '小雨' }, channel: '100000', appVersion: '2.0', payment: '1' };
    this.script = { ...usual, logins: [], videos: [], shares: [], isSlow: false, lacks: [], ...script };
  }

  /** The arguments of each call of a method, or on Android of a function behind `callNative`. */
  calls(name: string): (string | number)[][] {
    return this.asked.flatMap(([, method, ...rest]) => {
      const args = this.os === 'android' ? rest.slice(1) : rest;
      if (method === 'callNative') return args[0] === name ? [args.slice(1)] : [];
      return method === name ? [args] : [];
    });
  }

  callStatic(className: string, method: string, ...args: (string | number)[]): unknown {
    this.asked.push([className, method, ...args]);
    const texts = args as string[];
    const isAndroid = this.os === 'android';
    const found = isAndroid ? this.android[className]?.[`${method}${texts.shift()}`] : this.ios[className]?.[method];
    const wanted = isAndroid ? texts.length : method.split(':').length - 1;
    if (!found || texts.length !== wanted || this.script.lacks.includes(method))
      throw new Error(`${className} has no method ${method} for these arguments`);
    return found(...texts);
  }

  /** Calls the game as Android does, or with a callback's name as iOS does. */
  tells(name: string, told: Fields | Fields[] | string = {}): void {
    const text = typeof told === 'string' ? told : JSON.stringify(told);
    const { caller, iosCallbacks } = release.app.globals;
    if (this.os === 'android') Reflect.get(globalThis, caller)(name, text);
    else Reflect.get(globalThis, iosCallbacks)[name](text);
  }

  finishesInit(): void {
    if (this.os === 'android') {
      const { channel, appVersion } = this.script;
      this.tells('setMedia', { value: 'shop' });
      this.tells('dasmirGetDeviceInfo', DEVICE);
      this.tells('androidParamsInfo', { versionName: appVersion });
      this.tells('sdkInitEnd', { channel, appVersion });
    } else this.tells('onInitCallback');
  }

  /** The player logs out in the partner's account centre. */
  logsOut(): void {
    this.says('dasmirLogout', 'onLogoutCallback');
  }

  changesProfile(profile: { nick_name?: string; avatar?: string }): void {
    this.says('onUpdateAccountProfile', 'onUpdateAccountProfileCallback', profile);
  }

  private says(android: string, ios: string, told?: Fields | Fields[]): void {
    this.tells(this.os === 'android' ? android : ios, told);
  }

  private readonly init = later(() => this.script.isSlow || this.finishesInit());

  private readonly login = later(() => {
    const { account, channel, logins } = this.script;
    const known = { channelNo: channel, token: `token-${account.userId}`, game: 'tufflo', thirdImageUrl: '' };
    const told = logins.shift() === false ? { status: '0' } : { status: '1', ...known, ...account };
    this.says('dasmirLogin', 'onLoginCallback', told);
  });

  private readonly share = later(() => {
    this.says('dasmirShare', 'onShareCallback', { status: this.script.shares.shift() === false ? '2' : '1' });
  });

  private readonly video = later(() => {
    const end = this.script.videos.shift() ?? 'watched';
    const [code, steps] = { watched: [0, [1, 2, 5]], closed: [1, [1, 5]] }[end as string] ?? [end, [end]];
    if (this.os === 'android') this.tells('showRewardVideoAdRst', { code: `${code}` });
    else for (const step of steps as number[]) this.tells('onAdCallback', `${step}`);
  });

  private readonly prices = (wanted: string): void => {
    const products = ((JSON.parse(wanted).productInfo ?? []) as string[]).map((productId, place) => {
      const cents = 599 + 400 * place;
      const [name, price] = [`No ads ${place + 1}`, `${cents / 100}`];
      if (this.os === 'ios')
        return { productId, title: name, description: '', currency: 'USD', currencySymbol: '$', price };
      return { productId, name, price: `$${price}`, price_amount_micros: cents * 10_000, price_currency_code: 'USD' };
    });
    if (products.length === 0) return;
    const told = this.os === 'ios' ? products : { code: '0', productInfo: products };
    queueMicrotask(() => this.says('productInfoRecv', 'onProductInfoRecv', told));
  };

  /** An ad-free bundle names the address for the notice of its payment, and has a callback of its own. */
  private readonly pay = async (purchase: string): Promise<void> => {
    const { orderId, notifyUri } = JSON.parse(purchase);
    if (!orderId) return;
    const end = await this.till.takes(orderId, notifyUri);
    const rst = typeof end === 'string' ? { status: '1' } : { status: end.isCancel ? '3' : '2', resultMsg: end.error };
    if (!notifyUri) return this.says('dasmirPay', 'onPayCallback', rst);
    Reflect.get(globalThis, release.app.globals.caller)('dasmirPayCb', JSON.stringify({ product: { orderId }, rst }));
  };

  private readonly config = () => JSON.stringify({ channel: this.script.channel, payment: this.script.payment });
  private readonly has = (name: string) => !this.script.lacks.includes(name);

  private readonly functions: Record<string, (parameters: string) => unknown> = {
    initDasmirSdk: this.init,
    dasmirLogin: this.login,
    dasmirShare: this.share,
    showRewardVideoAd: this.video,
    reqProductInfo: this.prices,
    reqPay: this.pay,
  };

  /** By class, then by name and signature. */
  private readonly android: Record<string, Record<string, Method>> = {
    [release.app.android.bridge]: {
      'callNative(Ljava/lang/String;Ljava/lang/String;)V': (name, text) => void this.functions[name]?.(text),
      'getSdkConfig()Ljava/lang/String;': this.config,
      'isApiAvailable(Ljava/lang/String;)Z': this.has,
    },
    [release.app.android.utility]: silent('Vibrate(I)V', `copyToClipboard${TEXT}`),
    [release.app.android.activity]: silent(
      ...['showInterstitial', 'showFullScreenAd', 'showBigImage', 'hideBigImage'].map((name) => name + TEXT),
    ),
  };

  /** By class, then by selector. */
  private readonly ios: Record<string, Record<string, Method>> = {
    DasmirSDKManager: {
      'init:': this.init,
      login: this.login,
      'share:param:': this.share,
      'startAd:param:': this.video,
      'getDeviceInfo:': (kind) => JSON.stringify(kind === '2' ? DEVICE : { idfa: 'f1' }),
      getSdkConfig: this.config,
      'isApiAvailable:': this.has,
      'getProductInfo:': this.prices,
      'pay:': (text) => void this.pay(text),
      requestReview: () => true,
      ...silent('accountCenter', 'start:param:', 'eventReport:eventKey:eventInfo:'),
      ...silent('copyToClipboard:', 'vibrate:', 'notifyLogin:'),
    },
    [release.app.ios.analytics]: silent('taInit:', 'taTrack:param:'),
  };
}

/** Answers a moment later, because real apps never answer during the call. */
const later = (answer: () => unknown) => (): void => queueMicrotask(answer);

const silent = (...methods: string[]): Record<string, Method> =>
  Object.fromEntries(methods.map((method) => [method, () => undefined]));
