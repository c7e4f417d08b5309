import { clamp } from '#core/numbers';
import { Component, type Node, type Point, stopTweens, tween } from '#engine';
import type { RaceCarCamera } from './race-car-runner';

/** How many seconds the road glides on after a drag, and how far it gets for each unit of the finger's speed. */
const easingDuration = 1;
const GLIDE = (2 / Math.PI) * easingDuration;

/** The landscape that slides past, and the camera that players can drag along it. */
export class Road extends Component {
  bgPicNode!: Node;
  mountainPicNode!: Node;
  roadDecorNode!: Node;
  /** The lines that are painted at the start. */
  startLines!: Node;
  readonly camera: RaceCarCamera = { distance: 0 };
  /** How far a drag can take the camera. */
  end = 0;

  private primarySpeed = 0;

  place(): void {
    const { distance } = this.camera;
    this.bgPicNode.x = 500 - (distance % 1000);
    this.mountainPicNode.x = 500 - ((0.1 * distance) % 1000);
    this.roadDecorNode.x = 800 - (distance % 1600);
    this.startLines.x = -distance;
  }

  /** Stops the road under the player's finger. */
  hold(): void {
    this.primarySpeed = 0;
    stopTweens(this.camera);
  }

  drag({ x }: Point): void {
    this.camera.distance = this.after(-x);
    this.primarySpeed = x / 0.016;
  }

  /** The road goes on after a drag, slower and slower. */
  fling(): void {
    this.glideTo(this.after(-this.primarySpeed * GLIDE), easingDuration);
  }

  glideTo(distance: number, seconds = 0.5): void {
    stopTweens(this.camera);
    tween(this.camera, this).to(seconds, { distance }, { easing: 'sineOut' }).start();
  }

  private after(way: number): number {
    const { distance } = this.camera;
    // A glide may have taken the camera beyond an end of the road.
    return clamp(distance + way, Math.min(0, distance), Math.max(this.end, distance));
  }
}
