/*
 * Sends redemption codes through the HTTP route and compares the names of the answers in the order
 * in which the codes were typed. Each test starts its own server, and moves that server's clock
 * itself where a limit depends on the day or the minute.
 */
import { expect, test } from 'vitest';
import { C2SS_SubmitRedeemCode, SS2C_SubmitRedeemCodeAck } from '#messages/hall';
import { toBase64 } from '#schema/base64';
import { ItemId } from '#schema/items';
import { bytesOf } from '#schema/message';
import { DAY, MINUTE } from '#schema/times';
import { coins } from '../../services/gifts';
import { TestPlayer, testServer } from '../../testing';

/** Types one code after the other, and gives the names of the answers. */
async function types(player: TestPlayer, ...codes: string[]): Promise<string[]> {
  const answers: string[] = [];
  for (const code of codes) {
    const info = toBase64(bytesOf(new C2SS_SubmitRedeemCode({ code })));
    const reply = await player.fetch('/mibo/v1/game/redeem_code/submit', { body: { info } });
    const ack = SS2C_SubmitRedeemCodeAck.decode(new Uint8Array(await reply.arrayBuffer()));
    answers.push(SS2C_SubmitRedeemCodeAck.AckCode[ack.code]!);
  }
  return answers;
}

test('a code pays once however it is spelt, and only in its time', async () => {
  const server = await testServer();
  const player = await TestPlayer.enter(server);
  const answers = await types(player, 'mibo', 'MiBo', 'yesterday', 'tomorrow', 'nothing');
  expect(answers).toEqual(['Success', 'CodeUsed', 'CodeExpired', 'CodeNotStart', 'CodeInvalid']);
  // The second spelling brought nothing more: the wallet holds the gifts of a single MIBO.
  expect(server.wallet.of(player.uid)).toEqual({ [ItemId.PlanetCoin]: 500, [ItemId.AdCard]: 1 });
});

test("one code is for WeChat's players, and one for the first player only", async () => {
  const server = await testServer();
  const [inBrowser, inWechat] = [await TestPlayer.enter(server, 'same'), new TestPlayer(server)];
  inWechat.token = (await inWechat.post<{ token: string }>('/mibo/v1/user/login_wx', { code: 'same' })).data.token;
  // The refusal for the wrong host comes before anything is counted, so it uses up neither the
  // code nor one of the day's successes.
  expect(await types(inBrowser, 'WECHAT', 'FIRST')).toEqual(['ChannelError', 'Success']);
  expect(await types(inWechat, 'WECHAT', 'FIRST')).toEqual(['Success', 'CodeUsed']);
});

test('five codes pay in a day, and five guesses are free in a minute', async () => {
  const server = await testServer();
  const player = await TestPlayer.enter(server);
  const words = [...'abcdef'];
  server.codes.add(Object.fromEntries(words.map((word) => [word, { gifts: () => [coins(1)] }])));
  // `a` to `e` pay, and `f` is the sixth. Its refusal doesn't mark it as used, so it can still pay
  // later.
  expect((await types(player, ...words)).slice(4)).toEqual(['Success', 'UserUseLimit']);
  server.clock.advance(DAY);
  // `u` to `y` are the five wrong guesses of this minute. `z` and `f` both have to wait, although
  // `f` is a right code.
  expect((await types(player, ...'uvwxyzf')).slice(4)).toEqual(['CodeInvalid', 'WaitAMoment', 'WaitAMoment']);
  server.clock.advance(MINUTE);
  expect(await types(player, 'f')).toEqual(['Success']);
});
