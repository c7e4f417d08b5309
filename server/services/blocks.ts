import { DRAGON_THEME } from '#schema/mahjong';
import { lazy } from '../frame/lazy';
import type { Store, Table } from '../frame/store';
import { readTable } from '../frame/tables';

interface Row {
  blockId: number;
  topicType: number;
  /** New players have it. */
  blockDefault: number;
}

export const FACES = 16;
const DEFAULT_THEME = 0;
const MOVING = 40;

interface Collection {
  owned: number[];
  /** What the faces of the boards show. */
  slots: number[];
  /** What the pieces of the block-moving game show. */
  moving: number[];
  /** One for each place that the player has unlocked; empty ones have no blocks. */
  plans: number[][];
}

/** The pictures that players have for their blocks. */
export class Blocks {
  private readonly rows = lazy(() => readTable<Row>('data/gd_block_topic_slot_data'));
  private readonly table: Table<Collection>;

  constructor(store: Store) {
    this.table = store.table('blocks');
  }

  of(uid: string): Collection {
    return this.table.get(uid) ?? this.fresh();
  }

  change(uid: string, change: (collection: Collection) => void): Collection {
    return this.table.update(uid, (kept = this.fresh()) => {
      change(kept);
      return kept;
    });
  }

  /** False when the player has the block already. */
  add(uid: string, id: number): boolean {
    if (this.of(uid).owned.includes(id)) return false;
    this.change(uid, ({ owned }) => void owned.push(id));
    return true;
  }

  ofTheme(theme: number): number[] {
    return this.rows()
      .filter(({ topicType }) => topicType === theme)
      .map(({ blockId }) => blockId);
  }

  themeOfBlock(id?: number): number {
    return this.rows().find(({ blockId }) => blockId === id)?.topicType ?? DEFAULT_THEME;
  }

  /** The theme, if the slots show all its blocks in its order; 0 for any other choice of blocks. */
  themeOf(slots: readonly number[]): number {
    const theme = this.themeOfBlock(slots[0]);
    return this.ofTheme(theme).join() === slots.join() ? theme : 0;
  }

  /** The blocks that a player lacks and prizes can give, beginning with the theme that is nearest to completion. */
  lacking(uid: string): number[] {
    const owned = new Set(this.of(uid).owned);
    const gaps = new Map<number, number[]>();
    for (const { blockId, topicType } of this.rows()) {
      if (!owned.has(blockId) && topicType !== DRAGON_THEME)
        gaps.set(topicType, [...(gaps.get(topicType) ?? []), blockId]);
    }
    return [...gaps.values()].sort((one, other) => one.length - other.length).flat();
  }

  get firstSlots(): number[] {
    return this.ofTheme(DEFAULT_THEME);
  }

  /** The pieces must all look different, also those of a new player. */
  get firstMoving(): number[] {
    return this.rows()
      .slice(0, MOVING)
      .map(({ blockId }) => blockId);
  }

  private fresh(): Collection {
    return {
      owned: this.rows()
        .filter(({ blockDefault }) => blockDefault)
        .map(({ blockId }) => blockId),
      slots: this.firstSlots,
      moving: this.firstMoving,
      plans: [[]],
    };
  }
}
