/*
 * Ties the vote to the hall: an entrance at the top right, a red dot until the player has looked,
 * and the opening of the dialog. The dot depends on one stored value, drawVote, which openVote
 * sets and isUnseen reads. It is worked out again at the start, on each opening and when the day
 * changes.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { EActEntranceContainerType, EActPriority, EActState, EActType } from '#live/act/act-config';
import { DynamicAct } from '#live/act/dynamic-act';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';

export const ENTRANCE = 'pop-dialog/dialog-mibo-community/prefab/draw-skin-vote-btn';

/** The player hasn't looked at the works today. */
export const isUnseen = (): boolean => !getItem(STORAGEKEY.drawVote);

/**
 * The count is 1 or 0. The entrance names the same key, 'game,drawSkinVote', for its dot.
 */
const showRedDot = (): void => RedDotManager.instance.setRedDotCount('game,drawSkinVote', Number(isUnseen()));

export function openVote(): void {
  reportTACommon('draw_click', { action: 1 });
  openDialog(ResConfig.drawSkinVotePop);
  // Must be stored before showRedDot, which reads it back; the other way round the dot would stay
  // lit.
  setItem(STORAGEKEY.drawVote, 1);
  showRedDot();
}

/** Keeps the vote's entrance in the hall while the vote is open. It never pops up by itself. */
export class DrawSkinVoteAct extends DynamicAct {
  readonly actType = EActType.DrawSkinVote;
  readonly activityType = EActivityType.DrawSkinVoteActivity;
  override readonly actSwitchKey = 'draw_skin_vote_main_btn';
  override readonly eventConfigs = [this.event(EActPriority.DrawSkinVotePop, '活动开始弹窗')];
  override readonly entranceConfigs = [this.entrance(ENTRANCE, EActEntranceContainerType.TopRight, 15)];

  override initAct(): Promise<void> {
    showRedDot();
    return super.initAct();
  }

  override onClickEntrance(): void {
    openVote();
  }

  protected override onCrossDay(): void {
    super.onCrossDay();
    // With a new day isUnseen can give another answer, so the dot is set again.
    showRedDot();
  }

  /**
   * Before the start and during the settling the act counts as inactive alike.
   */
  protected override onActInfoStatusToPre(): void {
    this.actState = EActState.Inactive;
  }

  protected override onActInfoStatusToSettle(): void {
    this.actState = EActState.Inactive;
  }
}
