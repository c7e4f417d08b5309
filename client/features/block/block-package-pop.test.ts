import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { I18n } from '#core/text/i18n';
import { assets } from '#engine';
import { clearStage, headless, run, tap } from '#engine/testing';
import type { ItemIcon } from '#ui/item/item-icon';
import { BlockKeeper } from '#ui/reward/keepers';
import { dialogLayer, openDialog } from '#ui/testing';
import { Block } from './block.api';
import { BlockPackagePop } from './block-package-pop';
import prefab from './block-package-pop.prefab';
import { BlockSlotDataManager } from './block-slot-data-manager';

headless();
let blocks: BlockSlotDataManager;
beforeAll(async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  await assets.open('content/resources.json');
  await I18n.instance.init();
  blocks = new BlockSlotDataManager();
  await blocks.loadBlockCfg();
  Block.manager = blocks;
  BlockKeeper.manager = blocks;
});
afterEach(clearStage);

const list = (count: number) => Array.from({ length: count }, (_, index) => 30017 + index);

test.each([
  [1, 1, [-3]],
  [4, 0.8, [-3, 3, 3, -3]],
  [7, 0.6, [-3, 3, -3, 3, 3, -3, 3]],
])('%i blocks', async (count, scale, tilts) => {
  dialogLayer();
  const { tiles } = await openDialog(BlockPackagePop, prefab, { list: list(count) });
  expect([tiles.parent!.scale, tiles.children.map(({ angle }) => angle)]).toEqual([scale, tilts]);
});

test('they belong to the player at once; the last word comes when the dialog closes', async () => {
  dialogLayer();
  const cb = vi.fn();
  const dialog = await openDialog(BlockPackagePop, prefab, { list: [30040], cb });
  expect([blocks.getHaveBlockList().includes(30040), dialog.nameLabel.text]).toEqual([true, '日月换班']);
  run(1);
  tap(dialog.confirm.node);
  expect([dialog.isValid, cb.mock.calls.length]).toEqual([false, 1]);
});

test.each([
  [[30017, 30040], [], '粽香小铺'],
  [[30017], [30040], '日月换班'],
  [list(4), [30017, 30040, 30041, 30042], false],
])('blocks %j in place of %j come under the sign %j', async (list, originList, sign) => {
  dialogLayer();
  const { nameLabel } = await openDialog(BlockPackagePop, prefab, { list, originList });
  expect(nameLabel.isRunning && nameLabel.text).toBe(sign);
});

test('a block that comes in place of another one turns into itself', async () => {
  dialogLayer();
  const shown: number[] = [];
  const dialog = await openDialog(BlockPackagePop, prefab, { list: [30017] });
  const make = dialog.makeTile;
  dialog.makeTile = (parent) => {
    const tile = make(parent);
    vi.spyOn(tile.item, 'init').mockImplementation(({ id }: Parameters<ItemIcon['init']>[0]) => void shown.push(id));
    return tile;
  };
  dialog.init({ list: [30017, 30033], originList: [30017, 30018] });
  expect(shown).toEqual([30017, 30018]);
  run(1.1);
  expect(shown).toEqual([30017, 30018, 30033]);
});
