/*
 * Types codes into the real dialog against a test server and checks the toasts and what the player
 * owns afterwards. Besides the plain case, it covers answers that fail, come late or get lost, and
 * a code already used elsewhere. The tests share one player, so coins are compared with the number
 * before and not with a fixed sum.
 */
import { expect, test } from 'vitest';
import { encodePb } from '#core/encodings';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { pass } from '#engine/testing';
import { C2SS_SubmitRedeemCode } from '#messages/hall';
import { ItemId } from '#schema/items';
import { holdNextAnswer, playing } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { aCostume, coins } from '../../../../server/services/gifts';
import { TestPlayer } from '../../../../server/testing';
import { Costume } from '../../costume/costume.api';

const { server, open, taps, types, isSeen, toasts } = await playing();
const WON = 670;
const PATH = '/mibo/v1/game/redeem_code/submit';
const ownCoins = () => ItemDataManager.instance.getItemCount(ItemId.PlanetCoin);

async function redeems(code: string): Promise<void> {
  await open(ResConfig.exchangePop);
  await types('input', code);
  await taps('兑换');
}

test('a good code closes the dialog and shows what it gives', async () => {
  const before = ownCoins();
  // The blanks around the code check that the dialog trims it before it is sent.
  await redeems(' mibo ');
  expect([toasts, ownCoins() - before]).toEqual([['兑换成功'], 500]);
  expect([isSeen('dialog-exchange/panel'), isSeen('item-new-pop')]).toEqual([false, true]);
});

test.each([
  ['only blanks', '  ', { code: 1 }, '请先输入兑换码'],
  ['an old code', 'yesterday', {}, '兑换码已过期'],
  ['an answer that we have no words for', 'x', { body: '\x08\x63' }, '兑换失败99'],
  ['a server that fails', 'x', { status: 500 }, '兑换失败'],
])('after %s the player may try again, two seconds later', async (_, code, failure, toast) => {
  // For the blank code, this failure would lead to another toast if a request were sent. The toast
  // expected there shows that none was.
  server.failures.set({ [PATH]: failure });
  await redeems(code);
  // Falls within the two seconds in which the button ignores taps, so there is still just one
  // toast.
  await taps('兑换');
  expect(toasts).toEqual([toast]);
  await pass(2);
  await taps('兑换');
  expect(toasts).toEqual([toast, toast]);
});

test('a second tap on a slow line doesn’t tell the player that the code is used', async () => {
  const arrives = holdNextAnswer(PATH);
  server.codes.add({ SLOW: { gifts: [coins(7)] } });
  await redeems('slow');
  // Now the button takes taps again, while the first request is still open. What is tested is
  // therefore the request's own guard, not the button's.
  await pass(2);
  await taps('兑换');
  await arrives();
  expect(toasts).toEqual(['兑换成功']);
});

test('a code pays once, even if the first answer is lost', async () => {
  const before = ownCoins();
  server.codes.add({ LOST: { gifts: [coins(7), aCostume(WON)] } });
  // The server books the gifts, but its answer breaks off on the way. The second try can then only
  // hear that the code is used.
  server.failures.set({ [PATH]: { reply: 'cut', times: 1 } });
  await redeems('lost');
  await pass(2);
  await taps('兑换');
  // 7 and not 14: the gifts are counted once, although the code was sent twice.
  expect([toasts, ownCoins() - before]).toEqual([['兑换失败', '兑换码已使用'], 7]);
  expect(use(Costume)!.getHaveSkin(WON)).toBe(true);
});

test('what a code paid on another device is counted here, too', async () => {
  const before = ownCoins();
  server.codes.add({ THERE: { gifts: [coins(7)] } });
  // The same token makes this the same player on a second device, so the game under test knows
  // nothing of the exchange.
  const elsewhere = Object.assign(new TestPlayer(server), { token: getUserData().token });
  await elsewhere.fetch(PATH, { body: { info: encodePb(new C2SS_SubmitRedeemCode({ code: 'there' })) } });
  await redeems('there');
  expect([toasts, ownCoins() - before]).toEqual([['兑换码已使用'], 7]);
});
