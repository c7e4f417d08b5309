import type { Collection } from './collection';

/** What a player shall have, in place of what they had. */
export interface Holdings {
  /** How many of each card, by its id. */
  copies?: Record<number, number>;
  stars?: number;
}

/** Players with cards, for those who try the game out and for tests. */
export function offerCollectors({ extras, routes, seasons, albums }: Collection): void {
  const hold = (uid: string, holdings: Holdings) => albums.change(uid, (album) => Object.assign(album, holdings));

  /** `count` says how many of the season's card at each place. */
  function collects(uid: string, count: (place: number) => number): void {
    const cards = seasons.current?.cards ?? [];
    hold(uid, { copies: Object.fromEntries(cards.map(({ cardId }, place) => [cardId, count(place)])), stars: 120 });
  }
  // A full bag, most of the second, and a beginning of the third.
  const someCards = (place: number) => (place < 9 ? [3, 1, 2, 1][place % 4]! : Number(place % 9 < 12 - place / 2.4));

  extras.offerPlayer('card-collector', 'a player with a full bag, spare cards and stars', (uid) => {
    seasons.activity.openNow();
    collects(uid, someCards);
  });
  extras.offerPlayer('last-card', "a player who lacks only the season's first card", (uid) => {
    seasons.activity.openNow();
    collects(uid, (place) => (place === 0 ? 0 : 2));
  });
  extras.furnishes((uid) => seasons.current && collects(uid, someCards));
  routes.control('/controls/cards', ({ uid, ...holdings }: Holdings & { uid: string }) => void hold(`${uid}`, holdings));
}
