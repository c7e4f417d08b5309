/*
 * Compares what the server has stored for a player with what the client reports, for items,
 * costumes, blocks and cards. Each kind becomes a pair of tables from id to count, and each id
 * whose counts differ gives one sentence.
 */
import { use } from '#core/feature';
import type { RunningGame } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { Block } from '../features/block/block.api';
import { cardsOnBothSides } from '../features/card/testing';
import { Costume, WORLD_GIFT_MIBO } from '../features/costume/costume.api';

type Counts = Record<number, number>;

function countsOf(ids: readonly number[]): Counts {
  const counts: Counts = {};
  // A repeated id counts up: [7, 7, 9] becomes { 7: 2, 9: 1 }.
  for (const id of ids) counts[id] = (counts[id] ?? 0) + 1;
  return counts;
}

/** Tells where client and server disagree on what the player owns. */
export function differencesIn(game: RunningGame): string[] {
  const { server, uid } = game;
  const { instance: inventory } = ItemDataManager;
  const [serverCards, clientCards] = cardsOnBothSides(game);
  const items = server.wallet.of(uid);
  const costumes = [...use(Costume)!.getSeverSkinMap().keys()].filter((id) => id !== WORLD_GIFT_MIBO);
  const onBothSides: Record<string, [server: Counts, client: Counts]> = {
    item: [items, Object.fromEntries(Object.keys(items).map((id) => [id, inventory.getItemCount(Number(id))]))],
    costume: [countsOf(server.costumes.of(uid).owned.map(({ id }) => id)), countsOf(costumes)],
    block: [countsOf(server.blocks.of(uid).owned), countsOf(use(Block)!.getHaveBlockList())],
    card: [countsOf(serverCards), countsOf(clientCards)],
  };
  return Object.entries(onBothSides).flatMap(([kind, [theirs, own]]) =>
    Object.keys({ ...theirs, ...own }).flatMap((id) => {
      // An id that one side lacks counts as 0 there. With two of block 7 on the server and one
      // here, the sentence gives the client 1 and the server 2.
      const [there = 0, here = 0] = [theirs[Number(id)], own[Number(id)]];
      return there === here ? [] : `The client has ${here} of the ${kind} ${id}, and the server ${there}`;
    }),
  );
}
