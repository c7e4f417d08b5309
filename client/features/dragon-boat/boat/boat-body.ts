/*
 * Fits a car of one piece to the size of its crew. `adaptVehicleLayout` turns the number of
 * passengers into lengths, and `updateVehicleDisplay` applies them to the nodes that `carParts`
 * has built, which it finds by name. There are two ways in: `layCar` does it all at once and moves
 * the rowers to match the body, while `init` followed by `setCount` moves the body instead. Wheel
 * speed is kept apart from the layout and takes effect frame by frame.
 */
import { Component, Node, Sprite } from '#engine';
import { picture } from '#ui/kit';
import type { Seat } from './crew';

export const SINGLE_SEAT_LENGTH = 60;
export const DOUBLE_SEAT_LENGTH = 100;
export const BASE_VEHICLE_LENGTH = 368;
export const BASE_BOTTOM_LENGTH = 242;
export const MAX_PASSENGERS = 20;

interface SeatLayout {
  totalSections: number;
  occupiedSections: number;
  sectionLength: number;
  passengerCount: number;
}

interface VehicleLayout extends SeatLayout {
  totalLength: number;
  bottomLength: number;
  topLength: number;
}

/** How far forward the seats of a car move with the size of its crew, because the car grows at both ends. */
const crewShift = (players: number): number => 50 * Math.max(0, Math.ceil(players / 4) - 1) - 80;

/** Stretches a vehicle of one piece by a section for every four passengers. */
export class DragonBoatItemBoatBody extends Component {
  private isOwn = true;
  private wheelSpeed = 0;

  calculateSeatLayout(passengers: number): SeatLayout {
    const passengerCount = Math.min(passengers, MAX_PASSENGERS);
    // Every started group of four takes a section: 9 passengers need 3, and 20 need 5, the most
    // there can be.
    const occupiedSections = Math.max(0, Math.ceil(passengerCount / 4));
    return { totalSections: 10, occupiedSections, sectionLength: DOUBLE_SEAT_LENGTH, passengerCount };
  }

  adaptVehicleLayout(passengers: number): VehicleLayout {
    const seats = this.calculateSeatLayout(passengers);
    // The base lengths include the first section, so 9 passengers add 200: the top becomes 568
    // long and the bottom 442. An empty car keeps the base lengths.
    const more = Math.max(0, seats.occupiedSections - 1) * DOUBLE_SEAT_LENGTH;
    return {
      ...seats,
      totalLength: BASE_VEHICLE_LENGTH,
      bottomLength: BASE_BOTTOM_LENGTH + more,
      topLength: BASE_VEHICLE_LENGTH + more,
    };
  }

  updateVehicleDisplay(isOwn: boolean, vehicle: Node, layout: VehicleLayout): void {
    // Shows one livery, hides the other, and yields the visible node of each layer. This happens
    // even if a part is missing and the layout stops below.
    const [bottom, top] = ['bottom', 'top'].map((name) => {
      const [own, other] = [vehicle.find(name), vehicle.find(`${name}-other`)];
      if (own) own.active = isOwn;
      if (other) other.active = !isOwn;
      return isOwn ? own : other;
    });
    const middle = vehicle.find('middle');
    if (!bottom || !middle || !top) return;
    this.adjustBottomLayer(bottom, layout.bottomLength);
    this.adjustTopLayer(top, layout.topLength);
    this.arrangeSeats(top, middle, layout.occupiedSections, layout.sectionLength);
  }

  adjustBottomLayer(bottom: Node, length: number): void {
    if (bottom.get(Sprite)) bottom.width = length;
  }

  adjustTopLayer(top: Node, length: number): void {
    this.adjustBottomLayer(top, length);
    this.refreshTopSubNodes(top);
  }

  arrangeSeats(top: Node, middle: Node, sections: number, sectionLength: number): void {
    const template = middle.find('double-seat-section') ?? middle.find('seat-section');
    if (!template) return;
    // The copies are made before the children are destroyed, since the template is among them.
    const copies = Array.from({ length: sections }, () => template.clone());
    middle.destroyChildren();
    for (const [index, copy] of copies.entries()) {
      // With a top of 568, three sections lie at 69, -31 and -131. The foremost has the highest
      // zIndex.
      middle.addChild(copy).set({
        x: top.width / 2 - 215 - index * sectionLength,
        y: 0,
        zIndex: sections - index,
      });
    }
  }

  /** Puts the wheels under both ends. */
  refreshTopSubNodes(top: Node): void {
    const [fore, hind] = [top.find('car-vehicle-1'), top.find('car-vehicle-2')];
    if (!fore) return;
    // Positions count from the middle of the top, so each further section of 100 moves the fore
    // wheel 50 forward and the hind wheel 50 back.
    const end = (top.width - fore.width) / 2;
    fore.x = end - 51;
    if (hind) hind.x = 59 - end;
  }

  /** `init` and `setCount` lay out a car without `layCar`. They move the body under the seats, and not the seats. */
  init(isOwn: boolean): void {
    this.isOwn = isOwn;
  }

  setCount(players: number): void {
    this.updateVehicleDisplay(this.isOwn, this.car, this.adaptVehicleLayout(players));
    // For 9 players `crewShift` is 20, so the car goes to -20, the opposite of what `layCar` does
    // with the rowers.
    this.car.x = -crewShift(players);
  }

  setWheelSpeed(speed: number): void {
    this.wheelSpeed = speed;
  }

  get car(): Node {
    return this.node.find('redAppleCar')!;
  }

  protected override onUpdate(seconds: number): void {
    if (this.wheelSpeed === 0) return;
    const wheels = this.car.find(this.isOwn ? 'top' : 'top-other')!.children;
    // A speed of 0.3 makes 360 degrees a second. Whatever is a child of the top turns, so nothing
    // but wheels may be added there.
    for (const wheel of wheels) wheel.angle -= 1200 * this.wheelSpeed * seconds;
  }
}

export interface CarParts {
  body: DragonBoatItemBoatBody;
  /** Holds the rowers, behind the body. */
  playersNode: Node;
}

export function carParts(vehicle: Node): CarParts {
  const playersNode = vehicle.addChild(new Node('players'));
  const node = vehicle.addChild(new Node('body'));
  const car = node.addChild(new Node('redAppleCar'));
  for (const [suffix, livery] of [
    ['', 'own'],
    ['-other', 'other'],
  ]) {
    picture(car, `dragon-boat/car-bottom-${livery}`, { name: `bottom${suffix}`, y: 42 });
    const top = picture(car, `dragon-boat/car-top-${livery}`, { name: `top${suffix}`, y: 116, zIndex: 1 }).node;
    for (const axle of [1, 2]) picture(top, 'dragon-boat/tyre', { name: `car-vehicle-${axle}`, y: -92 });
  }
  const middle = car.addChild(new Node({ name: 'middle', y: 79, zIndex: 2 }));
  picture(middle, 'dragon-boat/car-door', { name: 'double-seat-section' });
  return { body: node.add(DragonBoatItemBoatBody), playersNode };
}

/** Where the seats of a car lie, before `crewShift`. */
export const carSeats = (parent: Node): Seat[] =>
  Array.from({ length: MAX_PASSENGERS }, (_, seat) => ({ parent, x: 102 - seat * 25, y: seat % 2 ? 152 : 126 }));

/** Lays a car out for a crew, and gives its seats and its length. */
export function layCar(
  { body, playersNode }: CarParts,
  players: number,
  isOwn: boolean,
): { seats: Seat[]; length: number } {
  const layout = body.adaptVehicleLayout(players);
  body.updateVehicleDisplay(isOwn, body.car, layout);
  // Uses the capped number, so that beyond 20 players the rowers move no further than the body
  // grows.
  playersNode.x = crewShift(layout.passengerCount);
  return { seats: carSeats(playersNode), length: layout.topLength };
}
