import { setUserSetting } from '#core/player/user-setting';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import type { Point } from '#engine';
import { answers, pass, until } from '#engine/testing';
import type { RunningGame } from '#testing';
import { entersLobby, joinsGuild } from '../planet/lobby/testing';
import { cellSize, moved } from './board/geometry';
import { boardOf, type Cell } from './rules/cells';
import { ZandorMgr, ZandorOperationStatus } from './zandor-mgr';

/** Leads from the hall, through a guild, to the start screen. Only beginners get the first level and the first hint. */
export async function opensZandor(game: RunningGame, { isBeginner = false } = {}): Promise<void> {
  await setUserSetting('zandor_first', Number(!isBeginner));
  setItem(STORAGEKEY.ZandorShowClick, Number(!isBeginner));
  if (game.server.guilds.of(game.uid)) await setUserSetting('planet_guide', 1);
  else joinsGuild(game);
  await entersLobby(game);
  await game.taps('玩法选择');
  await game.taps('Zandor');
  await game.sees('开始挑战');
}

/** Waits until the tiles take touches. */
export async function dealt({ shown }: RunningGame): Promise<ZandorMgr> {
  const controller = shown(ZandorMgr);
  await until(() => {
    const isIdle = controller.userOperationStatus === ZandorOperationStatus.None;
    if (!isIdle || controller.gameFlowerPool.length === 0) throw new Error('No board waits for the player');
  });
  return controller;
}

/** Opens the game, pays for it, and waits until the first board takes touches. */
export async function playsZandor(game: RunningGame, options?: { isBeginner: boolean }): Promise<ZandorMgr> {
  await opensZandor(game, options);
  await game.taps('开始挑战');
  return dealt(game);
}

/** Leaves only these tiles on the second level's board, in its lowest rows. A digit is a kind, and a dot a gap. */
export function lay({ shown }: RunningGame, ...rowsFromTop: string[]): void {
  const controller = shown(ZandorMgr);
  const signs = rowsFromTop.reduce((all, row) => row.padEnd(10, '.') + all, '').padEnd(140, '.');
  const kinds = [...signs].map((sign) => Number(sign) || 0);
  const map = boardOf(10, kinds);
  controller.rules.generateMap(map);
  controller.gameFlowerPool = kinds.filter(Boolean);
  controller.view.moveTilesBack(map.flat());
}

const tileAt = ({ id }: Pick<Cell, 'id'>): string => `tile-${id}`;

/** Removes a pair by touches, as a hint suggests. Returns false when no move is left. */
export async function followsHint({ shown, taps, drags }: RunningGame): Promise<boolean> {
  const { rules, view } = shown(ZandorMgr);
  const { click, move } = rules.judgeEliminate();
  if (click) await taps(tileAt(click.blockList[0]!));
  else if (move) {
    const way = moved({ x: 0, y: 0 }, move.direction, move.moveIndex * cellSize(move.direction));
    const [from, to] = [{ x: 0, y: 0 }, way].map((point) => view.itemContainer.toWorld(point)) as [Point, Point];
    await drags(tileAt(move.originalTargetInfo), to.x - from.x, to.y - from.y);
  } else return false;
  const [candidate] = view.highlightContainer.children;
  if (candidate) await taps(candidate);
  await answers();
  await pass(0.12);
  return true;
}
