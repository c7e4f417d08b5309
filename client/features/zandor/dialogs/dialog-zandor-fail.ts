/*
 * Runs the end of a game that has no move left. The banner rises first, then init either opens the
 * revive dialog on top or goes straight to the failure. The revive dialog answers through
 * ZandorEventRevive: true closes this dialog, false shows the tombstone with the count of
 * failures. From there the player leaves by a restart, which has to be paid for first, or by going
 * back.
 */
import { GAMETYPE } from '#core/game/game-type';
import { type Dialogs, ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { I18n } from '#core/text/i18n';
import { type Label, type Node, tween } from '#engine';
import { Share } from '#host/share';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { bounceIn, popIn } from '#ui/motion';
import { setupDescMethods } from '#ui/tomb/tomb-words';
import { waitsForStart } from '../../small-games/small-games.api';
import type { PaidStart } from '../paid-start';
import { ZandorEventExit, ZandorEventRestart, ZandorEventRevive } from '../zandor-events';
import { shareZandor } from './share';

/** The y of the banner after it has made room for the rest. */
export const RISEN = 438;
/**
 * The highest tomb that is played. On the 12th failure the label says 12, while the animation and
 * the words are still those of tomb 11.
 */
const LAST_TOMB = 11;

const titles = ['敢不敢睡觉前玩Zandor？', '不难不能凸显我的智慧，再来一次！'];

/** No move is left. Once a game the player may shuffle and go on. Otherwise a tombstone counts the day's failures. */
export class DialogZandorFail extends UiDialog<Dialogs['zandorFailPop']> {
  fainNode!: Node;
  center!: Node;
  tombNode!: Spine;
  tombBubble!: Node;
  tombDesc!: Label;
  failNumLabel!: Label;
  restartBtn!: UiButton;
  backBtn!: UiButton;
  shareBtn!: UiButton;
  paidStart!: PaidStart;

  protected override onLoad(): void {
    ZandorEventRevive.on((ok) => (ok ? this.close() : this.showFailure()), this);
    // The restart is emitted only from the callback of a granted request. When the request fails,
    // the dialog stays open for another try.
    this.restartBtn.onClick(() => void this.paidStart.request(() => this.leaveBy(ZandorEventRestart)), 1.5 * SECOND);
    // While a start is being bought, back must not leave, or the answer would start a game that
    // the player has already left.
    this.backBtn.onClick(() => waitsForStart(this.paidStart.isOut) || this.leaveBy(ZandorEventExit), 1.5 * SECOND);
    this.shareBtn.onClick(() => shareZandor(titles), 1.5 * SECOND);
  }

  override init({ canRevive }: Dialogs['zandorFailPop']): void {
    tween(this.fainNode).set({ y: 0 }).to(0.8, { y: RISEN }, { easing: 'cubicOut' }).start();
    // One second gives the banner's rise of 0.8 seconds time to end.
    this.scheduleOnce(canRevive ? this.offerRevive : this.showFailure, 1);
  }

  private offerRevive(): void {
    // If the revive dialog is lost, this counts as a refusal. Otherwise the player would be left
    // with the bare banner.
    const onLost = () => ZandorEventRevive.emit(false);
    openDialog(ResConfig.zandorRevivePop, {}, { retryLoadPopName: '复活弹窗', onLost });
  }

  /**
   * Adds one to the saved count on each call, so it must run just once for each lost game.
   */
  private showFailure(): void {
    const count = getItem(STORAGEKEY.ZandorFailCount) + 1;
    const tomb = Math.min(count, LAST_TOMB);
    setItem(STORAGEKEY.ZandorFailCount, count);
    this.center.active = true;
    popIn(this.tombBubble);
    this.tombNode.play(`Dead${tomb}`, 0);
    this.tombDesc.text = setupDescMethods(tomb, GAMETYPE.GAME_Zandor);
    this.failNumLabel.text = I18n.instance.trans('fail_pop_text2', count);
    for (const { node } of [this.restartBtn, this.backBtn]) bounceIn(node, { delay: 1 });
    // Where sharing isn't possible the button stays inactive, and the prefab has centred the back
    // button.
    if (Share.canShare) bounceIn(this.shareBtn.node, { delay: 1 });
  }

  private leaveBy(event: { emit(): void }): void {
    event.emit();
    this.close();
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    zandorFailPop: { canRevive: boolean };
  }
}
