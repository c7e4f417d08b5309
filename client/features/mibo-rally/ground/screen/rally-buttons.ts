/*
 * Ties the buttons around a ground to dialogs and requests, and decides which of them can be seen.
 * Two independent switches control that: opacity fades a group while the screen waits, and the
 * active flag picks the set for home or for a visit. A button shows only when both allow it. Most
 * taps pass a check that the pulling is still going on, while those for rewards, ranking and the
 * shop skip it.
 */
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { DateManager } from '#core/time/date-manager';
import { Component, events, type Node, type Picture } from '#engine';
import { canSow } from '#rules/rally/sowing';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/button/ui-button';
import { openDialog } from '#ui/dialog';
import { StorePage } from '../../../shop/shop.api';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { reportRally, resConfig } from '../../rally-res';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';

const rally = MiboRallyNewManager.instance;
const utils = MiboRallyNewUtils.instance;

/** Binds a button that works until the pulling is over. After that, a tap only brings a toast that says so. */
export const untilSettle = (button: UiButton, handler: () => void): void =>
  button.onClick(() => utils.judgeIsInvalidInSettle() || handler(), SECOND);

/** The buttons around a ground: which are seen, and where they lead. */
export class RallyButtons extends Component {
  backBtn!: UiButton;
  homeBtn!: UiButton;
  myMibosBtn!: UiButton;
  robBtn!: UiButton;
  msgBtn!: UiButton;
  ruleBtn!: UiButton;
  powerBtn!: UiButton;
  refreshBtn!: UiButton;
  exchangeBtn!: UiButton;
  rankBtn!: UiButton;
  mushroomBtn!: UiButton;
  titleNode!: Node;

  bind(smallAwardSfArray: readonly Picture[], bigAwardSfArray: readonly Picture[]): void {
    const data = { smallAwardSfArray };
    // The ground is requested from within the transition's callback, so the change of scene
    // happens behind that layer.
    untilSettle(this.homeBtn, () =>
      events.emit(EMITKEY.SHOWTRANSITLAYER, () => void rally.reqDomainsInfo(rally.selfFid, rally.roomId)),
    );
    untilSettle(this.refreshBtn, () => {
      this.onTouchRefreshBtn();
      // Reported for each tap that gets through, even if the refresh is then refused.
      reportRally({ refresh: 1 });
    });
    untilSettle(this.myMibosBtn, () => {
      openDialog(resConfig.myWorkersPop, data);
      reportRally({ mibo: 1 });
    });
    untilSettle(this.robBtn, () => openDialog(resConfig.lordListPop, data));
    untilSettle(this.msgBtn, () => openDialog(resConfig.msgPop, { smallAwardSfArray, bigAwardSfArray, showTab: 0 }));
    untilSettle(this.ruleBtn, () => {
      openDialog(resConfig.rulePop);
      reportRally({ rule: 1 });
    });
    untilSettle(this.powerBtn, () => {
      openDialog(resConfig.powerPropUsePop);
      reportRally({ mushroom: 1 });
    });
    // Not wrapped in untilSettle, because the rewards must stay within reach after the pulling is
    // over.
    this.exchangeBtn.onClick(() => openDialog(resConfig.award), SECOND);
    this.rankBtn.onClick(() => openDialog(resConfig.memberContributionRank), SECOND);
    this.mushroomBtn.onClick(() => {
      openDialog(ResConfig.dialogPlanetCoinShop, { index: StorePage.Mushrooms });
      reportRally({ gift: 1 });
    }, SECOND);
  }

  /** Hidden buttons still take taps. */
  toggleBtnNodeActive(show: boolean): void {
    const { msgBtn, ruleBtn, powerBtn, robBtn, myMibosBtn, refreshBtn, backBtn, homeBtn, exchangeBtn } = this;
    // Changes the opacity only, so the choice that updateViewState made between home and visit
    // survives the fading.
    for (const { node } of [msgBtn, ruleBtn, powerBtn, robBtn, myMibosBtn, refreshBtn, backBtn, homeBtn, exchangeBtn]) {
      node.opacity = show ? 255 : 0;
    }
  }

  updateViewState(isHome: boolean): void {
    this.homeBtn.node.active = !isHome;
    for (const node of [this.backBtn.node, this.exchangeBtn.node, this.refreshBtn.node, this.titleNode]) {
      node.active = isHome;
    }
  }

  /** When the pulling is over, players see only the rewards and the way out. */
  showSettled(): void {
    // Switches to the home set first, because during a visit the back and reward buttons are
    // inactive and opacity alone wouldn't show them.
    this.updateViewState(true);
    for (const { node } of [this.backBtn, this.exchangeBtn]) node.opacity = 255;
  }

  private onTouchRefreshBtn(): void {
    const ground = rally.selfRallyPlayInfo?.groundState;
    if (!ground) return;
    const confirmCb = () => rally.reqRefreshAwards();
    // The checks run from the countdown to the free tracks. With a refresh time of 1000, a tap at
    // 990 is refused and one at 1000 goes on, since only a later time blocks. The guide skips the
    // confirmation.
    if (ground.refreshAwardsTs > DateManager.instance.serverSeconds) tell('倒计时结束后再来吧～');
    else if (!canSow(ground.tracks)) tell('领地内物品全部被占领，无法刷新！');
    else if (rally.isGuideMode) confirmCb();
    else openDialog(resConfig.refreshConfirmPop, { confirmCb });
  }
}
