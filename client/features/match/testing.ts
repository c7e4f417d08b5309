import { EMITKEY } from '#core/events/emit-key';
import { GAMETYPE } from '#core/game/game-type';
import { userSetting } from '#core/player/user-setting';
import { I18n } from '#core/text/i18n';
import { events, type Node, stage } from '#engine';
import { press } from '#engine/onlooker';
import { pass, touches, until } from '#engine/testing';
import { EBlockMetaType } from '#rules/block';
import { Game as Rules } from '#rules/game';
import { settle } from '#rules/settle';
import { fillRow, planWin } from '#rules/testing';
import type { RunningGame } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { DayLevels, readMap } from '../../../server/services/day-levels';
import type { Game } from '../../../server/services/games';
import { BoardLayer } from '../hall/hall.api';
import { BlockLoadManager } from './board/block-load-manager';
import { BlockPrefab } from './board/block-prefab';
import { CollectOneCakeBlock } from './board/board-events';
import { CrushArea } from './board/crush-area';

export { noGrants, takeGrants } from './result/grants';

/** Days whose second level has special blocks. That of the usual day has none. */
export const days = { coins: { day: 2 }, gold: { day: 3 }, colours: { day: 5 } };

/** The last game that the player began, as the server keeps it. */
export const gameOnServer = ({ server, uid }: RunningGame): Game =>
  [...server.store.table<Game>('games').entries()].findLast(([, game]) => game.uid === uid)![1];

/** Begins today's game, and waits until its first level lies there. */
export async function beginsGame(game: RunningGame): Promise<void> {
  events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY);
  await game.sees(I18n.instance.trans('第 {0} 关', 1));
  await game.rests();
}

/** The pictures of the types 1 to 16 in the running game, in any order. */
export const facesOnBoard = (): string[] =>
  Object.keys(BlockLoadManager.instance.state.urlMap).flatMap((key) =>
    /block_(\d|1[0-6])$/.test(key) ? `block${key}` : [],
  );

/** The path of the picture on each block. */
export const facesOfBlocks = (): string[] => stage.root.getAllBelow(BlockPrefab).map(({ look }) => look.blockSFPath);

function hasTriple(row: Node): boolean {
  const types = row.getAllBelow(BlockPrefab).map(({ block }) => block.type);
  return types.some((type) => types.filter((other) => other === type).length === 3);
}

/**
 * Taps on blocks, as fast as the game takes them. Some blocks change their colour whenever a triple vanishes. While
 * there are such blocks, this waits for triples to vanish before the next tap, as `planWin` does.
 */
export async function takes({ shown }: RunningGame, blocks: readonly number[]): Promise<void> {
  const views = () => shown(BoardLayer).node.getAllBelow(BlockPrefab);
  const viewOf = (block: number) =>
    views().find(({ node }) => node.name === `${block}` && /^(block|move-out)-area$/.test(node.parent!.name))?.node;
  for (const block of blocks) {
    await until(() => {
      const node = viewOf(block);
      touches.lift(1, press(node ?? `block ${block}`));
      if (viewOf(block) === node) throw new Error(`Block ${block} can't be taken`);
    });
    await pass(1 / 60);
    if (views().some(({ block }) => block.metaType === EBlockMetaType.ColorChangedWhenCrush))
      await until(() => !hasTriple(shown(CrushArea).node));
  }
}

/** Clears the first level. Special blocks aren't explained after that, unless the player `isNew`. */
export async function reachesLevelTwo(game: RunningGame, { isNew = false } = {}): Promise<void> {
  if (!isNew) Object.assign(userSetting, { change_block_guide: 1, ufo_guide: 1 });
  await beginsGame(game);
  const [first] = DayLevels.of(game.server.clock.day).maps;
  await takes(game, planWin(readMap(first!), gameOnServer(game).mapSeed));
  await game.sees(I18n.instance.trans('第 {0} 关', 2));
}

/** Plays up to the second level, and waits until its announcement has passed. */
export async function facesLevelTwo(game: RunningGame): Promise<void> {
  await reachesLevelTwo(game);
  await pass(1.5);
  while (PopManagerNew.instance.hasAnyPop()) await pass(0.1);
  await game.rests();
}

/** Takes `count` blocks of the second level that make no triple. Seven lose the game. */
export async function fillsRow(game: RunningGame, count = 7): Promise<void> {
  await facesLevelTwo(game);
  const { map, mapSeed } = gameOnServer(game);
  await takes(game, fillRow(new Rules([readMap(map)], mapSeed), count));
}

/** Clears a part of the second level, from 0 to 1, and then loses it. */
export async function losesAfter(game: RunningGame, part: number): Promise<void> {
  await facesLevelTwo(game);
  const { map, mapSeed } = gameOnServer(game);
  const rules = new Rules([readMap(map)], mapSeed);
  const way = planWin(readMap(map), mapSeed);
  const begun = way.slice(0, part * way.length);
  for (const id of begun) {
    rules.removeCardNode(rules.board.blocks[id]!);
    settle(rules);
  }
  await takes(game, [...begun, ...fillRow(rules, 7)]);
}

/** Takes the blocks of the second level in an order that wins. */
export async function wins(game: RunningGame): Promise<void> {
  await facesLevelTwo(game);
  const { map, mapSeed } = gameOnServer(game);
  await takes(game, planWin(readMap(map), mapSeed));
}

export const cakesOnBoard = ({ shown }: RunningGame): BlockPrefab[] =>
  shown(BoardLayer)
    .node.getAllBelow(BlockPrefab)
    .filter(({ block }) => block.metaType === EBlockMetaType.Cake);

/** As if the player had taken `count` cakes in time. */
export function collectsCakes({ shown }: RunningGame, count: number): void {
  for (let cake = 0; cake < count; cake++) CollectOneCakeBlock.emit(shown(BoardLayer).node);
}
