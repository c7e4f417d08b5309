import { Node, type Playing, tween } from '#engine';
import { DragonBoatBaseConfig } from '../room/base-config';
import type { DragonBoatBoatData } from '../room/room-model';
import { type CarParts, carParts, carSeats, layCar } from './boat-body';
import { RaceVehicle, vehicleParts } from './race-vehicle';
import { TeamVehicle, teamParts } from './team-vehicle';

/** Lets a folded body spring to its full length. */
export const unfold = (body: Node): Playing =>
  tween(body).to(DragonBoatBaseConfig.showAniConfig.boatShowDuration, { scaleX: 1 }, { easing: 'elasticOut' }).start();

/** The vehicle of the car theme: one long body, without horses. */
export class DragonBoatRaceBoatItem extends TeamVehicle {
  car!: CarParts;

  getBoatWidth(): number {
    return this.car.body.node.width;
  }

  override immediatelyReady(): void {
    super.immediatelyReady();
    this.car.body.node.scaleX = 1;
  }

  protected build({ playerList }: DragonBoatBoatData): void {
    const { seats, length } = layCar(this.car, playerList.length, this.isUserBoat);
    this.crew.seat(playerList, seats);
    this.car.body.node.set({ width: length, scaleX: 0 });
    this.touchZone.set({ x: 0, width: length });
  }

  protected dashSound(): string {
    return 'start';
  }

  protected cardBesideLike(): number {
    return -180;
  }

  protected override async playPlayersDisappearAni(): Promise<void> {
    super.playPlayersDisappearAni();
    await unfold(this.car.body.node);
    this.rankCard.playShowAni();
  }
}

export function car(track: Node): DragonBoatRaceBoatItem {
  const node = track.addChild(new Node('boat'));
  const parts = vehicleParts(node, () => ({ car: carParts(node) }));
  return node.add(DragonBoatRaceBoatItem, { ...parts, ...teamParts(node) });
}

/** Nothing in the game uses this car. It has no card, shows its crew by itself, and its owner calls `move`. */
export class DragonBoatItemPlanetBoatBody extends RaceVehicle {
  car!: CarParts;

  getBoatWidth(): number {
    return this.car.body.adaptVehicleLayout(this.getPlayerArr().length).topLength;
  }

  /** Counts the points that have arrived, and gives the score that a card would show. */
  judgeRenderScore(): number {
    this.crewScore.rise();
    return this.crewScore.curActScore;
  }

  protected build({ playerList }: DragonBoatBoatData): void {
    const { body, playersNode } = this.car;
    body.init(this.isUserBoat);
    body.setCount(playerList.length);
    body.setWheelSpeed(0);
    this.crew.seat(playerList, carSeats(playersNode));
    void this.ready();
  }

  protected dashSound(shares: readonly number[]): string {
    return shares.filter(Boolean).length > DragonBoatBaseConfig.allDashSoundThreshould ? 'dash_all' : 'dash_single';
  }

  protected override setWheelSpeed(speed: number): void {
    this.car.body.setWheelSpeed(speed);
  }
}
