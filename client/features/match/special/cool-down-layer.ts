/*
 * Runs a countdown frame by frame. `light` resets nodes and timers, `onUpdate` waits out the
 * hidden seconds and then lowers `cd`, and `showFuse` draws wick, flame and number from it. At
 * zero `explode` carries the bomb to the middle and sets off the burst. `stop` holds the waiting
 * and the burning, but not an explosion that has begun.
 */
import { Audio } from '#core/sound/audio';
import { type Label, type Node, type Particles, type Point, type Sprite, stopTweens, Timeline, tween } from '#engine';
import { vibrateLong } from '#host/sdk';
import { fadeIn } from '#ui/motion';
import { SpecialLayer } from '../special-layer';

/** Seconds that the fuse burns, and those before it is lit. */
const CD_NUM = 30;
const HIDDEN = 3;

/** The burning fuse of a countdown level. It only hurries the player: the level goes on after the bang. */
export class CoolDownLayer extends SpecialLayer {
  /** The fuse on its plate, with the bomb's place. */
  plate!: Node;
  fuse!: Sprite;
  fuseFire!: Node;
  sparks!: Particles;
  fuseFireCd!: Label;
  /** The bomb's place on the plate. It is small there. */
  boomBase!: Node;
  boomNode!: Node;
  /** Where the bomb bursts. */
  boomParticleRoot!: Node;
  confetti!: Particles[];
  bang!: Node;
  tips!: Node;

  private cd = 0;
  private maxCd = 0;
  private hideCd = 0;
  private isStopped = false;
  private show: Timeline | null = null;

  override initUI(): void {
    this.light(CD_NUM);
  }

  /** Lights a new fuse, which burns for `seconds`. With 0 nothing changes. */
  light(seconds = 0): void {
    if (seconds <= 0) return;
    const { node, boomNode } = this;
    // A new fuse may be lit during the last one's explosion. The bomb's flight has to end before
    // the bomb goes back to its base.
    this.show?.stop();
    // Fades and scalings left from before would otherwise go on and could, for example, make the
    // new fuse's plate transparent again.
    for (const each of [node, this.plate, this.bang, this.tips]) stopTweens(each);
    node.opacity = 0;
    this.hideCd = HIDDEN;
    this.maxCd = seconds;
    this.cd = seconds;
    boomNode.moveTo(this.boomBase);
    boomNode.set({ x: 0, y: 0, scale: 1, active: true });
    this.plate.opacity = 255;
    this.fuseFire.active = true;
    this.tips.active = false;
    this.bang.active = false;
    // Goes through the setter, which restarts the sparks only if the fuse was stopped.
    this.stop = false;
    this.showFuse();
  }

  /**
   * Setting the same value again does nothing, so running sparks aren't restarted needlessly.
   */
  override set stop(isStopped: boolean) {
    if (isStopped === this.isStopped) return;
    this.isStopped = isStopped;
    if (isStopped) this.sparks.stop();
    else this.sparks.restart();
  }

  protected override onUpdate(seconds: number): void {
    // A `cd` of 0 means burnt out or never lit. The check keeps `explode` from being called again
    // on every later frame.
    if (this.isStopped || this.cd === 0) return;
    if (this.hideCd > 0) {
      this.hideCd -= seconds;
      if (this.hideCd <= 0) fadeIn(this.node, { seconds: 0.2 });
      // The fuse doesn't burn in the frame that ends the waiting either; its full time starts with
      // the next one.
      return;
    }
    // Held at 0, so that a long frame can't go past the end and the comparison below is exact.
    this.cd = Math.max(0, this.cd - seconds);
    this.showFuse();
    if (this.cd === 0) void this.explode();
  }

  /**
   * With 15 of 30 seconds left the ratio is 0.5: the right half of the wick remains and the flame
   * is at its middle, x 0. It starts at the left end and reaches the right end at 0.
   */
  private showFuse(): void {
    const ratio = this.cd / this.maxCd;
    this.fuse.fillRange = 0 - ratio;
    this.fuseFire.x = this.fuse.node.width * (0.5 - ratio);
    // Rounded up, so 27.5 seconds show as 28, and 0 appears only when the time is over.
    this.fuseFireCd.text = `${Math.ceil(this.cd)}`;
  }

  private async explode(): Promise<void> {
    const { boomNode, tips, bang } = this;
    const show = new Timeline(this);
    this.show = show;
    this.fuseFire.active = false;
    // Taken off the plate but kept in its place on the screen, since the plate fades while the
    // bomb flies.
    boomNode.moveTo(this.node, { keepPlace: true });
    tween(this.plate).delay(0.6).to(0.3, { opacity: 0 }).start();
    tips.set({ active: true, scale: 0, angle: 0 });
    tween(tips)
      .to(0.3, { scale: 1 }, { easing: 'backOut' })
      .to(0.1, { angle: 20 }, { easing: 'backIn' })
      .to(0.1, { angle: 0 }, { easing: 'backOut' })
      .delay(1)
      .to(0.1, { scale: 0 })
      .set({ active: false })
      .start();

    const { x, y } = this.boomParticleRoot;
    // Two control points and the goal: up from the plate, in from above the burst, and down to 50
    // below its node. All are in this layer's coordinates, which is why the bomb has to be moved
    // here first.
    const way: [Point, Point, Point] = [
      { x: boomNode.x, y: boomNode.y + 200 },
      { x, y: y + 200 },
      { x, y: y - 50 },
    ];
    // The bomb is squashed from 0.5 to 0.6 seconds, flies until 1.0 while it stretches and grows,
    // and settles until 1.4. The bang waits for both tweens.
    await show.play(
      tween(boomNode)
        .delay(0.5)
        .to(0.1, { scaleX: 0.4, scaleY: 0.2 }, { easing: 'quadOut' })
        .to(0.2, { scaleX: 0.4, scaleY: 0.5 }, { easing: 'quadOut' })
        .to(0.2, { scaleX: 1.1, scaleY: 0.8 }, { easing: 'quartIn' })
        .to(0.2, { scaleX: 0.9, scaleY: 1.05 }, { easing: 'quartInOut' })
        .to(0.2, { scale: 1 }, { easing: 'quartOut' }),
      tween(boomNode).delay(0.6).bezierTo(0.4, way),
    );
    Audio.playAudioMusic('audio/sound/boom.mp3');
    vibrateLong();
    for (const each of this.confetti) each.restart();
    boomNode.active = false;
    bang.set({ active: true, scale: 0.4, opacity: 255 });
    tween(bang).to(0.15, { scale: 1 }, { easing: 'backOut' }).to(0.25, { scale: 1.2, opacity: 0 }).start();
  }
}
