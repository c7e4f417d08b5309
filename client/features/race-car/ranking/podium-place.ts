/*
 * Builds and animates one driver at the ceremony, with mibo, face, caption and the rewards that
 * fall from above. The constructor lays the parts out and lets them pop in, later for each further
 * index. The caller times `coinBurst` and `itemBurst`; both let things fall through `drop` and
 * play their sound through `clink`. `itemRow` also serves the prizes that stay in place, which the
 * caller fades in itself.
 */
import { use } from '#core/feature';
import { Layout, Node, type Point, tween } from '#engine';
import type { RunWayUserInfo } from '#messages/race-car';
import { SECOND } from '#schema/times';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { itemIcon } from '#ui/item/item-views';
import { caption, icon, text } from '#ui/kit';
import { crowdMibo } from '#ui/mascot/crowd-mibo';
import type { Mibo } from '#ui/mascot/mibo';
import { popIn } from '#ui/motion';
import type { Reward } from '#ui/reward/keepers';
import { texts } from '#ui/theme';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { playSound } from '../road/race-sounds';

/** The size of the winner's place. */
const BOX = { width: 170, height: 190 };
const MIBO = 0.58;

/** Shows rewards side by side. */
export function itemRow(parent: Node, rewards: readonly Reward[], at: Point): Node {
  const node = parent.addChild(new Node({ name: 'prize', ...at, zIndex: 3 }));
  node.add(Layout, { flow: 'row', spacingX: 22 });
  for (const { ItemId: id, ItemType: type, ItemCount: count } of rewards) {
    const item = itemIcon(node, 64, { framed: true });
    // Moves the count to the middle below the icon.
    item.countLabel.node.set({ anchorX: 0.5, x: 0, y: -36 });
    item.init({ id, type, count, showBg: true });
  }
  return node;
}

/** One driver at the ceremony. The first place has the index 0. */
export class PodiumPlace {
  readonly node: Node;
  readonly mibo: Mibo;
  /** The winner's is 1. */
  readonly size: number;

  constructor(
    private readonly list: Node,
    index: number,
    at: Point,
    { friendId: fid, avatar: face }: RunWayUserInfo,
    heads: HeadAtlasDialogBase,
  ) {
    // An index past the end of the array gives undefined, and so 0.5. The second place gets 0.8,
    // which makes its box 136 by 152.
    this.size = [1, 0.8, 0.8][index] ?? 0.5;
    const { size } = this;
    // With `anchorY` 0 the position marks the feet, so places of different sizes all stand on
    // their spot.
    const box = { width: BOX.width * size, height: BOX.height * size, anchorY: 0 };
    this.node = list.addChild(new Node({ name: 'place', ...at, ...box }));
    // Without a friend id there is no card to show, and the tap does nothing.
    this.node.add(UiButton).onClick(() => fid && use(PersonalInfo)?.showInfo({ fid }), SECOND);
    const figure = this.node.addChild(new Node('mibo'));
    this.mibo = crowdMibo(figure, index < 3 ? 0.8 : 0.5);
    // The face and the caption belong to the list and not to the place, so their `zIndex` ranks
    // them against the other drivers too.
    const head = avatar(list, 44 + 20 * size, { x: at.x - box.width * 0.42, y: at.y + box.height * 0.86, zIndex: 1 });
    heads.setAvatar(head, face);
    const label = caption(list, `第 ${index + 1} 名`, { x: at.x, y: at.y - 20, zIndex: 2 }).node;
    // Index 4 pops in after 0.4 seconds, its face and caption after 0.7.
    const delay = 0.05 * index + 0.2;
    popIn(figure, { delay, scale: MIBO * size });
    popIn(head, { delay: delay + 0.3, seconds: 0.1 });
    popIn(label, { delay: delay + 0.3, seconds: 0.1, scale: index < 3 ? 1 : 0.85 });
  }

  /** Three coins fall onto the driver. */
  coinBurst(delay: number, amount: number): void {
    const { x, y } = this.above;
    const count = text(this.list, `x${amount}`, texts.label, { x: x + 15, y: y - 30, zIndex: 5, scale: 0 }).node;
    // The count grows together with the first coin but doesn't fall; it vanishes after its pause.
    grow(count, delay + 0.07, 1)
      .call(() => count.destroy())
      .start();
    for (const turn of [1, 2, 3])
      this.drop(icon(this.list, 'coin', 48, { x, y, zIndex: 4 }).node, delay + 0.07 * turn, 1);
    this.clink(delay);
  }

  /** Drivers who have reached the finish get the winner's rewards. */
  itemBurst(delay: number, rewards: readonly Reward[]): void {
    this.drop(itemRow(this.list, rewards, this.above), delay + 0.07, 0.5);
    this.clink(delay);
  }

  /**
   * 40 above the top of the box, which for the winner is 230 above the feet.
   */
  private get above(): Point {
    return { x: this.node.x, y: this.node.y + this.node.height + 40 };
  }

  /**
   * Grows from nothing, pauses, falls by 70, which ends 30 below the top of the box, then fades.
   * The node is destroyed at the end, so callers must not keep it.
   */
  private drop(thing: Node, delay: number, scale: number): void {
    thing.scale = 0;
    grow(thing, delay, scale)
      .to(0.2, { y: this.above.y - 70 })
      .to(0.05, { opacity: 0 })
      .call(() => thing.destroy())
      .start();
  }

  private clink(delay: number): void {
    // The first coin starts to fall after 0.07 + 0.1 + 0.5 = 0.67 seconds, so the sound comes just
    // as it drops.
    this.mibo.scheduleOnce(() => playSound('get-fuel'), delay + 0.7);
  }
}

/**
 * Returns the tween without starting it, so that callers can add their own steps before `start`.
 */
const grow = (node: Node, delay: number, scale: number) =>
  tween(node).delay(delay).to(0.1, { scale }, { easing: 'backOut' }).delay(0.5);
