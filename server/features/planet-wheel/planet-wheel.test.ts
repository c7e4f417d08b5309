/*
 * Turns the lucky wheel through the client's requests and checks prices, prizes, missions and
 * chances. Each turn through `turns` is rigged to a known cell, so that coins and stages can be
 * worked out exactly; only the last test lets the dice decide, and calls `drawCell` directly.
 */
import { expect, test } from 'vitest';
import {
  C2PS_PlanetShipLuckyWheel,
  C2PS_PlanetShipLuckyWheelMissionData,
  PS2C_PlanetShipLuckyWheelMissionData_Ack as MissionsAck,
  PS2C_PlanetShipLuckyWheel_Ack as TurnAck,
} from '#messages/planet-task';
import { ItemId, ItemType } from '#schema/items';
import { HOUR } from '#schema/times';
import { timeOf } from '../../frame/days';
import { aBlock, coins } from '../../services/gifts';
import { putInGuild } from '../../services/guilds/prepared';
import { TestPlayer, testServer } from '../../testing';
import { drawCell, rigWheel } from './draw';

const { Success, Fail, CoinNotEnough } = TurnAck.AckCode;
const { X1, X3, X10, X20 } = C2PS_PlanetShipLuckyWheel.Ratio;

/**
 * Ten hours into day 1, with the star fleet running unless `activities` says otherwise.
 */
async function atWheel(purse: number, activities = ['star-fleet']) {
  const server = await testServer({ activities, clock: { time: timeOf(1) + 10 * HOUR, stopped: true } });
  const player = await TestPlayer.enter(server);
  const { uid } = player;
  putInGuild(server, uid, { size: 1 });
  const held = () => server.wallet.count(uid, ItemId.PlanetCoin);
  // Grants just the difference, so that the player holds exactly `purse`, whatever they had on
  // entering.
  server.wallet.grant(uid, [coins(purse - held())]);
  // Cell 2 gives no coins, which lets `held` show the price alone.
  function turns(ratio: number, cell = 2) {
    rigWheel(server, uid, cell);
    return player.ask('planet', new C2PS_PlanetShipLuckyWheel({ ratio }), TurnAck);
  }
  const missions = () => player.ask('planet', new C2PS_PlanetShipLuckyWheelMissionData(), MissionsAck);
  return { server, uid, held, turns, missions };
}

test('a turn needs the coins, a known bet, a guild and a week of the fleet', async () => {
  const { server, uid, held, turns } = await atWheel(399);
  // Ratios 6 and -1 stand for no bet. A bet of 10 costs 1000, and none of the three takes a coin.
  expect([(await turns(6)).code, (await turns(-1)).code, (await turns(X10)).code, held()]).toEqual([
    Fail,
    Fail,
    CoinNotEnough,
    399,
  ]);
  // 399 - 300 leaves 99, one short of the cheapest turn.
  expect([(await turns(X3)).code, (await turns(X1)).code, held()]).toEqual([Success, CoinNotEnough, 99]);
  // Now the coins suffice, so the next refusal can only come from the missing guild.
  server.wallet.grant(uid, [coins(1)]);
  server.store.transaction(() => server.guilds.remove(uid));
  expect([(await turns(X1)).code, held()]).toEqual([Fail, 100]);

  const closed = await atWheel(500, []);
  expect([(await closed.turns(X1)).code, (await closed.missions()).code]).toEqual([Fail, Fail]);
});

// 2300 - 300 + 900 leaves 2900 after the first turn; the second takes 2000, and its mission gives
// 200 back: 1100.
test('coins feed no mission; things pay each stage that they pass, and are not kept', async () => {
  const { server, uid, held, turns } = await atWheel(2300);
  expect(await turns(X3, 1)).toMatchObject({
    wheelResultId: 1,
    item: [{ ItemCount: 900 }],
    missionInfo: [],
    missionItem: [],
  });
  const { block } = ItemType;
  // 3 things at a bet of 20 make 60, which passes four stages at once; the fifth needs 70.
  expect(await turns(X20, 8)).toMatchObject({
    item: [{ ItemId: 160002, ItemCount: 60 }],
    missionInfo: [{ missionId: 4, stageId: 4, progress: 60, maxProgress: 70 }],
    // The fourth is a card box, while no season runs.
    missionItem: [
      { ItemType: block },
      { ItemType: block },
      { ItemType: block },
      { ItemId: ItemId.PlanetCoin, ItemCount: 200 },
    ],
    blockTrans: false,
  });
  // The 60 things have moved the mission but never reached the wallet.
  expect([held(), server.wallet.count(uid, 160002)]).toEqual([1100, 0]);
});

// With no block lacking, a stage that would give one pays coins instead.
test('players who have all blocks get coins; the last stage stays full, until the next week', async () => {
  const { server, uid, turns, missions } = await atWheel(100_000);
  server.wallet.grant(uid, server.blocks.lacking(uid).map(aBlock));
  expect(await turns(X10, 5)).toMatchObject({
    blockTrans: true,
    missionItem: [{ ItemCount: 500 }, { ItemCount: 500 }],
  });
  // Starts with the two stages just paid. The 23 turns go on until the mission is full, and those
  // past its end add nothing.
  let stages = 2;
  for (let turn = 0; turn < 23; turn++) stages += (await turns(X20, 10)).missionItem.length;
  expect(stages).toBe(132);
  const bottles = async () => (await missions()).missionInfo[1];
  // At nine hours into day 8 the fleet's old week still runs; an hour later the next one has
  // begun.
  server.clock.set({ time: timeOf(8) + 9 * HOUR, stopped: true });
  expect(await bottles()).toMatchObject({ stageId: 131, progress: 1300, maxProgress: 1300 });
  server.clock.advance(HOUR);
  expect(await bottles()).toMatchObject({ stageId: 0, progress: 0, maxProgress: 5 });
});

// Draws for bets of 1 and 20 in turn, so both columns of weights are tested together. The clock
// stands still, but the player's count of turns rises and gives each draw its own dice.
test('the draws match the published chances', async () => {
  const { server, uid } = await atWheel(500);
  const published = { 2011: 13.1, 160001: 19.5, 160002: 22.5, 160003: 34.4, 160004: 10.5 };
  const drawn = server.store.transaction(() =>
    Array.from({ length: 5000 }, (_, at) => drawCell(server, uid, at % 2 ? 1 : 20).itemId),
  );
  // Of 5000 draws, 50 make one percent; each share may be off by less than 2 points.
  for (const [id, percent] of Object.entries(published))
    expect(Math.abs(drawn.filter((each) => each === Number(id)).length / 50 - percent)).toBeLessThan(2);
});
