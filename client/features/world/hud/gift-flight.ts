import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { Component, type Node, Timeline, tween } from '#engine';
import type { GiftData } from '#messages/world';
import { isCostumeGift, type WorldReward } from '#schema/world';
import { openDialog } from '#ui/dialog';
import { Mibo } from '#ui/mascot/mibo';
import { BLOCKS_FULL, blocksIn, coinsIn } from '../data/standing';

/** How high above the player's tile a won gift sets out, and the height of the curve that it flies. */
const [START, ARC] = [230, 300];

/** A won gift flies into the journal's button. */
export class GiftFlight extends Component {
  /** Holds the gift. It is a sibling of the button. */
  fateGift!: Node;
  target!: Node;
  /** Pops up on the button, and stays. */
  myGiftNew!: Node;

  private show: Timeline | undefined;

  async play(gift: GiftData, display: Node, reward: WorldReward | null | undefined, done: () => void): Promise<void> {
    const { fateGift, target, myGiftNew } = this;
    this.stop();
    const show = new Timeline(this);
    this.show = show;
    fateGift.addChild(display.set({ x: 0, y: 0, active: true }));
    fateGift.set({ x: 0, y: START, scale: 1, opacity: 255, active: true });
    if (isCostumeGift(gift.giftType)) display.getBelow(Mibo)?.wear(gift.giftId, '2_Gift1');
    myGiftNew.scale = 0;

    const { x, y } = target;
    const beat = tween(fateGift).to(0.1, { scale: 1.3 }).to(0.1, { scale: 1 });
    await show.play(
      tween(fateGift)
        .repeat(2, beat)
        .bezierTo(
          0.8,
          [
            { x: x / 3, y: ARC },
            { x: (2 * x) / 3, y: ARC },
            { x, y },
          ],
          { easing: 'quartIn' },
        )
        .to(0.2, { opacity: 0 }),
    );
    fateGift.active = false;
    await show.play(tween(target).to(0.1, { scale: 1.2 }).to(0.1, { scale: 1 }));
    await show.play(tween(myGiftNew).to(0.2, { scale: 2 }).to(0.1, { scale: 1 }));
    const dataList = blocksIn(reward);
    if (dataList.length > 0) {
      const data = { tarNode: target, dataList, pfName: 'fly-block', cb: done } as const;
      openDialog(ResConfig.flyItemPop, data);
    }
    await show.wait(0.5);
    display.destroy();
    if (dataList.length === 0) done();
    if (coinsIn(reward) > 0) tell(BLOCKS_FULL);
  }

  /** Breaks the flight off. Its `done` isn't called. */
  stop(): void {
    this.show?.stop();
    this.fateGift.destroyChildren();
    this.fateGift.active = false;
    this.target.scale = 1;
  }
}
