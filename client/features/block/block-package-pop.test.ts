/*
 * Checks the dialog for won blocks, from its layout to the moment when the blocks belong to the
 * player. The first tests open it directly and read its tiles and sign. The later ones start from
 * a reward, or from blocks won elsewhere, and follow the flight to the collection button. One
 * `BlockSlotDataManager` serves all tests, so those that compare what the player has of a whole
 * theme each take a different theme.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { assets } from '#engine';
import { pass, run, tap } from '#engine/testing';
import { ItemType } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import { CheckFlyItemToCollectionIconEvent, Hall } from '../hall/hall.api';
import { BlockPackagePop } from './block-package-pop';
import { BlockSlotDataManager } from './block-slot-data-manager';
import { idsOf } from './testing';

const { open, shown, taps, sees } = await playing();
const blocks = BlockSlotDataManager.instance;
const isFlying = () => PopManagerNew.instance.isPopExist(ResConfig.flyItemPop);

const list = (count: number) => Array.from({ length: count }, (_, index) => 30017 + index);

// The tilt changes sign with row + column. Four blocks stand in two columns, so the second row
// starts with 3; seven stand in rows of four, so the fifth tile starts the second row, also with
// 3.
test.each([
  [1, 1, [-3]],
  [4, 0.8, [-3, 3, 3, -3]],
  [7, 0.6, [-3, 3, -3, 3, 3, -3, 3]],
])('%i blocks', async (count, scale, tilts) => {
  await open(ResConfig.blockPackagePop, { list: list(count), isPreview: true });
  const { tiles } = shown(BlockPackagePop);
  expect([tiles.parent!.scale, tiles.children.map(({ angle }) => angle)]).toEqual([scale, tilts]);
});

test('without a flight the player has the blocks at once, and the callback runs when the dialog closes', async () => {
  const cb = vi.fn();
  await open(ResConfig.blockPackagePop, { list: [30040], noFly: true, cb });
  const dialog = shown(BlockPackagePop);
  expect([blocks.judgeBlockHave(30040), dialog.nameLabel.text]).toEqual([true, '日月换班']);
  // Outside a preview `init` passes 1 to `offerConfirm`, so a second has to go by before the tap.
  run(1);
  tap(dialog.confirm.node);
  expect([dialog.isValid, cb.mock.calls.length]).toEqual([false, 1]);
});

// Originals take precedence over the new blocks in naming the sign. In the last case there are
// four, and the first two, 30017 and 30040, have different theme names, which hides the sign.
test.each([
  [[30017, 30040], [], '文武状元'],
  [[30017], [30040], '日月换班'],
  [list(4), [30017, 30040, 30041, 30042], false],
])('blocks %j in place of %j come under the sign %j', async (list, originList, sign) => {
  await open(ResConfig.blockPackagePop, { list, originList, isPreview: true });
  const { nameLabel } = shown(BlockPackagePop);
  // `nameThem` hides the sign through the label's parent, so a hidden sign gives false here
  // whatever its text is.
  expect(nameLabel.isRunning && nameLabel.text).toBe(sign);
});

test('a block that comes in place of another one turns into itself', async () => {
  const ids: number[] = [];
  await open(ResConfig.blockPackagePop, { list: [30017], isPreview: true });
  const dialog = shown(BlockPackagePop);
  const make = dialog.makeTile;
  // `lay` calls `makeTile` through the field, so the second `init` below uses this wrapper and
  // each picture that a tile shows is recorded in order.
  dialog.makeTile = (parent) => {
    const tile = make(parent);
    vi.spyOn(tile.item, 'init').mockImplementation(({ id }: Parameters<ItemIcon['init']>[0]) => void ids.push(id));
    return tile;
  };
  // 30017 is among the originals and shows itself at once. 30033 is not, so it first takes the
  // picture of 30018, the original that is missing from the new list.
  dialog.init({ list: [30017, 30033], originList: [30017, 30018], isPreview: true });
  expect(ids).toEqual([30017, 30018]);
  // Just past the one second after which `lay` has scheduled the turn.
  run(1.1);
  expect(ids).toEqual([30017, 30018, 30033]);
});

test('a preview gives nothing and lets nothing fly', async () => {
  await open(ResConfig.blockPackagePop, { list: idsOf(2, 2), isPreview: true });
  await sees('解锁新砖块');
  await taps('confirm');
  expect([blocks.getBlockListByTopicId(2).includes(30033), PopManagerNew.instance.hasAnyPop()]).toEqual([false, false]);
});

const reward = (theme: number) => idsOf(theme, 3).map((ItemId) => ({ ItemId, ItemType: ItemType.block, ItemCount: 1 }));

test.each([
  ['shown', 3, true],
  ['hidden', 4, false],
])(
  'blocks fly to the button of a hall that is %s, and the player has them when they arrive',
  async (_, theme, active) => {
    const button = use(Hall)!.getCollectionBtnNode();
    (await sees('main-layer')).active = active;
    const cb = vi.fn();
    // Reads the blocks at the moment the promise resolves, which shows that a caller who waits for
    // it finds them already added.
    const ownedAtTheEnd = ItemDataManager.instance
      .showBooked(reward(theme), { cb, queue: 'won' })
      .then(() => blocks.getBlockListByTopicId(theme));
    await taps('confirm');
    const layer = await sees('flights');
    await sees('flights/fly-block');
    const [first] = layer.children;
    let last = first!.worldPosition;
    // Follows the block frame by frame and keeps its last position before it is destroyed, since
    // that is where it arrived.
    for (; first!.isValid; await pass(1 / 60)) last = first!.worldPosition;
    expect(Math.hypot(last.x - button.worldPosition.x, last.y - button.worldPosition.y)).toBeLessThan(90);
    expect([blocks.getBlockListByTopicId(theme), cb.mock.calls.length]).toEqual([[], 0]);
    await pass(1);
    expect([blocks.getBlockListByTopicId(theme), cb.mock.calls.length]).toEqual([idsOf(theme, 3), 1]);
    expect(await ownedAtTheEnd).toEqual(idsOf(theme, 3));
  },
);

test.each([
  ['flight', ResConfig.flyItemPop, 6],
  ['package', ResConfig.blockPackagePop, 5],
])('the player gets the blocks even if their %s cannot be loaded', async (_, { path }, theme) => {
  // Taken before the spy replaces `load`, so that other paths still reach the real one.
  const load = assets.load.bind(assets);
  const lost = vi
    .spyOn(assets, 'load')
    .mockImplementation((wanted, kind) => (wanted === path ? Promise.reject(new Error('lost')) : load(wanted, kind)));
  onTestFinished(() => lost.mockRestore());
  void ItemDataManager.instance.showBookedAni([...reward(theme), reward(7)[0]]);
  // Without the package dialog there is no button to tap; only the case with the lost flight gets
  // that far.
  if (theme === 6) await taps('confirm');
  await pass(1);
  expect([blocks.getBlockListByTopicId(theme), isFlying()]).toEqual([idsOf(theme, 3), false]);
});

test('a reward may ask for no flight', async () => {
  void ItemDataManager.instance.receiveRewardNoAdd(reward(8), { noFly: true });
  await taps('confirm');
  expect([blocks.getBlockListByTopicId(8), isFlying()]).toEqual([idsOf(8, 3), false]);
});

test('blocks that were won elsewhere fly once, when the hall is up to date', async () => {
  // 30017 comes twice on purpose: two blocks should fly, not three. The second event below then
  // finds nothing left to fly.
  for (const id of [30017, 30018, 30017]) blocks.addRushAward(id);
  CheckFlyItemToCollectionIconEvent.emit();
  const layer = await sees('flights');
  await pass(0.6);
  expect(layer.children).toHaveLength(2);
  await pass(2);
  CheckFlyItemToCollectionIconEvent.emit();
  expect(isFlying()).toBe(false);
});
