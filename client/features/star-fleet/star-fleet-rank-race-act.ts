import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { checkBackFlowFirstDay } from '#core/player/player';
import type { ResStruct } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import {
  type ActEventConfig,
  EActEntranceContainerType,
  EActEventState,
  EActPriority,
  EActSceneType,
  EActState,
  EActType,
} from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { DynamicAct } from '#live/act/dynamic-act';
import { runMask } from '#live/activity-mask';
import { watchPlace } from '#live/watch-place';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { ReturnStatusEvent } from '#net/join-game';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { EPlanetTipType, MainPlanetClickEvent, Planet } from '../planet/planet.api';
import { Returning } from '../returning/returning.api';
import { StarFleetDataManager } from './data-manager';
import {
  dialogStarFleetSurrender,
  dialogStarFleetTask,
  HALL_ENTRANCE,
  LOBBY_ENTRANCE,
  StarFleetRankChangePop,
  StarFleetRankLadderPop,
  StarFleetRankPrePop,
  StarFleetRankRaceUI,
  StarFleetRankWelcomePop,
  StarFleetRewardPop,
} from './dialogs';
import { FLEET_DOT, StarFleetRankDataManager } from './rank-data-manager';
import { StarFleetSeasonChangeEvent } from './star-fleet.api';

const { Default, Pre, Effective, Settle } = EActivityStatus;
const { MainScene, Planet: Lobby } = EActSceneType;
const HIDDEN_ONCE = 'reflux_first_day_hide_mark';

/** Bits of the activity's mask. */
enum EStarFleetMaskValue {
  WelcomeShowed = 1,
  SettleShowed = 2,
}

const { WelcomeShowed } = EStarFleetMaskValue;
/** The race, and the dialogs that are opened from it. */
const raceDialogs = [
  StarFleetRankRaceUI,
  StarFleetRankChangePop,
  StarFleetRankLadderPop,
  StarFleetRewardPop,
  dialogStarFleetTask,
  dialogStarFleetSurrender,
];
const league = StarFleetRankDataManager.instance;

export function offerGuild(joinCb?: () => void): void {
  MainPlanetClickEvent.emit({ isForce: true, tipType: EPlanetTipType.activity, isQuickJoin: true, joinCb });
}

/** The league's entrances in the hall and in the guild's lobby. No dialog of the league pops up by itself. */
export class StarFleetRankRaceAct extends DynamicAct {
  readonly actType = EActType.StarFleetRankRace;
  readonly activityType = EActivityType.SpaceshipActivity;
  override readonly entranceShowInPre = true;
  override readonly entranceShowInSettle = true;
  override readonly entranceConfigs = [
    this.entrance(HALL_ENTRANCE, EActEntranceContainerType.TopLeft, 11),
    this.entrance(LOBBY_ENTRANCE, EActEntranceContainerType.BottomCenter, 1, Lobby),
  ];
  private readonly mask = runMask(this.activityType, [Effective, Settle], 10_000);
  /** Hidden on the first visit of players who have just come back: the hall has enough to look at for them. */
  private isHidden = false;

  override initAct(): Promise<void> {
    // The next week begins when Settle ends, so the countdown says that.
    this.timeStrSuffixMap[Settle] = this.timeStrSuffixMap[Pre];
    this.timeStrHolderMap[Settle] = this.timeStrHolderMap[Pre];
    // The hall may be open before the server has told that the player has just come back.
    ReturnStatusEvent.on(() => this.isHidden || this.enterScene(MainScene), this);
    return super.initAct();
  }

  override enterScene(scene: EActSceneType): void {
    if (scene !== MainScene) return;
    const isFirstHall = ActMaster.instance.getSceneEnterCount(MainScene) === 1;
    const isJustBack = Boolean(use(Returning)?.isReturnPlayer) && checkBackFlowFirstDay();
    this.isHidden = isFirstHall && isJustBack && !getItem(HIDDEN_ONCE);
    if (this.isHidden) setItem(HIDDEN_ONCE, 1);
  }

  override updateActState(scene: EActSceneType): EActState {
    return scene === MainScene || scene === Lobby ? this.actState : EActState.Inactive;
  }

  override async onClickEntrance(): Promise<void> {
    reportTACommon('icon_click', { icon_id: 5 });
    if (use(Returning)?.isReturnPlayer) RedDotManager.instance.setRedDotCount(FLEET_DOT, 0);
    const planet = use(Planet);
    if (this.status === Pre) openDialog(StarFleetRankPrePop);
    else if (this.status === Effective && planet?.inPlanet) {
      reportTACommon('airship', { main_page_type: planet.isNetConnected() ? 3 : 2 });
      openDialog(StarFleetRankRaceUI);
    } else if (this.status !== Default) await this.followRoom();
  }

  /** Runs only if `eventConfigs` names a settlement or a welcome. Today it names neither. */
  override async onFocus(event: ActEventConfig): Promise<void> {
    const isWelcome = event.priority === EActPriority.StarFleetWelcome;
    const show = (res: ResStruct<object>) => openDialog(res, {}, { inTurn: true, queue: res.path }).closed;
    if (checkBackFlowFirstDay()) {
      if (isWelcome) {
        RedDotManager.instance.setRedDotCount(FLEET_DOT, 1);
        this.mask()?.changeMaskValueAt(true, WelcomeShowed);
      }
    } else if (event.priority === EActPriority.StarFleetSettle) await show(StarFleetRankRaceUI);
    else if (isWelcome && this.status === Effective) {
      this.mask()?.changeMaskValueAt(true, WelcomeShowed);
      await show(StarFleetRankWelcomePop);
    }
    this.onUnFocus(event);
  }

  override onUnFocus(event: ActEventConfig): void {
    event.state = EActEventState.Focused;
    super.onUnFocus(event);
  }

  protected override onActInfoStatusToEffective(): void {
    this.closeLastWeek();
    this.beginPhase();
    if (!this.mask()?.getValueAt(WelcomeShowed)) StarFleetSeasonChangeEvent.emit();
  }

  protected override onActInfoStatusToSettle(): void {
    this.beginPhase();
  }

  protected override getEntranceBlockState(): boolean {
    return this.isHidden;
  }

  /** Closes last week's race, if it is still open, with its dialogs. Its chests have gone into the mail. */
  private closeLastWeek(): void {
    const room = league.getRoomInfo();
    if (!room || room.actId === this.actStatusInfo?.activityId) return;
    for (const res of raceDialogs) PopManagerNew.instance.close(res);
  }

  private beginPhase(): void {
    StarFleetDataManager.instance.checkNewGachaCoinRedDot();
    // In Settle the room may hold a chest for the fleet's place, which lights the red dot of the entrance.
    void league.reqStarFleetRankRaceRoomData();
  }

  /** Players who have left their guild may still have a seat. In Settle, members of a guild may have none. */
  private async followRoom(): Promise<void> {
    const { status } = this;
    const isStillHere = watchPlace();
    await league.reqStarFleetRankRaceRoomData();
    if (!isStillHere()) return;
    const roomInfo = league.getRoomInfo();
    if (status === Effective && !roomInfo) offerGuild();
    else if (league.getIsNoSeat() || league.getIsNoPlanet()) openDialog(StarFleetRankPrePop);
    else openDialog(StarFleetRankRaceUI, { roomInfo });
  }
}
