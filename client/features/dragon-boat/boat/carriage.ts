/*
 * Runs a coach train through the race and adds horses as its points come in. `build` lets the
 * train provide the seats, fits card, effect and touch zone to the train's measures, and creates
 * the horses hidden. `renderScore` then reveals them in array order, while `setRunning` and
 * `setWheelSpeed` set their gait and tempo, hidden ones included. `carriage` puts the nodes
 * together and attaches the component last.
 */
import { assets, Node, Particles } from '#engine';
import type { Spine } from '#ui/mascot/spine';
import { colours } from '#ui/theme';
import { figure } from '../figure';
import { DragonBoatBaseConfig, PRIMARY_BOAT_WIDTH } from '../room/base-config';
import type { DragonBoatBoatData } from '../room/room-model';
import { type CoachTrain, coachTrain } from './coach-train';
import { vehicleParts } from './race-vehicle';
import type { DragonBoatRacePlayerItem } from './rower';
import { TeamVehicle, teamParts } from './team-vehicle';

/** The places of the horses. Of each pair, the horse in the figurehead's row joins in first. */
const FAR_HORSES = [
  { x: 300, y: 98, zIndex: 1 },
  { x: 376, y: 90, zIndex: 2 },
];
const NEAR_HORSES = [
  { x: 292, y: 22, zIndex: 3 },
  { x: 368, y: 12, zIndex: 4 },
];

/** A train of coaches. The more points it has, the more horses pull it. */
export class DragonBoatRaceBoatItemCarriage extends TeamVehicle {
  train!: CoachTrain;
  horsesNode!: Node;
  /** Sparkles where a horse joins in. */
  changeEffect!: Particles;
  private powerItemArray: Spine[] = [];

  getBoatWidth(): number {
    return this.train.vehicleWidth;
  }

  override finishMatch(): void {
    super.finishMatch();
    this.crew.each((member) => member.stopRowing());
  }

  protected build({ playerList }: DragonBoatBoatData): void {
    const { train } = this;
    // `lay` has to come first, because it sets `coaches` and `vehicleWidth`, which the lines below
    // read.
    this.crew.seat(playerList, train.lay(playerList.length, this.isUserBoat), { isOwnOnTop: true });
    this.boatEffect.node.x = (PRIMARY_BOAT_WIDTH - train.vehicleWidth) / 2;
    this.rankCard.node.y = train.coaches % 2 ? 250 : 280;
    // The zone ends where the last coach ends.
    const tail = 2 * train.middle - 245;
    // Three coaches have their middle at 45, so the tail is at -155, and the zone is 575 wide
    // around 132.5.
    this.touchZone.set({ x: (tail + 420) / 2, width: 420 - tail });
    const skin = this.isUserBoat ? 'Skin_1' : 'Skin_2';
    // With an odd number of coaches the first one, which bears the figurehead, counts to the far
    // row.
    const [first, second] = train.coaches % 2 ? [FAR_HORSES, NEAR_HORSES] : [NEAR_HORSES, FAR_HORSES];
    const places = first.flatMap((place, pair) => [place, second[pair]!]);
    this.powerItemArray = places.map((place) => figure(this.horsesNode, 'horse', { ...place, skin, active: false }));
    this.setRunning(0);
  }

  protected dashSound(): string {
    return 'dash_all';
  }

  protected cardBesideLike(): number {
    return Math.max(this.rankCard.cardXInParent - this.getBoatWidth(), -200);
  }

  protected override playPlayersDisappearAni(): void {
    super.playPlayersDisappearAni();
    this.rankCard.playShowAni();
  }

  protected override relax(member: DragonBoatRacePlayerItem): void {
    member.slowRowing();
  }

  protected override setWheelSpeed(speed: number): void {
    this.train.setWheelSpeed(speed);
    // Outside the race, or at speed 0, the horses keep the tempo from `setRunning`. Otherwise it
    // doesn't fall below 0.8, however slowly the wheels turn.
    if (!this.canMove || speed === 0) return;
    for (const { spine } of this.powerItemArray) spine.timeScale = Math.max(speed, 0.8);
  }

  protected override setRunning(pace: number): void {
    for (const horse of this.powerItemArray) {
      horse.play(pace > 0 ? 'Run1' : 'Idle1', 0);
      // Standing horses need a tempo of 1, as 0 would freeze their idle animation.
      horse.spine.timeScale = pace || 1;
    }
  }

  protected override renderScore(): void {
    super.renderScore();
    const { maxPlayersAmountInOneBoat, maxScoreOnePlayer } = DragonBoatBaseConfig;
    const step = (maxPlayersAmountInOneBoat * maxScoreOnePlayer) / this.powerItemArray.length;
    for (const [index, { node }] of this.powerItemArray.entries()) {
      // The first horse joins in as soon as the score is above 0, and the others one step apart:
      // with four horses and a full score of 400, above 100, 200 and 300. A horse that has joined
      // in stays.
      if (node.active || this.crewScore.curActScore <= index * step) continue;
      node.active = true;
      if (!this.canMove) continue;
      this.changeEffect.node.set({ x: node.x, y: node.y + 70, active: true });
      this.changeEffect.restart();
    }
  }
}

export function carriage(track: Node): DragonBoatRaceBoatItemCarriage {
  const node = track.addChild(new Node('boat'));
  const parts = vehicleParts(node, () => {
    // Added before the train, so that the coaches cover the horses where they overlap.
    const team = node.addChild(new Node('horses'));
    const changeEffect = team.addChild(new Node({ name: 'change-effect', zIndex: 5, active: false })).add(Particles, {
      picture: assets.picture('dragon-boat/spark'),
      count: 14,
      life: 0.6,
      speed: [90, 200],
      endSize: 10,
      tints: [colours.white, colours.sun],
    });
    return { horsesNode: team, changeEffect, train: coachTrain(node) };
  });
  return node.add(DragonBoatRaceBoatItemCarriage, { ...parts, ...teamParts(node) });
}
