import { Component, type Label, type Node } from '#engine';
import type { LoginReward } from '#messages/activity';
import { ItemType } from '#schema/items';
import { itemIcon } from '#ui/item/item-views';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { costumeIn } from '../awards';
import { iconOf, seatsIn, stamp } from '../marks';

/** The number of things in each row of a card, by the number of all its things. */
const layouts = [[], [1], [2], [1, 2], [2, 2]];
const MOST = layouts.length - 1;
const PITCH = 94;

/** One day of a rocket's flight: its rewards, and whether the player has them. */
export abstract class RocketCard extends Component {
  /** The number of the day, and its ground. */
  dayTxt!: Label;
  dayBg!: Node;
  items!: Node;
  skin!: ScatteredSpineSetter;
  got!: Node;
  /** Whether the icons use large pictures. */
  protected abstract readonly details: boolean;

  /** With `pendingToday` the card isn't marked yet. It gets its mark when the rocket has arrived. */
  setData(entry: LoginReward | undefined, index: number, pendingToday = false): void {
    this.setGot(Boolean(entry?.isLogin) && !pendingToday);
    this.dayTxt.text = `第 ${index + 1} 天`;
    const costume = costumeIn(entry?.rewards ?? []);
    this.skin.node.active = costume !== undefined;
    if (costume) this.skin.wear(costume.ItemId, '2_Gift1');
    const things = costume ? [] : (entry?.rewards.slice(0, MOST) ?? []);
    this.items.destroyChildren();
    const rows = layouts[things.length]!;
    for (const [place, { row, aside }] of seatsIn(rows).entries()) {
      const thing = things[place]!;
      const at = { x: aside * PITCH, y: ((rows.length - 1) / 2 - row) * PITCH };
      // A block needs no frame, because its tile looks like one.
      const framed = thing.ItemType !== ItemType.block;
      const size = (things.length === 1 ? 160 : 92) * (framed ? 0.8 : 1);
      itemIcon(this.items, size, { ...at, framed }).init({ ...iconOf(thing), details: this.details, showBg: true });
    }
  }

  setGot(got: boolean): void {
    this.items.opacity = got ? 130 : 255;
    stamp(this.got, got);
  }
}

/** A card of ordinary players. The mark replaces the day's number. */
export class MoonSignItem extends RocketCard {
  protected readonly details = false;

  override setGot(got: boolean): void {
    super.setGot(got);
    this.dayBg.active = !got;
  }
}

/** A card of returning players. It keeps the day's number. */
export class RefluxCheckinItem extends RocketCard {
  protected readonly details = true;
}
