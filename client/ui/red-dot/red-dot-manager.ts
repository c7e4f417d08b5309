import { Log } from '#core/log';
import { type RedDotNode, type RedDotPath, RedDotTreeRoot } from './red-dot-tree';

type Observer = (count: number) => void;

interface Place {
  count: number;
  observers: Set<Observer>;
  /** This place and all above it, the outermost first. */
  way: Place[];
}

/** Counts what is new at each place. It counts for all places that lead there, too, so that they show a red dot. */
export class RedDotManager {
  static readonly instance = new RedDotManager();
  /** All places, by path and by node. */
  private readonly places = new Map<string | RedDotNode, Place>();

  constructor() {
    this.enter(RedDotTreeRoot, '', []);
  }

  setRedDotCount(place: RedDotPath | RedDotNode, count: number): void {
    this.addRedDotCount(place, count - this.getRedDotCount(place));
  }

  /** No count falls below 0, whatever is taken away. */
  addRedDotCount(place: RedDotPath | RedDotNode, difference: number): void {
    const way = this.places.get(place)?.way;
    if (!way) Log.Error('红点树未配置此节点', place);
    for (const each of way ?? []) {
      each.count = Math.max(0, each.count + difference);
      for (const observer of each.observers) observer(each.count);
    }
  }

  /** Puts out a place with all that lies behind it. A place hears only by how much the counts behind it change. */
  putOut(place: RedDotNode): void {
    for (const behind of Object.values(place)) this.putOut(behind);
    this.setRedDotCount(place, 0);
  }

  getRedDotCount(place: RedDotPath | RedDotNode): number {
    return this.places.get(place)?.count ?? 0;
  }

  /** Calls the observer at every change at a place or below it. */
  register(path: RedDotPath, observer: Observer): void {
    this.places.get(path)?.observers.add(observer);
  }

  unRegister(path: RedDotPath, observer: Observer): void {
    this.places.get(path)?.observers.delete(observer);
  }

  private enter(nodes: RedDotNode, above: string, way: Place[]): void {
    for (const [name, node] of Object.entries(nodes)) {
      const place: Place = { count: 0, observers: new Set(), way: [] };
      place.way = [...way, place];
      this.places.set(above + name, place);
      this.places.set(node, place);
      this.enter(node, `${above}${name},`, place.way);
    }
  }
}
