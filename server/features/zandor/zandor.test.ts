/*
 * Speaks to the server over the planet socket as a player would, first through every refusal and
 * then through a full day of wins. The player starts outside any guild and without enough coins,
 * and each test adds what it needs. That makes the order of the steps part of what is tested.
 */
import { expect, test } from 'vitest';
import {
  AskStartPlanetGame,
  AskStartPlanetGameAck,
  C2PS_Zandor_GetInfo,
  ClaimPlanetGameReward,
  ClaimPlanetGameRewardAck,
  PlanetGameType,
  PS2C_Zandor_GetInfoAck,
} from '#messages/planet-game';
import { DAY } from '#schema/times';
import { coins } from '../../services/gifts';
import { putInGuild } from '../../services/guilds/prepared';
import { testServer } from '../../testing';
import { guildPlayers } from '../planet/testing';

const { AckCode: Start } = AskStartPlanetGameAck;
const { AckCode: Claim } = ClaimPlanetGameRewardAck;
const { Zandor, StackCard } = PlanetGameType;

async function atTheSocket() {
  const server = await testServer();
  const [player] = await guildPlayers(server, 'ann');
  await player.visits();
  const starts = async (gameType = Zandor) =>
    (await player.says(new AskStartPlanetGame({ gameType }), AskStartPlanetGameAck))!.code;
  // Gives the whole answer, not only its code, so that the items can be compared too.
  const claims = async (background = 1, gameType = Zandor) =>
    (await player.says(new ClaimPlanetGameReward({ gameType, background }), ClaimPlanetGameRewardAck))!;
  return { server, player, uid: player.uid, starts, claims };
}

test('only a member who can pay starts, and only a player who has started claims', async () => {
  const { server, uid, starts, claims } = await atTheSocket();
  expect(await starts()).toBe(Start.Fail);
  putInGuild(server, uid, {});
  // The other game is refused for its type although the coins are lacking as well, since the type
  // is looked at first.
  expect([await starts(), await starts(StackCard)]).toEqual([Start.LessCoin, Start.GameTypeNotOpen]);
  // The start above failed, so there is nothing to claim.
  expect((await claims()).Code).toBe(Claim.NotPay);
  server.wallet.grant(uid, [coins(200)]);
  expect([await starts(), (await claims(1, StackCard)).Code]).toEqual([Start.Success, Claim.Fail]);
});

test('three wins a day count once each; the next day has new wallpapers', async () => {
  const { server, player, uid, starts, claims } = await atTheSocket();
  const info = async () => ({ ...(await player.says(new C2PS_Zandor_GetInfo(), PS2C_Zandor_GetInfoAck)) });
  putInGuild(server, uid, {});
  // Enough for four starts at 200 each: three today and one on the next day.
  server.wallet.grant(uid, [coins(800)]);
  for (const wallpaper of [7, 50, 107]) {
    await starts();
    // One start, two claims: the second must repeat the first answer. That it is not counted again
    // shows in winNum, which is 3 below and not 6.
    expect(await claims(wallpaper)).toEqual(await claims(wallpaper));
  }
  expect([await starts(), await info()]).toEqual([Start.TodayCompleted, { winNum: 3, backgrounds: [7, 50, 107] }]);

  server.clock.set({ time: server.clock.now + DAY });
  await player.visits();
  // The total stays at 3 while the day's wallpapers are gone, which is also why a start is allowed
  // again.
  expect([await starts(), await info()]).toEqual([Start.Success, { winNum: 3, backgrounds: [] }]);
});
