import type { CardCfg } from '#schema/cards';
import type { Store, Table } from '../../frame/store';
import type { CardDrops, CardGain } from '../../services/card-drops';
import type { Seasons } from './seasons';

export interface Album {
  /** How many of each card, of all seasons. */
  copies: Record<number, number>;
  claimedBags: number[];
  /** The run in which the stars were earned: the next one begins without any. */
  starRun?: number;
  stars: number;
}

export const albumsIn = (store: Store): Table<Album> => store.table('cardAlbums');

/** The cards and stars of every player. */
export class Albums {
  private readonly table: Table<Album>;

  constructor(
    store: Store,
    private readonly seasons: Seasons,
    private readonly drops: CardDrops,
  ) {
    this.table = albumsIn(store);
  }

  get owners(): string[] {
    return [...this.table.entries()].map(([uid]) => uid);
  }

  of(uid: string): Album {
    const album = this.table.get(uid) ?? { copies: {}, claimedBags: [], stars: 0 };
    const starRun = this.seasons.current?.run.number;
    return album.starRun === starRun ? album : { ...album, starRun, stars: 0 };
  }

  change(uid: string, change: (album: Album) => unknown): Album {
    const album = this.of(uid);
    change(album);
    this.table.set(uid, album);
    return album;
  }

  count(uid: string, cardId: number): number {
    return this.of(uid).copies[cardId] ?? 0;
  }

  lacking(uid: string, cards: readonly CardCfg[]): CardCfg[] {
    const { copies } = this.of(uid);
    return cards.filter(({ cardId }) => !copies[cardId]);
  }

  /** Adds cards, and tells of them. A card that the player had already earns its stars, unless it is a gift. */
  add({ uid, cards, ...way }: CardGain): void {
    this.change(uid, (album) => {
      for (const { cardId, cardStar } of cards) {
        const had = album.copies[cardId] ?? 0;
        album.copies[cardId] = had + 1;
        if (had > 0 && way.reason !== 'gift') album.stars += cardStar;
      }
    });
    this.drops.tell({ uid, cards: cards.map(({ cardId, cardStar }) => ({ cardId, cardStar })), ...way });
  }

  take(uid: string, cardId: number): void {
    this.change(uid, ({ copies }) => copies[cardId]!--);
  }
}
