/*
 * Takes the payment for an order in the app that the game runs in. `PayDataMgr` picks a step from
 * `hostSteps` by platform, and some steps pick again by operating system. A step opens the app's
 * cash desk and turns its answer into a `Payment`. A refusal comes back as `isPaid: false`, with a
 * code and a message where the app gives them, and both go to the server when the order is
 * cancelled. What a step throws, such as a parse error in `thirdOrderInfo`, is caught in
 * `PayDataMgr` and counts as unpaid.
 */
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { JdSdk } from '#host/jd/jd-sdk';
import { KsSdk } from '#host/kuaishou/ks-sdk';
import { NativeBridge } from '#host/native/native-bridge';
import { oppoLogin } from '#host/oppo/oppo';
import { OppoSdk } from '#host/oppo/oppo-sdk';
import { QqSdk } from '#host/qq/qq-sdk';
import { VivoSdk } from '#host/vivo/vivo-sdk';
import { WxSdk } from '#host/wechat/wx-sdk';
import { EOsType, type OrderMsg } from '#messages/pay';
import { openDialog } from '#ui/dialog';
import { coinFields, paymentTT } from './douyin-steps';
import { getPayOsType } from './pay-records';
import type { HostStep, Payment } from './payment';

const KS_STALE_LOGIN = 113;
const KS_NOT_VERIFIED = 509;

const paid = (): Payment => ({ isPaid: true });
const unpaid = (error?: { errCode?: number; errMsg?: string }): Payment => ({
  isPaid: false,
  errCode: error?.errCode,
  errMsg: error?.errMsg,
});

/**
 * Copies only the named fields, so nothing else in the order's data reaches the app. The names are
 * parted by single spaces. A field that the record lacks becomes undefined, which `JSON.stringify`
 * then leaves out.
 */
const pick = (record: Record<string, unknown>, names: string) =>
  Object.fromEntries(names.split(' ').map((name) => [name, record[name]]));

/**
 * `isCharged` matters when the goods are late: for five minutes `settleLate` then keeps the player
 * from ordering the same sku again, unless the server reports a state other than `Init` or `Paid`.
 */
const midas =
  (platform: string): HostStep =>
  ({ offerId, buyQuantity, orderId }) =>
    WxSdk.requestMidasPayment({
      ...coinFields,
      offerId: offerId || release.wechatPay.offerId,
      platform,
      buyQuantity,
      outTradeNo: orderId,
    }).then(() => ({ isPaid: true, isCharged: true }), unpaid);

/** On an iPhone players pay in a chat with the game's service, to which they send this card. */
const payCard: HostStep = ({ orderId, price }, sandbox) => {
  // This is JSON within the JSON of `sessionFrom`, so a reader has to parse twice to reach
  // `billNo`.
  const params = JSON.stringify({ pushType: 'iosPay', uid: getUserData().userID, billNo: orderId, sandbox });
  // Success means that the chat has opened, not that money was paid. The order still counts as
  // paid here, so that the game goes on to wait for its goods. A price of 600 is shown as 6元.
  return WxSdk.openCustomerServiceConversation({
    sessionFrom: JSON.stringify({ params }),
    showMessageCard: true,
    sendMessageTitle: `充值${price / 100}元`,
    sendMessageImg: release.wechatPay.banner,
  }).then(paid, () => unpaid());
};

/**
 * The dialog calls `resolve(true)` when it is closed or gets another order, whether or not the
 * code was scanned. So `isPaid` only starts the wait for the goods, and the server decides.
 */
const qrCode: HostStep = ({ qrCodeImage, expireTime }) =>
  new Promise((done) => {
    const resolve = (isPaid: boolean) => done({ isPaid });
    openDialog(ResConfig.dialogQrCodePay, { qrCodeImage, expireTime, resolve });
  });

const wechatSteps: Partial<Record<EOsType, HostStep>> = {
  [EOsType.Android]: midas('android'),
  [EOsType.Ohos]: midas('android'),
  [EOsType.Windows]: midas('windows'),
  [EOsType.IOS]: payCard,
  [EOsType.Mac]: qrCode,
};

/**
 * A system without a step makes the optional call undefined, which ends as unpaid without a code.
 */
const paymentWX: HostStep = async (order, sandbox) => wechatSteps[getPayOsType()]?.(order, sandbox) ?? unpaid();

const paymentQQ: HostStep = ({ thirdOrderId, buyQuantity }) =>
  QqSdk.requestMidasPayment({ prepayId: thirdOrderId, setEnv: 0, starCurrency: buyQuantity }).then(paid, unpaid);

const paymentNative: HostStep = ({ thirdSkuId, skuId, desc, price, buyQuantity, orderId }) =>
  new Promise((done) => {
    // Numbers are passed as text, and a missing or zero value becomes empty: a price of 600 gives
    // "600", 0 gives "".
    const purchase = {
      productId: thirdSkuId || `${skuId || ''}`,
      productName: desc,
      productDesc: desc,
      price: `${price || ''}`,
      count: `${buyQuantity || ''}`,
      orderId,
      userId: getUserData().userID,
    };
    NativeBridge.dasmirPayRequest(purchase, {
      success: () => done(paid()),
      // A status that isn't a number would give NaN, so it becomes 0.
      fail: (status, errMsg) => done(unpaid({ errCode: Number(status) || 0, errMsg })),
      cancel: () => done(unpaid()),
    });
  });

const paymentOPPO: HostStep = ({ appId, createTime: timestamp, signature: paySign, thirdOrderId: orderNo }) =>
  OppoSdk.pay({ appId, token: oppoLogin.token, timestamp, paySign, orderNo }).then(paid, unpaid);

const paymentVIVO: HostStep = async ({ thirdOrderInfo }) => {
  const names = 'appId cpOrderNumber orderAmount productDesc productName notifyUrl expireTime vivoSignature';
  const { outcome, answer } = await VivoSdk.pay({ orderInfo: JSON.stringify(pick(JSON.parse(thirdOrderInfo), names)) });
  if (outcome === 'success') return paid();
  if (outcome === 'fail') return unpaid({ errCode: -1, errMsg: JSON.stringify(answer) });
  // For any other outcome the code and message come from the answer, which may be absent.
  const { code, message } = (answer ?? {}) as { code?: number; message?: string };
  return unpaid({ errCode: code, errMsg: message });
};

const paymentJD: HostStep = async ({ thirdOrderInfo }) => ({ isPaid: await JdSdk.navigateToNative(thirdOrderInfo) });

const kuaishouSystems: Partial<Record<EOsType, string>> = { [EOsType.Android]: 'android', [EOsType.IOS]: 'ios' };

async function paymentKS({ thirdOrderInfo }: OrderMsg): Promise<Payment> {
  const os = kuaishouSystems[getPayOsType()];
  if (!os) {
    tell('不支持的操作系统');
    return unpaid();
  }
  const info = JSON.parse(thirdOrderInfo);
  // The defaults replace only null and undefined, so a `product_type` of 0 stays 0.
  return KsSdk.requestGamePayment({
    ...pick(info, 'zone_id buy_quantity third_party_trade_no goods_category goods_name sign'),
    os,
    currency_type: 'CNY',
    extension: info.extension ?? '',
    product_type: info.product_type ?? 1,
  }).then(paid, (error?: { code?: number; msg?: string }) => {
    if (error?.code === KS_NOT_VERIFIED) tell('未实名用户不能正常充值，请尽快完成实名认证');
    return unpaid({ errCode: error?.code, errMsg: error?.msg });
  });
}

/** If Kuaishou's own session has ended, logs in again once. */
const paymentKSWithLogin: HostStep = async (order) => {
  const first = await paymentKS(order);
  // Only a stale login leads to a second try, with the same order. Its result is final, even if it
  // is the same code again.
  if (first.errCode !== KS_STALE_LOGIN) return first;
  if (await KsSdk.ksLogin()) return paymentKS(order);
  tell('用户id无效且登陆失败');
  return first;
};

/** The cash desk of each app that has one. Huawei's is in `HuaweiShop`. */
export const hostSteps: Partial<Record<Platform, HostStep>> = {
  [Platform.tt]: paymentTT,
  [Platform.wx]: paymentWX,
  [Platform.qq]: paymentQQ,
  [Platform.android]: paymentNative,
  [Platform.ios]: paymentNative,
  [Platform.oppo]: paymentOPPO,
  [Platform.vivo]: paymentVIVO,
  [Platform.jd]: paymentJD,
  [Platform.ks]: paymentKSWithLogin,
};

declare module '#core/res-config' {
  interface Dialogs {
    dialogQrCodePay: {
      /** A PNG in Base64, with or without the head of a data address. */
      qrCodeImage?: string;
      /** When the code expires, in seconds. */
      expireTime?: number;
      /**
       * Settles the promise in `qrCode`, with the value as `isPaid`.
       */
      resolve?(wasShown: boolean): void;
    };
  }
}
