/*
 * Follows purchases through the pay feature: orders and their payment, the list of goods, spends
 * of diamonds, and time without videos. `customer` logs a player in and adds helpers that send the
 * client's messages, while `notice` plays the host or the phone's store through the control
 * routes. Some tests settle an order directly on the server where the notice itself isn't in
 * question. Stock and time are exact, because `stall` adds goods of its own and the helpers move
 * the server's clock.
 */
import { expect, test } from 'vitest';
import * as pay from '#messages/pay';
import { C2LS_StatisticsGet, LS2C_StatisticsGet_Ack } from '#messages/player';
import { C2LS_CostDiamond, EDiamondCostType, LS2C_CostDiamond_Ack } from '#messages/shop';
import { toBase64 } from '#schema/base64';
import { packPost } from '#schema/frame';
import { ItemId } from '#schema/items';
import type { MessageClass } from '#schema/message';
import { messagePaths } from '#schema/paths';
import { DAY, SECOND } from '#schema/times';
import type { GameServer } from '../../server';
import type { Feature } from '../../services/feature';
import { coins, diamonds } from '../../services/gifts';
import { TestPlayer, testServer } from '../../testing';

const { PlatformWx, PlatformBeta, PlatformOPPO, PlatformTTFree } = pay.EAccountPlatform;
const Creation = pay.LS2C_CreatePayOrder_Ack.AckCode;
const [PARCEL, ENDED, CARD] = [9001, 9002, 9003];

/**
 * Three goods that the real shop doesn't fix: one that pays 7 coins, one that is never on offer,
 * and a card that gives two days without videos.
 */
const stall: Feature = ({ orders, adFree }) =>
  orders.sell(
    { id: PARCEL, name: 'parcel', price: 600, goods: [coins(7)] },
    { id: ENDED, name: 'ended', price: 100, goods: [coins(1)], isOffered: () => false },
    { id: CARD, name: 'card', price: 100, onPaid: (uid) => adFree.add(uid, 2, { card: CARD }) },
  );

const open = () => testServer({ features: [stall], controls: true });

/**
 * The login route decides the player's platform, and with it whether they can pay. The account's
 * fields tell players apart, so two customers of one test need different ones on the same route.
 */
async function customer(server: GameServer, login = 'login_wx', account: Record<string, string> = { code: 'a' }) {
  const player = new TestPlayer(server);
  // Kept as a function because a later login with the same account shows what the login tells by
  // then.
  const enter = async () =>
    (await player.post<{ token: string; uid: number; free_ad?: object }>(`/mibo/v1/user/${login}`, account)).data;
  const { token, uid } = await enter();
  Object.assign(player, { token, uid: `${uid}` });
  // Reads the reply as the given kind whatever it holds, so a refusal comes back as an ack with
  // its code and doesn't throw.
  async function ask<Ack>(message: object, Kind: MessageClass<Ack>): Promise<Ack> {
    const reply = await player.fetch(messagePaths.logic, { body: { info: toBase64(packPost(message)) } });
    return Kind.decode(new Uint8Array(await reply.arrayBuffer()));
  }
  return Object.assign(player, {
    enter,
    ask,
    has: (id: ItemId) => server.wallet.count(player.uid, id),
    order(skuId: number, wish: Partial<pay.C2LS_CreatePayOrder> = {}, pause = SECOND) {
      // The clock moves before the order, by a full second unless told otherwise, so that orders
      // in a row aren't refused as too fast.
      server.clock.advance(pause);
      const usual = { platform: PlatformWx, osType: pay.EOsType.Android };
      // The wish is spread last and so overrides the usual platform and system.
      return ask(new pay.C2LS_CreatePayOrder({ skuId, ...usual, ...wish }), pay.LS2C_CreatePayOrder_Ack);
    },
    // Asking has an effect: the orders it returns are marked as listed and don't come again.
    listed: async () =>
      (await ask(new pay.C2LS_QueryPayNotDeliverOrder(), pay.LS2C_QueryPayNotDeliverOrder_Ack)).deliverOrders,
    skus: () => ask(new pay.C2LS_GetSkuList(), pay.LS2C_GetSkuList_Ack),
    benefits: () => ask(new pay.C2LS_GetPlayerBenefits(), pay.LS2C_GetPlayerBenefits_Ack),
  });
}

const notice = ({ address }: GameServer, lever: string, body: object) =>
  fetch(`${address}/controls/${lever}`, { method: 'PUT', body: JSON.stringify(body) });

test("only the host's notice pays an order: once, also after a cancel, and for its owner alone", async () => {
  const server = await open();
  const [player, thief] = [await customer(server), await customer(server, 'login_wx', { code: 'b' })];
  const { orderId } = (await player.order(3003)).order!;
  const claim = new pay.C2LS_PayDeliver({ orderId, purchaseData: '{"purchaseState":0}', signature: 'sig' });
  // The claim finds the order but leaves it unpaid, even though its purchase data speaks of a
  // purchase.
  expect((await player.ask(claim, pay.LS2C_PayDeliver_Ack)).order?.state).toBe(pay.EPayOrderState.Init);
  await player.ask(new pay.C2LS_PayCancel({ orderId }), pay.C2LS_PayCancel);
  expect([await player.listed(), player.has(ItemId.Diamond), (await player.benefits()).hasPaid]).toEqual([
    [],
    0,
    false,
  ]);

  // The order was cancelled just before, so the first notice shows that payment still counts then,
  // and the second that a repeat pays nothing more.
  for (const _ of [1, 2]) await notice(server, 'paid', { order: orderId });
  await player.ask(new pay.C2LS_PayCancel({ orderId }), pay.C2LS_PayCancel);
  expect((await thief.ask(claim, pay.LS2C_PayDeliver_Ack)).code).toBe(pay.LS2C_PayDeliver_Ack.AckCode.OrderNotFound);
  expect([await thief.listed(), thief.has(ItemId.Diamond)]).toEqual([[], 0]);
  // SKU 3003 gives 180 diamonds and 18 as a bonus. That it is listed at all shows that the cancel
  // after payment was ignored.
  expect(await player.listed()).toMatchObject([{ orderId, items: [{ ItemId: ItemId.Diamond, ItemCount: 198 }] }]);
  // The second query is empty, but the diamonds stay, since they were granted on payment and not
  // by the listing.
  expect([await player.listed(), player.has(ItemId.Diamond)]).toEqual([[], 198]);
  expect(await player.benefits()).toMatchObject({ hasPaid: true, isShow: false });
  // 18 yuan are 1800 in the unit of prices, counted once in spite of two notices.
  expect((await player.ask(new C2LS_StatisticsGet(), LS2C_StatisticsGet_Ack)).payAmount).toBe(1800);
});

test('no order is made that is forged, hasty, over its limit or for goods that are not sold', async () => {
  const server = await open();
  const player = await customer(server);
  // This uses up the limit of 3001 for the last case, and is the order against which the first
  // case is too fast.
  server.orders.settle((await player.order(3001)).order!.orderId);
  // Each case holds the expected code and then the arguments of `order`: the SKU, changes to the
  // usual wish, and the pause. The player came by `login_wx`, so naming the browser platform is
  // refused.
  const cases: [keyof typeof Creation, ...Parameters<typeof player.order>][] = [
    ['CreateTooFast', PARCEL, {}, 999],
    ['PlatformNotSupport', PARCEL, { platform: PlatformBeta }],
    ['PlatformNotSupport', PARCEL, { platform: PlatformTTFree }],
    ['OsTypeNotSupport', PARCEL, { osType: pay.EOsType.None }],
    ['TokenInvalid', PARCEL, { platform: PlatformOPPO }],
    ['PayConfNotFound', 1],
    ['Fail', ENDED],
    ['Fail', 3001],
  ];
  for (const [code, ...wish] of cases)
    expect([Creation[(await player.order(...wish)).code], wish]).toEqual([code, wish]);
  // Just the settled 3001 is there, so no refusal left an order behind.
  expect(server.orders.of(player.uid)).toHaveLength(1);
  expect((await player.skus()).skus.find(({ skuId }) => skuId === 3001)).toMatchObject({ boughtTimes: 1, limit: 1 });
});

test("a browser's orders are paid at once, and all but diamonds are listed", async () => {
  const player = await customer(await open(), 'login_beta', { open_id: 'a' });
  // The browser platform is exempt from the check of the system, so `None` passes here though it
  // is refused for other platforms.
  for (const sku of [3002, PARCEL]) await player.order(sku, { platform: PlatformBeta, osType: pay.EOsType.None });
  // No notice was sent: 60 diamonds are from 3002 and 7 coins from the parcel.
  expect([player.has(ItemId.Diamond), player.has(ItemId.PlanetCoin)]).toEqual([60, 7]);
  expect(await player.listed()).toMatchObject([{ items: [{ ItemId: ItemId.PlanetCoin }] }]);
});

test('the store opens by itself once, on the seventh day on which a player comes, where they can pay', async () => {
  const server = await open();
  // The second player comes just as often, but by a login with which nobody can pay.
  const [player, other] = [await customer(server), await customer(server, 'login_xhs')];
  const alerts: number[] = [];
  for (let day = 1; day <= 8; day++) {
    // Asking twice a day shows that a day counts once, and that the alert isn't repeated on the
    // seventh.
    for (const _ of [1, 2]) if ((await player.skus()).alert) alerts.push(day);
    expect(await other.skus()).toMatchObject({ canPay: false, alert: false });
    // Two days at a time, so the count must be of days with a visit and not of days since the
    // first.
    server.clock.advance(2 * DAY);
  }
  expect(alerts).toEqual([7]);
});

test('a spend of diamonds is charged once for its order', async () => {
  const server = await open();
  const player = await customer(server);
  server.wallet.grant(player.uid, [diamonds(22)]);
  const { MatchItem, LoginAct, Exchange } = EDiamondCostType;
  // Each step gives the order id, what is paid for, the expected code and the diamonds left. From
  // 22, `LoginAct` takes 3 and `MatchItem` 10. Order id 1 works for both because spends are kept
  // by type. Order id 2 is refused twice with the same code, as a failed spend isn't recorded. The
  // last step could be afforded, so only its empty id makes it fail.
  const steps = [
    ['1', LoginAct, 'Success', 19],
    ['1', MatchItem, 'Success', 9],
    ['1', MatchItem, 'AlreadyCost', 9],
    ['2', MatchItem, 'NotEnough', 9],
    ['2', MatchItem, 'NotEnough', 9],
    ['3', Exchange, 'NotOpen', 9],
    ['', LoginAct, 'Fail', 9],
  ] as const;
  for (const [orderId, costType, ...expected] of steps) {
    const { code } = await player.ask(new C2LS_CostDiamond({ orderId, costType }), LS2C_CostDiamond_Ack);
    expect([LS2C_CostDiamond_Ack.AckCode[code], player.has(ItemId.Diamond)]).toEqual(expected);
  }
});

test('the times of cards and bundles add up, and a login tells them', async () => {
  const server = await open();
  const [player, other] = [await customer(server, 'login_dasmir', { user_id: 'a' }), await customer(server)];
  server.orders.settle((await player.order(CARD)).order!.orderId);
  // The card gives 2 days and bundle 1 gives 7. The clock stands where the card was settled, so
  // both add up to 9 days from here.
  const end = server.clock.seconds + (9 * DAY) / SECOND;
  const created = await player.post<{ order: { order_id: string } }>('/mibo/buy/order/create', { bundle_id: '1' });
  const { order_id } = created.data.order;
  // The card already runs, but the login tells only of bundles, and this one isn't paid yet.
  expect((await player.enter()).free_ad).toBeUndefined();

  // The second notice finds the bundle paid and adds no further 7 days.
  for (const _ of [1, 2]) await notice(server, 'bundle-paid', { order: order_id });
  expect((await player.enter()).free_ad).toEqual({ type: 1, end });
  // There is one common end, so the card's benefit lasts through the bundle's days too.
  expect(await player.benefits()).toMatchObject({ isShow: true, adFree: [{ skuId: CARD, expireTime: end }] });
  // Someone else's order id is refused just like an unknown one.
  expect((await other.get('/mibo/buy/order/get_info', { order_id })).err_code).toBe(10001);
});
