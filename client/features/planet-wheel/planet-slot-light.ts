import { Component, type Node, stopTweens, tween } from '#engine';

const [DARK, FULL] = [0, 255];
const TAIL = 4;

/** A pattern of light that moves along the ring. */
interface Mode {
  delay: number;
  /** Seconds from step to step. */
  pace: number;
  step(): void;
}

/** The ring of lamps around the wheel. */
export class PlanetSlotLight extends Component {
  /** Its children are the lamps, which are lit by their opacity. */
  lightRoot!: Node;

  private mode: Mode | null = null;
  private passed = 0;

  private get lamps(): readonly Node[] {
    return this.lightRoot.children;
  }

  fixed(opacity: number): void {
    this.mode = null;
    for (const lamp of this.lamps) {
      stopTweens(lamp);
      lamp.opacity = opacity;
    }
  }

  offLight(): void {
    this.fixed(DARK);
  }

  onLight(): void {
    this.fixed(FULL);
  }

  /** Even and odd lamps take turns. */
  breathe(period: number): void {
    this.offLight();
    const fade = Math.min(period / 2, 0.2);
    for (const [index, lamp] of this.lamps.entries()) {
      const late = (index % 2) * period;
      const shine = tween(lamp)
        .delay(late)
        .set({ opacity: FULL })
        .delay(period - fade);
      tween(lamp)
        .forever(shine.to(fade, { opacity: DARK }).delay(period - late))
        .start();
    }
  }

  idle(): void {
    this.breathe(0.8);
  }

  /** All lamps blink `count` times, or for ever if that is 0. */
  flash(time: number, count: number, pause: number, opacity: number, done?: () => void): void {
    this.offLight();
    for (const lamp of this.lamps) {
      const blink = tween(lamp).set({ opacity: FULL }).delay(time).set({ opacity: DARK }).delay(time);
      const blinks = count > 0 ? tween(lamp).repeat(count, blink) : tween(lamp).forever(blink);
      blinks
        .delay(pause)
        .set({ opacity })
        .call(() => done?.())
        .start();
    }
  }

  /** Gives one lamp after the other this opacity, beginning with the one next to `from`. */
  queue(opacity: number, from: number, direction: number, delay = 0, done?: () => void): void {
    let index = from;
    this.begin(delay, 0.03, () => {
      index += direction;
      const lamp = this.lamps[index];
      if (lamp) lamp.opacity = opacity;
      else {
        this.mode = null;
        done?.();
      }
    });
  }

  /** Lights chase each other round the ring, each with a tail. */
  marquee(groups = 1, direction = 1, delay = 0): void {
    this.offLight();
    const { lamps } = this;
    const [heads, way] = [Math.max(1, groups), direction === 1 ? 1 : -1];
    const spacing = Math.floor(lamps.length / heads);
    let index = 0;
    this.begin(delay, 0.05, () => {
      index += way;
      for (let group = 0; group < heads; group++) {
        for (let behind = 0; behind <= TAIL; behind++) {
          const lamp = lamps.at((index + spacing * group - behind * way) % lamps.length);
          if (lamp) lamp.opacity = behind === 0 ? FULL : lamp.opacity > 200 ? lamp.opacity - 20 : DARK;
        }
      }
    });
  }

  sloting(): void {
    this.marquee(4, -1);
  }

  slotResult(done?: () => void): void {
    this.flash(0.03, 10, 0.03, FULL, () => this.queue(DARK, this.lamps.length, -1, 0.3, done));
  }

  entranceFlash(done?: () => void): void {
    this.offLight();
    this.queue(FULL, -1, 1, 0, () => this.queue(DARK, this.lamps.length, -1, 0, done));
  }

  protected override onUpdate(seconds: number): void {
    if (!this.mode) return;
    if (this.mode.delay > 0) {
      this.mode.delay -= seconds;
      return;
    }
    this.passed += seconds;
    while (this.mode && this.passed >= this.mode.pace) {
      this.passed -= this.mode.pace;
      this.mode.step();
    }
  }

  private begin(delay: number, pace: number, step: () => void): void {
    this.mode = { delay, pace, step };
    this.passed = 0;
  }
}
