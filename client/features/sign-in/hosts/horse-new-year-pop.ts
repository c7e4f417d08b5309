import { noReenter, shared } from '#core/calls';
import { tell } from '#core/events/tell';
import type { Dialogs } from '#core/res-config';
import type { Label } from '#engine';
import type { Answer } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { post } from '#net/server';
import { ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { claim } from '#ui/reward/claim';
import type { Reward } from '#ui/reward/keepers';

type Data = Dialogs['HorseNewYearPop'];

/** The new year's costume on a mibo. It is claimed as the dialog opens; the button is for when that fails. */
export class HorseNewYearPop extends UiDialogCloseable<Data> {
  btn!: UiButton;
  btnTxt!: Label;
  mibo!: ScatteredSpineSetter;
  override defaultAnim = false;

  private isClaimed = false;

  override init({ data }: Data): void {
    this.btn.onClick(() => (this.isClaimed ? tell('奖励已领取') : void this.tryClaim()), 2 * SECOND);
    if (data.skin_id) this.mibo.wear(data.skin_id, 'Jump1');
    if (data.claimed) this.showClaimed();
    else if (data.has_gift) void this.tryClaim();
  }

  /** Tells the player only about the first failure. */
  private readonly tryClaim = noReenter(async () => {
    await this.claim();
    if (this.isValid && !this.isClaimed) tell('请求领取奖励失败');
  });

  /** Asks until there is an answer, even if the player closes the dialog. The server gives the costume only once. */
  private readonly claim = mustKnow(
    shared(async () => {
      const answer = await claim(askForCostume(), (costume) => costume);
      if (!answer.ack) return answer;
      if (this.isValid) this.showClaimed();
      // A later try may be answered during a game. Then the costume is shown after it.
      ItemDataManager.instance.showAfter(InPlay.end, answer.ack);
      void ItemDataManager.instance.showBooked(answer.ack, { queue: 'horseNewYearReward', jumpQueue: true });
      return answer;
    }),
  );

  private showClaimed(): void {
    this.isClaimed = true;
    this.btnTxt.text = '已领取';
  }
}

async function askForCostume(): Promise<Answer<Reward[]>> {
  const reply = await post<{ skin_id?: number }>({ url: '/mibo/v1/qq_gift/claim' }).catch(() => null);
  const id = reply?.data?.skin_id;
  if (id) return { ack: [{ ItemId: id, ItemType: ItemType.skin, ItemCount: 1 }] };
  return { failure: reply ? { kind: 'refused', code: reply.err_code, ack: [] } : { kind: 'unanswered' } };
}
