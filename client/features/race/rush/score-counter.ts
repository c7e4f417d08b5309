import { Component, type Label, type Node, Sprite, tween } from '#engine';
import type { ItemIcon } from '#ui/item/item-icon';

const COPIES = 5;

/** Today's points, beside the track. New ones fly in. */
export class ScoreCounter extends Component {
  coin!: ItemIcon;
  scoreTxt!: Label;
  /** Hidden, to be copied: a "coin", and the "light" that it turns into. */
  flyer!: Node;
  private score = 0;

  show(itemId: number | undefined, score: number): void {
    this.node.active = true;
    if (itemId) this.coin.init({ id: itemId });
    this.add(score - this.score);
  }

  /** Lets five coins fly in. Each brings a part of the count. */
  flyIcon(source: Node, count: number): void {
    const { node, flyer } = this;
    const [start, end] = [source, this.coin.node].map(({ worldPosition }) => node.toLocal(worldPosition));
    const part = Math.floor(count / COPIES);
    for (let index = 0; index < COPIES; index++) {
      const copy = node.addChild(flyer.clone().set({ ...start, active: true }));
      const [coin, light] = [copy.find('coin')!, copy.find('light')!];
      coin.get(Sprite)!.picture = this.coin.icon.get(Sprite)?.picture ?? null;
      tween(copy)
        .delay(0.04 * index)
        .bezierTo(0.5, [{ x: start!.x, y: start!.y + 150 }, { x: end!.x, y: end!.y + 150 }, end!])
        .call(() => {
          this.add(index < COPIES - 1 ? part : count - (COPIES - 1) * part);
          coin.active = false;
          light.active = true;
        })
        .to(0.1, { scale: 1.3, opacity: 0 })
        .call(() => copy.destroy())
        .start();
    }
  }

  private add(points: number): void {
    this.score += points;
    this.scoreTxt.text = `${this.score}`;
  }
}
