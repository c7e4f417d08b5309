/*
 * Ties the card activity to the main scene: which entrance is shown, what happens when the act
 * gets its turn, and what is closed when the activity changes state. State changes come in through
 * the onActInfoStatus methods, turns through onFocus, and friends' links through ShareCardInEvent.
 * They all work on the one CardDataMgr, whose eventMgr carries news to views that are already
 * open.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { sleep } from '#core/calls';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import {
  type ActEntranceConfig,
  type ActEventConfig,
  EActEntranceContainerType,
  EActEventState,
  EActPriority,
  EActSceneType,
  EActState,
  EActType,
} from '#live/act/act-config';
import { DynamicAct } from '#live/act/dynamic-act';
import { EActivityType } from '#messages/activity';
import { ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { ShareCardInEvent } from '../../hall/hall.api';
import { CardDataMgr, ECardActivityMaskValue } from '../manager/card-data-mgr';
import { popConfig } from '../pop-config';

const { CardCollectWelcome, CardShareGain, CardCollectEntrance } = EActPriority;
const { seasonMainPop, gift, packageDetail, detail, starBox, gain, gainShare } = popConfig;

/** From this season on the entrance is a small one in the corner. */
export const FIRST_SMALL_ENTRANCE = 125;

const isPanelOpen = (): boolean => PopManagerNew.instance.isPopExist(seasonMainPop);

/** Follows the seasons: shows the entrance, opens the album for a friend's link, and closes it when the season ends. */
export class CardCollectAct extends DynamicAct {
  readonly actType = EActType.CardCollect;
  readonly activityType = EActivityType.CardActivity;
  override readonly actSwitchKey = 'card_collection_tab';
  override readonly eventConfigs = [
    this.event(CardCollectWelcome, '活动开始弹窗'),
    this.event(CardShareGain, '分享获得的卡牌'),
    this.event(CardCollectEntrance, '切换入口形态'),
  ];
  override readonly entranceConfigs = [
    this.entrance('card/prefab/main-btn-card', EActEntranceContainerType.BottomCenter, 1),
    this.entrance('card/prefab/main-btn-card-s', EActEntranceContainerType.TopLeft, 12),
  ];

  private readonly manager = CardDataMgr.instance;
  protected override readonly firstThings = {
    type: ItemType.Card,
    icon: 'card/image/ui/card-common-icon',
    bit: ECardActivityMaskValue.isReturnPlayerGetResItem,
    // A function, so the mask is fetched from the manager at each call and not fixed when this
    // field is set.
    mask: () => this.manager.maskValueMgr,
  };
  /**
   * The season seen last. 0 means that none has been followed yet.
   */
  private seasonId = 0;
  private isChangingEntrance = false;

  override initAct(): Promise<void> {
    ShareCardInEvent.on(this.onGetShareCardInfo, this);
    return super.initAct();
  }

  override getActEntranceContainerConfig(scene: EActSceneType): ActEntranceConfig | undefined {
    if (this.actState === EActState.Inactive || scene !== EActSceneType.MainScene) return undefined;
    // Season 124 gets index 0, the large entrance at the bottom. Season 125 and later ones get
    // index 1, the small one at the top left.
    return this.entranceConfigs[this.manager.activityId >= FIRST_SMALL_ENTRANCE ? 1 : 0];
  }

  override onClickEntrance(): void {
    reportTACommon('icon_click', { icon_id: 12 });
    // The tables may still be loading, or have failed.
    if (!this.manager.isCfgLoaded) return void this.manager.loadCfg();
    // Reached only with the tables loaded. A tap that merely starts the loading counts as a click
    // on the icon but not as a panel shown, and the player has to tap again.
    reportTACommon('card_mainpanel_show', { action: 1 });
    openDialog(seasonMainPop);
  }

  /**
   * Handles one turn of the act. An event whose condition no longer holds matches no branch and
   * goes straight to onUnFocus, so it doesn't hold up the queue.
   */
  override async onFocus(event: ActEventConfig): Promise<void> {
    if (event.priority === CardCollectEntrance) {
      await this.changeEntrance();
      event.state = EActEventState.Focused;
    } else if (event.priority === CardCollectWelcome && this.isGetResItem) {
      await openDialog(seasonMainPop, {}, { inTurn: true }).closed;
    } else if (event.priority === CardShareGain && this.manager.checkShareCardCanSend()) {
      if (isPanelOpen()) this.manager.eventMgr.onCheckShareCardArrive.emit();
      else openDialog(seasonMainPop);
      // Keeps the turn until the album is closed, no matter if it was opened here or stood open
      // before.
      await PopManagerNew.instance.whenClosed(seasonMainPop);
    }
    this.onUnFocus(event);
  }

  protected override getEntranceBlockState(scene: EActSceneType): boolean {
    return super.getEntranceBlockState(scene) || this.isChangingEntrance;
  }

  protected override onActInfoStatusToEffective(): void {
    const { manager } = this;
    // The season is followed without waiting for learnCards, so a slow answer there doesn't delay
    // closing the old season's panels.
    manager.init();
    this.followSeason(manager.activityId);
    void manager.learnCards();
  }

  /** A phone that was asleep may skip the settlement, and come straight to the preview of the next season. */
  protected override onActInfoStatusToPre(): void {
    this.onActInfoStatusToClose();
  }

  protected override onActInfoStatusToSettle(): void {
    this.onActInfoStatusToClose();
  }

  protected override onActInfoStatusToClose(): void {
    // Set before the panels close. From here on getActEntranceContainerConfig offers no entrance,
    // and onGetShareCardInfo ignores links.
    this.actState = EActState.Inactive;
    this.actFinish();
  }

  private followSeason(seasonId: number): void {
    const before = this.seasonId;
    this.seasonId = seasonId;
    // There is nothing to tidy up for the first season after the start, nor when the same season
    // is reported again.
    if (before === 0 || before === seasonId) return;
    this.actFinish();
    // Compares the two kinds of entrance, not the seasons. From 124 to 125 the sides are false and
    // true, so the entrance is made anew; from 125 to 126 both are true, and it stays.
    if (before >= FIRST_SMALL_ENTRANCE !== seasonId >= FIRST_SMALL_ENTRANCE) void this.changeEntrance();
    // Sent once the old season's dialogs are closed. The large entrance listens to it to load the
    // figure of the new season.
    this.manager.eventMgr.onActSeasonChange.emit();
  }

  /** Takes the entrance away for a moment, so that the hall makes it anew. */
  private async changeEntrance(): Promise<void> {
    this.isChangingEntrance = true;
    await sleep(1.5 * SECOND);
    this.isChangingEntrance = false;
  }

  private actFinish(): void {
    // Players who didn't have the album open get no message.
    if (this.closeActPop()) tell('活动已结束~');
  }

  private closeActPop(): boolean {
    // The season panel stands for the whole group: while it isn't open, the dialogs below are left
    // alone.
    if (!isPanelOpen()) return false;
    for (const res of [
      seasonMainPop,
      ResConfig.universalRulePop,
      gift,
      packageDetail,
      detail,
      starBox,
      gain,
      gainShare,
    ]) {
      PopManagerNew.instance.close(res);
    }
    return true;
  }

  private onGetShareCardInfo(query: Record<string, string>, isColdStart: boolean): void {
    // Links count only while the activity runs. This comes before checkGainCard, so a link outside
    // that time leaves no trace in the manager.
    if (this.actState !== EActState.Active) return;
    this.manager.checkGainCard(query);
    if (isColdStart || !this.manager.checkShareCardCanSend()) return;
    // Acts get no turn while a dialog is open, so a panel that is open is told at once.
    if (isPanelOpen()) this.manager.eventMgr.onCheckShareCardArrive.emit();
    // Asked for even if the open panel has just been told. When the turn comes, onFocus checks
    // again whether a shared card is waiting, and gives the turn back if not.
    this.requestFocus(CardShareGain);
  }
}
