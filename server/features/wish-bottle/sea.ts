import { DAY } from '#schema/times';
import { timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import type { Table } from '../../frame/store';
import { phrases } from '../../services/chat/small-talk';
import type { Services } from '../../services/services';

interface Words {
  uid: string;
  content: string;
}

export interface Bottle {
  id: string;
  /** When it was thrown, in seconds. */
  time: number;
  /** The wish, and behind it the comments. */
  words: [Words, ...Words[]];
  likes: number;
  /** The people who have liked it. The first likes of a resident's bottle are only a number. */
  likedBy: string[];
}

/** A bottle on somebody's list, with how much of it they have seen. */
export interface Kept {
  id: string;
  likes: number;
  words: number;
  /** The sum of likes and words when they last looked at the list. */
  listed: number;
}

interface Shelf {
  my: Kept[];
  get: Kept[];
  /** What they have fished and could meet again. */
  met: string[];
}

/** What residents put into their bottles, and what they write below any wish. */
export const wishes = phrases('bottle-wishes');
export const comments = phrases('bottle-comments');

const MOST_COMMENTS = 200;
/** How many bottles residents throw. A player may fish no more in a day, so the sea never runs dry. */
const THROWN_A_DAY = 100;
const DAYS_AFLOAT = 10;
const LONGEST_LIST = 100;

export const isFull = ({ words }: Bottle): boolean => words.length > MOST_COMMENTS;

const seen = ({ id, likes, words }: Bottle): Kept => ({ id, likes, words: words.length, listed: likes + words.length });

/** All bottles, and who keeps which. A resident's bottle follows from its number until somebody fishes it. */
export class Sea {
  private readonly bottles: Table<Bottle>;
  private readonly shelves: Table<Shelf>;

  constructor(private readonly services: Pick<Services, 'store' | 'clock' | 'town'>) {
    this.bottles = services.store.table('bottles');
    this.shelves = services.store.table('bottleShelves');
  }

  get(id: string): Bottle | undefined {
    return this.bottles.get(id);
  }

  /** The bottles of a list that still exist, the latest first. */
  list(uid: string, list: 'my' | 'get'): { bottle: Bottle; kept: Kept }[] {
    return this.shelfOf(uid)[list].flatMap((kept) => {
      const bottle = this.get(kept.id);
      return bottle ? { bottle, kept } : [];
    });
  }

  /** On which of a player's lists a bottle stands. */
  find(uid: string, id: string): { bottle: Bottle; kept: Kept; isMy: boolean } | undefined {
    const { my, get } = this.shelfOf(uid);
    const [bottle, kept] = [this.get(id), [...my, ...get].find((each) => each.id === id)];
    return bottle && kept && { bottle, kept, isMy: my.includes(kept) };
  }

  throwIn(uid: string, content: string): Bottle {
    const { clock } = this.services;
    const bottle: Bottle = {
      id: `${uid}-${clock.day}-${this.shelfOf(uid).my.length}`,
      time: clock.seconds,
      words: [{ uid, content }],
      likes: 0,
      likedBy: [],
    };
    this.keep(uid, 'my', bottle);
    return bottle;
  }

  /** Every second cast goes for the bottles of real players, which are few. */
  fish(uid: string): Bottle | undefined {
    this.sink();
    const met = new Set(this.shelfOf(uid).met.filter((id) => this.isAfloat(id)));
    const dice = new Dice('bottle', uid, this.services.clock.day, met.size);
    const isFree = (bottle: Bottle) => !met.has(bottle.id) && bottle.words[0].uid !== uid && !isFull(bottle);
    const thrown = [...this.bottles.entries()].flatMap(([id, bottle]) =>
      id[0] !== 'r' && isFree(bottle) ? bottle : [],
    );
    const bottle =
      (thrown.length === 0 || met.size % 2 === 1 ? this.drifting(dice, isFree) : undefined) ?? dice.pick(thrown);
    if (!bottle) return undefined;
    this.keep(uid, 'get', bottle);
    this.changeShelf(uid, (shelf) => Object.assign(shelf, { met: [...met, bottle.id] }));
    return bottle;
  }

  save(bottle: Bottle): void {
    this.bottles.set(bottle.id, bottle);
  }

  markSeen(uid: string, bottle: Bottle): void {
    this.changeShelf(uid, ({ my, get }) =>
      Object.assign([...my, ...get].find(({ id }) => id === bottle.id) ?? {}, seen(bottle)),
    );
  }

  markListed(uid: string): void {
    this.changeShelf(uid, ({ get }) => {
      for (const kept of get) kept.listed = this.newsCount(kept.id);
    });
  }

  newsCount(id: string): number {
    const bottle = this.get(id);
    return bottle ? seen(bottle).listed : 0;
  }

  /** A player's own bottle sinks. A fished one only leaves the player's list. */
  remove(uid: string, id: string): void {
    if (this.find(uid, id)?.isMy) this.bottles.delete(id);
    this.changeShelf(uid, (shelf) => {
      for (const list of ['my', 'get'] as const) shelf[list] = shelf[list].filter((kept) => kept.id !== id);
    });
  }

  private drifting(dice: Dice, isFree: (bottle: Bottle) => boolean): Bottle | undefined {
    const { residents } = this.services.town;
    if (residents.length === 0) return undefined;
    const afloat = THROWN_A_DAY * DAYS_AFLOAT;
    const first = dice.between(0, afloat - 1);
    for (let step = 0; step < afloat; step++) {
      const number = this.oldest + ((first + step) % afloat);
      const bottle = this.get(`r${number}`) ?? this.ofResident(number, residents);
      if (isFree(bottle)) return bottle;
    }
    return undefined;
  }

  /** The number of the first resident's bottle that floats today. */
  private get oldest(): number {
    return (this.services.clock.dayNumber - DAYS_AFLOAT) * THROWN_A_DAY;
  }

  private isAfloat(id: string): boolean {
    return id[0] === 'r' ? Number(id.slice(1)) >= this.oldest : this.get(id) !== undefined;
  }

  /** Forgets the residents' bottles that float no more, and stand on nobody's list. */
  private sink(): void {
    const sunk = [...this.bottles.entries()].flatMap(([id]) => (this.isAfloat(id) ? [] : id));
    if (sunk.length === 0) return;
    const kept = new Set([...this.shelves.entries()].flatMap(([, { my, get }]) => [...my, ...get].map(({ id }) => id)));
    for (const id of sunk) if (!kept.has(id)) this.bottles.delete(id);
  }

  private ofResident(number: number, residents: readonly { uid: string }[]): Bottle {
    const dice = new Dice('resident bottle', number);
    const say = (content: string): Words => ({ uid: dice.pick(residents).uid, content });
    const wish = say(wishes[Math.abs(number) % wishes.length]!);
    const count = this.services.town.habit(wish.uid, 'bottleComments', number, (luck) =>
      luck.chance(1 / 6) ? luck.between(25, 60) : luck.between(0, 8),
    );
    const firstLine = dice.between(0, comments.length - 1);
    const said = Array.from({ length: count }, (_, at) => say(comments[(firstLine + at * 7) % comments.length]!));
    return {
      id: `r${number}`,
      time: Math.floor((timeOf(Math.floor(number / THROWN_A_DAY)) + dice.fraction() * DAY) / 1000),
      words: [wish, ...said],
      likes: count * 2 + dice.between(0, 9),
      likedBy: [],
    };
  }

  private keep(uid: string, list: 'my' | 'get', bottle: Bottle): void {
    this.save(bottle);
    this.changeShelf(uid, (shelf) => {
      const all = [seen(bottle), ...shelf[list]];
      shelf[list] = all.slice(0, LONGEST_LIST);
      // A player's own bottle sinks when it drops off the list.
      if (list === 'my') for (const { id } of all.slice(LONGEST_LIST)) this.bottles.delete(id);
    });
  }

  private shelfOf(uid: string): Shelf {
    return this.shelves.get(uid) ?? { my: [], get: [], met: [] };
  }

  private changeShelf(uid: string, change: (shelf: Shelf) => unknown): void {
    const shelf = this.shelfOf(uid);
    change(shelf);
    this.shelves.set(uid, shelf);
  }
}
