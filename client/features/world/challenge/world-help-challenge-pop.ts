/*
 * Shows whose gift it is and what it holds, and starts the help if the player agrees. init fills
 * in the owner and then shows either a mibo in the costume or a picture of the prize. OK emits
 * EventWorldBeginHelp without data, so the listener has to know the gift already.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { AddressDataManager } from '#core/player/address-data-manager';
import type { Dialogs } from '#core/res-config';
import { bringTypedLetters } from '#core/text/typed-letters';
import type { Label, Node } from '#engine';
import { isCostumeGift } from '#schema/world';
import type { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { showPicture } from '#ui/loaded-picture';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Spine } from '#ui/mascot/spine';
import { EventWorldBeginHelp } from '../data/events';
import { familyOf, giftPicture } from '../data/gift-looks';
import { awardOf } from './prize-view';

/** Asks whether the player will play for somebody else's gift. */
export class WorldHelpChallengePop extends UiDialogCloseable<Dialogs['worldHelpChallengePop']> {
  head!: CommonPlayerAvatar;
  nameLabel!: Label;
  cityLabel!: Label;
  bubble!: Spine;
  mibo!: ScatteredSpineSetter;
  image!: Node;
  prizeLabel!: Label;
  okBtn!: UiButton;

  override init({ gift }: Dialogs['worldHelpChallengePop']): void {
    if (!gift) return;
    const { owner, giftId } = gift;
    bringTypedLetters();
    this.nameLabel.text = owner?.nikeName ?? '';
    // An owner without an area is looked up as 0, and an area that isn't found leaves the city
    // empty.
    this.cityLabel.text = AddressDataManager.instance.getCityById(owner?.areaId ?? 0)?.city ?? '';
    this.head.init(owner?.icon ?? '');
    const isCostume = isCostumeGift(gift.giftType);
    void this.bubble.loadSpine('mibo-move/spine/Gift');
    // familyOf gives 1, 2 or 3. A costume of the activity's set that has no topic gives 2, and so
    // plays '7Gift2_7'.
    this.bubble.play(`7Gift${familyOf(giftId)}_7`, 0);
    this.mibo.node.active = isCostume;
    this.image.active = !isCostume;
    const award = awardOf(gift);
    // A costume needs only its id, so a missing award matters just for other gifts. For those it
    // is logged, and no picture is loaded.
    if (isCostume) this.mibo.wear(giftId, '2_Gift1');
    else if (award) void showPicture(this.image, giftPicture(award));
    else Log.Error('礼包不存在', giftId);
    // Costumes pass through here, too. The caption stays empty unless there is an award and its
    // giftType is 0.
    this.prizeLabel.text = award?.giftType === 0 ? award.showName : '';
  }

  protected override onLoad(): void {
    this.okBtn.onClick(() => {
      EventWorldBeginHelp.emit();
      reportTACommon('world_click', { action: 12 });
      this.close();
    });
  }
}
