/*
 * Asks the player to confirm giving up a track, with a question that names what would be lost.
 * `init` picks the text and keeps the track and the observer. On a yes the dialog closes itself
 * and calls the observer with that same track, so it sends no request of its own.
 */
import { tell } from '#core/events/tell';
import type { Label } from '#engine';
import type { TrackState } from '#messages/rally';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import type { GiveUpData, GiveUpObserver } from '../../rally-res';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { rallyDialog } from '../frames';
import { question } from '../question';

const utils = MiboRallyNewUtils.instance;

/** The question, by what would be lost: nothing, mushrooms, cheers, both. */
const tipConfig = [
  '确定放弃拉取吗？',
  '已使用的蘑菇加成效果将消失，确定吗？',
  '好友助威加成效果将消失，确定吗？',
  '已使用的蘑菇和好友助威加成效果将消失，确定吗？',
];

/** Warns of what the player loses by giving up a track. The `giveUpObserver` gives it up. */
export class DialogMiboRallyGiveUp extends UiDialogCloseable<GiveUpData> {
  tipLabel!: Label;
  giveUpBtn!: UiButton;
  private giveUpObserver!: GiveUpObserver;
  private currentTrack!: TrackState;

  override init({ track, giveUpObserver }: GiveUpData): void {
    if (!MiboRallyNewManager.instance.ownerInfo) {
      this.close();
      tell('数据不全');
      return;
    }
    this.currentTrack = track;
    this.giveUpObserver = giveUpObserver;
    const camp = utils.getSelfCampInTrack(utils.judgeIsSelfInCamp(track) ? track.defendCamps : track.attackCamps);
    // Mushrooms add 1 and cheers add 2, which gives the index into `tipConfig`: cheers alone give
    // 2, both give 3. A player without a camp gets 0, the plain question.
    const index = camp ? Number(camp.potionCnt > 0) + 2 * Number(utils.calcSupportAmount(camp.cheers) > 0) : 0;
    this.tipLabel.text = tipConfig[index]!;
    this.giveUpBtn.onClick(() => this.onTouchGiveUpBtn());
  }

  onTouchGiveUpBtn(): void {
    this.close();
    this.giveUpObserver.confirmGiveUp(this.currentTrack);
  }
}

export default rallyDialog(() => {
  // The question starts empty, because its text depends on the camp that `init` looks up.
  const { node, frame, tipLabel, yesBtn } = question('give-up', '放弃吗？', '', '放弃');
  return node.add(DialogMiboRallyGiveUp, { ...frame, tipLabel, giveUpBtn: yesBtn }).node;
});
