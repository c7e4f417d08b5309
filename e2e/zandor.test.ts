import { expect } from 'vitest';
import type { Point } from '#engine';
import { ItemId } from '#schema/items';
import { cellSize, moved } from '../client/features/zandor/board/geometry';
import type { AnyMove } from '../client/features/zandor/rules/zandor-game-mgr';
import { coins } from '../server/services/gifts';
import { openChest, putInGuild } from '../server/services/guilds/prepared';
import { uses } from './daily-game';
import { journey, type Player } from './journey';

/** Winning the game is one of the guild's tasks on a Monday. */
const MONDAY = { time: new Date('2026-01-05T10:00').getTime() };
/** Seeds for two boards. Played by hints, one is cleared with a shuffle and a revive, and the other gets stuck. */
const [KIND, CRUEL] = [
  [8, 2, 3, 4],
  [14, 2, 3, 4],
];

/** Drags a tile by a way in the board's own units: small boards are shown larger. */
const slides = async (player: Player, tile: number, { x, y }: Point): Promise<void> => {
  const scale = await player.inGame<number>('zandor.view.chessboard.scale');
  await player.drags(`tile-${tile}`, x * scale, y * scale);
};

/** Takes the pairs that hints would show, until there are none. */
async function pairsOff(player: Player): Promise<void> {
  for (;;) {
    const { click, move } = await player.inGame<AnyMove>('zandor.rules.judgeEliminate');
    if (click) await player.taps(`tile-${click.blockList[0]!.id}`);
    else if (move) {
      const way = moved({ x: 0, y: 0 }, move.direction, move.moveIndex * cellSize(move.direction));
      await slides(player, move.originalTargetInfo.id, way);
    } else return;
    if (await player.isSeen('tray/choice')) {
      await player.taps(await player.inGame('zandor.view.highlightContainer.children.0.name'));
    }
  }
}

async function starts(player: Player, seeds: number[], owned: number): Promise<void> {
  await player.taps('玩法选择');
  await player.taps('Zandor');
  await player.sees('开始挑战');
  await player.sees(`${owned}`);
  await player.inGame('seedZandor', seeds);
  await player.waits(1);
  await player.taps('开始挑战');
  await player.sees('tray');
  await player.waits(3.5);
}

/** Waits for the guild's list of games. Gives what the game has left behind, except for pictures and sounds. */
async function isBack(player: Player, owned: number): Promise<string[]> {
  await player.sees('玩法选择');
  await player.sees(`${owned}`);
  await player.waits(3);
  return (await player.traces()).filter((trace) => !trace.includes('audio/'));
}

journey(
  'a member learns the block-moving game and wins a block with props and a revive, then gets stuck, begins anew and gives up',
  async (player) => {
    const { server } = player;
    await player.enters();
    const uid = await player.uid();
    openChest(server, uid);
    server.wallet.grant(uid, [coins(1000)]);
    putInGuild(server, uid, {});
    const owned = server.wallet.count(uid, ItemId.PlanetCoin);
    const lacking = server.blocks.lacking(uid).length;
    const contribution = () =>
      server.guilds.contributions.of(server.guilds.of(uid)!, 'day').find((row) => row.uid === uid);
    await player.taps('main/guild');
    await player.taps('dialog-planet-guide/panel/close');
    // The coins must have arrived: players who can't pay are led to the shop.
    await player.sees(`${owned}`);

    await starts(player, KIND, owned);
    await player.taps('tile-31');
    await slides(player, 35, { x: -141, y: 0 });
    await pairsOff(player);
    await player.sees('通关后获得奖励');
    await player.waits(3.2);
    await player.does('提示', 'claim');
    await player.waits(2);
    await player.taps('提示');
    // A hint darkens the board and lifts one pair. Nothing else can be touched.
    await player.taps(await player.inGame('zandor.view.guideItemContainer.children.0.name'));
    await player.sees('1%');
    await uses(player, '洗牌');
    await player.sees('used-up');
    await player.waits(1);
    await pairsOff(player);
    await player.sees('当前已无可消除的砖块');
    await player.taps('claim');
    await player.waits(3);
    await pairsOff(player);
    await player.sees('挑战成功');
    await player.taps('confirm');
    await player.taps('返回');
    const traces = await isBack(player, owned - 200);
    expect([server.blocks.lacking(uid).length, contribution()?.amount]).toEqual([lacking - 1, 1]);

    await starts(player, CRUEL, owned - 200);
    await pairsOff(player);
    await player.taps('放弃');
    await player.sees('今日已挑战 1 次');
    // Without a pause the server would take this start for a repeated request.
    await player.sleeps(1 / 100);
    await player.taps('重新挑战');
    await player.sees('0%');
    await player.waits(3.5);
    for (const each of ['top/settings', '放弃挑战', '放弃']) await player.taps(each);
    expect(await isBack(player, owned - 600)).toEqual(traces);
  },
  { clock: MONDAY },
);
