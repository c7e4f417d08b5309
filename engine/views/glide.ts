import { easings } from '../easing';

/** How much of its speed the content loses by friction, inside its ends and beyond them. */
const FRICTION = 2.2;
const BRAKE = 15;
/** Units a second. Slower content stops. */
const SLOWEST = 30;
const SECONDS_BACK = 0.3;
/** Beyond an end the content follows the finger half as far. */
const RESISTANCE = 0.5;

/** One direction of a scroll view: how far the content has moved, and how it moves on. */
export class Glide {
  /** 0 shows the content's beginning, `limit` its end. */
  offset = 0;
  limit = 0;
  bounces = true;
  private held = false;
  private pulled = 0;
  private speed = 0;
  private ride: { from: number; to: number; seconds: number; passed: number } | null = null;
  /** Which end the content is beyond, or was pulled against: −1 its beginning, 1 its end. */
  private beyond = 0;
  private told = 0;

  get moves(): boolean {
    return this.speed !== 0 || this.ride !== null;
  }

  /** −1 when the content has just been brought beyond its beginning, 1 when it was the end, otherwise 0. */
  reached(): number {
    const news = this.beyond === this.told ? 0 : this.beyond;
    this.told = this.beyond;
    return news;
  }

  /** A finger holds the content. */
  hold(): void {
    this.held = true;
    this.told = 0;
    this.stop();
  }

  /** Lets go; with `inertia` the content moves on as fast as it was pulled. */
  release(inertia: boolean): void {
    this.held = false;
    if (!inertia || Math.abs(this.speed) < SLOWEST) this.speed = 0;
    this.comeBack();
  }

  stop(): void {
    this.speed = 0;
    this.pulled = 0;
    this.ride = null;
  }

  pull(way: number): void {
    this.pulled += way;
    this.move(this.beyond === 0 ? way : way * RESISTANCE);
  }

  /** Moves without momentum, and never beyond an end. */
  push(way: number): void {
    this.stop();
    this.move(way);
    this.offset = this.inside(this.offset);
  }

  /** Goes to an offset, at once or in some seconds. One beyond an end counts as that end, even if the end moves. */
  go(to: number, seconds: number): void {
    this.stop();
    this.beyond = 0;
    if (seconds > 0) this.ride = { from: this.offset, to, seconds, passed: 0 };
    else this.offset = this.inside(to);
  }

  step(seconds: number): void {
    if (this.held) {
      this.speed += (this.pulled / seconds - this.speed) / 2;
      this.pulled = 0;
    } else if (this.ride) {
      const { ride } = this;
      ride.passed = Math.min(ride.seconds, ride.passed + seconds);
      this.offset = ride.from + (this.inside(ride.to) - ride.from) * easings.cubicOut(ride.passed / ride.seconds);
      if (ride.passed === ride.seconds) this.stop();
    } else if (this.speed !== 0) {
      this.speed *= Math.exp(-seconds * (this.beyond === 0 ? FRICTION : BRAKE));
      this.move(this.speed * seconds);
      if (Math.abs(this.speed) < SLOWEST) this.speed = 0;
      this.comeBack();
    }
  }

  private move(way: number): void {
    this.offset += way;
    const inside = this.inside(this.offset);
    this.beyond = Math.sign(this.offset - inside);
    if (this.bounces || this.beyond === 0) return;
    this.offset = inside;
    if (!this.held) this.speed = 0;
  }

  private comeBack(): void {
    if (this.speed === 0 && this.offset !== this.inside(this.offset)) this.go(this.inside(this.offset), SECONDS_BACK);
  }

  private inside(offset: number): number {
    return Math.min(this.limit, Math.max(0, offset));
  }
}
