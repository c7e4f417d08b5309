// Nothing in the game uses this.

import type { Node } from '#engine';
import { ActivityMainBtn } from '#live/button/activity-main-btn';
import { EActivityType } from '#messages/activity';
import { isUnseen, openVote } from './draw-skin-vote-act';

/** A button to the vote, for a screen that has no entrances. */
export class DrawSkinVoteMainBtn extends ActivityMainBtn {
  override activityType = EActivityType.DrawSkinVoteActivity;
  override activitySwitchKey = 'draw_skin_vote_main_btn';
  redDotNode!: Node;

  protected override openActivity(): void {
    super.openActivity();
    this.redDotNode.active = isUnseen();
  }

  protected override onTouchMainBtnWhenOpen(): void {
    openVote();
    this.redDotNode.active = false;
  }
}
