import { pagesOf } from '#ui/pager';
import { type CostumeManager, FIRST_SKIN, WORLD_GIFT_MIBO } from '../costume.api';

export const STANDS = 12;

/** Which costumes are shown. */
export enum SkinCollectMode {
  /** All costumes that the player owns, the newest first, and then some that are locked. */
  skin = 0,
  /** The favourites, in the player's order. */
  collect = 1,
  /** What a search found. */
  filter = 2,
}

/** What the player is doing with the costumes. */
export enum SkinCollectSecondaryMode {
  none = 0,
  /** Marking several as favourites. */
  collect = 1,
  /** Swapping the places of favourites. */
  sort = 2,
}

interface Book {
  pages: number[][];
  /** From 1. */
  page: number;
}

/** The text to search for: without spaces, and without characters that have a meaning in regular expressions. */
export const cleanFilter = (text: string): string => text.replace(/[\s\-/\\^$*+?.()|[\]{}]/g, '');

/** Whether a name has all characters of a text in the same order, perhaps with others between them. */
function hasInOrder(name: string, text: string): boolean {
  const wanted = [...text];
  for (const sign of name) if (sign === wanted[0]) wanted.shift();
  return wanted.length === 0;
}

/** Decides which costumes are on which page, in each view of the wardrobe. Every view remembers its page. */
export class SkinPages {
  currentMode = SkinCollectMode.skin;
  /** The text of the last search. */
  filterStr = '';

  private readonly books: Record<SkinCollectMode, Book> = {
    [SkinCollectMode.skin]: { pages: [], page: 1 },
    [SkinCollectMode.collect]: { pages: [], page: 1 },
    [SkinCollectMode.filter]: { pages: [], page: 1 },
  };
  /** Newest first. */
  private owned: number[] = [];

  constructor(private readonly costumes: CostumeManager) {}

  get currentPage(): number {
    return this.book.page;
  }

  get maxPage(): number {
    return Math.max(1, this.book.pages.length);
  }

  /** The costumes on the page that shows. */
  get shown(): readonly number[] {
    return this.book.pages[this.book.page - 1] ?? [];
  }

  get hasFavourites(): boolean {
    return this.books[SkinCollectMode.collect].pages.length > 0;
  }

  setPage(page: number): void {
    if (page >= 1 && page <= this.maxPage) this.book.page = page;
  }

  /** Lays out what the player owns. Locked costumes fill the last page, or a further one when that is full. */
  calculationPageInfo(): void {
    const records = this.costumes.getSeverSkinMap();
    const ids = [...records.keys()].filter((id) => id !== WORLD_GIFT_MIBO).sort((one, other) => one - other);
    if (!records.has(FIRST_SKIN)) ids.push(FIRST_SKIN);
    const gained = (id: number): number => records.get(id)?.created_at ?? 0;
    this.owned = ids.sort((one, other) => gained(other) - gained(one));
    const locked = this.costumes.getNotSkinList().slice(0, STANDS - (ids.length % STANDS));
    this.books[SkinCollectMode.skin].pages = pagesOf([...this.owned, ...locked], STANDS);
  }

  /** Lays out the favourites. If the present page is gone, the last one shows. Without favourites all costumes show. */
  collectPageInfo(): void {
    const book = this.books[SkinCollectMode.collect];
    const ids = this.costumes.getCollectList().map(({ id }) => id);
    book.pages = pagesOf(ids, STANDS);
    book.page = Math.max(1, Math.min(book.page, book.pages.length));
    if (ids.length === 0 && this.currentMode === SkinCollectMode.collect) this.currentMode = SkinCollectMode.skin;
  }

  /** Shows the owned costumes whose names match a text, and tells which they are. */
  search(text: string): number[] {
    const found = this.owned.filter((id) => hasInOrder(this.costumes.getSkinNameAndMiboName(id)?.miboName ?? '', text));
    this.filterStr = text;
    this.books[SkinCollectMode.filter] = { pages: pagesOf(found, STANDS), page: 1 };
    this.currentMode = SkinCollectMode.filter;
    return found;
  }

  private get book(): Book {
    return this.books[this.currentMode];
  }
}
