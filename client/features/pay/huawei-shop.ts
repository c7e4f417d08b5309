import { tell } from '#core/events/tell';
import { HuaweiSdk } from '#host/huawei/huawei-sdk';
import type { PurchaseFailure } from '#host/huawei/purchases';
import { C2LS_GetPayConfig, EPayOrderState, LS2C_GetPayConfig_Ack, OrderMsg } from '#messages/pay';
import { ask } from '#net/ask';
import { type Deliveries, isDelivered, type Proof } from './deliveries';
import { getPayOsType } from './pay-records';
import type { Payment } from './payment';

const isFailure = (answer: object): answer is PurchaseFailure => 'errCode' in answer && 'errMsg' in answer;

const goodsOf = ({ orderId, skuId, thirdSkuId }: OrderMsg) => ({ orderId, skuId: `${skuId}`, thirdSkuId });

/** The data of a purchase in its receipt. Empty when it can't be read. */
function read({ inAppPurchaseData = '' }: Proof): { developerPayload?: string; purchaseToken?: string } {
  try {
    return JSON.parse(inAppPurchaseData) ?? {};
  } catch {
    return {};
  }
}

/** Huawei's shop keeps each purchase until the game has used it up, and sells the same thing again only after that. */
export class HuaweiShop {
  private payConfig?: LS2C_GetPayConfig_Ack;

  constructor(private readonly deliveries: Deliveries) {}

  /** Must have returned true before the other methods are called. */
  async getConfigCanPay(): Promise<boolean> {
    if (this.payConfig || (await this.reqPayConfig())) return true;
    tell('支付配置获取失败');
    return false;
  }

  async paymentHW(order: OrderMsg): Promise<Payment> {
    const config = this.payConfig!;
    const ready = await HuaweiSdk.isEnvReady(config);
    if (ready !== true) return { isPaid: false, ...ready };
    await this.redeliver();
    if ((await HuaweiSdk.obtainProductInfo(goodsOf(order), config)) !== true) return { isPaid: false };
    const intent = await HuaweiSdk.createPurchaseIntent(goodsOf(order), config);
    return intent && !isFailure(intent) ? { isPaid: true, proof: intent } : { isPaid: false };
  }

  /** Delivers all that the shop still holds. */
  async redeliver(): Promise<void> {
    const { inAppPurchaseDataList = [], inAppSignature = [] } =
      (await HuaweiSdk.obtainOwnedPurchases(this.payConfig!)) || {};
    for (const [place, inAppPurchaseData] of inAppPurchaseDataList.entries()) {
      const proof = { inAppPurchaseData, inAppDataSignature: inAppSignature[place] };
      const orderId = read(proof).developerPayload;
      if (!orderId) continue;
      // An order that was listed in an earlier run isn't listed again, but the purchase still has to be used up.
      const known = await this.deliveries.payDeliver(orderId, proof);
      const order = known && isDelivered(known) ? known : new OrderMsg({ orderId, state: EPayOrderState.Paid });
      if (await this.deliveries.checkDeliverOrder(order)) await this.consumingOrder(order, proof);
    }
  }

  /** Uses a purchase up. If that fails, the next `redeliver` tries again. */
  async consumingOrder(order: OrderMsg, proof: Proof): Promise<void> {
    const { purchaseToken } = read(proof);
    if (purchaseToken) await HuaweiSdk.consumeOwnedPurchase(goodsOf(order), this.payConfig!, purchaseToken);
  }

  private async reqPayConfig(): Promise<boolean> {
    const { Success, PayConfigNotExist } = LS2C_GetPayConfig_Ack.AckCode;
    const question = new C2LS_GetPayConfig({ osType: getPayOsType() });
    const { ack } = await ask('logic', question, LS2C_GetPayConfig_Ack, { success: [Success, PayConfigNotExist] });
    this.payConfig ??= ack;
    return Boolean(ack);
  }
}
