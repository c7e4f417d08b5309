/*
 * Gathers everything a player can own into one table: costumes, plain items, blocks and cards.
 * Each source is brought into the same row shape, and the rows are numbered at the end.
 */
import { ItemType } from '#schema/items';
import { cards } from '../album/bags';
import { ANY_COSTUME, items, RANDOM_BLOCK } from '../items/items';
import { costumes } from '../mascot/costumes';
import type { Source } from '../source';
import { blocks } from './blocks';

/** The number of any card. */
const CARD = 150_000;

interface Row {
  itemId: number;
  itemType: ItemType;
  itemName: string;
  /** The number of its picture. */
  icon: number;
  desc: string;
}

/**
 * Costumes without an id are left out. Costumes, blocks and cards each share one picture for their
 * whole kind; only plain items bring their own.
 */
const rows: Row[] = [
  ...costumes.flatMap(({ id, name }) =>
    id ? { itemId: id, itemType: ItemType.skin, itemName: name, icon: ANY_COSTUME, desc: '今天就穿这一身。' } : [],
  ),
  ...items.map(({ id, type, name, icon, desc }) => ({ itemId: id, itemType: type, itemName: name, icon, desc })),
  ...blocks.map(({ blockId, topicName }) => ({
    itemId: blockId,
    itemType: ItemType.block,
    itemName: topicName,
    icon: RANDOM_BLOCK,
    desc: '放进收藏里的砖块槽位，棋盘马上换新装。',
  })),
  ...cards.map(({ id, name }) => ({
    itemId: id,
    itemType: ItemType.Card,
    itemName: `${name}卡`,
    icon: CARD,
    desc: '集齐一整套，有新装扮可以穿。',
  })),
];

/**
 * The id is just the position and may move; itemId is what drops refer to.
 */
export const files: Source['files'] = {
  'data/gd_item_data.json': rows.map((row, index) => ({
    id: index + 1,
    bindMethod: 0,
    itemLimit: 0,
    itemLife: 0,
    ...row,
  })),
};
