import { expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { run, tap } from '#engine/testing';
import { playing } from '#testing';
import type { ItemIcon } from '#ui/item/item-icon';
import { Block } from './block.api';
import { BlockPackagePop } from './block-package-pop';
import type { BlockSlotDataManager } from './block-slot-data-manager';

const { open, shown } = await playing();

const list = (count: number) => Array.from({ length: count }, (_, index) => 30017 + index);

test.each([
  [1, 1, [-3]],
  [4, 0.8, [-3, 3, 3, -3]],
  [7, 0.6, [-3, 3, -3, 3, 3, -3, 3]],
])('%i blocks', async (count, scale, tilts) => {
  await open(ResConfig.blockPackagePop, { list: list(count) });
  const { tiles } = shown(BlockPackagePop);
  expect([tiles.parent!.scale, tiles.children.map(({ angle }) => angle)]).toEqual([scale, tilts]);
});

test('they belong to the player at once; the last word comes when the dialog closes', async () => {
  const cb = vi.fn();
  await open(ResConfig.blockPackagePop, { list: [30040], cb });
  const dialog = shown(BlockPackagePop);
  expect([(use(Block) as BlockSlotDataManager).getHaveBlockList().includes(30040), dialog.nameLabel.text]).toEqual([
    true,
    '日月换班',
  ]);
  run(1);
  tap(dialog.confirm.node);
  expect([dialog.isValid, cb.mock.calls.length]).toEqual([false, 1]);
});

test.each([
  [[30017, 30040], [], '文武状元'],
  [[30017], [30040], '日月换班'],
  [list(4), [30017, 30040, 30041, 30042], false],
])('blocks %j in place of %j come under the sign %j', async (list, originList, sign) => {
  await open(ResConfig.blockPackagePop, { list, originList });
  const { nameLabel } = shown(BlockPackagePop);
  expect(nameLabel.isRunning && nameLabel.text).toBe(sign);
});

test('a block that comes in place of another one turns into itself', async () => {
  const ids: number[] = [];
  await open(ResConfig.blockPackagePop, { list: [30017] });
  const dialog = shown(BlockPackagePop);
  const make = dialog.makeTile;
  dialog.makeTile = (parent) => {
    const tile = make(parent);
    vi.spyOn(tile.item, 'init').mockImplementation(({ id }: Parameters<ItemIcon['init']>[0]) => void ids.push(id));
    return tile;
  };
  dialog.init({ list: [30017, 30033], originList: [30017, 30018] });
  expect(ids).toEqual([30017, 30018]);
  run(1.1);
  expect(ids).toEqual([30017, 30018, 30033]);
});
