import { EActivityType } from '#messages/activity';
import type { Services } from '../../services/services';
import { type Album, albumsIn } from './albums';
import type { Collection } from './collection';

/** Replaces all cards of a player. Each copy has its id in the list. */
export function holdCards({ store }: Pick<Services, 'store'>, uid: string, cardIds: readonly number[]): void {
  const copies: Album['copies'] = {};
  for (const id of cardIds) copies[id] = (copies[id] ?? 0) + 1;
  albumsIn(store).update(uid, (album) => ({ claimedBags: [], stars: 0, ...album, copies }));
}

/** Sets a player's stars in the present season. */
export function holdStars({ store, calendar }: Pick<Services, 'store' | 'calendar'>, uid: string, stars: number): void {
  const starRun = calendar.effective(EActivityType.CardActivity)?.number;
  albumsIn(store).update(uid, (album) => ({ copies: {}, claimedBags: [], ...album, starRun, stars }));
}

/** How many a collector has of each card of the season: a full bag, most of the second, and some of the third. */
const SOME_CARDS = [3, 1, 2, 1, 2, 1, 1, 1, 1, 2, 1, 0, 3, 1, 1, 0, 1, 0, 1, 0, 2, 0, 1];

/** Players with cards, for `--with`. */
export function offerCollectors(collection: Collection): void {
  const { extras, seasons } = collection;

  function collects(uid: string, count: (place: number) => number | undefined): void {
    const cards = seasons.current?.cards;
    if (!cards) return;
    holdCards(
      collection,
      uid,
      cards.flatMap(({ cardId }, place) => Array<number>(count(place) ?? 0).fill(cardId)),
    );
    holdStars(collection, uid, 120);
  }

  const collectsSome = (uid: string) => collects(uid, (place) => SOME_CARDS[place]);
  extras.furnishes(collectsSome);
  extras.offerPlayer('card-collector', 'with cards: a player with a full bag, spare cards and stars', collectsSome);
  extras.offerPlayer('last-card', "with cards: a player who lacks only the season's first card", (uid) =>
    collects(uid, (place) => (place === 0 ? 0 : 2)),
  );
}
