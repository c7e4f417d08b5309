/*
 * Tests what returning players get, from joining to the prize, through the routes and messages
 * that a client would use. `comesBack` joins, moves the clock and joins again, then hands out
 * helpers that share one server and player. Tests reach into the server's state where answers
 * don't show enough, such as owned costumes or the wallet. The last test needs no server and
 * checks the boards of the lottery's levels themselves.
 */
import { expect, test } from 'vitest';
import {
  C2LS_BackFlowDrawMap,
  C2LS_BackFlowDrawMapsInfo,
  C2LS_ViewedBackFlowSkin,
  LS2C_BackFlowDrawMap_Ack as DrawAck,
  EDrawMapType,
  LS2C_BackFlowDrawMapsInfo_Ack as InfoAck,
  LS2C_ViewedBackFlowSkin_Ack as ViewedAck,
} from '#messages/activity';
import { EBlockMetaType, EBlockMoldType, EBlockType } from '#rules/block';
import { measureHardness } from '#rules/casual-player';
import { ItemId } from '#schema/items';
import { gamePaths } from '#schema/paths';
import { EReturnType } from '#schema/returning';
import { DAY } from '#schema/times';
import { readMap } from '../../services/day-levels';
import { aCostume } from '../../services/gifts';
import { TestPlayer, testServer, winningPlay } from '../../testing';
import { lotteryLevels } from './levels';

const { Normal, Return7, Return14, Return30, Advert30, GM } = EReturnType;
const { Success, NotEnough, Fail } = DrawAck.AckCode;

/** A player who joins again after this many days. */
async function comesBack(days: number, is_advert_user = 'false') {
  const server = await testServer();
  // Each call enters anew with the default account, so that later joins belong to the same player.
  const joins = async () => {
    const player = await TestPlayer.enter(server);
    const { data } = await player.post<Record<string, number>>('/mibo/v1/game/join_game', { is_advert_user });
    return { player, told: data };
  };
  // The first join gives the absence something to be measured from; the second one's answer is
  // what `told` holds.
  await joins();
  server.clock.advance(days * DAY);
  const { player, told } = await joins();
  const begins = async () => {
    const { data } = await player.get<{ map_seed_2: string; map_md5: string[] }>(gamePaths.returning.start);
    // The answer to the start lacks the seal and the number that `winningPlay` needs, so both are
    // read from the server's own game.
    const { seal, mapSeed } = server.games.get(data.map_seed_2)!;
    const result = { map_seed_2: `${data.map_seed_2}.${seal}`, play_info: winningPlay(data.map_md5, mapSeed) };
    // The play sent is the same winning one either way; `rank_state` alone makes it a win ('1') or
    // a loss ('2').
    const ends = async (rank_state: string) =>
      (await player.post<{ skin_id?: number; coin?: number }>(gamePaths.returning.over, { ...result, rank_state }))
        .data;
    return { wins: () => ends('1'), loses: () => ends('2') };
  };
  return {
    ...{ server, player, uid: player.uid, told, joins, begins },
    info: () => player.ask('logic', new C2LS_BackFlowDrawMapsInfo(), InfoAck),
    draws: () => player.ask('logic', new C2LS_BackFlowDrawMap(), DrawAck),
    views: () => player.ask('logic', new C2LS_ViewedBackFlowSkin(), ViewedAck),
  };
}

// The rows stand at the borders: 6 days are too few and 7 are enough. An advertisement changes
// nothing at 7 days but gives its own type at 30. The ordinary player's 0 draws come from a
// refused answer, which carries no number.
test.each([
  [6, 'true', Normal, 0],
  [7, 'true', Return7, 3],
  [14, 'false', Return14, 4],
  [45, 'false', Return30, 5],
  [30, 'true', Advert30, 5],
])(
  'a player who was away for %i days (by an advertisement: %s) is of type %i, with %i draws',
  async (days, advert, type, left) => {
    const { told, info } = await comesBack(days, advert);
    expect([told.back_flow_type, (await info()).leftDrawNum]).toEqual([type, left]);
  },
);

test('an ordinary player gets nothing, and a returning one is ordinary after the seventh day', async () => {
  const ordinary = await comesBack(1);
  const start = await ordinary.player.get(gamePaths.returning.start);
  expect([(await ordinary.draws()).code, (await ordinary.views()).code, start.err_code]).toEqual([Fail, Fail, 10001]);

  // Six days away are too few for a new return, so `Return7` here is still the first one. One more
  // day makes seven since that return, and it is over.
  const { server, joins } = await comesBack(8);
  server.clock.advance(6 * DAY);
  expect((await joins()).told.back_flow_type).toBe(Return7);
  server.clock.advance(DAY);
  expect((await joins()).told).toMatchObject({ back_flow_type: Normal, back_flow_skin: 0 });
});

test('the welcome gives its costume once, and another one at the next return', async () => {
  const { server, uid, told, views, joins } = await comesBack(8);
  // The second view succeeds too but grants nothing more, as `takeWelcome` has no costume left to
  // give.
  for (const _ of [1, 2]) expect((await views()).code).toBe(ViewedAck.AckCode.Success);
  expect([told.back_flow_skin, server.costumes.has(uid, 662), server.wallet.of(uid)]).toEqual([662, true, {}]);
  expect((await joins()).told.back_flow_skin).toBe(0);
  server.clock.advance(9 * DAY);
  // The list of lacking costumes is read before the join that names the new one, so the costume
  // can't be missing from it by having been given already.
  expect(server.costumes.stillToWin(uid)).toContain((await joins()).told.back_flow_skin);
});

test('a level stays drawn until it is won, pays once, never comes again, and is not the win of the day', async () => {
  const { server, uid, draws, begins, info } = await comesBack(7);
  const drawn = new Set<number>();
  // Seven days give three draws, so these are the draws left after each new level.
  for (const left of [2, 1, 0]) {
    const { currentMap } = await draws();
    drawn.add(currentMap!.id);
    await (await begins()).loses();
    // A lost game leaves the level drawn. Drawing again gives the same level and takes no draw, so
    // `left` stays as it was.
    expect(await draws()).toMatchObject({ code: Success, leftDrawNum: left, currentMap });
    // Both games begin before either is won. The first win clears the drawn level, which leaves
    // nothing for the second to be paid for.
    const [first, second] = [await begins(), await begins()];
    expect(server.costumes.has(uid, (await first.wins()).skin_id!)).toBe(true);
    expect([(await second.wins()).skin_id, (await info()).currentMap]).toEqual([undefined, undefined]);
  }
  // Three different ids show that won levels are left out of later draws.
  expect([drawn.size, (await draws()).code, server.today.get(uid).state]).toEqual([3, NotEnough, 0]);
});

test('a winner who has all costumes gets coins, and one of the game’s makers draws as often as they like', async () => {
  const { server, uid, draws, begins } = await comesBack(7);
  // With no costume lacking, the prize must fall back to coins.
  server.wallet.grant(uid, server.costumes.stillToWin(uid).map(aCostume));
  server.returners.begin(uid, GM);
  const drawn = new Set<number>();
  // Twelve draws are more than any return gives. An ordinary player would also get the same level
  // twelve times, since it is never won in between.
  for (let count = 0; count < 12; count++) drawn.add((await draws()).currentMap!.id);
  expect(drawn.size).toBeGreaterThan(1);
  expect([(await (await begins()).wins()).coin, server.wallet.count(uid, ItemId.PlanetCoin)]).toEqual([200, 200]);
});

test.each(lotteryLevels)(
  'level $id has two boards, what its type promises, and is easier than a Monday',
  ({ type, boards }) => {
    // Only the second board is looked at.
    const [, level] = boards().maps.map(readMap);
    const blocks = Object.values(level!.levelData).flatMap(({ list }) => list);
    const has = {
      [EDrawMapType.EDrawMapTypeChange]: blocks.some(
        ({ metaType }) => metaType === EBlockMetaType.ColorChangedWhenCrush,
      ),
      [EDrawMapType.EDrawMapTypeUfo]: Boolean(level!.goldBlockData?.collectCount),
      [EDrawMapType.EDrawMapTypeRandom]: blocks.some(({ moldType }) => moldType === EBlockMoldType.randomTypeShow),
      [EDrawMapType.EDrawMapTypeCoin]: EBlockType.Coin in level!.blockTypeData,
    };
    // Object keys are strings, so they become numbers again before they are compared with `type`.
    const specials = Object.entries(has).flatMap(([each, isThere]) => (isThere ? Number(each) : []));
    // Exactly one kind of special may be there, so blocks of another type's level fail too. The
    // countdown must show none, as its boards carry nothing of it.
    expect(specials).toEqual(type === EDrawMapType.EDrawMapTypeCountdown ? [] : [type]);
    expect(measureHardness(level!)).toBeLessThan(0.25);
  },
);
