import { Component, type Node, type Tween, tween, wait } from '#engine';
import { picture } from '#ui/kit';

/** Each item starts this many seconds after the one before. */
const STAGGER = 0.032;

const kinds = [
  { path: 'dragon-boat/zongzi', x: 150, width: 96, height: 96 },
  { path: 'dragon-boat/voucher', x: 300, width: 104, height: 75 },
];

/** The layer on which a settlement's zongzi and vouchers burst out and fly to the button that keeps them. */
export class DragonBoatRaceFlyRewardManager extends Component {
  targetNode!: Node;
  private items: Node[] = [];

  /** With `hold` the items burst out, and then wait for `resumeItems`. */
  async startFly(zongzi: number, vouchers = 0, hold = false): Promise<void> {
    this.destroyAllItems();
    if (!hold) this.scheduleOnce(this.hide, 3);
    for (const [kind, count] of [zongzi, vouchers].entries()) {
      for (let each = 0; each < count; each++) this.burst(kinds[kind]!, hold);
    }
    await this.wait(hold ? 1 : 2.5);
  }

  async resumeItems(): Promise<void> {
    for (const [index, item] of this.items.entries()) this.flight(item, index).start();
    this.scheduleOnce(this.hide, 1.5 + STAGGER * this.items.length);
    // Waits on the parent's clock: this layer may be hidden before the end, and then its own clock stands still.
    await wait(this.node.parent!, 2);
  }

  destroyAllItems(): void {
    for (const item of this.items.splice(0)) item.destroy();
  }

  private burst({ path, ...fields }: (typeof kinds)[number], hold: boolean): void {
    const index = this.items.length;
    const item = picture(this.node, path, { name: 'reward', ...fields, scale: 0 }).node;
    this.items.push(item);
    const [radius, angle] = [50 + 100 * Math.random(), 2 * Math.PI * Math.random()];
    const place = { x: item.x + radius * Math.cos(angle), y: radius * Math.sin(angle) };
    const out = tween(item)
      .delay(STAGGER * index)
      .to(0.6, { ...place, scale: 1 }, { easing: 'sineOut' });
    (hold ? out : out.sequence(this.flight(item, index))).start();
  }

  private flight(item: Node, index: number): Tween<Node> {
    const target = this.targetNode;
    const { x, y } = this.node.toLocal(target.worldPosition);
    return tween(item)
      .delay(0.5 + STAGGER * index)
      .to(Math.hypot(x - item.x, y - item.y) / 1000, { x, y }, { easing: 'sineIn' })
      .call(() => {
        item.destroy();
        tween(target).to(0.05, { scale: 1.2 }).to(0.05, { scale: 1 }).start();
      });
  }

  private hide(): void {
    this.node.active = false;
  }
}
