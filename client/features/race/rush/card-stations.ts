/*
 * Shows the bags of cards along the track and raises them as the runner passes. The constructor
 * places a station for each bag and sorts them by status: bags gained earlier stand raised from
 * the start, and those gained in this game wait in a map. Later calls of pass take the reached
 * ones out of it and put their cards into the haul.
 */
import { Label, type Node, tween } from '#engine';
import { type CardProgressEntry, CardProgressStatus, type GameRaceProgress } from '#live/activity-data-mgr';
import { ItemId } from '#schema/items';
import { ItemIcon } from '#ui/item/item-icon';
import { hug } from '#ui/kit/hug';
import { type Haul, placeStation, type Stations } from './stations';

/** The height of a gained bag's stem, and where its bubble floats. */
const GAINED = { stem: 100, y: 100 };

/** The bags of cards that today's game has, each on a stem above the track. */
export class CardStations implements Stations {
  /** Bags that this game has won, and that the runner hasn't reached yet. */
  private readonly waiting = new Map<CardProgressEntry, Node>();

  constructor(template: Node, { card_progress_data }: GameRaceProgress) {
    for (const entry of card_progress_data ?? []) {
      const station = placeStation(template, entry.progress);
      const sign = station.find('progress-label')!;
      const label = Object.assign(sign.getBelow(Label)!, { text: `${entry.progress}%` });
      hug(sign, label, 9, sign.width);
      // Box types count from 1: type 1 is NormalCardBox itself, type 2 the id after it.
      station.getBelow(ItemIcon)!.init({ id: ItemId.NormalCardBox + entry.box_type - 1 });
      // Finishes the animation at once, so that an old gain isn't played again.
      if (entry.status === CardProgressStatus.GainedBefore) itemArrived(station).finish();
      if (entry.status === CardProgressStatus.GainedNow) this.waiting.set(entry, station);
    }
  }

  pass(percent: number, haul: Haul): void {
    // The map isn't sorted by percent, so a bag further on is skipped and doesn't end the loop.
    // Deleting while looping is fine for a Map, and it keeps a later call from raising the bag
    // twice.
    for (const [entry, station] of this.waiting) {
      if (entry.progress > percent) continue;
      this.waiting.delete(entry);
      itemArrived(station);
      // A bag without cards still rises, but adds nothing to the haul.
      if (entry.card_ids?.length) haul.bags.push(entry);
      for (const id of entry.card_ids ?? []) haul.itemIds.add(id);
    }
  }
}

/**
 * Returns the running tween, so that the caller can finish it early. It takes 0.3 to rise, 0.1 to
 * rest and 0.2 for the tick, 0.6 in all.
 */
function itemArrived(station: Node) {
  const [stem, bubble, tick] = ['progress-line', 'bubble', 'bubble/get-tip'].map(
    (path) => station.find(`con/${path}`)!,
  );
  station.find('progress-label')!.active = false;
  return tween(station)
    .parallel(tween(stem!).to(0.3, { height: GAINED.stem }), tween(bubble!).to(0.3, { y: GAINED.y }))
    .delay(0.1)
    .call(() => tick!.set({ active: true, scale: 2 }))
    .sequence(tween(tick!).to(0.2, { scale: 1 }, { easing: 'elasticOut' }))
    .start();
}
