import { type Calls, type FakeApp, type Options, refuse, reply } from './fake-app';

/** The calls by which each app takes money. Each knows an order only by what the game hands it. */

const cashDesk =
  (app: FakeApp, orderOf: (options: Options) => unknown, paid: (order: string) => unknown = () => null) =>
  async (options: Options): Promise<void> => {
    const order = `${orderOf(options)}`;
    const end = await app.till.takes(order);
    if (typeof end === 'string') reply(paid(order), options);
    else if (end.isCancel) (options.cancel as (error: unknown) => void)(end.error);
    else reply(refuse(end.error), options);
  };

/** A field of a record that came as a text. */
function inText(text: unknown, name: string): unknown {
  try {
    return JSON.parse(`${text}`)[name];
  } catch {
    return undefined;
  }
}

export function wechatPayments(app: FakeApp): Calls {
  const billOf = ({ sessionFrom }: Options) => inText(inText(sessionFrom, 'params'), 'billNo');
  return {
    requestMidasPayment: cashDesk(app, ({ outTradeNo }) => outTradeNo),
    // Not every talk with the service is about money.
    openCustomerServiceConversation: (options: Options) =>
      billOf(options) ? cashDesk(app, billOf)(options) : reply(null, options),
  };
}

export const qqPayments = (app: FakeApp): Calls => ({ requestMidasPayment: cashDesk(app, ({ prepayId }) => prepayId) });

export const douyinPayments = (app: FakeApp): Calls => ({
  requestGamePayment: cashDesk(app, ({ customId }) => customId),
  openAwemeCustomerService: cashDesk(app, ({ customId }) => customId),
});

export const kuaishouPayments = (app: FakeApp): Calls => ({
  requestGamePayment: cashDesk(app, (options) => options.third_party_trade_no),
});

export const oppoPayments = (app: FakeApp): Calls => ({ pay: cashDesk(app, ({ orderNo }) => orderNo) });

export const vivoPayments = (app: FakeApp): Calls => ({
  pay: cashDesk(app, ({ orderInfo }) => inText(orderInfo, 'cpOrderNumber')),
});

/** JD takes the player to a page of its own. After a payment the player is back in the game without a tap. */
export function jdPayments(app: FakeApp): Calls {
  const orderIn = ({ dataParam }: Options) => /[?&]order=([\w-]+)/.exec(JSON.stringify(dataParam))?.[1];
  const pay = cashDesk(app, orderIn, () => {
    app.hides();
    app.shows();
  });
  return { navigateToNative: (options: Options) => (orderIn(options) ? pay(options) : reply(null, options)) };
}

/** Huawei keeps what was bought until it is used up. */
export function huaweiPayments(app: FakeApp): Calls {
  const owned = new Map<string, string>();
  const asked = (options: Options, request: string, name: string) => (options[request] as Options)[name] as string;
  return {
    createPurchaseIntent: (options: Options) => {
      // Huawei tells a failure in two pieces.
      const fail = (code: unknown) => (options.fail as (data: object, code: unknown) => void)({}, code);
      const orderOf = () => asked(options, 'purchaseIntentReq', 'developerPayload');
      return cashDesk(app, orderOf, (developerPayload) => {
        const purchaseToken = `token-${developerPayload}`;
        const inAppPurchaseData = JSON.stringify({ developerPayload, purchaseToken });
        owned.set(purchaseToken, inAppPurchaseData);
        return { returnCode: 0, errMsg: '', inAppPurchaseData, inAppDataSignature: 'sig' };
      })({ ...options, fail });
    },
    obtainOwnedPurchases: (options: Options) =>
      reply({ inAppPurchaseDataList: [...owned.values()], inAppSignature: [...owned].map(() => 'sig') }, options),
    consumeOwnedPurchase: (options: Options) => {
      owned.delete(asked(options, 'consumeOwnedPurchaseReq', 'purchaseToken'));
      reply(null, options);
    },
  };
}

/** The part of WeChat's plug-in that shows the window with offers. An error of the till is the answer of `show`. */
export function wechatPlugIn(app: FakeApp): () => unknown {
  let order = '';
  const calls = {
    destroy: null,
    load(options: Options) {
      order = `${inText(options.signData, 'outTradeNo')}`;
      reply(null, options);
    },
    async show(options: Options) {
      const end = await app.till.takes(order, '/controls/offer-taken');
      reply(typeof end === 'string' ? { errCode: { paid: 1103, late: 1105 }[end] } : end.error, options);
    },
  };
  const createGameRewarded = () => app.thing('rewarded', calls, 'Load', 'Error');
  const on = (event: string, call: () => void) => event === 'ready' && queueMicrotask(call);
  const createGameTimeLine = () => app.thing('timeLine', { on, pushFeed: null });
  return () => ({ default: () => ({ canIUse: () => true, createGameRewarded, createGameTimeLine }) });
}
