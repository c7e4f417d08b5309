import { Item } from '#messages/common';
import type { CardCfg } from '#schema/cards';
import { cardBoxes, ItemId, ItemType } from '#schema/items';
import { Daily } from '../../frame/daily';
import { Dice } from '../../frame/dice';
import type { Collection } from './collection';
import { cardOf } from './seasons';

/** The wallet's reason for boxes that stars have bought. Their first card is one that the player lacks. */
export const STAR_BOX = 'star box';

/** The bags that players get at these percents of the daily game. */
const stations = [
  { progress: 50, box: ItemId.NormalCardBox, size: 1 },
  { progress: 70, box: ItemId.AdvancedCardBox, size: 1 },
  { progress: 100, box: ItemId.RareCardBox, size: 3 },
];
const status = { gainedBefore: 1, gainedNow: 2, notGained: 3 };

/** One of these cards, each as likely as its weight in the tier says. */
export function draw(cards: readonly CardCfg[], tier: number, dice: Dice): CardCfg {
  return dice.weighted(cards, ({ cardWeight }) => cardWeight[tier - 1]!);
}

const listed = (cards: readonly CardCfg[]): Item[] =>
  cards.map(({ cardId }) => new Item({ ItemId: cardId, ItemType: ItemType.Card, ItemCount: 1 }));

/** Fills the boxes that any feature grants, and the bags of the daily game. Between seasons the wallet pays coins. */
export function serveDraws({ store, clock, wallet, gameEnded, seasons, albums }: Collection): void {
  const drawings = store.table<number>('cardDrawings');
  const opened = new Daily<Record<number, number[]>>(store, clock, 'cardStations', {});

  function give(uid: string, size: number, reason: string, box?: ItemId): CardCfg[] {
    const all = seasons.current!.cards;
    const dice = new Dice(
      'cards',
      uid,
      clock.day,
      drawings.update(uid, (count = 0) => count + 1),
    );
    const lacking = reason === STAR_BOX ? albums.lacking(uid, all) : [];
    const tier = cardBoxes[box!]?.tier ?? 1;
    const cards = Array.from({ length: size }, (_, at) => draw(at === 0 && lacking[0] ? lacking : all, tier, dice));
    albums.add({ uid, cards, box, reason });
    return cards;
  }

  // Clients open one bag for each entry, whatever its count.
  wallet.addKind(ItemType.CardBox, (uid, { ItemId: box, ItemCount: length }, reason) => {
    if (!seasons.current) return undefined;
    return Array.from({ length }, () => [
      new Item({ ItemId: box, ItemType: ItemType.CardBox, ItemCount: 1 }),
      ...listed(give(uid, cardBoxes[box]!.size, reason, box)),
    ]).flat();
  });

  wallet.addKind(ItemType.Card, (uid, { ItemId: id, ItemCount: length }, reason) => {
    const card = cardOf(id);
    if (!card) return seasons.current && listed(give(uid, length, reason));
    const cards = Array.from({ length }, () => card);
    albums.add({ uid, cards, reason });
    return listed(cards);
  });

  gameEnded.on(({ uid, kind, bestBefore, best }) => {
    if (kind !== 'daily' || !seasons.current) return undefined;
    const card_progress_data = stations.map(({ progress, box, size }) => {
      const station = { progress, box_type: cardBoxes[box]!.tier };
      const had = opened.get(uid)[progress];
      if (had) return { ...station, status: status.gainedBefore, card_ids: had };
      if (best < progress) return { ...station, status: status.notGained, card_ids: [] };
      const card_ids = give(uid, size, 'daily', box).map(({ cardId }) => cardId);
      opened.change(uid, (day) => Object.assign(day, { [progress]: card_ids }));
      return { ...station, status: status.gainedNow, card_ids };
    });
    const card_activity = { today_old_progress: bestBefore, today_highest_progress: best, card_progress_data };
    return { activities_data: { card_activity } };
  });
}
