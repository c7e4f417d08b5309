/*
 * Runs the rally from entry to exit, mostly by turning events of the shared manager into calls on
 * the field, the buttons, the counters and the invitation panel. Once the item tables are in, the
 * connection is opened, and its event attaches the other handlers and asks for the room. The
 * arriving player record decides which ground to request, and the arriving ground is then drawn. A
 * pending card steers much of this: while it is set, the screen shows another player's ground and
 * the panel in place of the usual buttons. Disabling the screen detaches the handlers and clears
 * the manager.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import type { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { AudioManager } from '#core/sound/audio-manager';
import { TestMode } from '#core/test-mode';
import { Align, events, type Picture } from '#engine';
import { GameTypeBase } from '#live/game-type-base';
import { AnimalStatus, type RS2C_GetMyCheerInfoAck, type RS2C_NotifySettleAward } from '#messages/rally';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { MushroomInfoEvent } from '../../../shop/shop.api';
import type { CheerCard } from '../../cheer-card';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyNewGuideStepE } from '../../manager/rally-knowledge';
import { rallyView, reportRally, resConfig } from '../../rally-res';
import { chineseConfig } from '../../rally-texts';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { MiboRallyTableManager } from '../../utils/mibo-rally-table-manager';
import type { MiboRallyNewGuideManager } from '../guide/mibo-rally-new-guide-manager';
import type { MiboRallyHead } from '../parts/mibo-rally-head';
import { MUSIC, stopSound } from '../sounds';
import type { InvitationPanel } from './invitation-panel';
import type { MiboRallyMyGold } from './mibo-rally-my-gold';
import type { MiboRallyPlanetLightSign } from './mibo-rally-planet-light-sign';
import { type RallyButtons, untilSettle } from './rally-buttons';
import type { RallyCounters } from './rally-counters';
import type { RallyField } from './rally-field';
import { createTestUI } from './test-panel';

const rally = MiboRallyNewManager.instance;
const utils = MiboRallyNewUtils.instance;
const pops = PopManagerNew.instance;

/** How many seconds the table of items may take. Until it has come, players see no button. */
const TABLE_LIMIT = 10;

/** The rally's screen, with one ground at a time. It opens the connection and shows what the manager hears. */
export class MiboRallyNewMain extends GameTypeBase {
  static readonly mainRes = rallyView.mainRes;

  field!: RallyField;
  buttons!: RallyButtons;
  counters!: RallyCounters;
  supportNode!: InvitationPanel;
  planetLightSign!: MiboRallyPlanetLightSign;
  /** The owner of a visited ground. */
  lordHeadNode!: MiboRallyHead;
  myGold!: MiboRallyMyGold;
  guideManager!: MiboRallyNewGuideManager;
  atlasComp!: HeadAtlasDialogBase;
  smallItemSpriteFrameArray: Picture[] = [];
  bigItemSpriteFrameArray: Picture[] = [];
  goldIconUI!: Picture;

  /** The card that opened the rally, until it is answered. */
  private queryObj: CheerCard | undefined;

  override init(card?: CheerCard): void {
    this.queryObj = card;
    // The flag lives in the shared manager, so it must be taken back when the card is answered,
    // which dropInvitation does.
    if (card) rally.isInvitedIn = true;
    const { buttons, supportNode: panel } = this;
    buttons.bind(this.smallItemSpriteFrameArray, this.bigItemSpriteFrameArray);
    // Bound without untilSettle, unlike the two cheer buttons below, because the way out must
    // still work once the pulling is over.
    buttons.backBtn.onClick(() => this.leave(), SECOND);
    untilSettle(panel.support.button, () => this.onTouchSupportBtn());
    untilSettle(panel.cancel.button, () => this.onTouchCancelSupportBtn());
    panel.supportBackBtn.onClick(() => this.onTouchSupportBackBtn(), SECOND);
    // Fills in the times at once, so that the labels needn't wait for the first tick of the
    // schedule.
    this.counters.updateTimes();
    this.schedule(this.updateSeconds, 1);
    if (TestMode.isTest && isPlatform(Platform.web)) createTestUI(this.node);
    // Attached before connect starts, so the event that sets everything else going can't be
    // missed.
    rally.event.netConnect.on(this.mgr2ui_onNetConnect, this);
    void this.connect();
  }

  protected override onLoad(): void {
    // The alignment must run before the field is built, because the field measures the scene's
    // width and the container's height to place its tracks and the waiting scene.
    for (const align of this.node.getAllBelow(Align)) align.run();
    const mushroomButton = this.buttons.powerBtn.node;
    this.field.build(this.smallItemSpriteFrameArray, this.bigItemSpriteFrameArray, this.atlasComp, mushroomButton);
    // The buttons stay faded out until a ground has arrived and mgr2ui_onDomainsUpdate brings them
    // back.
    this.buttons.toggleBtnNodeActive(false);
  }

  protected override onEnable(): void {
    Audio.stopBGM();
    AudioManager.playMusic(MUSIC);
  }

  protected override onDisable(): void {
    // The handlers come off before the manager is cleared, so nothing it emits from here on
    // reaches a disabled screen.
    this.toggleEventBind(false);
    rally.event.netConnect.off(this.mgr2ui_onNetConnect, this);
    rally.clear();
    pops.close(ResConfig.gameLoading);
    stopSound('tractor');
    AudioManager.stopMusic();
    Audio.playBGM('main-rank');
  }

  private async connect(): Promise<void> {
    // A rejected load is turned into false instead of an exception, so a failed load ends in the
    // toast and the exit below rather than in an unhandled rejection.
    const tables = MiboRallyTableManager.instance.initTables().then(
      () => true,
      () => false,
    );
    if (await this.wait(tables, TABLE_LIMIT)) await rally.initNet();
    else {
      tell('获取活动配置信息失败');
      rally.exit();
    }
  }

  private leave(): void {
    if (this.guideManager.isGuiding) reportRally({ guide: 2 });
    // Stops the tick first. Otherwise updateSeconds could find the time used up again and leave a
    // second time.
    this.unschedule(this.updateSeconds);
    rally.exit();
  }

  private updateSeconds(): void {
    this.counters.updateTimes();
    // With false the remaining time comes as a number to compare, not as the text for the label.
    // Exactly 0 doesn't end the visit yet, only a value below it.
    if (utils.getActivityRemainTime(false) < 0) {
      this.leave();
      tell(chineseConfig.activityOver);
    } else if (utils.judgeIsInvalidInSettle(false)) this.showSettled();
  }

  /** The pulling is over, perhaps during a visit or an open card. Only the rewards and the way out are left. */
  private showSettled(): void {
    this.supportNode.close();
    this.lordHeadNode.node.active = false;
    this.buttons.showSettled();
  }

  /**
   * Leaves out netConnect, which init and onDisable handle on their own, because that event is
   * what switches these handlers on.
   */
  private toggleEventBind(isOn: boolean): void {
    // NoInfer makes the event alone decide the argument types, so a handler that doesn't fit its
    // event fails to compile.
    const bind = <Args extends unknown[]>(event: TEvent<Args>, handler: (...args: NoInfer<Args>) => void): void => {
      // Removing first keeps each handler registered once, although binding is repeated on every
      // connection and after the guide. The methods must be passed as they are: a fresh arrow
      // function would never match the one to remove.
      event.off(handler, this);
      if (isOn) event.on(handler, this);
    };
    const { event } = rally;
    bind(event.playerInfoArrive, this.mgr2ui_onPlayerInfoArrive);
    bind(event.currentDomainsUpdate, this.mgr2ui_onDomainsUpdate);
    bind(event.tracksUpdate, this.mgr2ui_onTracksUpdate);
    bind(event.refreshAwards, this.mgr2ui_onTrackAwardsRefresh);
    bind(event.workerStateUpdate, this.updateBaseInfo);
    bind(event.mushroomCountUpdate, this.updateBaseInfo);
    bind(event.usePotionUpdate, this.updateBaseInfo);
    bind(event.awardSettled, this.mgr2ui_onAwardSettled);
    bind(event.changeDomainsScene, this.mgr2ui_onChangeDomainsScene);
    bind(event.supportTimes, this.mgr2ui_onSupportTimes);
    bind(event.onSupportResult, this.mgr2ui_onSupportResult);
    bind(event.invitationLost, this.onRefused);
    bind(event.initGuide, this.mgr2ui_onGuideInit);
    bind(event.guideFinish, this.mgr2ui_onGuideFinish);
    bind(MushroomInfoEvent, this.onMushroomInfoEvent);
  }

  /**
   * Also called directly when the guide ends, to load the configuration and the room again over
   * the same connection.
   */
  private mgr2ui_onNetConnect(): void {
    this.toggleEventBind(true);
    rally.reqRallyConfig();
    void rally.reRoomInfo();
  }

  /**
   * Picks the first case that fits: the pulling is over, a card leads to another ground, the
   * player has a ground of their own, or there is nowhere to go and the rally closes. The order
   * matters, since a card must not open a ground once only the rewards are left.
   */
  private mgr2ui_onPlayerInfoArrive(): void {
    const card = this.queryObj;
    RedDotManager.instance.setRedDotCount('game,miboRally,orderFinish', 0);
    if (utils.judgeIsInvalidInSettle()) {
      this.showSettled();
      // A card for the player's own fid doesn't pass this test. It falls through to the next case,
      // where it is dropped and the own ground is loaded.
      openDialog(resConfig.award);
    } else if (card && card.forWhom !== rally.selfFid) {
      void rally.reqDomainsInfo(card.whoseGround, card.roomId);
      this.guideManager.hide();
    } else if (rally.ownerInfo) {
      this.queryObj = undefined;
      this.supportNode.close();
      rally.home();
      void rally.reqDomainsInfo(rally.selfFid, rally.roomId);
    } else rally.exit();
  }

  private mgr2ui_onDomainsUpdate(): void {
    Log.Info('领地更新了!');
    this.field.showGround();
    this.buttons.updateViewState(rally.isHome);
    this.counters.updateTimes();
    // If a record is lacking, stop here, so that neither the buttons nor the invitation panel
    // appear over a ground that can't be described.
    if (!this.updateSceneInfo()) return;
    if (rally.isHome && rally.guideStep === MiboRallyNewGuideStepE.ready_finish) {
      rally.finishGuide();
      // Another visit follows at once, and its ground would remove the tractor. So the refresh comes after that.
      this.scheduleOnce(() => rally.reqRefreshAwards(), 0);
    }
    // With a card pending, the panel takes the place of the buttons, and the number of cheers left
    // is requested. The answer arrives in mgr2ui_onSupportTimes, which fills the panel.
    if (!this.queryObj) this.buttons.toggleBtnNodeActive(true);
    else {
      this.supportNode.open();
      rally.reqSupportInfo();
    }
  }

  /** Gives false if there is nothing to show. */
  private updateSceneInfo(): boolean {
    const { selfRallyPlayInfo: own, currentDomains: ground, isHome } = rally;
    // The player's own record is needed even on a visit, because the worker counts come from it.
    if (!own || !ground) {
      Log.Warn(own ? '无当前信息' : '无玩家信息');
      return false;
    }
    const { owner } = ground;
    this.lordHeadNode.node.active = !isHome;
    if (isHome) this.planetLightSign.setPlanetInfo(own);
    else if (owner) {
      this.lordHeadNode.setPlayerInfo(owner, this.atlasComp);
      this.planetLightSign.setRoughPlanetInfo(rally.getOncePlanetData(owner.planetId), owner);
    }
    this.myGold.init(isHome);
    // Passes every track index, so five tracks give 0, 1, 2, 3 and 4, and all of them are compared
    // with the workers.
    this.correctWorkers(ground.tracks.map((_, idx) => idx));
    return true;
  }

  private mgr2ui_onTracksUpdate(ownerFid: string, indexes: number[]): void {
    // News about a ground that isn't on the screen is dropped, because the indexes would hit the
    // tracks of the wrong ground.
    if (!rally.isShown(ownerFid)) return;
    this.field.updateTracks(indexes);
    this.correctWorkers(indexes);
  }

  /** The message about a track may come before the one about the workers who pull there. */
  private correctWorkers(indexes: number[]): void {
    for (const idx of indexes) {
      const track = rally.currentDomains?.tracks[idx];
      for (const worker of rally.selfRallyPlayInfo?.animals ?? []) {
        if (!worker.atWhoseGround) worker.status = AnimalStatus.Free;
        if (track && utils.isWorkerInTrack(worker, track)) worker.status = AnimalStatus.Working;
      }
    }
    // Must follow the loop, because the counters count workers by the status that was just written
    // into the shared records.
    this.updateBaseInfo();
  }

  private updateBaseInfo(): void {
    this.counters.updateBaseInfo();
  }

  private onMushroomInfoEvent(): void {
    // The counters read the amount from the manager, so it is copied there before they are
    // redrawn.
    rally.powerPropAmount = ItemDataManager.instance.getItemCount(ItemId.Mushroom);
    this.updateBaseInfo();
  }

  private mgr2ui_onTrackAwardsRefresh(ownerFid: string, indexes: number[]): void {
    if (!rally.isShown(ownerFid)) return;
    this.updateBaseInfo();
    this.field.sow(indexes);
    // On a visit, an open dialog about a track would go on describing an item that has just been
    // replaced, so it is closed with a toast. At home it may stay open.
    if (rally.isHome || !pops.isPopExist(resConfig.trackInfoPop)) return;
    pops.close(resConfig.trackInfoPop);
    tell('当前物品已被刷新');
  }

  private mgr2ui_onAwardSettled({ awardCnt }: RS2C_NotifySettleAward): void {
    this.myGold.init(rally.isHome);
    openDialog(resConfig.itemNewPop, { item_name: chineseConfig.itemName, item_count: awardCnt, sp: this.goldIconUI });
  }

  /**
   * Only starts the slide. The field asks for the new ground itself when the slide has ended.
   */
  private mgr2ui_onChangeDomainsScene(ownerFid: string): void {
    this.field.slideTo(ownerFid);
  }

  private mgr2ui_onSupportTimes(allowance: RS2C_GetMyCheerInfoAck): void {
    // The answer may come after the card was dealt with, and must not open the choice again.
    if (!this.queryObj) return;
    this.buttons.toggleBtnNodeActive(false);
    this.supportNode.allow(allowance);
  }

  private onTouchSupportBtn(): void {
    // Keeps the card in a local, because dropInvitation clears the field before the request is
    // sent. A second tap then finds no card and does nothing.
    const card = this.queryObj;
    if (!card) return;
    this.dropInvitation();
    rally.reqCheer(card);
  }

  private onTouchCancelSupportBtn(): void {
    this.dropInvitation();
    // Declining sends no request, so there is no result to wait for and the way home is offered at
    // once.
    this.judgeGuideAfterSupport();
  }

  /**
   * Ends the invitation but leaves the panel open, since it still has to show the way home. Late
   * answers about the card are ignored from here on, because they check queryObj first.
   */
  private dropInvitation(): void {
    this.queryObj = undefined;
    rally.isInvitedIn = false;
    this.supportNode.stopPulse();
  }

  private mgr2ui_onSupportResult(success: boolean): void {
    if (success) this.field.playTrackSupportAni();
    // Success and failure both lead to the way home. The half second gives the cheering on the
    // tracks time to be seen.
    this.scheduleOnce(this.judgeGuideAfterSupport, 0.5);
  }

  private judgeGuideAfterSupport(): void {
    if (rally.selfRallyPlayInfo) this.supportNode.showWayHome();
    else {
      Log.Warn('无用户信息，直接退出');
      rally.exit();
    }
  }

  private onTouchSupportBackBtn(): void {
    if (!rally.roomId) {
      rally.exit();
      return;
    }
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => {
      // The callback runs later, from the transition layer, and the screen may have been destroyed
      // by then.
      if (!this.isValid) return;
      this.supportNode.close();
      this.field.resetTracks();
      // If the record never comes, the player can try the way home again.
      this.buttons.toggleBtnNodeActive(true);
      rally.reqSelfPlayInfo();
    });
  }

  /** The card can't be answered: the server refuses to send its ground, or how many cheers the player has left. */
  private onRefused(): void {
    // A refusal that arrives after the answer changes nothing, so it can't close the panel that
    // offers the way home.
    if (!this.queryObj) return;
    this.dropInvitation();
    this.supportNode.close();
    // A newcomer's guide has waited for the card's answer.
    if (rally.roomId) rally.reqSelfPlayInfo();
  }

  private mgr2ui_onGuideInit(isOn: boolean): void {
    const { guideManager: guide, buttons, field } = this;
    // The guide's component may already be destroyed when this event arrives.
    if (!guide.isValid) return;
    if (!isOn) {
      guide.hide();
      return;
    }
    const { exchangeBtn, refreshBtn } = buttons;
    // The guide gets the real track widgets and buttons to point at. If it can't go on, the player
    // is told why and taken out of the rally.
    void guide.showGuide({ tracks: field.currentTrackItemArray, exchangeBtn, refreshBtn }, (reason) => {
      tell(`引导失败${reason}`);
      this.leave();
    });
  }

  private mgr2ui_onGuideFinish(): void {
    // While a card is pending the screen shows another player's ground, and reloading the room now
    // would interrupt that visit.
    if (this.queryObj) return;
    this.mgr2ui_onNetConnect();
    this.mgr2ui_onGuideInit(false);
  }
}
