/*
 * Plays the game from the outside, by taps, drags and passing time, and checks the rules and the
 * screen against each other. One player serves all tests, so coins, settings and the day's
 * failures carry over, and the order of the tests matters. Most tests lay a small board with
 * `lay`, move a finger and read the result back with `rows`. Videos never play: a spy keeps the
 * request, and the test decides how it ends.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { use } from '#core/feature';
import { userSetting } from '#core/player/user-setting';
import { DESIGN, type Point, stage, underCovers } from '#engine';
import { press } from '#engine/onlooker';
import { pass, touches } from '#engine/testing';
import { XorShift } from '#rules/xor-shift';
import { playing } from '#testing';
import { coins } from '../../../server/services/gifts';
import { hangFiles } from '../../testing/hold-files';
import { AdState, Ads, type AdVideoParams } from '../ads/ads.api';
import { homeOf } from './board/geometry';
import { ZandorItem } from './board/zandor-item';
import { ZandorResMgr } from './board/zandor-res-mgr';
import { dealt, followsHint, lay, opensZandor, playsZandor } from './testing';
import { ZandorMgr, ZandorOperationStatus } from './zandor-mgr';

/**
 * Given once for all tests, and enough to pay for each game they start.
 */
const game = await playing({ give: [coins(9000)] });
const { taps, drags, sees, isSeen, shown, toasts } = game;
const { None, Choice } = ZandorOperationStatus;

/** The video that is on the screen. */
let video!: AdVideoParams;
// Just stores the request. Until a test calls success or fail on it, the video counts as still
// loading.
vi.spyOn(use(Ads)!, 'watchAdV2').mockImplementation((asked) => {
  video = asked;
});

const controller = () => shown(ZandorMgr);
const tiles = () =>
  controller()
    .node.getAllBelow(ZandorItem)
    .filter(({ blockInfo }) => blockInfo);
const tile = (id: number) => tiles().find(({ blockInfo }) => blockInfo.id === id)!;

/** The lowest rows, as `lay` takes them. */
const rows = (count: number): string[] =>
  controller()
    .rules.mapList.slice(0, count)
    .map((row) =>
      row
        .map(({ blockId }) => blockId ?? '.')
        .join('')
        .replace(/\.+$/, ''),
    )
    .reverse();

/** Expects each tile to be in its place, and to show the kind that the rules have there. */
function expectAgreement(): void {
  const { rules, gameFlowerPool } = controller();
  const pictures = shown(ZandorResMgr);
  const cells = rules.mapList.flat();
  const wrong = tiles().filter(({ blockInfo, blockSprite, node, box }) => {
    // Ids start at 1 and run row by row from below, ten to a row: tile 12 is the second cell of
    // the second row.
    const { blockId, ...cell } = cells[blockInfo.id - 1]!;
    const isHome = Math.hypot(node.x - homeOf(cell).x, node.y - homeOf(cell).y) < 0.01 && node.scale === 1;
    // An empty cell still has its tile, which must then hide its box.
    const isShown = blockId ? box.active && blockSprite.picture === pictures.getBlockImg(blockId) : !box.active;
    return !isHome || !isShown || blockInfo.blockId !== blockId;
  });
  // Comparing the list with an empty one, not its length with 0, makes a failure print the tiles
  // that are wrong.
  expect(wrong.map(({ blockInfo }) => blockInfo)).toEqual([]);
  // Sorted, because the pool holds the same kinds as the board but in an order of its own.
  expect([...gameFlowerPool].sort()).toEqual(cells.flatMap(({ blockId }) => blockId ?? []).sort());
}

/** Puts a finger on a tile. `leads` moves it to places that are counted from there. */
function finger(id: number) {
  const start = press(`tile-${id}`);
  let now: Point = start;
  return {
    leads(...ways: [x: number, y?: number][]): void {
      // Each way counts from the start, not from the last place: [25], [60] ends at 60, not at 85.
      for (const [x, y = 0] of ways) {
        now = { x: start.x + x, y: start.y + y };
        touches.move(1, now);
      }
    },
    async lifts(seconds = 0.2): Promise<void> {
      touches.lift(1, now);
      await pass(seconds);
    },
  };
}

/**
 * Works only while the player has none of this prop, since the tap would otherwise use one up
 * instead of opening the offer. The video may be answered only after the second tap, which
 * requests it.
 */
async function earns(prop: string): Promise<void> {
  await taps(prop);
  await taps('获得');
  video.success();
  await pass(2);
}

test('a beginner is led through a tap and a push, and on to the second level', async () => {
  const { view } = await playsZandor(game, { isBeginner: true });
  await taps('提示');
  expect([isSeen('提示道具'), isSeen('progress')]).toEqual([false, false]);
  // The guide lets only its own tile through, and press throws for one that is covered.
  expect(() => press('tile-2')).toThrow('covers');
  await taps('tray/guide');
  await taps('tile-31');
  await sees('hand/ghost');
  // Two widths to the left take tile 35 from the fifth column to the third.
  await drags('tile-35', -2 * tile(35).node.worldBox.width, 0);
  await pass(0.2);
  // rows puts the highest row first, so this is the sixth from below.
  expect([rows(6)[0], isSeen('tray/guide')]).toEqual(['13...3', false]);
  await earns('洗牌');

  while (await followsHint(game)) expectAgreement();
  expect([controller().gameFlowerPool, userSetting.zandor_first]).toEqual([[], 1]);
  await taps('洗牌');
  await sees('通关后获得奖励');
  await dealt(game);
  // The tap on the cleared board must not use up the shuffle, which still counts 1 on the second
  // level.
  expect([tiles().length, isSeen('0%'), view.randomProp.countLabel.text]).toEqual([140, true, '1']);

  await sees('点击砖块，可提示相同砖块的位置');
  await pass(2);
  expect([isSeen('tray/guide'), view.itemContainer.children.length]).toEqual([false, 140]);
});

test('led by hints, a player clears a whole board with shuffle and revive', async () => {
  await opensZandor(game);
  // A fixed seed, set before the board is dealt, makes every run the same. The test relies on it,
  // as this board has to get stuck once and be won after the revive.
  const source = new XorShift([8, 2, 3, 4]);
  controller().random = () => source.random();
  await taps('开始挑战');
  await dealt(game);
  await followsHint(game);
  // One pair out of 140 tiles is about 1.4 percent, shown as 1%.
  expect(isSeen('1%')).toBe(true);
  await earns('洗牌');
  await taps('洗牌');
  await dealt(game);
  while (await followsHint(game)) expectAgreement();

  await sees('当前已无可消除的砖块');
  await taps('claim');
  video.success();
  await dealt(game);
  expectAgreement();
  while (await followsHint(game)) expectAgreement();
  await sees('挑战成功');
});

test('a finger can tap, push, turn back and rest', async () => {
  await playsZandor(game);
  // A pair in the third row that none of the moves below touches, so the board still has a move
  // left.
  const far = '........99';

  // A tap on a tile without a partner shakes all tiles of its kind. Pulling the tile against a wall doesn't.
  lay(game, far, '.1', '1');
  // Tile 1 stands at the left wall and can't move, yet the finger has gone far enough that lifting
  // it isn't a tap.
  const puller = finger(1);
  puller.leads([-25], [-40]);
  await puller.lifts(0.05);
  expect(tile(12).node.angle).toBe(0);
  await taps('tile-1');
  await pass(0.05);
  expect(tile(12).node.angle).not.toBe(0);
  await pass(0.3);

  // A train follows the finger as far as there is room, and goes back when nothing pairs.
  lay(game, far, '.3', '123..2.1');
  const pusher = finger(1);
  pusher.leads([25], [60], [300, 400]);
  // Tiles 1 to 3 have two free cells ahead. The train stops with tile 3 in the fifth column,
  // though the finger has gone 300 to the side and 400 up.
  expect(tile(3).node.x).toBeCloseTo(homeOf({ x: 4, y: 0 }).x);
  await pusher.lifts();
  expect(rows(2)).toEqual(['.3', '123..2.1']);
  expectAgreement();

  // A finger that goes back past its start drags the other way.
  lay(game, far, '1', '..12.2');
  const waverer = finger(3);
  waverer.leads([25], [60], [-120]);
  // The neighbour that was pushed to the right is back in its place, and tile 3 now moves left
  // until it lies below its partner.
  expect(tile(4).node.x).toBe(homeOf({ x: 3, y: 0 }).x);
  await waverer.lifts();
  expect(rows(2)).toEqual(['', '...2.2']);
  expectAgreement();

  // A long press counts as a tap, and a drag that rests ends by itself. Lifting the finger then changes nothing.
  lay(game, far, '...1', '1...2.2');
  const presser = finger(5);
  await pass(1.1);
  expect(rows(1)).toEqual(['1']);
  await presser.lifts();
  const rester = finger(1);
  rester.leads([25], [200]);
  await pass(2.8);
  // The rules keep the tile in its old cell while it is dragged. The rest ends between 2.8 and 3.2
  // seconds, and only then does the pair go.
  expect(rows(1)).toEqual(['1']);
  await pass(0.4);
  expect(rows(2)).toEqual(['', '']);
  await rester.lifts();
  expectAgreement();
});

test("below a host's menu the large board leaves settings and progress free", async () => {
  stage.resize({ width: 375, height: 667 }, { top: 20, bottom: 0, menu: { x: 281, y: 26, width: 87, height: 32 } });
  // The stage is shared by all tests, so its size has to be restored even if this one fails.
  onTestFinished(() => stage.resize(DESIGN, { top: 0, bottom: 0, menu: null }));
  await playsZandor(game);
  await pass(1);
  const [tray, progress] = [controller().view.chessboard, await sees('progress/track')];
  expect(underCovers(controller().node)).toEqual([]);
  // y grows upwards here, so the progress bar must lie above the tray's top edge.
  expect(progress.worldBox.y).toBeGreaterThan(tray.worldBox.y + tray.worldBox.height);
  await taps('top/settings');
  await sees('放弃挑战');
});

test('only a candidate ends a choice', async () => {
  const { view } = await playsZandor(game);
  await earns('洗牌');
  lay(game, '.1..1', '....22', '1..1.');
  // A cell is about 70 high, so the tile drops two rows, into the gap between tile 1 and tile 4.
  // Both are partners, and the player has to choose.
  await drags('tile-22', 0, -141);
  expect([controller().userOperationStatus, view.highlightContainer.children.length]).toEqual([Choice, 2]);
  expect(() => press('tile-25')).toThrow('covers');
  await taps('tray/choice');
  await taps('洗牌');
  const waverer = finger(4);
  waverer.leads([25], [60], [-60]);
  await waverer.lifts();
  // Neither the tap beside the candidates, nor the shuffle button, nor dragging a candidate ends
  // the choice, and the shuffle isn't spent.
  expect([controller().userOperationStatus, view.randomProp.countLabel.text]).toEqual([Choice, '1']);
  await taps('tile-4');
  await pass(0.2);
  expect([controller().userOperationStatus, rows(3)]).toEqual([None, ['....1', '....22', '1']]);
  expectAgreement();
});

test('a player who waits in vain for a video can close the dialog', async () => {
  await playsZandor(game);
  for (const each of ['提示', '获得', '不，谢谢']) await taps(each);
  // The refusal is ignored at first, as the video is still awaited. Ten seconds later it works.
  expect(isSeen('提示道具')).toBe(true);
  await pass(10);
  await taps('不，谢谢');
  expect(isSeen('提示道具')).toBe(false);
});

test('one video brings three hints, which end by themselves or by a tap', async () => {
  const { view } = await playsZandor(game);
  await taps('提示');
  await taps('获得');
  await taps('不，谢谢');
  // A video that was broken off leaves the dialog open, so the next tap can ask for another.
  video.fail!(AdState.Exit);
  await pass(2);
  await taps('获得');
  video.success();
  await pass(2);
  expect(toasts).toEqual(['获取失败,请稍候重试', '获得新道具']);

  const lifted = () => view.guideItemContainer.children.map(({ name }) => name);
  lay(game, '1..1');
  await taps('提示');
  // These two see each other already, so both are lifted.
  expect(lifted()).toEqual(['tile-1', 'tile-4']);
  await pass(2);
  expect(lifted()).toEqual([]);
  lay(game, '..1', '1');
  await taps('提示');
  await pass(3);
  // Here tile 1 has to be pushed two cells first. Only it is lifted, a ghost hand shows the way,
  // and the hint lasts longer, between 3 and 4 seconds.
  expect([lifted(), isSeen('hand/ghost')]).toEqual([['tile-1'], true]);
  await pass(1);
  expect(lifted()).toEqual([]);
  await taps('提示');
  await taps('tray/guide');
  // The third hint is ended by a tap and was the last one, so the next try brings only a toast.
  expect([lifted(), isSeen('used-up')]).toEqual([[], true]);
  await pass(2);
  await taps('提示');
  expect(toasts.at(-1)).toBe('没有更多道具了');
});

test('a drag goes on when the hint that it follows closes', async () => {
  await playsZandor(game);
  await earns('提示');
  lay(game, '........99', '..1', '1');
  await taps('提示');
  await pass(3);
  const follower = finger(1);
  follower.leads([25], [60]);
  await pass(1);
  expect(isSeen('tray/guide')).toBe(false);
  // 141 is two cells, which takes tile 1 below its partner. The drag began under the hint and must
  // survive its end.
  follower.leads([141]);
  await follower.lifts();
  expect(rows(2)).toEqual(['', '']);
});

describe('a player who is stuck', () => {
  /** Leaves two full rows, in which no tile has a partner. */
  async function getsStuck(): Promise<void> {
    // Once the tap has removed the pair on top, all neighbours differ, and the full rows leave no
    // room to push a tile sideways.
    lay(game, '11', '2323232323', '4545454545');
    await taps('tile-21');
  }

  test("can refuse the revive, sees the day's tries, and begins anew with fresh props", async () => {
    const { view } = await playsZandor(game);
    await earns('提示');
    await getsStuck();
    await taps('放弃');
    await sees('今日已挑战 1 次');
    await taps('重新挑战');
    await dealt(game);
    expect([controller().gameFlowerPool.length, view.cueProp.addNode.active, isSeen('无法移动')]).toEqual([
      140,
      true,
      false,
    ]);
    expectAgreement();
  });

  test('gets the revive by a tap when its dialog came too late at first', async () => {
    await playsZandor(game);
    // The revive is offered through the fail dialog, so while its files hang the player can cancel
    // and is back on the stuck board. A tap on a tile without a partner then brings the offer
    // again.
    const mendLine = hangFiles(/dialog-zandor-fail/);
    await getsStuck();
    await taps('取消');
    mendLine();
    // Until then the dialog's first request still hangs.
    await pass(30);
    await taps('tile-1');
    await sees('当前已无可消除的砖块');
  });

  test('loses for good when the revive leaves nothing to do', async () => {
    await playsZandor(game);
    await getsStuck();
    // With these values a shuffle changes nothing.
    controller().gameFlowerPool = controller()
      .rules.mapList.flat()
      .flatMap(({ blockId }) => blockId ?? []);
    controller().random = () => 0.9999;
    await taps('claim');
    video.success();
    // Goes on from the first test of this group, which lost once. The test in between stops at the
    // offer and adds nothing.
    await sees('今日已挑战 2 次');
    await taps('返回');
    await sees('玩法选择');
  });
});
