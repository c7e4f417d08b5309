/*
 * Checks how rewards are counted and shown, from the moment they are handed to an
 * `ItemDataManager` until the last dialog has closed. Dialogs aren't drawn: the mocked opener
 * turns each into a line of `log` and an entry of `open`. An entry stays there until `closeAll`
 * closes it, which lets the next in turn come up, so the order of `log` is the order in which the
 * queue works. The last tests leave dialogs aside and compare counts with lists from the server,
 * including lists that are refused or that arrive during a payment.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { RefreshMailList } from '#core/events/event-bus';
import { EventSystem } from '#core/events/event-system';
import { use } from '#core/feature';
import type { ResStruct } from '#core/res-config';
import { assets, type Json, Node } from '#engine';
import { answers, until } from '#engine/testing';
import { ItemId, ItemType } from '#schema/items';
import { playing } from '#testing';
import { CmdEvents, PopManagerNew } from '#ui/dialog';
import { BlockKeeper, CardKeeper, CostumeKeeper, type Reward } from '#ui/reward/keepers';
import { ItemDataManager, ItemDataReset, ItemDataUpdate } from './item-data-manager';

/**
 * All tests share this server and player, so a test that reads a list from the server first sets
 * the player's row in `items` itself.
 */
const { server, uid } = await playing({ hall: false, before: ({ town }) => town.empty() });

let items: ItemDataManager;
/** What the player sees, and what the features are told, in order. */
let log: string[];
/** Dialogs that are open. */
let open: { res: ResStruct; queue: string; closed?: () => void }[];

beforeEach(async () => {
  log = [];
  open = [];
  // A new manager starts without counts and with one due chest. Its constructor also points the ad
  // card hooks of `levelMapHooks` at itself.
  items = new ItemDataManager();
  // Without the table, `addItem` would report a fatal error for each item it counts.
  await items.loadCfg();
  vi.spyOn(PopManagerNew.instance, 'isPopExist').mockReturnValue(true);
  vi.spyOn(PopManagerNew.instance, 'open').mockImplementation((res, option) => {
    // Items and costumes pass their callback as `callBack`, packages of blocks as `cb`. Both are
    // taken out of the data, because functions would pass the filter below and end up in the log.
    const { callBack, cb, ...data } = (option?.showPopData ?? {}) as Record<string, unknown>;
    const queue = option?.independentQueue ?? '';
    open.push({ res, queue, closed: (callBack ?? cb) as () => void });
    // A package with `list: [30001, 30002]` and no `noFly` becomes `blockPackagePop 30001 30002`:
    // `flat` unrolls the list, and undefined values and objects, such as the data of a costume,
    // are dropped.
    log.push(
      `${res.path.split('/').pop()} ${Object.values(data)
        .flat()
        .filter((each) => typeof each !== 'object' && each !== undefined)
        .join(' ')}`.trim(),
    );
    return new Node();
  });
  const [costumes, blocks] = [use(CostumeKeeper)!, use(BlockKeeper)!];
  // Booking calls these before any dialog opens, so the "own" lines come ahead of the dialogs of
  // the same rewards.
  vi.spyOn(costumes, 'addNewSkin').mockImplementation((id) => void log.push(`own costume ${id}`));
  vi.spyOn(blocks, 'addBlock').mockImplementation((ids) => void log.push(`own block ${ids}`));
  // Stands in for the manager of cards, and logs what that would open.
  CardKeeper.manager = {
    learnCards: async () => {},
    openCardBoxPop(box, rewards, _closed, queue) {
      // Leaves null where the card was, in the caller's own list, which is how `hand` knows to
      // skip it. The length of the answer tells `hand` how many single cards not to show again.
      const place = rewards.findIndex((reward) => reward?.ItemType === ItemType.Card);
      if (place < 0) return [];
      const [card] = rewards.splice(place, 1, null);
      log.push(`box ${box} ${card!.ItemId} ${queue}`);
      return [card!.ItemId];
    },
    openCardGetPop: (ids, _closed, _rank, queue) => log.push(`card ${ids} ${queue}`),
  };
});

afterEach(() => vi.restoreAllMocks());
// Registered once for the whole file, since doing so before each test would log each mail several
// times. It reads `log` when the event comes, and so finds the list of the current test.
RefreshMailList.on(() => log.push('mail'));

/** Closes dialogs until none is left. */
function closeAll(): void {
  // Closing a dialog may open the next one, which is pushed to `open` while this loop runs, so the
  // list is read anew each time.
  for (let next = open.shift(); next; next = open.shift()) {
    EventSystem.instance.sendEvent(CmdEvents.DIALOG_CLOSE, next.res, next.queue);
    next.closed?.();
  }
}

const { skin, prop, block, ClientShow, Card, CardBox, randomSkinAndBlock, advanceSkin } = ItemType;
const reward = (type: ItemType, id: number, count = 1): Reward => ({ ItemType: type, ItemId: id, ItemCount: count });
const coins = reward(prop, ItemId.PlanetCoin, 30);
const blocks = (count: number) => Array.from({ length: count }, (_, index) => reward(block, 30001 + index));
const box = reward(CardBox, ItemId.NormalCardBox);
const [first, second] = [reward(Card, 150001), reward(Card, 150002)];
const scissors = reward(prop, ItemId.Scissors);
const chest = reward(ItemType.RandomTreasure, ItemId.RandomTreasure);

// The last two columns are the expected log and the number of calls of `cb`. With a box and two
// cards, the box is handled first and takes 150001; the single card 150002 is then skipped as
// already shown, and only the coins call `cb`. With `jumpQueue`, the coins open at once, the chest
// goes ahead of the waiting costume, and the scissors go ahead of the chest.
test.each<[string, (Reward | null)[], Parameters<ItemDataManager['receiveReward']>[1], string[], number]>([
  ['nothing', [], {}, [], 0],
  ['a thing, and one that is only shown', [coins, reward(ClientShow, 1), null], {}, ['itemNewPop 2011 30'], 1],
  ['two of the same', [coins, coins], {}, ['itemNewPop 2011 30', 'itemNewPop 2011 30'], 2],
  ['a costume', [reward(skin, 77)], {}, ['own costume 77', 'topicNewPop 2'], 1],
  ['one block', blocks(1), {}, ['own block 30001', 'itemNewPop 30001 1'], 1],
  [
    'blocks among others',
    [coins, ...blocks(2)],
    {},
    ['own block 30001', 'own block 30002', 'blockPackagePop 30001 30002', 'itemNewPop 2011 30'],
    2,
  ],
  [
    'blocks one by one',
    blocks(2),
    { noBlockPackage: true },
    ['own block 30001', 'own block 30002', 'itemNewPop 30001 1', 'itemNewPop 30002 1'],
    2,
  ],
  ['costumes to come', [reward(advanceSkin, ItemId.AdvanceSkin)], {}, ['topic-advance-pop'], 0],
  ['a card to exchange', [reward(randomSkinAndBlock, ItemId.LimitSkinCard)], {}, ['mail'], 1],
  ['a box and two cards', [coins, first, second, box], {}, ['box 170001 150001 gifts', 'itemNewPop 2011 30'], 1],
  ['cards without a box', [first, coins], {}, ['itemNewPop 2011 30', 'card 150001 gifts'], 1],
  [
    'before all that wait, the last one first, costumes last',
    [coins, reward(skin, 5), chest, scissors],
    { jumpQueue: true },
    ['own costume 5', 'itemNewPop 2011 30', 'itemNewPop 100014 1', 'itemNewPop 250001 1', 'topicNewPop 2'],
    4,
  ],
])('rewards: %s', (_, rewards, options, expected, calls) => {
  const cb = vi.fn();
  // The promise must not be awaited here: it resolves only when the dialogs have closed, which
  // `closeAll` brings about.
  items.receiveReward(rewards, { queue: 'gifts', cb, ...options });
  closeAll();
  expect(log).toEqual(expected);
  expect(cb).toHaveBeenCalledTimes(calls);
});

test('all rewards but boxes count at once, and those that were booked before don’t count again', () => {
  items.receiveReward([box, first, second]);
  expect([first, second, box].map(({ ItemId: id }) => items.getItemCount(id))).toEqual([1, 1, 0]);
  items.showBooked([coins, coins]);
  closeAll();
  expect(items.getItemCount(ItemId.PlanetCoin)).toBe(0);
});

test('rewards that were counted by the server come next and change no count', () => {
  const cb = vi.fn();
  items.receiveReward([coins]);
  // The package opens first, then chest and scissors, each jumping ahead, so they appear in
  // reverse behind the coins. The package doesn't call `cb` on this path, which leaves two calls.
  items.receiveRewardNoAdd([chest, ...blocks(2), reward(ClientShow, ItemId.Scissors)], { cb });
  closeAll();
  expect(log).toEqual([
    'itemNewPop 2011 30',
    'itemNewPop 100014 1',
    'itemNewPop 250001 1',
    'blockPackagePop 30001 30002',
  ]);
  expect([items.getItemCount(ItemId.RandomTreasure), cb.mock.calls.length]).toEqual([0, 2]);
});

test.each([
  [3, 3, 'itemNewPop'],
  [4, 1, 'blockPackagePop'],
  [5, 5, 'itemNewPop'],
])('%i blocks from a small game open %i dialogs', (count, dialogs, name) => {
  items.receiveRewardAni(blocks(count));
  closeAll();
  expect(log.filter((line) => line.startsWith(name))).toHaveLength(dialogs);
});

test('things that the player chose for a card are shown by the features that they belong to', () => {
  items.showAwardWithChange([], 0);
  items.showAwardWithChange([coins], 0);
  items.showAwardWithChange(blocks(1), ItemId.LimitBlockCard);
  items.showAwardWithChange([reward(skin, 7)], ItemId.LimitSkinCard);
  items.showAwardWithChange([reward(randomSkinAndBlock, ItemId.LimitSkinCard)], ItemId.LimitSkinCard);
  // Only the first dialog of this queue is up by now. The last three lines of the log come while
  // `closeAll` runs.
  expect(open.at(-1)!.queue).toBe('showAwardWithChange');
  closeAll();
  expect(log).toEqual([
    'itemNewPop 2011 30',
    'topic-limit-pop 80003 1',
    'own costume 7',
    'mail',
    'blockPackagePop 30001 true',
    'topic-limit-pop 80001',
    'topicNewPop 2',
  ]);
});

test('goods that came during a payment are counted, also when the first list is refused', async () => {
  server.failures.set({ '/mibo/v1/game/item_list': { code: 10001, times: 1 } });
  server.store.table('items').set(uid, { [ItemId.Scissors]: 7 });
  // None were held, so a price of 1 would leave -1. The answer says 2, which makes the manager ask
  // for lists until one is accepted.
  items.countLeft(ItemId.Scissors, 2, 1);
  expect(items.getItemCount(ItemId.Scissors)).toBe(2);
  await until(() => expect(items.getItemCount(ItemId.Scissors)).toBe(7));
});

test('a payment during which nothing else came is counted without a list', () => {
  const asked = vi.spyOn(items, 'reqItems');
  items.updateItem(ItemId.Scissors, 3);
  // 3 less the price of 1 is the 2 that the answer tells, so no list is needed.
  items.countLeft(ItemId.Scissors, 2, 1);
  expect([items.getItemCount(ItemId.Scissors), asked.mock.calls.length]).toEqual([2, 0]);
});

test('the server counts, and a chest that it still has opens once', async () => {
  const owned = server.store.table('items');
  owned.set(uid, { 2001: 3, 2011: 0, 260001: 2 });
  items.updateItem(ItemId.Scissors, 9);
  const resets = vi.fn();
  ItemDataReset.on(resets);
  await items.reqItems();
  // The one due chest was used up by the first list, so this one opens none, though the player has
  // two.
  await items.reqItems();
  expect([2001, 2011, ItemId.Scissors].map((id) => items.getItemCount(id))).toEqual([3, 0, 0]);
  server.failures.set({ '/mibo/v1/game/item_list': { code: 10001, times: 1 } });
  // A refused list keeps the counts but still emits the reset, hence three resets.
  await items.reqItems();
  expect([items.getItemCount(2001), resets.mock.calls.length]).toEqual([3, 3]);
  closeAll();
  expect([log, items.getItemCount(260001)]).toEqual([['itemNewPop 260001 1'], 2]);
  ItemDataReset.off(resets);
});

test('a game that was begun with an ad card leaves one less, and never less than none', () => {
  items.updateItem(ItemId.AdCard, 2);
  const left = [1, 2, 3].map(() => {
    items.payAdCard()();
    return items.getItemCount(ItemId.AdCard);
  });
  expect(left).toEqual([1, 0, 0]);
});

test('a list that comes while the server takes an ad card doesn’t count it twice', async () => {
  const owned = server.store.table('items');
  owned.set(uid, { 2001: 2 });
  await items.reqItems();
  const pay = items.payAdCard();
  // The list now has the payment already. `pay` takes one more off, down to 0, and then asks again
  // because a list came in between, which restores 1.
  owned.set(uid, { 2001: 1 });
  await items.reqItems();
  pay();
  await answers();
  expect(items.getItemCount(ItemId.AdCard)).toBe(1);
});

test('every change of a count is told, unless it is silent', () => {
  const changes: number[][] = [];
  const listen = (...change: number[]) => changes.push(change);
  ItemDataUpdate.on(listen);
  items.updateItem(2001, 3);
  items.updateItem(2001, 3);
  // Silent, but it still sets the count to 1, so the next call goes from 1 to 5 and tells a
  // difference of 4.
  items.updateItem(2001, 1, true);
  items.addItem({ itemId: 2001, itemCount: 4 });
  expect(changes).toEqual([
    [2001, 3],
    [2001, 0],
    [2001, 4],
  ]);
  ItemDataUpdate.off(listen);
});

test("a season's awards are found by the item that they show, and the later of two wins", async () => {
  // Stages 0 and 2 both show 2011, so drop 6003 replaces 6001. Looking up 6001 finds nothing, as
  // the key is the shown item and not the drop.
  const content = [2011, 200000, 2011].map((showItem, stage) => ({
    season: 1,
    stage,
    awardId: 6001 + stage,
    showItem,
  }));
  const load = vi.spyOn(assets, 'load').mockResolvedValueOnce({ content } as Json);
  await items.loadAwardCfg();
  expect(load.mock.lastCall?.[0]).toBe('data/gd_season_award_data');
  expect([2011, 200000, 6001].map((id) => items.getSeasonAwardCfg(id)?.awardId)).toEqual([6003, 6002, undefined]);
});
