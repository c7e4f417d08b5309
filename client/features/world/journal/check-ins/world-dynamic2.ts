/*
 * Runs the check-in page. `begin` counts the unlocked spots for both tabs and opens the first;
 * from then on `select` shows one list, recolours the tabs, fills the list afresh from the world
 * data, and reports the choice. A collection and its entry in `kinds` belong together by index.
 */
import type { Label, Node } from '#engine';
import { WorldDynamicRedType } from '#schema/world';
import type { UiButton } from '#ui/dialog';
import type { UiScrollTopList1 } from '#ui/list/ui-scroll-base1';
import { pagesOf } from '#ui/pager';
import { colours } from '#ui/theme';
import { EventEliminateRed } from '../../data/events';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { reportClick } from '../page';
import { WorldDynamicTab } from '../world-dynamic-tab';
import type { Spot, SpotRow } from './region-food';

const data = MiboWorldDataManager.instance;

/**
 * `spots` is a function so that the map is read at each use and not once when the module loads.
 */
const kinds = [
  { spots: () => data.getRegionMap(), red: WorldDynamicRedType.scenic, action: 6 },
  { spots: () => data.getFoodMap(), red: WorldDynamicRedType.food, action: 5 },
];

const CHOSEN_WORDS = 0xfff704;

export interface Collection {
  button: UiButton;
  ground: Node;
  caption: Label;
  progress: Label;
  list: UiScrollTopList1<SpotRow>;
}

/**
 * Copies each spot before adding `unlock`, so the shared configuration stays unchanged. The spread
 * into an array also keeps the sort away from the map itself.
 */
const spotsOf = (kind: number): Spot[] =>
  [...kinds[kind]!.spots().values()]
    .sort((one, other) => one.id - other.id)
    .map((spot) => ({ ...spot, unlock: data.getCheckState(spot.eventId) }));

/** The player's two collections of stamps: sights, and dishes. */
export class WorldDynamic2 extends WorldDynamicTab {
  collections!: Collection[];
  private current: number | undefined;

  protected override begin(): void {
    for (const [kind, { button, progress }] of this.collections.entries()) {
      const spots = spotsOf(kind);
      progress.text = `(${spots.filter(({ unlock }) => unlock).length}/${spots.length})`;
      button.onClick(() => this.select(kind));
    }
    this.select(0);
  }

  private select(kind: number): void {
    // Choosing the open tab again does nothing, so the list isn't refilled and no second click is
    // reported.
    if (kind === this.current) return;
    this.current = kind;
    for (const [each, { ground, caption, progress, list }] of this.collections.entries()) {
      const isChosen = each === kind;
      list.node.active = isChosen;
      ground.tint = isChosen ? colours.ink : colours.cream;
      for (const { node } of [caption, progress]) node.tint = isChosen ? CHOSEN_WORDS : colours.ink;
    }
    // Each row takes two spots. With five spots the last row holds one, and `RegionFood` hides its
    // second slot.
    this.collections[kind]!.list.resetUpdateData(pagesOf(spotsOf(kind), 2).map((pair) => ({ data: pair })));
    EventEliminateRed.emit(kinds[kind]!.red);
    reportClick(kinds[kind]!.action);
  }
}
