/*
 * Checks that the goods of a claim end up counted exactly once, whichever of the claim's answer
 * and the item list comes first. The server grants goods at the start of a claim, while the test
 * decides when and how the answer arrives. Between the two, the server's wallet and the game's
 * inventory differ, and `differencesIn` shows when they agree again. The tests share one player,
 * so each has to leave both sides in agreement.
 */
import { expect, test } from 'vitest';
import { Node } from '#engine';
import { pass, stage, until } from '#engine/testing';
import type { Answer } from '#net/ask';
import { ItemId } from '#schema/items';
import { playing } from '#testing';
import { coins } from '../../../server/services/gifts';
import { differencesIn } from '../../testing/goods';
import { InPlay } from '../in-play';
import { ItemDataManager } from '../item/item-data-manager';
import { claim } from './claim';
import type { Reward } from './keepers';

const game = await playing({ hall: false, activities: ['cards'] });
const { server, uid } = game;
const inventory = ItemDataManager.instance;
const held = () => inventory.getItemCount(ItemId.PlanetCoin);
/**
 * Handed to `claim` as the one code that means the goods were claimed before.
 */
const TAKEN = 7;

type Ack = { items: Reward[] };
/** A claim that the server grants at once. Its answer comes when the test calls `answer`. */
function claimSlowly(): Ack & { answer(answer?: Answer<Ack>): void; done: Promise<Answer<Ack>> } {
  const items = server.wallet.grant(uid, [coins(30)]);
  let answer!: (answer: Answer<Ack>) => void;
  // The executor runs at once, so `answer` is set before anyone can call it.
  const coming = new Promise<Answer<Ack>>((resolve) => {
    answer = resolve;
  });
  // Called before the answer exists, so that `claim` watches lists and games from this moment on.
  const done = claim(coming, (ack) => ack.items, [TAKEN]);
  return { items, answer: (given = { ack: { items } }) => answer(given), done };
}

test("the goods of a claim are the player's with its answer, and count once, whatever list comes then", async () => {
  const before = held();
  const plain = claimSlowly();
  plain.answer();
  await plain.done;
  expect(held()).toBe(before + 30);

  // The list arrives first and already holds the 30. Booking the answer adds them again, until the
  // recount puts that right.
  const crossed = claimSlowly();
  await inventory.reqItems();
  crossed.answer();
  await crossed.done;
  await until(() => expect(differencesIn(game)).toEqual([]));

  // Here the list is asked for first, but the claim is answered while it is under way.
  const overtaken = claimSlowly();
  const list = inventory.reqItems();
  overtaken.answer();
  await Promise.all([overtaken.done, list]);
  await until(() => expect(differencesIn(game)).toEqual([]));
});

test('the cards of a claim count though their bag never opens', async () => {
  const items = server.wallet.grant(uid, [{ id: ItemId.NormalCardBox }]);
  expect(differencesIn(game)).not.toEqual([]);
  await claim(Promise.resolve({ ack: { items } }), (ack) => ack.items);
  await until(() => expect(differencesIn(game)).toEqual([]));
});

test('claims that are made again after lost answers count once, also when their goods come again', async () => {
  // Two lost claims allow two doubts for this kind of answer. Each repeated claim uses up one (0 <
  // 2, then 1 < 2) and has everything counted anew, as its goods may be in the inventory already.
  const lost = [claimSlowly(), claimSlowly()];
  for (const { answer, done } of lost) {
    answer({ failure: { kind: 'unanswered' } });
    await done;
  }
  await until(() => expect(differencesIn(game)).toEqual([]));
  for (const ack of lost) {
    await claim(Promise.resolve({ ack }), ({ items }) => items);
    await until(() => expect(differencesIn(game)).toEqual([]));
  }
});

test.each<[string, Answer<Ack>, boolean]>([
  ['was lost', { failure: { kind: 'unanswered' } }, true],
  ['was made before', { failure: { kind: 'refused', code: TAKEN, ack: { items: [] } } }, true],
  ['was refused', { failure: { kind: 'refused', code: 1, ack: { items: [] } } }, false],
  ['is still under way', { failure: { kind: 'busy' } }, false],
])('after a claim that %s, the goods are asked for if it may have been granted', async (_, answer, isCounted) => {
  const lost = claimSlowly();
  lost.answer(answer);
  await lost.done;
  if (isCounted) await until(() => expect(differencesIn(game)).toEqual([]));
  else expect(differencesIn(game)).not.toEqual([]);
  // The refused and busy cases leave the grant uncounted. Asking for the list here keeps that
  // difference out of the next test.
  await inventory.reqItems();
});

test('prizes wait for the end of a game that began during their claim, but not of an earlier one', async () => {
  // This claim starts before the game on the board, the one below during it. So only the prizes of
  // this one have to wait.
  const late = claimSlowly();
  const board = stage.root.addChild(new Node('board'));
  board.add(InPlay);
  const own = claimSlowly();
  for (const { items, answer, done } of [late, own]) {
    answer();
    await done;
    // The queues have different names, so the waiting prizes don't hold up the others.
    void inventory.showBooked(items, { queue: `${items === own.items}` });
    await pass(1);
    expect(game.isSeen('item-new-pop')).toBe(items === own.items);
  }
  await game.taps('item-new-pop/confirm');
  await pass(1);
  expect(game.isSeen('item-new-pop')).toBe(false);
  board.destroy();
  await game.sees('item-new-pop');
});
