import { Animator, type Clip, type ClipPlay, Component, Node, type Point, Sprite } from '#engine';
import { picture } from '#ui/kit';
import type { Seat } from './crew';

const MOST_COACHES = 5;
/** Coaches stand in two rows, each half a coach behind the one before. */
const FIRST_X = 84;
const HALF_COACH = 79;
const ROW_Y = { near: 18, far: 106, alone: 60 };
/** The seats on a coach: the even ones are in front, the odd ones behind them. */
const SEAT_POINTS: Point[] = [64, 32, 0, -32].map((x, seat) => ({ x, y: seat % 2 ? 68 : 54 }));
const NOSE = FIRST_X + HALF_COACH;

/** By the number of coaches: the mark at which the spray ends, if it doesn't run the whole way. */
const SPRAY_ENDS = ['dot-1', 'dot-1', 'dot-2'];

const rotate: Clip = {
  seconds: 0.3,
  loop: true,
  nodes: {
    '': {
      angle: [
        [0, 0],
        [0.3, -360],
      ],
    },
  },
};

/** A train of coaches with four seats each, as long as its crew needs. */
export class CoachTrain extends Component {
  vehicleContainerNode!: Node;
  /** The width that the camera reckons with: 200 for every two coaches. */
  vehicleWidth = 0;
  coaches = 0;
  private readonly wheelAniArray: ClipPlay[] = [];

  /** The x of the middle between the tail and the figurehead's nose. */
  get middle(): number {
    return NOSE + 40 - (HALF_COACH * (this.coaches + 1)) / 2;
  }

  /** Builds the train, and gives its seats. To be called once. */
  lay(players: number, isUserBoat: boolean): Seat[] {
    this.coaches = Math.min(MOST_COACHES, Math.max(1, Math.ceil(players / SEAT_POINTS.length)));
    this.vehicleWidth = 200 * Math.ceil(this.coaches / 2);
    this.fitSpray();
    return Array.from({ length: this.coaches }, (_, index) =>
      this.addCoach(index, isUserBoat ? 'own' : 'other'),
    ).flat();
  }

  setWheelSpeed(speed: number): void {
    for (const wheel of this.wheelAniArray) wheel.speed = speed;
  }

  /** The parts of all coaches have the same parent, so that the near row covers the far one. */
  private addCoach(index: number, livery: string): Seat[] {
    const isFar = (this.coaches - 1 - index) % 2 === 0;
    const place = { x: FIRST_X - index * HALF_COACH, y: ROW_Y[this.coaches === 1 ? 'alone' : isFar ? 'far' : 'near'] };
    const order = isFar ? 0 : 4;
    const layer = this.vehicleContainerNode;
    picture(layer, `dragon-boat/coach-back-${livery}`, { name: 'back', ...place, zIndex: order + 1 });
    const parent = layer.addChild(new Node({ name: `vehicle-${index + 1}`, ...place, zIndex: order + 2 }));
    if (index === 0)
      picture(layer, `dragon-boat/head-${livery}`, { name: 'head', x: NOSE - 4, y: place.y + 2, zIndex: order + 3 });
    const front = picture(layer, `dragon-boat/coach-front-${livery}`, {
      name: 'front',
      ...place,
      zIndex: order + 4,
    }).node;
    for (const x of [-46, 46]) {
      const wheel = picture(front, 'dragon-boat/wheel', { name: 'wheel', x }).node;
      this.wheelAniArray.push(wheel.add(Animator, { clips: { rotate } }).play('rotate', { speed: 0 }));
    }
    const oarLayer = layer.addChild(new Node({ name: 'player-oar', ...place, zIndex: 20 }));
    return SEAT_POINTS.map((point) => ({ ...point, parent, oarLayer }));
  }

  private fitSpray(): void {
    const end = SPRAY_ENDS[this.coaches - 1];
    for (const row of ['back', 'front']) {
      const strip = this.node.find(`decoration-${row}-${this.coaches % 2 ? 1 : 2}`)!;
      strip.active = true;
      if (this.coaches === 1) strip.y = ROW_Y.alone - (row === 'back' ? 4 : 14);
      for (const dot of strip.children.slice(1)) dot.active = dot.name === end;
      strip.find('pic')!.get(Sprite)!.fillRange = end ? -Math.abs(strip.find(end)!.x) / strip.width : -1;
    }
  }
}

export function coachTrain(vehicle: Node): CoachTrain {
  const node = vehicle.addChild(new Node('train'));
  const vehicleContainerNode = node.addChild(new Node({ name: 'coaches', zIndex: 1 }));
  /** Spray under one row: where it begins, how long it is, and where it may end before that. */
  const spray = (name: string, x: number, width: number, ...ends: number[]): void => {
    const isFar = name.startsWith('back');
    const place = { x, y: ROW_Y[isFar ? 'far' : 'near'] - 12, zIndex: isFar ? 0 : 2 };
    const strip = node.addChild(new Node({ name: `decoration-${name}`, ...place, width, active: false }));
    picture(strip, 'dragon-boat/spray', { name: 'pic', width, anchorX: 1 }).fill = { way: 'horizontal', start: 1 };
    for (const [index, end] of ends.entries())
      picture(strip, 'dragon-boat/splash', { name: `dot-${index + 1}`, x: -end, y: -4 });
  };
  spray('back-1', NOSE + 10, 490, 170, 330);
  spray('front-1', NOSE - 10, 400, 150, 236);
  spray('back-2', NOSE - 70, 330, 170);
  spray('front-2', NOSE + 10, 330, 170);
  return node.add(CoachTrain, { vehicleContainerNode });
}
