/*
 * Checks the wallet's bookkeeping through its public calls, comparing what a grant lists for the
 * reply with what the player then has. A fresh server before each test keeps counts, owned
 * costumes, added kinds and paid keys from reaching the next one. Within a test the order matters,
 * since a costume that is granted again turns into 200 coins.
 */
import { beforeEach, expect, test } from 'vitest';
import type { Item } from '#messages/common';
import { ItemId, ItemType } from '#schema/items';
import { readTable } from '../frame/tables';
import type { GameServer } from '../server';
import { testServer } from '../testing';
import { aBlock, aCostume, coins, diamonds, propCards } from './gifts';
import type { Wallet } from './wallet';

const { PlanetCoin, Diamond, NormalCardBox, RareCardBox } = ItemId;
let server: GameServer;
let wallet: Wallet;
beforeEach(async () => {
  server = await testServer();
  ({ wallet } = server);
});
/**
 * Undefined stays undefined instead of becoming an empty list, so a key that doesn't pay again can
 * be told apart.
 */
const listed = (items?: Item[]) => items?.map(({ ItemId, ItemCount }) => `${ItemCount} of ${ItemId}`);

test('each reward goes where it belongs, and what is owned already is listed and paid as coins', () => {
  const gifts = [aCostume(30), { id: 30_081 }, diamonds(5), { id: 230_001 }];
  const types = wallet.grant('ann', gifts).map((item) => item.ItemType);
  expect(types).toEqual([ItemType.skin, ItemType.block, ItemType.Diamond, ItemType.ClientShow]);
  expect([server.costumes.has('ann', 30), server.blocks.of('ann').owned.at(-1)]).toEqual([true, 30_081]);
  expect(listed(wallet.grant('ann', [aCostume(30), aBlock(30_081)]))).toEqual(['200 of 2011', '200 of 2011']);
  // Two repeats at 200 make the 400. The costume, the block and the `ClientShow` item are listed
  // but never counted.
  expect(wallet.of('ann')).toEqual({ [Diamond]: 5, [PlanetCoin]: 400 });
});

test('every drop of the table can be granted', () => {
  for (const { dropId } of readTable<{ dropId: number }>('data/gd_drop_data'))
    expect(wallet.grant('ann', wallet.drop(dropId))).not.toEqual([]);
  expect(listed(wallet.grant('bob', wallet.drop(7230)))).toEqual(['300 of 2011', '1 of 180001']);
});

test('a feature says what a kind of reward becomes, or leaves it to the wallet; boxes are listed first', () => {
  wallet.addKind(ItemType.Diamond, (uid, item) =>
    uid === 'ann' ? [item, ...wallet.show([{ id: RareCardBox }])] : undefined,
  );
  expect(wallet.grant('ann', [diamonds(1)]).map((item) => item.ItemId)).toEqual([RareCardBox, Diamond]);
  wallet.grant('bob', [diamonds(1), { id: RareCardBox }, { id: NormalCardBox }]);
  // For bob the added kind gives undefined, so his diamond is counted as usual, and his two boxes
  // become 200 coins each.
  expect(wallet.of('bob')).toEqual({ [PlanetCoin]: 400, [Diamond]: 1 });
});

test('a price is paid wholly or not at all, and no count makes it a gift', () => {
  wallet.grant('ann', [coins(100), diamonds(3)]);
  // Both coin prices come off the same balance before the check: 100 - 60 - 60 = -20, so the
  // diamond isn't taken either.
  expect(wallet.tryPay('ann', diamonds(1), coins(60), coins(60))).toBe(false);
  expect(() => wallet.pay('ann', diamonds(1), propCards(1))).toThrow('cannot pay');
  // Paying subtracts, so a count of -1 would add a coin.
  for (const count of [-1, 0.5, Number.NaN]) expect(() => wallet.pay('ann', coins(count))).toThrow('no count');
  wallet.pay('ann', coins(100), diamonds(1));
  expect(wallet.of('ann')).toEqual({ [PlanetCoin]: 0, [Diamond]: 2 });
});

test('a key pays each player once, or once a round, and remembers what it paid', () => {
  const claims: [uid: string, key: string, round?: number][] = [
    ['ann', 'welcome'],
    ['ann', 'welcome'],
    ['bob', 'welcome'],
    ['ann', 'chest', 1],
    ['ann', 'chest', 1],
    ['ann', 'chest', 2],
  ];
  const paid = claims.map(([uid, key, round]) => listed(wallet.grantOnce(uid, key, [aCostume(30)], round)));
  expect(paid).toEqual([['1 of 30'], undefined, ['1 of 30'], ['200 of 2011'], undefined, ['200 of 2011']]);
  // The key still answers with its first payment, though ann would get coins for that costume now.
  // Chest rounds 1 and 2 paid 200 each.
  expect([listed(wallet.granted('ann', 'welcome')), wallet.count('ann', PlanetCoin)]).toEqual([['1 of 30'], 400]);
});
