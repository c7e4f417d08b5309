/*
 * Follows one player's purse and wins from a weekday into the weekend, then checks that the daily
 * map leaves other games alone. The first test is one long sequence: each answer depends on the
 * coins and the win that the steps before it left behind.
 */
import { expect, test } from 'vitest';
import {
  C2PS_AskEndGame,
  C2PS_AskStartGame,
  C2PS_GetStackCardGameInfo,
  PS2C_AskEndGame_Ack as EndAck,
  EPlanetGameType,
  PS2C_GetStackCardGameInfo_Ack as InfoAck,
  PS2C_AskStartGame_Ack as StartAck,
} from '#messages/planet-game';
import { ItemId } from '#schema/items';
import { gamePaths } from '#schema/paths';
import { DAY } from '#schema/times';
import { coins } from '../../services/gifts';
import { TestPlayer, testServer } from '../../testing';

const gameType = EPlanetGameType.StackCard;

test('one win a day, paid for on weekdays and free at weekends', async () => {
  const server = await testServer({ calendar: true });
  const player = await TestPlayer.enter(server);
  // Empties the purse first, so that 250 coins pay for exactly one start at 200 and leave 50, too
  // few for another.
  server.wallet.pay(player.uid, coins(server.wallet.count(player.uid, ItemId.PlanetCoin)));
  server.wallet.grant(player.uid, [coins(250)]);
  const start = async () => {
    const { code, coinCount } = await player.ask('planet', new C2PS_AskStartGame({ gameType }), StartAck);
    return `${StartAck.AckCode[code]} ${coinCount}`;
  };
  const end = () => player.ask('planet', new C2PS_AskEndGame({ gameType }), EndAck);

  // Nothing has been started yet, so there is no game to win.
  expect((await end()).Code).toBe(EndAck.AckCode.NotPay);
  expect(await start()).toBe('Success 50');
  const won = await end();
  expect(won).toMatchObject({ Code: EndAck.AckCode.Success, todayIsPassed: true, items: [{ ItemCount: 1 }] });
  // A repeated end gets the same answer again, and the winCount of 1 at the end shows that it was
  // not counted twice.
  expect(await end()).toEqual(won);
  expect(await start()).toBe('TodayCompleted 50');
  // Four days on is still a weekday, so 50 coins are not enough. One more day brings Saturday,
  // when the same purse can start and stays at 50.
  server.clock.advance(4 * DAY);
  expect(await start()).toBe('LessEnergy 50');
  server.clock.advance(DAY);
  expect(await start()).toBe('Success 50');
  const info = await player.ask('planet', new C2PS_GetStackCardGameInfo(), InfoAck);
  expect(info).toMatchObject({ costCoin: 200, todayIsPassed: false, winCount: 1 });
});

test("each day has its map, and asking for it ends no other device's game", async () => {
  const server = await testServer();
  const mapOf = async (player: TestPlayer, path = gamePaths.stackCard.start) =>
    (await player.get<{ map_md5: string[]; is_device_changed: boolean }>(path)).data;
  const today = await mapOf(await TestPlayer.enter(server));
  const elsewhere = await TestPlayer.enter(server);
  // The first device has asked for the stack-card map by now. Had that begun a game, this start on
  // another device would report a change.
  expect((await mapOf(elsewhere, gamePaths.daily.start)).is_device_changed).toBe(false);
  server.clock.advance(DAY);
  expect((await mapOf(elsewhere)).map_md5).not.toEqual(today.map_md5);
});
