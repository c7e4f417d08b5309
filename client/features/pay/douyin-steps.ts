import { reportTACommon } from '#core/analytics/analytics';
import { getBuildNumber } from '#core/environment/build-only';
import { PayState } from '#core/player/pay-state';
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { TtSdk } from '#host/douyin/tt-sdk';
import { EOsType } from '#messages/pay';
import { getPayOsType } from './pay-records';
import type { HostStep, Payment } from './payment';

/** The fields of every payment in an app's own coins. WeChat uses them, too. */
export const coinFields = { mode: 'game', env: 0, zoneId: '1', currencyType: 'CNY' };

/** Douyin's code for a payment about which it isn't sure itself. */
const UNSURE = -1;

/** Douyin's names for the systems with a cash desk. On iOS players pay in a chat with Douyin's service. */
const desks: Partial<Record<EOsType, string>> = {
  [EOsType.Android]: 'android',
  [EOsType.Ohos]: 'android',
  [EOsType.Windows]: 'windows',
};

const failed =
  (osType: 'android' | 'ios', field: 'errCode' | 'errNo') =>
  (error?: { errCode?: number; errNo?: number }): Payment => {
    const errCode = error?.[field];
    if (errCode !== undefined) reportTACommon('payFail', { platform: 'tt', osType, errNo: errCode });
    return { isPaid: false, errCode };
  };

async function pay(customId: string, atDesk: object, inTalk: object): Promise<Payment> {
  const os = getPayOsType();
  const common = { customId, zoneId: coinFields.zoneId, extraInfo: `{\n  version: "${getBuildNumber()}",\n  }` };
  const paid = () => ({ isPaid: true });
  if (os === EOsType.IOS)
    return TtSdk.openAwemeCustomerService({ ...common, ...inTalk }).then(paid, failed('ios', 'errNo'));
  const platform = desks[os];
  if (!platform) return { isPaid: false };
  return TtSdk.requestGamePayment({ ...coinFields, ...common, platform, ...atDesk }).then(
    paid,
    failed('android', 'errCode'),
  );
}

export const paymentTT: HostStep = async ({ orderId, buyQuantity }) => {
  const payment = await pay(orderId, { buyQuantity }, { currencyType: 'DIAMOND', buyQuantity });
  return payment.errCode === UNSURE ? { isPaid: true } : payment;
};

/** No server checks this payment afterwards, so only a plain yes counts. */
export async function smallPaymentTT(count: number): Promise<boolean> {
  if (desks[getPayOsType()] && !PayState.instance.canIUse('requestGamePayment.object.goodType')) return false;
  const { isPaid } = await pay(
    `${getUserData().userID} ${DateManager.instance.serverSeconds}`,
    { goodType: 2, orderAmount: 10 * count, goodName: `小额支付 ${count} 钻` },
    { currencyType: 'DIAMOND_PROP', buyQuantity: count },
  );
  return isPaid;
}
