import type { Clock } from '../frame/clock';
import { lazy } from '../frame/lazy';
import { Notice } from '../frame/notice';
import type { Store, Table } from '../frame/store';
import { readTable } from '../frame/tables';

/** The costumes 1 to 20 are in every wardrobe from the start. New players wear the first one. */
const START = 20;

/** Costumes with higher ids belong to single features. */
const LAST_ORDINARY = 450;

/** The costumes that won days give: those without a topic, and without a text about another way to get them. */
export const ordinaryCostumes = lazy(() =>
  readTable<{ id: number; isTopic: number; desc: string }>('data/gd_skin_list').flatMap(({ id, isTopic, desc }) =>
    id <= LAST_ORDINARY && !isTopic && !desc ? id : [],
  ),
);

/** A costume that a player owns, as clients know it. Times are in seconds. */
export interface OwnedCostume {
  id: number;
  created_at: number;
  /** Why the player has it. Those from the start have no reason, and no time. */
  reason: string;
  is_collect: 0 | 1;
  collect_at: number;
  /** The place among the favourites, lowest first. */
  collect_order: number;
}

export interface Wardrobe {
  worn: number;
  owned: OwnedCostume[];
}

/** The players' costumes. */
export class Costumes {
  private readonly table: Table<Wardrobe>;
  private readonly changes = new Notice<[uid: string]>();
  /** The listener hears of players who have put on another costume. */
  readonly onWear = this.changes.on;

  constructor(
    store: Store,
    private readonly clock: Clock,
  ) {
    this.table = store.table('costumes');
  }

  of(uid: string): Wardrobe {
    return this.table.get(uid) ?? this.fresh();
  }

  change(uid: string, change: (wardrobe: Wardrobe) => void): Wardrobe {
    const wardrobe = this.of(uid);
    const { worn } = wardrobe;
    change(wardrobe);
    this.table.set(uid, wardrobe);
    if (wardrobe.worn !== worn) this.changes.tell(uid);
    return wardrobe;
  }

  has(uid: string, id: number): boolean {
    return this.of(uid).owned.some((each) => each.id === id);
  }

  /** The costumes that a won day could still give the player. */
  stillToWin(uid: string): number[] {
    const owned = new Set(this.of(uid).owned.map(({ id }) => id));
    return ordinaryCostumes().filter((id) => !owned.has(id));
  }

  /** False when the player has it already. */
  add(uid: string, id: number, reason: string): boolean {
    if (this.has(uid, id)) return false;
    this.change(uid, ({ owned }) => void owned.push(costume(id, this.clock.seconds, reason)));
    return true;
  }

  private fresh(): Wardrobe {
    return { worn: 1, owned: Array.from({ length: START }, (_, index) => costume(index + 1)) };
  }
}

const costume = (id: number, created_at = 0, reason = ''): OwnedCostume => ({
  id,
  created_at,
  reason,
  is_collect: 0,
  collect_at: 0,
  collect_order: 0,
});
