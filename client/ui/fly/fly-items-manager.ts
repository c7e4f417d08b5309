import { Component, type Easing, type Node, type Point, type Tween, tween } from '#engine';

/** A thing is shot from the spawn position to its place around it, or grows there. */
export type FlySpawnType = 'shoot' | 'inSitu';
export type FlyRouteType = 'line' | 'bezier' | 'arcaneMissiles';

/** The room between two circles. */
interface Ring {
  inner: number;
  width: number;
}

/** A crowd of things and where it flies. */
interface Flight {
  amount: number;
  /** In place of the manager's own target. */
  targetPosNode?: Node;
  eachShowCb?: (index: number, target: Node) => void;
  /** Called when each thing arrives. */
  eachCb?: (index: number, target: Node) => void;
  /** Called when all have arrived. */
  finishCb?: () => void;
}

/** Lets a crowd of small things burst out here and fly to a target: coins, mushrooms, fuel. */
export class FlyItemsManager extends Component {
  /** Adds one of the things to a node. After changing this function, call `updateNodePool`. */
  itemPrefab!: (parent: Node) => Node;
  /** How many things are made ahead. */
  itemAmountInNodePool = 200;
  targetPosNode: Node | null = null;

  /** Places are in the space of this node, times in seconds. */
  spawnPosition: Point = { x: 0, y: 0 };
  /** Where around that position a thing is when it has come into view. */
  spawnRaduis: Ring = { inner: 0, width: 0 };
  /** How many things come at a time. Below 1, `items` is a part of all. Without a pause all come at once. */
  spawnInterval = { pause: 0, items: 0 };

  /** How a thing comes into view. */
  disappearType: FlySpawnType = 'shoot';
  disappearAniDuration = 0.5;
  disappearScale = { from: 1, to: 1 };
  disappearEasing: Easing = 'sineOut';

  flyRoutType: FlyRouteType = 'bezier';
  /** In units a second. */
  flySpeed = 300;
  /** The scale at the target. Missiles keep their scale. */
  targetScale = 1;
  /** Where around the target things land. */
  targetOffsetRadius: Ring = { inner: 0, width: 0 };
  /** Control points of the curve, counted from where a thing began if they aren't absolute. */
  bezierConPoints: [Point, Point] = [
    { x: 0, y: 0 },
    { x: 0, y: 0 },
  ];
  isBezierConPointsAbsolute = true;
  /** How far missiles swerve at the most. */
  arcaneMissilesA = 1;

  /** Hidden children that wait for their next flight. */
  private resting: Node[] = [];

  flyItems({ amount, targetPosNode = this.targetPosNode!, eachShowCb, eachCb, finishCb }: Flight): void {
    if (amount <= 0) {
      this.scheduleOnce(() => finishCb?.());
      return;
    }
    const target = this.node.toLocal(targetPosNode.worldPosition);
    let shown = 0;
    let arrived = 0;
    const show = (): void => {
      const index = shown++;
      const item = this.resting.pop() ?? this.itemPrefab(this.node);
      item.active = true;
      item.siblingIndex = -1;
      eachShowCb?.(index, targetPosNode);
      this.launch(item, target, () => {
        this.rest(item);
        eachCb?.(index, targetPosNode);
        if (++arrived === amount) finishCb?.();
      });
    };
    const { pause, items } = this.spawnInterval;
    const batch = pause === 0 ? amount : Math.floor(items < 1 ? items * amount : items) || 1;
    const showBatch = (): void => {
      for (let count = 0; count < batch && shown < amount; count++) show();
      if (shown === amount) this.unschedule(showBatch);
    };
    if (pause === 0) showBatch();
    else this.schedule(showBatch, pause);
  }

  /** Makes the waiting things anew. */
  updateNodePool(): void {
    for (const item of this.resting) item.destroy();
    this.resting = [];
    for (let count = 0; count < this.itemAmountInNodePool; count++) this.rest(this.itemPrefab(this.node));
  }

  protected override onLoad(): void {
    this.updateNodePool();
  }

  private rest(item: Node): void {
    item.active = false;
    this.resting.push(item);
  }

  private launch(item: Node, target: Point, whenThere: () => void): void {
    const { spawnPosition, disappearAniDuration, disappearScale, disappearEasing } = this;
    const place = around(spawnPosition, this.spawnRaduis);
    const begin = this.disappearType === 'shoot' ? spawnPosition : place;
    const flightTime = distance(place, target) / this.flySpeed;
    item.setPosition(begin.x, begin.y);
    item.scale = disappearScale.from;
    const appearing =
      this.disappearType === 'shoot'
        ? [
            tween(item).to(disappearAniDuration, { x: place.x, y: place.y }, { easing: disappearEasing }),
            tween(item)
              .to(disappearAniDuration / 4, { scale: 1.5 * disappearScale.to })
              .to(disappearAniDuration / 2, { scale: disappearScale.to }),
          ]
        : [tween(item).to(disappearAniDuration, { scale: disappearScale.to }, { easing: disappearEasing })];
    tween(item)
      .parallel(...appearing)
      .parallel(...this.fly(item, begin, around(target, this.targetOffsetRadius), flightTime))
      .call(whenThere)
      .start();
  }

  private fly(item: Node, begin: Point, end: Point, seconds: number): Tween[] {
    const shrinking = tween(item).to(seconds, { scale: this.targetScale }, { easing: 'sineIn' });
    if (this.flyRoutType === 'line') {
      return [shrinking, tween(item).to(seconds, { x: end.x, y: end.y }, { easing: 'sineIn' })];
    }
    if (this.flyRoutType === 'arcaneMissiles') {
      return [tween(item).bezierTo(seconds, [...swerve(begin, end, this.arcaneMissilesA), end])];
    }
    const from = this.isBezierConPointsAbsolute ? { x: 0, y: 0 } : begin;
    const [first, second] = this.bezierConPoints;
    return [shrinking, tween(item).bezierTo(seconds, [moved(from, first), moved(from, second), end])];
  }
}

const moved = (point: Point, by: Point): Point => ({ x: point.x + by.x, y: point.y + by.y });

const distance = (a: Point, b: Point): number => Math.hypot(b.x - a.x, b.y - a.y);

/** Any point of a ring. */
function around({ x, y }: Point, { inner, width }: Ring): Point {
  const radius = inner + Math.random() * width;
  const angle = Math.random() * 2 * Math.PI;
  return { x: x + radius * Math.cos(angle), y: y + radius * Math.sin(angle) };
}

/** Control points a third and two thirds along the way, both to the same side of it. */
function swerve(begin: Point, end: Point, most: number): [Point, Point] {
  const third = { x: (end.x - begin.x) / 3, y: (end.y - begin.y) / 3 };
  const bend = ((Math.random() < 0.5 ? -1 : 1) * Math.random() * most) / (Math.hypot(third.x, third.y) || 1);
  const first = { x: begin.x + third.x + bend * third.y, y: begin.y + third.y - bend * third.x };
  return [first, moved(first, third)];
}
