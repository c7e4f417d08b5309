import { Component, type Particles } from '#engine';
import type { Spine } from '#ui/mascot/spine';

const BURST = '4Fireworks';
const KINDS = 3;
/** Seconds of a burst, until the figure has loaded and tells them. */
const USUAL_PERIOD = 2;
const OUT_OF_SIGHT = 10_000;

/** Fireworks: one burst after the other, each with a trail that rises and sparks that fall. */
export class WorldEffectFirework extends Component {
  /** The trail, and the sparks of the burst. */
  fireworkPar!: Particles;
  fireworkExplorePar!: Particles;
  fireworkSp!: Spine;

  protected _playingFirework = false;
  /** How many bursts have begun. The kinds take turns by this number. */
  protected _fireworkIndex = -1;

  /** True begins at once with the first kind of burst. False lets the present burst be the last. */
  showFirework(on: boolean): void {
    if (on === this._playingFirework) return;
    this._playingFirework = on;
    if (!on) {
      this.unschedule(this.playFirework);
      return;
    }
    this._fireworkIndex = 0;
    this.fireworkPar.node.active = true;
    const period = this.fireworkSp.spine.data?.animation(`${BURST}1`)?.duration ?? USUAL_PERIOD;
    this.schedule(this.playFirework, period);
    this.playFirework();
  }

  /** No further burst begins, and the sparks are gone at once. */
  reset(): void {
    this.unschedule(this.playFirework);
    this._playingFirework = false;
    this.hideFire();
  }

  protected override onLoad(): void {
    this.reset();
  }

  protected playFirework(): void {
    this.fireworkSp.play(`${BURST}${(this._fireworkIndex % KINDS) + 1}`, 1, () => this.hideFire());
    this.scheduleOnce(this.rise, 0.2);
    this.fireworkSp.setFrameEventCb('Fireworks', () => this.explode());
    this._fireworkIndex++;
  }

  /** A burst has ended. */
  protected hideFire(): void {
    this.fireworkPar.node.x = OUT_OF_SIGHT;
    if (this._playingFirework) return;
    this.fireworkPar.node.active = false;
    this.fireworkExplorePar.node.active = false;
    this.fireworkPar.restart();
  }

  private rise(): void {
    this.fireworkPar.node.x = 0;
    this.fireworkPar.restart();
  }

  private explode(): void {
    this.fireworkPar.stop();
    this.fireworkExplorePar.node.active = true;
    this.fireworkExplorePar.restart();
  }
}
