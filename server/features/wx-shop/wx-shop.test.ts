/*
 * Plays both ways of buying against a real test server and counts the mails that arrive. Each test
 * gets its own server and player from `inShop`, whose helpers return error codes, so a whole
 * sequence of answers can be compared in one line.
 */
import { expect, test } from 'vitest';
import { DAY } from '#schema/times';
import { TestPlayer, testServer } from '../../testing';

const [COSTUME, COINS] = ['item-3', 'item-4'];

async function inShop() {
  const server = await testServer({ controls: true });
  const player = await TestPlayer.enter(server);
  // Mails that were there on entering are subtracted, so `mails` counts only what the shop has
  // sent.
  const before = server.mail.of(player.uid).length;
  const create = (itemId: string) => player.get<{ id: string; signData: string }>('/wx_shop/create_order', { itemId });
  const confirm = async (orderId: string, who = player) =>
    (await who.get('/wx_shop/confirm_order', { orderId })).err_code;
  return { server, player, create, confirm, mails: () => server.mail.of(player.uid).length - before };
}

test("a video's gift comes once a day, however many orders there are, and only to their owner", async () => {
  const { server, player, create, confirm, mails } = await inShop();
  const [first, second] = [(await create(COINS)).data.id, (await create(COINS)).data.id];
  expect([await confirm(first, await TestPlayer.enter(server, 'other')), mails()]).toEqual([10001, 0]);
  // The first order pays, its repeat succeeds without a mail, and the second order meets the daily
  // limit: three answers, one mail.
  expect([await confirm(first), await confirm(first), await confirm(second), mails()]).toEqual([0, 0, 20001, 1]);
  expect((await create(COINS)).err_code).toBe(20001);
  server.clock.advance(DAY);
  expect([(await player.get('/wx_shop/buy_ad_item', { itemId: COINS })).err_code, mails()]).toEqual([0, 2]);
});

test("an offer's gift needs the host's word, and the costume comes once in a life", async () => {
  const { server, player, create, confirm, mails } = await inShop();
  const order = JSON.parse((await create(COSTUME)).data.signData).outTradeNo;
  const direct = await player.get('/wx_shop/buy_ad_item', { itemId: COSTUME });
  // Both requests try to fulfil an offer as if it were a video.
  expect([await confirm(order), direct.err_code, mails()]).toEqual([10001, 10001, 0]);
  await fetch(`${server.address}/controls/offer-taken`, { method: 'PUT', body: JSON.stringify({ order }) });
  // A new day clears the daily count, so only the life limit is left to refuse the costume.
  server.clock.advance(DAY);
  expect([(await create(COSTUME)).err_code, mails()]).toEqual([20002, 1]);
});
