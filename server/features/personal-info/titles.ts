/*
 * Works out which titles a card has earned by holding its counts against the badge table, and
 * answers the messages that list titles and put one on. What is owned is never stored, but
 * computed from the card on every call; the table keeps just the worn title and the ids already
 * told. Listing the titles updates the told ids, which ends the "new" mark that the returned
 * function reports.
 */
import { C2LS_GetTitle, C2LS_SetTitle, LS2C_GetTitle_Ack, LS2C_SetTitle_Ack } from '#messages/personal-info';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import type { Card } from '../../services/cards';
import type { Services } from '../../services/services';

const badges = lazy(() => readTable<{ id: number; type: number; param: number }>('data/gd_badge_data'));

/** What each type of title counts. The highest ask for more costumes than there are, so won days count, too. */
const counted: Record<number, (card: Card) => number> = {
  // With 20 costumes and 3 won days this is 20.
  1: ({ skinCount, winCount }) => Math.max(skinCount, winCount),
  2: ({ mahjongWins }) => mahjongWins,
};

/**
 * A badge type without an entry in counted would throw here, so a new type needs its counter
 * first.
 */
const ownedBy = (card: Card): number[] =>
  badges().flatMap(({ id, type, param }) => (counted[type]!(card) >= param ? id : []));

/** Players earn titles, and wear one. Gives a function that tells what a card says of them. */
export function titles({ store, messages, cards, town, extras }: Services) {
  const table = store.table<{ worn: number; told: number[] }>('titles');
  const of = (uid: string) => table.get(uid) ?? { worn: 0, told: [] };

  messages.on('logic', C2LS_GetTitle, (_, { uid }) => {
    const { worn, told } = of(uid);
    const owned = ownedBy(cards.of(uid)!);
    table.set(uid, { worn, told: owned });
    // The dots compare with the list read before the update above, so a title has its dot in one
    // answer only.
    return new LS2C_GetTitle_Ack({
      code: LS2C_GetTitle_Ack.AckCode.Success,
      currentId: worn,
      titles: owned.map((id) => ({ id, redDot: !told.includes(id) })),
    });
  });

  messages.on('logic', C2LS_SetTitle, ({ titleId }, { uid }) => {
    const isOwned = ownedBy(cards.of(uid)!).includes(titleId);
    // Spreading the stored entry keeps the told ids, so wearing a title doesn't make others new
    // again.
    if (isOwned) table.set(uid, { ...of(uid), worn: titleId });
    return new LS2C_SetTitle_Ack({ code: LS2C_SetTitle_Ack.AckCode[isOwned ? 'Success' : 'Fail'] });
  });

  extras.furnishes((uid) => table.set(uid, { worn: 2, told: [2] }));

  return (card: Card): { worn: number; hasNew: boolean } => {
    const owned = ownedBy(card);
    if (card.isResident) {
      const worn = town.habit(card.uid, 'title', '', (dice) => (dice.chance(3 / 4) ? dice.pick(owned) : 0));
      return { worn: worn ?? 0, hasNew: false };
    }
    const { worn, told } = of(card.uid);
    return { worn, hasNew: owned.some((id) => !told.includes(id)) };
  };
}
