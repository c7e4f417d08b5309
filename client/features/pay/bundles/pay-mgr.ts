import { hasPassed, noReenter, sleep } from '#core/calls';
import { release } from '#core/environment/release';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { player } from '#core/player/player';
import { getUserData } from '#core/save/save';
import { events, machine } from '#engine';
import { NativeBridge } from '#host/native/native-bridge';
import { NativeFun, type PartnerProduct, reportType } from '#host/native/native-def';
import { NativeEvent } from '#host/native/native-event';
import { dataOf, get, post } from '#net/server';
import { MINUTE, SECOND } from '#schema/times';
import { Ads, type AdsBuyData } from '../../ads/ads.api';

/** Also the bundles' ids. */
export enum AdsCardType {
  week = 1,
  month = 2,
}

/** A bundle's record. Its names and prices are spelled as the partner's analytics want them. */
const bundle = (id: AdsCardType, days: number, product_id: string, price: string) => ({
  id,
  days,
  product_id,
  event_name: `af_purchase_${price.replace('.', '')}`,
  content_type: 'category_adspurchase',
  value: `af_purchase_${price}`,
  origin_price: price,
});
type Bundle = ReturnType<typeof bundle>;

const bundles = [
  bundle(AdsCardType.week, 7, release.app.bundles.week, '5.99'),
  bundle(AdsCardType.month, 30, release.app.bundles.month, '9.99'),
];

interface BundleOrder {
  /** Paid unless it is `UNPAID` or `FAILED`. */
  status: number;
  order_id: string;
  /** The store reports the payment to this address. */
  callback_url: string;
  bundle_id: number;
  channel_no: string;
}
const UNPAID = 0;
const FAILED = 2;

const PAY_ERR = 'Pay Err';
/** An order isn't sent to the store again within this time. */
const PAYING = 10 * MINUTE;
/** How often the server is asked about a payment. If it doesn't know by then, the bundle comes with the next login. */
const ATTEMPTS = 8;

const hundredths = (product?: PartnerProduct): string => (product ? `${product.price_amount_micros / 10_000}` : '');
const partnerId = (): string => NativeBridge.loginInfo?.userId ?? '';

/** Sells bundles of days without ads in the partner's app, through the phone's own store and at that store's prices. */
export class PayMgr {
  static readonly instance = new PayMgr();
  private products = new Map<string, PartnerProduct>();
  /** When each order went to the store. */
  private readonly paying = new Map<string, number>();
  private hasAskedForProducts = false;
  /** Orders that the store calls paid, and the server doesn't know of yet. */
  private readonly unconfirmed = new Set<string>();

  constructor() {
    events.on(NativeEvent.PayRst, this.onPayRst, this);
  }

  /** Asks the store for its prices, once in a run. */
  initBundles(): void {
    if (this.hasAskedForProducts) return;
    this.hasAskedForProducts = true;
    events.once(NativeEvent.ProductInfoRst, this.setProductInfo, this);
    NativeBridge.callNative(NativeFun.reqProductInfo, { productInfo: bundles.map(({ product_id }) => product_id) });
  }

  getPurchaseList(): Bundle[] {
    return [...bundles];
  }

  getShopBundle(id: number): Bundle | undefined {
    return bundles.find((each) => each.id === id);
  }

  getProductInfo(productId: string): PartnerProduct | undefined {
    return this.products.get(productId);
  }

  getProductInfoByBundleId(id: number): PartnerProduct | undefined {
    return this.getProductInfo(this.getShopBundle(id)?.product_id ?? '');
  }

  setProductInfo(list: readonly PartnerProduct[] = []): void {
    this.products = new Map(list.map((product) => [product.productId, product]));
  }

  /** Sends the player to the store to buy a bundle. Taps on another bundle do nothing meanwhile. */
  readonly reqCreateOrder = noReenter(async (id: AdsCardType) => {
    if (this.unconfirmed.size > 0) return;
    const asked = post<{ order?: BundleOrder }>({ url: '/mibo/buy/order/create', data: { bundle_id: id } });
    const { value, content_type } = this.getShopBundle(id)!;
    const who = { userId: partnerId(), roleId: getUserData().userID };
    NativeBridge.dasmirReport('af_addcart', {
      ...who,
      value,
      content_type,
      type: reportType.addCart,
      media: NativeBridge.media,
    });
    const order = (await dataOf(asked))?.order;
    const product = this.getProductInfoByBundleId(id);
    if (order?.status === UNPAID && product) this.reqPay(product, order);
  });

  reqPay(product: PartnerProduct, { order_id: orderId, callback_url: notifyUri }: BundleOrder): void {
    if (!hasPassed(PAYING, this.paying.get(orderId) ?? Number.NEGATIVE_INFINITY)) return;
    this.paying.set(orderId, machine().date());
    const { userID, nickName } = getUserData();
    NativeBridge.callNative(NativeFun.reqPay, {
      userId: partnerId(),
      money: hundredths(product),
      zoneId: `${player.zoneId}`,
      currency: product.price_currency_code,
      notifyUri,
      orderId,
      productName: product.name,
      productId: product.productId,
      roleId: userID,
      userName: nickName,
    });
  }

  onPayRst({ product: { orderId }, rst }: { product: { orderId: string }; rst: { status: string } }): void {
    this.paying.delete(orderId);
    if (rst.status === '1') void this.getPayedInfo(orderId);
    else tell(PAY_ERR);
  }

  /** Asks until the store has told the server, with ever longer pauses. */
  async getPayedInfo(orderId: string): Promise<void> {
    // The store may report a payment twice, but the analytics must count it once.
    if (this.unconfirmed.has(orderId)) return;
    this.unconfirmed.add(orderId);
    for (let attempt = 1; !(await this.isConfirmed(orderId)) && attempt < ATTEMPTS; attempt++)
      await sleep(2 * SECOND * attempt);
    this.unconfirmed.delete(orderId);
  }

  /** Returns whether the server knows how the payment ended, and tells the player if it failed. */
  private async isConfirmed(order_id: string): Promise<boolean> {
    const question = { url: '/mibo/buy/order/get_info', params: { order_id } };
    const { order, free_ad } = (await dataOf(get<{ order?: BundleOrder; free_ad?: AdsBuyData }>(question))) ?? {};
    if (!order || order.status === UNPAID) return false;
    if (order.status === FAILED) tell(PAY_ERR);
    else {
      this.reportPurchase(order);
      use(Ads)?.purchase.setAdsBuyData(free_ad);
    }
    return true;
  }

  private reportPurchase({ bundle_id, order_id, channel_no }: BundleOrder): void {
    const bought = this.getShopBundle(bundle_id);
    if (!bought) return;
    const { event_name, value, content_type, origin_price } = bought;
    const product = this.getProductInfoByBundleId(bundle_id);
    const { userID, nickName } = getUserData();
    const who = { userId: partnerId(), roleName: nickName, roleId: userID, media: NativeBridge.media };
    NativeBridge.dasmirReport(event_name, { ...who, value, content_type, type: reportType.af_adspurchase });
    NativeBridge.dasmirReport('af_purchase', {
      ...who,
      moneyType: '5',
      orderId: order_id,
      roleLevel: '',
      serverId: '',
      serverName: '',
      price: hundredths(product),
      currency: product?.price_currency_code ?? '',
      af_revenue: origin_price,
      payChannel: channel_no,
      type: reportType.Pay,
    });
  }
}
