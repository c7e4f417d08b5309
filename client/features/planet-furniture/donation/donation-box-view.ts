import { Component, type Label, type Node, type Particles, tween } from '#engine';
import type { FlyItemsManager } from '#ui/fly/fly-items-manager';
import type { Spine } from '#ui/mascot/spine';
import { ringIn, ringOut, twitch } from '../coins';

export interface Progress {
  amount: number;
  target: number;
}

export const BAR = 178;

/** The donation box with its meter, and the player's own coins on their way into it. */
export class DonationBoxView extends Component {
  box!: Spine;
  light!: Node;
  sparks!: Particles;
  progressLabel!: Label;
  remainLabel!: Label;
  bar!: Node;
  coinIcon!: Node;
  coins!: FlyItemsManager;

  /** The latest amount from the server. The meter shows it when the player's coins have landed. */
  stored: Progress = { amount: 0, target: 0 };
  private running = this.stored;
  private flights = 0;

  set(progress: Progress): void {
    this.stored = progress;
    this.running = progress;
    this.draw(progress);
  }

  /** Shows the stored amount, unless coins are still flying: the last of them shows it. */
  settle(): void {
    if (this.flights === 0) this.set(this.stored);
  }

  open(): void {
    this.box.spine.timeScale = 1;
    this.box.play('Boxopen');
  }

  /** Lets coins fly from a button into the meter. */
  async receive(amount: number, from: Node): Promise<void> {
    const count = Math.min(10, Math.floor(amount / 10));
    if (count > 0) {
      ringOut(count);
      this.coins.spawnPosition = this.coins.node.toLocal(from.worldPosition);
      this.flights++;
      const eachCb = () => this.land(Math.ceil(amount / count));
      await new Promise<void>((finishCb) =>
        this.coins.flyItems({ amount: count, targetPosNode: this.coinIcon, eachCb, finishCb }),
      );
      this.flights--;
    }
    this.set(this.stored);
    void this.cheer();
  }

  protected override onLoad(): void {
    void this.box.loadSpine('planet-dressup/box');
    this.box.play('Idle', 0);
    tween(this.light)
      .forever(tween(this.light).by(20, { angle: -360 }))
      .start();
  }

  private land(worth: number): void {
    const { target } = this.running;
    const amount = this.running.amount + worth;
    this.running = amount >= target ? { amount: amount - target, target: this.stored.target } : { amount, target };
    this.draw(this.running);
    twitch(this.coinIcon);
  }

  private draw({ amount, target }: Progress): void {
    this.progressLabel.text = `${amount}/${target}`;
    this.remainLabel.text = `${target - amount}`;
    this.bar.width = Math.max(10, BAR * Math.min(1, amount / (target || 1)));
  }

  private async cheer(): Promise<void> {
    const { sparks } = this;
    sparks.node.active = true;
    sparks.restart();
    ringIn();
    await tween(this.box.node)
      .to(0.1, { scaleX: 0.8, scaleY: 1.2 })
      .to(0.1, { scaleX: 1.1, scaleY: 0.9 })
      .to(0.1, { scaleX: 0.95, scaleY: 1.05 })
      .to(0.1, { scaleX: 1, scaleY: 1 })
      .start();
    sparks.node.active = false;
  }
}
