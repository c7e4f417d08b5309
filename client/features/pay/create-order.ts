/*
 * Creates a pay order in two stages: it first collects what the current app must add, then sends
 * the whole order to the server. An addition that comes back as text ends the attempt with that
 * text as a toast. The Oppo token outlives a single order: it is fetched when there is none, used
 * again for later orders, and dropped once the server calls it invalid.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { inTime } from '#core/calls';
import { getBuildNumber } from '#core/environment/build-only';
import { isAlipayFarmOrTest } from '#core/environment/data-env';
import { getPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { oppoLogin } from '#host/oppo/oppo';
import { OppoSdk } from '#host/oppo/oppo-sdk';
import { C2LS_CreatePayOrder, EAccountPlatform, EOsType, LS2C_CreatePayOrder_Ack } from '#messages/pay';
import { ask } from '#net/ask';
import { QUESTION_LIMIT } from '#net/login';
import { getPayOsType } from './pay-records';

const platforms: Partial<Record<Platform, EAccountPlatform>> = {
  [Platform.wx]: EAccountPlatform.PlatformWx,
  [Platform.qq]: EAccountPlatform.PlatformQQ,
  [Platform.tt]: EAccountPlatform.PlatformTT,
  [Platform.vivo]: EAccountPlatform.PlatformVIVO,
  [Platform.oppo]: EAccountPlatform.PlatformOPPO,
  [Platform.ks]: EAccountPlatform.PlatformKS,
  [Platform.android]: EAccountPlatform.PlatformDasmir,
  [Platform.ios]: EAccountPlatform.PlatformDasmir,
  [Platform.hw]: EAccountPlatform.PlatformHW,
  [Platform.alipay]: EAccountPlatform.PlatformAli,
  [Platform.xhs]: EAccountPlatform.PlatformXhs,
  [Platform.jd]: EAccountPlatform.PlatformJD,
};

function accountPlatform(): EAccountPlatform {
  // An app missing from the table counts as PlatformBeta.
  const platform = platforms[getPlatform()] ?? EAccountPlatform.PlatformBeta;
  const isFarm = platform === EAccountPlatform.PlatformAli && isAlipayFarmOrTest();
  return isFarm ? EAccountPlatform.PlatformAliFarm : platform;
}

const NO_ANSWER = '网络异常,请稍后重试1';

/** Shows the same toast for every reason why a question got no answer. */
export const withoutAnswer = (text: string) => ({ unanswered: text, unreadable: text, error: text });

const reportToken = (desc: 'new token' | 'old token'): void =>
  reportTACommon('payFail', { platform: 'oppo', osType: 'android', desc });

/** What some apps add to an order. A text tells the player why there can't be an order. */
const additions: Partial<Record<Platform, () => Promise<Partial<C2LS_CreatePayOrder> | string>>> = {
  async [Platform.qq]() {
    // On iOS and Ohos the player gets a text and no order. Any other system is sent as Android.
    return [EOsType.IOS, EOsType.Ohos].includes(getPayOsType())
      ? '请使用Android设备进行支付'
      : { osType: EOsType.Android };
  },
  async [Platform.oppo]() {
    // Checked before the login, so that a missing version ends the attempt without asking for a
    // token.
    const version = await OppoSdk.getPlatformVersionCode();
    if (!version) return '无法获取平台版本号';
    // A kept token saves the login. An empty one, as `createOrder` leaves it after a refusal,
    // leads to a new login here.
    if (!oppoLogin.token) {
      const user = await OppoSdk.login();
      if (!user) return '登录凭证实效且无法获取,请重新启动游戏';
      reportToken('new token');
      oppoLogin.token = user.token;
    }
    return { appVersion: `${getBuildNumber()}`, engineVersion: `${version}`, token: oppoLogin.token };
  },
};

/** Asks the server for an order. If it returns none, the player has been told why. */
export async function createOrder(skuId: number): Promise<LS2C_CreatePayOrder_Ack | undefined> {
  // Most of the listed apps have no addition. Then `asked` and `added` are undefined, there is
  // nothing to wait for, and the spread below adds nothing.
  const asked = additions[getPlatform()]?.();
  // A rejection becomes a text too, so the next line handles it like any other reason against the
  // order.
  const added = asked && (await inTime(QUESTION_LIMIT, asked).catch(() => NO_ANSWER));
  if (typeof added === 'string') return void tell(added);
  const order = { platform: accountPlatform(), osType: getPayOsType(), skuId, params: '' };
  // `added` is spread last, so its fields win: on QQ its `osType` replaces the one from
  // `getPayOsType`.
  const wish = new C2LS_CreatePayOrder({ ...order, ...added });
  const { ack, failure } = await ask('logic', wish, LS2C_CreatePayOrder_Ack, {
    toasts: {
      Fail: '创建订单失败',
      PayConfNotFound: '找不到充值配置',
      PlatformNotSupport: '平台暂不支持',
      OsTypeNotSupport: '操作系统暂不支持',
      CreateTooFast: '创建订单频率太快',
      PayClosed: '订单支付失败',
      TokenInvalid: '登录失效，请重新点击购买',
      ...withoutAnswer(NO_ANSWER),
    },
  });
  // The order isn't sent again here. Clearing the token makes the player's next tap log in first;
  // otherwise the same refused token would be sent each time.
  if (failure?.ack?.code === LS2C_CreatePayOrder_Ack.AckCode.TokenInvalid) {
    reportToken('old token');
    oppoLogin.token = '';
  }
  return ack;
}
