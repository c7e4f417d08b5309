import { Component, Node } from '#engine';
import { hasOwnUser } from '#live/guild-race/race-record';
import { judgeIsAllReady } from '#live/guild-race/seated-mibo';
import type { DragonBoatBoatData } from '../room/room-model';
import { type CarParts, carParts, layCar } from './boat-body';
import { unfold } from './car';
import { type CoachTrain, coachTrain } from './coach-train';
import { type BoatCrew, boatCrew } from './crew';
import { checkBoat } from './race-vehicle';

/** A vehicle that stands still, with all members of a guild in it. */
export abstract class GuildBoat extends Component {
  crew!: BoatCrew;

  protected abstract build(boat: DragonBoatBoatData): void;
  protected abstract playPlayersDisappearAni(boat: DragonBoatBoatData): void;

  initBoat(boat: DragonBoatBoatData | undefined): void {
    checkBoat(boat);
    this.build(boat);
    // The crew shows after some time, even if a costume never loads.
    void judgeIsAllReady(this, this.crew.allPlayersArr).then(() => this.playPlayersDisappearAni(boat));
  }

  reloadPlayerSpine(): void {
    this.crew.each((member) => member.reloadSpine());
  }

  protected override onEnable(): void {
    this.reloadPlayerSpine();
  }
}

/** The guild's train. It has no points, and so no horses. */
export class DragonBoatItemBoatBodyCarriage extends GuildBoat {
  train!: CoachTrain;

  getBoatWidth(): number {
    return this.train.vehicleWidth;
  }

  protected build(boat: DragonBoatBoatData): void {
    this.crew.seat(boat.playerList, this.train.lay(boat.playerList.length, hasOwnUser(boat)), { isOwnOnTop: true });
    // A short train is shown larger.
    this.node.scale = Math.min(1.35, 1.55 - 0.11 * this.train.coaches);
    this.node.x = -this.train.middle * this.node.scale;
  }

  protected playPlayersDisappearAni(boat: DragonBoatBoatData): void {
    this.crew.playPlayersDisappearAni(hasOwnUser(boat));
  }
}

/** The guild's car, always in the colours of the player's own. */
export class DragonBoatAwardPlanetBoatItem extends GuildBoat {
  car!: CarParts;

  protected build({ playerList }: DragonBoatBoatData): void {
    const { seats, length } = layCar(this.car, playerList.length, true);
    this.crew.seat(playerList, seats);
    this.car.body.node.scaleX = 0;
    this.node.scale = Math.min(1, 610 / length);
  }

  protected playPlayersDisappearAni(): void {
    unfold(this.car.body.node);
    this.crew.playPlayersDisappearAni(true);
    this.crew.each((member) => member.idle());
  }
}

export function guildCarriage(parent: Node): GuildBoat {
  const node = parent.addChild(new Node('boat'));
  return node.add(DragonBoatItemBoatBodyCarriage, { train: coachTrain(node), crew: boatCrew(node) });
}

export function guildCar(parent: Node): GuildBoat {
  const node = parent.addChild(new Node('boat'));
  return node.add(DragonBoatAwardPlanetBoatItem, { car: carParts(node), crew: boatCrew(node) });
}
