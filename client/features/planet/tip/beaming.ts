import { Component, type Node, tween } from '#engine';
import type { Mibo } from '#ui/mascot/mibo';
import type { Spine } from '#ui/mascot/spine';

/** How far above its place the saucer waits. */
const AWAY = 250;
/** The mibo's height within the saucer, and its size there as a part of its size on the ground. */
const ABOARD = { y: 83, part: 0.2 };

/** A saucer comes down, and beams the player's mibo up or sets it down. */
export class Beaming extends Component {
  saucer!: Spine;
  beam!: Node;
  footLight!: Node;
  mibo!: Mibo;

  private saucerY = 0;
  private ground = { y: 0, scale: 1 };

  protected override onLoad(): void {
    const { y, scale } = this.mibo.node;
    this.ground = { y, scale };
    this.saucerY = this.saucer.node.y;
    this.saucer.node.y += AWAY;
    this.beam.scaleX = 0;
    this.footLight.scale = 0;
  }

  async up(): Promise<void> {
    const { mibo } = this;
    mibo.wear('own', 'Jump1');
    await this.arrive();
    mibo.play('2_Gift1', 0);
    await tween(mibo.node).to(2, this.aboard, { easing: 'expoIn' }).to(0.1, { opacity: 0 }).start();
    await this.closeBeam();
  }

  async down(): Promise<void> {
    const { mibo } = this;
    mibo.node.set({ ...this.aboard, opacity: 0 });
    mibo.wear('own', '2_Gift1');
    await this.arrive();
    await tween(mibo.node).to(0.1, { opacity: 255 }).to(2, this.ground, { easing: 'expoOut' }).start();
    await this.closeBeam();
    mibo.play('Jump1', 0);
  }

  private get aboard(): { y: number; scale: number } {
    return { y: ABOARD.y, scale: ABOARD.part * this.ground.scale };
  }

  private async arrive(): Promise<void> {
    const { saucer } = this;
    saucer.play('1UFO2_1', 0);
    await tween(saucer.node).delay(0.5).to(0.5, { y: this.saucerY }, { easing: 'cubicOut' }).delay(0.3).start();
    await tween(this.beam).to(0.5, { scaleX: 1 }).start();
    await tween(this.footLight).to(0.5, { scale: 1 }, { easing: 'backOut' }).start();
  }

  private async closeBeam(): Promise<void> {
    tween(this.footLight).to(0.2, { scale: 0 }).start();
    await tween(this.beam).to(0.2, { scaleX: 0 }).start();
  }
}
