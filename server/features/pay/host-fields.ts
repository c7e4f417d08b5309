import { generate } from 'lean-qr';
import { toPngDataURL } from 'lean-qr/extras/node_export';
import { EAccountPlatform, EOsType, type OrderMsg } from '#messages/pay';
import { MINUTE, SECOND } from '#schema/times';
import type { Order, Sku } from '../../services/orders';

/** No real host knows this server, so its id and its signatures are only words. */
export const APP_ID = 'tufflo-local';
const SIGNATURE = 'unsigned';

const QR_CODE_LIFE = 5 * MINUTE;

/** Some hosts know an order by a number of their own. */
const thirdId = ({ id }: Order): string => `host-${id}`;

/** Our own id of the order that a host names. */
export const orderNamed = (name: string): string => name.replace(/^host-/, '');

/** The hosts' own coins are worth a tenth of a yuan. */
const coinsFor = ({ price }: Order): number => price / 10;

type Fields = (order: Order, sku: Sku, os: EOsType) => Partial<OrderMsg>;

const byHost: Partial<Record<EAccountPlatform, Fields>> = {
  [EAccountPlatform.PlatformWx]: (order, _, os) => (os === EOsType.Mac ? qrCode(order) : { offerId: APP_ID }),
  [EAccountPlatform.PlatformDasmir]: (_, { id }) => ({ thirdSkuId: `tufflo.${id}`, buyQuantity: 1 }),
  [EAccountPlatform.PlatformHW]: (_, { id }) => ({ thirdSkuId: `tufflo.${id}` }),
  [EAccountPlatform.PlatformOPPO]: () => ({ appId: APP_ID, signature: SIGNATURE }),
  [EAccountPlatform.PlatformJD]: (order) => ({ thirdOrderInfo: `https://pay.example/?order=${thirdId(order)}` }),
  [EAccountPlatform.PlatformVIVO]: (order, { name }) => ({
    thirdOrderInfo: JSON.stringify({
      appId: APP_ID,
      cpOrderNumber: order.id,
      orderAmount: `${order.price}`,
      productDesc: name,
      productName: name,
      notifyUrl: '/controls/paid',
      expireTime: '',
      vivoSignature: SIGNATURE,
    }),
  }),
  [EAccountPlatform.PlatformKS]: (order, { name }) => ({
    thirdOrderInfo: JSON.stringify({
      zone_id: '1',
      buy_quantity: coinsFor(order),
      third_party_trade_no: order.id,
      goods_category: '1',
      goods_name: name,
      sign: SIGNATURE,
    }),
  }),
};

/** What the host's payment step needs of an order. */
export const hostFields: Fields = (order, sku, os) => ({
  desc: sku.name,
  createTime: order.created,
  buyQuantity: coinsFor(order),
  thirdOrderId: thirdId(order),
  ...byHost[order.platform]?.(order, sku, os),
});

/** On a Mac players pay with their phone. */
function qrCode(order: Order): Partial<OrderMsg> {
  const code = generate(`https://pay.example/?order=${thirdId(order)}`);
  return {
    qrCodeImage: toPngDataURL(code, { on: [0, 0, 0], off: [255, 255, 255], scale: 10, pad: 2 }),
    expireTime: Math.floor((order.created + QR_CODE_LIFE) / SECOND),
  };
}
