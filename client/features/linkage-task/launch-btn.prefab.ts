// Nothing in the game uses this.

import { MainBtnBase } from '#live/button/main-btn-base';
import { figureSticker } from '#live/entrance/figure-sticker';
import { stickerPrefab } from '#live/entrance/sticker';
import { EActivityStatus, EActivityType } from '#messages/activity';
import type { Spine } from '#ui/mascot/spine';
import { closeLadder, openLadder, runningGameId } from './linkage-dialogs';
import { LinkageTaskMgr } from './linkage-task-mgr';

/** A button of the hall that opens the ladder. At present the act's entrance stands there instead. */
class LinkageTaskLaunchBtn extends MainBtnBase {
  btnSpine!: Spine;
  protected override _activityType = EActivityType.JumpActivity;

  protected override checkOpen(): boolean {
    // The animation is named after the running game's id, so it is game_0 while no game is known.
    this.btnSpine.play(`game_${runningGameId()}`, 0);
    return LinkageTaskMgr.instance.enableAcivity();
  }

  protected override doOpen(): void {
    // openLadder finds the game in these tables; until they are loaded, the running game's id is
    // 0.
    void LinkageTaskMgr.instance.loadCfg();
  }

  protected override doNotOpen(): void {
    this.hide();
  }

  protected override btnClick(): void {
    // False means that no game matches the running activity, which is also the case while the
    // tables are still loading. openLadder has shown a toast by then, and the button goes away.
    if (!openLadder()) this.hide();
  }

  protected override onStatusChange(status: EActivityStatus): void {
    // The ladder is a dialog of its own and wouldn't go with the button.
    if (status === EActivityStatus.Settle) closeLadder();
  }
}

export default stickerPrefab(() => {
  const { node, mainBtn, remainTimeLabel, redDot, spine } = figureSticker(
    { name: '联动任务', dot: 'game,linkageTask' },
    'linkage/star',
  );
  // Renames the sticker's views to the fields that the button's class expects.
  return node.add(LinkageTaskLaunchBtn, { btn: mainBtn, timeTxt: remainTimeLabel, redDot, btnSpine: spine }).node;
});
