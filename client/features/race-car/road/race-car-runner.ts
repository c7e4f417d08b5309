import { clamp } from '#core/numbers';
import { type Node, stage } from '#engine';
import { Drive, type DriveState } from './drive';
import { type Exhaust, setThrottle } from './exhaust';
import type { Kart } from './kart';
import { RaceCarConfig } from './race-car-config';

const { runWayHeight } = RaceCarConfig.layout;
/** Where the face and the smoke are, seen from the car. */
const HEAD_Y = 81;
const SMOKE = { x: -44.579, y: 30 };
/** How far a car strays from its lane. */
const DRIFT = 100;

export interface RaceCarCamera {
  /** How far the camera is from the starting line. */
  distance: number;
}

/** One car on its way from where it was last seen to where its fuel takes it. */
export class RaceCarRunner {
  state: DriveState = 'idle';
  currentDistance: number;
  /** The car is out of sight, and its driver's face waits at the edge of the screen. */
  isPlayerOutScreen = false;
  readonly drive: Drive;
  readonly playerNode: Node;
  readonly headNode: Node;
  /** Only the player's own car has an exhaust. */
  smoke: Exhaust | null = null;

  private currentDuration = 0;
  private targetY: number;
  private readonly changeYTime = 1 + 3 * Math.random();
  private nextChangeYTime: number;

  constructor(
    readonly index: number,
    readonly primaryDistance: number,
    readonly targetDistance: number,
    { node, head }: Kart,
    private readonly finalY: number,
    private readonly camera: Readonly<RaceCarCamera>,
  ) {
    this.playerNode = node;
    this.headNode = head;
    this.currentDistance = primaryDistance;
    this.drive = new Drive(targetDistance - primaryDistance);
    this.targetY = finalY;
    this.nextChangeYTime = this.drive.upDuration + this.changeYTime;
  }

  advance(seconds: number): void {
    if (this.state === 'finish') return;
    this.currentDuration += seconds;
    const { drive, currentDuration: time, playerNode: car } = this;
    this.state = drive.stateAt(time);
    if (this.state === 'finish') {
      this.finish();
      return;
    }
    this.currentDistance = this.primaryDistance + drive.coveredAt(time);
    if (this.smoke) setThrottle(this.smoke, drive.throttleAt(time), true);
    if (this.state === 'uniform') this.drift();
    else this.targetY = this.finalY;
    const step = this.state === 'up' ? 0.2 : 1;
    car.y += clamp(this.targetY - car.y, -step, step);
  }

  finish(): void {
    this.state = 'finish';
    this.currentDistance = this.targetDistance;
    this.playerNode.y = this.finalY;
    if (this.smoke) setThrottle(this.smoke, 0, false);
  }

  /** Puts car, face and smoke where the camera sees them. */
  place(): void {
    const { playerNode: car } = this;
    const screenHalfW = stage.visible.width / 2 - 20;
    car.x = this.currentDistance - this.camera.distance;
    car.zIndex = runWayHeight - car.y;
    this.isPlayerOutScreen = Math.abs(car.x) > screenHalfW;
    this.headNode.setPosition(clamp(car.x, -screenHalfW, screenHalfW), car.y + HEAD_Y);
    this.smoke?.node.setPosition(car.x + SMOKE.x, car.y + SMOKE.y);
  }

  private drift(): void {
    if (this.currentDuration <= this.nextChangeYTime) return;
    this.nextChangeYTime += this.changeYTime;
    if (this.nextChangeYTime > this.drive.upDuration + this.drive.uniformDuration) this.targetY = this.finalY;
    else if (Math.random() < 0.5)
      this.targetY = clamp(this.finalY + DRIFT * (2 * Math.random() - 1), -runWayHeight / 2, runWayHeight / 2);
  }
}
