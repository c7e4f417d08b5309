/*
 * Plays short levels on a real board with each layer above it, and checks what the player would
 * see after given seconds. `begin` sets up board and layer and returns `left` and `take`, which
 * name block types by letters. The last two tests open the help dialog alone. The times in the
 * tests follow from the delays in the layers, so changing an animation may mean changing them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Atlas, assets, Node, SkeletonData, stage } from '#engine';
import { clearStage, headless, pass, tap } from '#engine/testing';
import { GameMap } from '#messages/level-map';
import { levelOf } from '#rules/testing';
import type { Values } from '#schema/message';
import { Spine } from '#ui/mascot/spine';
import { dialogLayer, opened } from '#ui/testing';
import { BlockPrefab } from '../board/block-prefab';
import { gameBoard } from '../board/game-board';
import { SpecialLayer } from '../special-layer';
import type { CoinBlockLayer } from './coin-block-layer';
import coinPrefab from './coin-block-layer.prefab';
import type { CoolDownLayer } from './cool-down-layer';
import fusePrefab from './cool-down-layer.prefab';
import { GoldBlockHelpPop } from './gold-block-help-pop';
import helpPrefab from './gold-block-help-pop.prefab';
import { GoldBlockLayer } from './gold-block-layer';
import goldPrefab from './gold-block-layer.prefab';

headless();
await assets.open('content/resources.json');
// The tests call `build()` directly, so the pictures have to be there beforehand. The added
// reference holds them from one test to the next.
for (const atlas of ['block', 'match', 'reward', 'fuse']) (await assets.load(atlas, Atlas)).addRef();
for (const figure of ['match/gold-guide', 'match/ufo']) (await assets.load(figure, SkeletonData)).addRef();
afterEach(clearStage);

/** A level whose blocks stand side by side, and the layer above it. The first `collectCount` As call the UFO. */
async function begin(prefab: { build(): Node }, letters: string, collectCount = 0) {
  const { width, height } = stage.visible;
  const screen = stage.root.addChild(new Node({ x: width / 2, y: height / 2 }));
  const board = gameBoard(screen);
  // Value 1 is the type that the letter A stands for.
  const goldBlockData = { collectCount, blockList: [{ val: 1 }] };
  const level = new GameMap({ ...levelOf(letters), goldBlockData, widthNum: letters.length } as Values<GameMap>);
  const layer = screen.addChild(prefab.build()).get(SpecialLayer)!;
  board.begin([level], [1, 2, 3, 4]);
  layer.initUI(level, board);
  // Long enough for a counter to come in, which takes 2.5 seconds. A fuse has by then waited its 3
  // seconds and burned for about 2.
  await pass(5);
  // The types still on the board, in the order of their nodes: 1 reads as A, 2 as B. Blocks
  // already taken to the row aren't among them.
  const left = (): string =>
    board.chessboard.node
      .getAllBelow(BlockPrefab)
      .map(({ block }) => String.fromCharCode(64 + block.type))
      .join('');
  // Taps the first block of that type on the board, and fails if there is none.
  const take = (letter: string): void => {
    const views = board.chessboard.node.getAllBelow(BlockPrefab);
    tap(views.find(({ block }) => String.fromCharCode(64 + block.type) === letter)!.node);
  };
  return { board, layer, left, take };
}

test('the UFO completes the triples in the row, and taps do nothing meanwhile', async () => {
  const { layer, left, take } = await begin(goldPrefab, 'ABABACB', 1);
  const { counter, lock, ufo } = layer as GoldBlockLayer;
  expect(counter.label.text).toBe('0 / 1');
  // One B and one A in the row lack two each. The UFO fetches those four, which leaves only the C.
  take('B');
  take('A');
  expect(lock.active).toBe(true);
  await pass(3);
  expect([counter.label.text, ufo.node.active]).toEqual(['1 / 1', true]);
  // The lock is still active, so this C must stay on the board. The same tap works after the
  // visit.
  take('C');
  await pass(7);
  expect([lock.active, ufo.node.active, left()]).toEqual([false, false, 'C']);
  take('C');
  expect(left()).toBe('');
});

test('blocks come by themselves while the UFO has not loaded', async () => {
  vi.spyOn(SkeletonData, 'load').mockRejectedValueOnce(new Error('no network'));
  // Destroys the figure loaded above, so that the layer has to load it again and meets the one
  // failure set up before.
  (await assets.load('match/ufo', SkeletonData)).destroy();
  const { layer, left, take } = await begin(goldPrefab, 'AAB', 1);
  await pass(0.5);
  take('A');
  await pass(1);
  // Without the figure the lock is never set, and the other two As have left the board within a
  // second.
  expect([(layer as GoldBlockLayer).lock.active, left()]).toEqual([false, 'B']);
});

test('the UFO is gone when the game ends during its visit', async () => {
  const { board, layer, take } = await begin(goldPrefab, 'AAABBB', 1);
  take('A');
  // The visit is under way now: the UFO comes after 0.6 seconds and blocks are on their way.
  await pass(4);
  layer.node.destroy();
  board.clear();
  // Gives whatever the visit had still planned time to run against destroyed nodes.
  await pass(8);
  expect(stage.root.getBelow(GoldBlockLayer)).toBeNull();
});

test('coins are counted when they vanish', async () => {
  // The coin's type is 24, which the mapping above turns into X.
  const coin = String.fromCharCode(64 + 24);
  const { layer, take } = await begin(coinPrefab, `${coin.repeat(3)}A`);
  for (let count = 0; count < 3; count++) take(coin);
  // The last coin starts 0.1 seconds after the first and flies for 0.5, so all three have arrived.
  await pass(2);
  expect((layer as CoinBlockLayer).counter.label.text).toBe('3');
});

test('the fuse burns for thirty seconds of play, and the level goes on after the bang', async () => {
  const { layer, left, take } = await begin(fusePrefab, 'AAAB');
  const { fuseFireCd, boomNode, tips } = layer as CoolDownLayer;
  await pass(0.5);
  layer.stop = true;
  // Lighting with 0 seconds must leave both the time and the stop as they are.
  (layer as CoolDownLayer).light(0);
  await pass(10);
  // About 2.5 seconds have burned, and 27.5 are rounded up to 28. The ten stopped seconds don't
  // count.
  expect(fuseFireCd.text).toBe('28');
  layer.stop = false;
  await pass(27);
  // Half a second is left, which still shows as 1, and nothing has exploded.
  expect([fuseFireCd.text, tips.active]).toEqual(['1', false]);
  await pass(1);
  // Half a second into the explosion the ribbon is out and the bomb hasn't burst yet.
  expect([tips.active, boomNode.active]).toEqual([true, true]);
  await pass(2);
  take('B');
  // After 2.5 seconds both are gone: the bomb bursts at 1.4 and the ribbon closes at 1.6. Taking
  // the B shows that the board still plays.
  expect([tips.active, boomNode.active, left()]).toEqual([false, false, 'AAA']);
});

test('the help on golden blocks is played to its end before the player can leave', async () => {
  dialogLayer();
  const dialog = await opened(GoldBlockHelpPop, helpPrefab);
  // Moves the veil's middle away from the panel, so that a tap there meets the veil.
  dialog.veil!.y = 2500;
  const ways = () => dialog.closeBtnArray.map(({ node }) => node.active);
  await pass(4);
  // The scenes are still playing, so `onTouchVeil` must ignore this.
  tap(dialog.veil!);
  expect([dialog.isValid, ways()]).toEqual([true, [false, false]]);
  await pass(5);
  expect(ways()).toEqual([true, true]);
  tap(dialog.veil!);
  expect(dialog.isValid).toBe(false);
});

test('the help on golden blocks can be closed even if its figures never load', async () => {
  // A promise that never settles, so only the pop's own limit of ten seconds can end the waiting.
  vi.spyOn(Spine.prototype, 'loadSpine').mockReturnValue(new Promise(() => {}));
  dialogLayer();
  const dialog = await opened(GoldBlockHelpPop, helpPrefab);
  // Ten seconds of patience, 0.9 for the arrows and 0.6 before the buttons make 11.5, so the
  // buttons are there by now.
  await pass(13);
  vi.restoreAllMocks();
  tap(dialog.closeBtnArray[1]!.node);
  expect(dialog.isValid).toBe(false);
});
