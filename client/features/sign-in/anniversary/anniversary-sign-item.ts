/*
 * Draws one day of the garland and answers clicks on it. `init` ties the component to an entry of
 * `AnniversarySignMgr`, picks the pictures by comparing the day with today, and sets the click
 * handlers; `refreshState` then draws what depends on the status. The entry is shared and the
 * manager changes it in place, so the handlers see a new status at once, but the drawing follows
 * only when `refreshState` is called again.
 */
import { tell } from '#core/events/tell';
import { PayState } from '#core/player/pay-state';
import { assets, Component, type Label, type Node, type Sprite } from '#engine';
import { ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { itemIcon } from '#ui/item/item-views';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Reward } from '#ui/reward/keepers';
import { dayName, iconOf } from '../marks';
import { AnniversarySignMgr, type DayEntry, EAnniversarySignState, FOLDER } from './anniversary-sign-mgr';
import type { Anniversary2ndSignPop } from './anniversary-sign-pop';

const { Claimed, Missed } = EAnniversarySignState;

const PITCH = 84;
const IN_A_ROW = 3;

export const isCostumeFirst = (rewards: readonly Reward[]): boolean => rewards[0]?.ItemType === ItemType.skin;

/** The picture of a day's present: pale until its day has come. */
export const presentOf = ({ rewards }: DayEntry, isReached = true): string =>
  `${FOLDER}/image/reward-${isCostumeFirst(rewards) ? 'skin' : 'block'}-${Number(isReached)}`;

/** One day on the garland: a star, and beneath it a present or the things that were in it. */
export class Anniversary2ndSignItem extends Component {
  starSprite!: Sprite;
  /** The light behind the star. */
  pentagram!: Node;
  dayLabel!: Label;
  giftSprite!: Sprite;
  rewardContainer!: Node;
  skin!: ScatteredSpineSetter;
  claimedTag!: Node;
  rewardedButton!: UiButton;
  resignButton!: UiButton;

  private entry: DayEntry | undefined;

  init(dialog: Anniversary2ndSignPop, entry: DayEntry): void {
    this.entry = entry;
    const today = AnniversarySignMgr.instance.getCurDay();
    // Gives 0 for a day to come, 1 for today and 2 for a day that has passed. If today is 4, day 6
    // gets 0, day 4 gets 1 and day 1 gets 2.
    const look = 1 + Math.sign(today - entry.day);
    this.starSprite.picture = assets.picture(`${FOLDER}/image/star/star_${entry.day}_${look}`);
    this.dayLabel.text = dayName(entry.day);
    this.giftSprite.picture = assets.picture(presentOf(entry, entry.day <= today));
    this.pentagram.active = entry.day <= today;
    // The status is read at the click, not when the handler is set, so a day that has been made up
    // since then doesn't ask for payment again.
    this.resignButton.onClick(() => entry.status === Missed && dialog.tryResign(this), SECOND);
    this.rewardedButton.onClick(() => entry.status === Claimed && tell('您当天已签到成功'));
    this.refreshState();
  }

  getData(): DayEntry | undefined {
    return this.entry;
  }

  /**
   * Needs `init` first, since it takes the entry for granted. It may be called repeatedly.
   */
  refreshState(): void {
    const { status, rewards } = this.entry!;
    const isClaimed = status === Claimed;
    this.claimedTag.active = isClaimed;
    this.rewardedButton.node.active = isClaimed;
    // A make-up costs diamonds, so it is offered only where players can buy some.
    this.resignButton.node.active = status === Missed && PayState.instance.payOpen;
    this.skin.node.active = isClaimed && isCostumeFirst(rewards);
    // Cleared before the early return, so that icons neither pile up on a second call nor stay on
    // a day that isn't claimed.
    this.rewardContainer.destroyChildren();
    if (!isClaimed) return;
    this.showSignEffect();
    if (isCostumeFirst(rewards)) this.skin.wear(rewards[0]!.ItemId, '2_Gift1');
    else this.lay(rewards);
  }

  showSignEffect(): void {
    this.giftSprite.node.active = false;
  }

  /**
   * Lays the icons in rows of three from the bottom up, each row centred by its own length. Five
   * rewards have size 82: three at x -84, 0 and 84 with y 41, then two at x -42 and 42 with y 125.
   * A single reward is larger, 104, and stands at x 0, y 52.
   */
  private lay(rewards: readonly Reward[]): void {
    const size = rewards.length > 1 ? PITCH - 2 : 104;
    for (const [index, reward] of rewards.entries()) {
      const row = Math.floor(index / IN_A_ROW);
      const inRow = Math.min(IN_A_ROW, rewards.length - row * IN_A_ROW);
      const place = { x: ((index % IN_A_ROW) - (inRow - 1) / 2) * PITCH, y: size / 2 + row * PITCH };
      itemIcon(this.rewardContainer, size, place).init({ ...iconOf(reward), details: true });
    }
  }
}
