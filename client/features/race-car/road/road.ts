import { clamp } from '#core/numbers';
import { Component, type Node, type Point, stopTweens, tween } from '#engine';
import type { RaceCarCamera } from './race-car-runner';

/** Seconds in which the road glides on after a drag. */
const easingDuration = 1;

/** The landscape that slides past, and the camera that players can drag along it. */
export class Road extends Component {
  bgPicNode!: Node;
  mountainPicNode!: Node;
  roadDecorNode!: Node;
  /** What is painted at the start. */
  startLines!: Node;
  readonly camera: RaceCarCamera = { distance: 0 };
  /** How far a drag can take the camera. */
  end = 0;

  private primarySpeed = 0;
  private remainDuration = 0;

  place(): void {
    const { distance } = this.camera;
    this.bgPicNode.x = 500 - (distance % 1000);
    this.mountainPicNode.x = 500 - ((0.1 * distance) % 1000);
    this.roadDecorNode.x = 800 - (distance % 1600);
    this.startLines.x = -distance;
  }

  /** A finger is down. */
  hold(): void {
    this.primarySpeed = 0;
    this.remainDuration = 0;
  }

  drag({ x }: Point): void {
    stopTweens(this.camera);
    this.move(-x);
    this.primarySpeed = x / 0.016;
  }

  fling(): void {
    this.remainDuration = easingDuration;
  }

  /** Goes on after a fling, slower and slower. */
  coast(seconds: number): void {
    if (this.remainDuration <= 0) return;
    const speed = this.primarySpeed * Math.cos((Math.PI / 2) * (1 - this.remainDuration / easingDuration));
    this.remainDuration = Math.max(0, this.remainDuration - seconds);
    this.move(-speed * seconds);
  }

  glideTo(distance: number): void {
    stopTweens(this.camera);
    tween(this.camera, this).to(0.5, { distance }, { easing: 'sineOut' }).start();
  }

  private move(by: number): void {
    const { camera } = this;
    // A glide may have taken it beyond an end.
    camera.distance = clamp(camera.distance + by, Math.min(0, camera.distance), Math.max(this.end, camera.distance));
  }
}
