import type { AppApi } from '../app-api';

/** How Huawei's shop knows the game. */
interface PurchaseConfig {
  appId: string;
  payPublicKey: string;
}

interface Goods {
  skuId: string;
  /** Huawei's own id of the goods, if it is another. */
  thirdSkuId?: string;
}

interface Order extends Goods {
  orderId: string;
}

export interface PurchaseFailure {
  errCode: number;
  errMsg: string;
}

/** Purchases that are paid and not yet used up: texts of JSON, and a signature for each. */
interface OwnedPurchases {
  inAppPurchaseDataList?: string[];
  inAppSignature?: string[];
}

/** Goods that can be used up. */
const priceType = 0;

const productOf = ({ thirdSkuId, skuId }: Goods): string => thirdSkuId || skuId;

/** The calls of Huawei's shop. None rejects, and in another app all give false. */
export function purchases(qg: AppApi) {
  /** The shop tells a failure in two pieces. */
  function ask<Answer>(name: string, request: object): Promise<false | { answer: Answer } | PurchaseFailure> {
    return new Promise((done) => {
      if (!qg.part(name)) return done(false);
      const fail = (data: unknown, errCode: number) => done({ errCode, errMsg: JSON.stringify(data) });
      // Nothing is asked twice here: that could open a second cash desk.
      try {
        qg.call(name, { ...request, success: (answer: Answer) => done({ answer }), fail });
      } catch (error) {
        fail(`${error}`, 0);
      }
    });
  }

  async function check(name: string, request: object): Promise<boolean | PurchaseFailure> {
    const result = await ask(name, request);
    return result && ('answer' in result || result);
  }

  return {
    isEnvReady: ({ appId }: PurchaseConfig) => check('isEnvReady', { isEnvReadyReq: { applicationID: appId } }),

    obtainProductInfo: (goods: Goods, { appId }: PurchaseConfig) =>
      check('obtainProductInfo', {
        productInfoReq: { applicationID: appId, productIds: [productOf(goods)], priceType },
      }),

    async createPurchaseIntent(order: Order, { appId, payPublicKey }: PurchaseConfig) {
      const result = await ask<Record<string, unknown>>('createPurchaseIntent', {
        purchaseIntentReq: {
          applicationID: appId,
          productId: productOf(order),
          priceType,
          developerPayload: order.orderId,
          publicKey: payPublicKey,
        },
      });
      return result && ('answer' in result ? result.answer : result);
    },

    async obtainOwnedPurchases({ appId, payPublicKey }: PurchaseConfig): Promise<OwnedPurchases | false> {
      const result = await ask<OwnedPurchases>('obtainOwnedPurchases', {
        ownedPurchasesReq: { applicationID: appId, publicKey: payPublicKey, priceType },
      });
      return result && 'answer' in result && result.answer;
    },

    consumeOwnedPurchase: async ({ orderId }: Order, { appId, payPublicKey }: PurchaseConfig, purchaseToken: string) =>
      (await check('consumeOwnedPurchase', {
        consumeOwnedPurchaseReq: {
          applicationID: appId,
          developerChallenge: orderId,
          purchaseToken,
          publicKey: payPublicKey,
        },
      })) === true,
  };
}
