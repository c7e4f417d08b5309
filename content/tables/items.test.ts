/*
 * Checks items, blocks and drops against each other and against the drawn pictures. It reads the
 * built files, not the modules, so the content must be built first, and changes to the tables show
 * only after a new build.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { ItemId, type ItemType } from '#schema/items';

const built = join(import.meta.dirname, '../../build/content');
const { atlases, files } = JSON.parse(readFileSync(join(built, 'resources.json'), 'utf8'));
/**
 * The names of the pictures in all atlases together; it does not matter which atlas holds one.
 */
const pictures = new Set(Object.values<{ pictures: object }>(atlases).flatMap(({ pictures }) => Object.keys(pictures)));
/**
 * The built files are found through the list in resources.json, which maps a table's name to its
 * file.
 */
const read = <Row>(name: string): Row[] => JSON.parse(readFileSync(join(built, files[`data/${name}.json`]), 'utf8'));

const items = read<{ itemId: number; itemType: ItemType; icon: number }>('gd_item_data');
const blocks = read<{ blockId: number; topicType: number; slot: number }>('gd_block_topic_slot_data');
const drops = read<{ dropId: number; itemId: number[]; itemType: number[]; itemValue: number[] }>('gd_drop_data');
const rows = new Map(items.map((item) => [item.itemId, item]));

test('every item has one row, and a picture in both sizes', () => {
  expect(rows.size).toBe(items.length);
  const undrawn = items.flatMap(({ icon }) => [`item/image/${icon}`, `item/image-big/${icon}`]);
  expect(undrawn.filter((path) => !pictures.has(path))).toEqual([]);
});

test('every block has a picture, and can arrive as an item', () => {
  for (const { blockId, topicType, slot } of blocks) {
    // Theme 0 has a folder of its own.
    const folder = topicType ? `block/theme${topicType}` : 'block/daily';
    // Slots count from 0 and pictures from 1, so slot 0 needs block_1.
    expect([pictures.has(`${folder}/block_${slot + 1}`), rows.get(blockId)?.itemType], `${blockId}`).toEqual([true, 3]);
  }
});

test('what the code and the drops name is there', () => {
  // The values of a numeric enum include its names as strings, which the filter removes.
  const named = Object.values(ItemId).filter((id) => typeof id === 'number' && id !== ItemId.None) as number[];
  const dropped = drops.flatMap(({ itemId }) => itemId);
  expect([...named, ...dropped].filter((id) => !rows.has(id))).toEqual([]);
  expect(new Set(drops.map(({ dropId }) => dropId)).size).toBe(drops.length);
  for (const { dropId, itemId, itemType, itemValue } of drops) {
    // The three lists belong together by position, so they must be equally long, and not empty.
    expect([itemType.length, itemValue.length, itemId.length > 0], `${dropId}`).toEqual([
      itemId.length,
      itemId.length,
      true,
    ]);
  }
});
