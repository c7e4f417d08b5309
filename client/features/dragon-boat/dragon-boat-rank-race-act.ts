import { reportTACommon } from '#core/analytics/analytics';
import { throttlingRun } from '#core/calls';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig, type ResStruct } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { DateManager, today } from '#core/time/date-manager';
import {
  type ActEventConfig,
  EActEntranceContainerType,
  EActEventState,
  EActPriority,
  EActSceneType,
  EActState,
  EActType,
} from '#live/act/act-config';
import { DynamicAct } from '#live/act/dynamic-act';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { mustKnow } from '#net/must-know';
import { ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { EPlanetTipType, MainPlanetClickEvent, Planet } from '../planet/planet.api';
import {
  DragonBoatPreviewPop,
  DragonBoatRaceUI,
  DragonBoatRankPop,
  DragonBoatWelcomePop,
  ENTRANCE,
  FOLDER,
} from './dialogs';
import { DragonBoatDataMgr, EDragonBoatActivityMaskValue } from './dragon-boat-data-mgr';

const { Pre, Effective, Settle } = EActivityStatus;
const { DragonBoatRaceSettle, DragonBoatRaceWelcome } = EActPriority;
/** The player's zongzi when the red dot for new ones was last lit. */
const MARKED = 'KeyOfDragonMoonLastMoonCakeAmount';

const race = DragonBoatDataMgr.instance;
const dialogs = PopManagerNew.instance;
const report = (action: number): void => reportTACommon('dragon_click', { action });

/** Leads members of a guild to the race. If they have no room yet, it leads to the daily game. */
export function openRaceOrGame(hasRoom: boolean): void {
  if (hasRoom) openDialog(DragonBoatRaceUI);
  else openDialog(ResConfig.nothingPop, { gameType: GAMETYPE.GAMEDAILY });
}

/** The race's entrance in the hall. It keeps the race's data up to date. No dialog pops up by itself. */
export class DragonBoatRankRaceAct extends DynamicAct {
  readonly actType = EActType.DragonBoatRace;
  readonly activityType = EActivityType.DragonBoatActivity;
  override readonly entranceShowInPre = true;
  override readonly entranceShowInSettle = true;
  override readonly entranceConfigs = [this.entrance(ENTRANCE, EActEntranceContainerType.TopRight, 12)];
  readonly resIconUrl = `${FOLDER}/image/icon`;
  protected override readonly firstThings = {
    type: ItemType.dragonBoatScore,
    icon: this.resIconUrl,
    count: 5,
    bit: EDragonBoatActivityMaskValue.isReturnPlayerGetResItem,
    mask: () => race.maskValueMgr,
  };

  /** The day and the phase in which the player last tapped the entrance. */
  private enteredIn = '';

  private readonly learnOwnRace = mustKnow(() => race.reqDragonRacePlayerInfo().then(() => true));
  private readonly learnRace = mustKnow(async () => {
    if (this.status !== Effective && this.status !== Settle) return true;
    const isOver = this.actStatusInfo!.endTime < DateManager.instance.serverSeconds;
    const room = isOver ? undefined : await race.askRoom();
    // The server returns yesterday's room only until it is asked for the zongzi. So the room must be here first.
    if (room?.failure && ['unanswered', 'unreadable'].includes(room.failure.kind)) return false;
    await this.learnOwnRace();
    return room ?? true;
  });
  private readonly checkActivityStatus = throttlingRun(this.learnRace, 2 * SECOND);

  override enterScene(): void {
    if (this.actState !== EActState.Active) return;
    this.checkActivityStatus();
    this.checkRedDot();
  }

  override updateActState(scene: EActSceneType): EActState {
    return scene === EActSceneType.MainScene ? this.actState : EActState.Inactive;
  }

  override onClickEntrance(): boolean {
    if (this.actState !== EActState.Active) return false;
    this.enteredIn = this.period;
    const inPlanet = use(Planet)?.inPlanet;
    if (this.status === Pre) {
      report(1);
      openDialog(DragonBoatPreviewPop);
    } else if (this.status === Settle) {
      report(30);
      if (inPlanet || race.getRaceInfo().totalZongZiCount > 0) openDialog(DragonBoatRaceUI);
      else openDialog(ResConfig.activitySettle);
    } else if (inPlanet) openRaceOrGame(race.checkTodayState() || Boolean(race.getRoomInfo()?.teams.length));
    else {
      MainPlanetClickEvent.emit({ isForce: true, tipType: EPlanetTipType.activity, closeCb: () => report(24) });
      report(2);
    }
    return true;
  }

  /** Runs only if `eventConfigs` names a settlement or a welcome. Today it names neither. */
  override async onFocus(event: ActEventConfig): Promise<void> {
    if (this.isGetResItem && event.priority === DragonBoatRaceSettle)
      await openDialog(DragonBoatRaceUI, { roomInfo: race.getRoomInfo() }, { inTurn: true }).closed;
    else if (this.isGetResItem && event.priority === DragonBoatRaceWelcome)
      await openDialog(DragonBoatWelcomePop, {}, { inTurn: true }).closed;
    this.onUnFocus(event);
  }

  override onUnFocus(event: ActEventConfig): void {
    if ([DragonBoatRaceSettle, DragonBoatRaceWelcome].includes(event.priority)) event.state = EActEventState.Focused;
    super.onUnFocus(event);
  }

  protected override onActInfoStatusToEffective(): void {
    void ActivityDataMgr.instance.reqActivityInfo(this.activityType);
    this.beginDay([DragonBoatRankPop]);
  }

  protected override onActInfoStatusToSettle(): void {
    this.beginDay([DragonBoatRankPop, race.resConfig.DragonBoatAwardPop]);
  }

  private get period(): string {
    return `${today()} ${this.status}`;
  }

  /**
   * Closes yesterday's race, with the dialogs on it. After a phone has slept, the game hears of the new day a little
   * late. A race that the player has opened by then stays, or its settlement would be lost.
   */
  private beginDay(onTop: readonly ResStruct[]): void {
    this.checkActivityStatus();
    if (this.enteredIn === this.period || !dialogs.isPopExist(DragonBoatRaceUI)) return;
    for (const res of [DragonBoatRaceUI, ...onTop]) dialogs.close(res);
  }

  private checkRedDot(): void {
    const zongzi = race.getRaceInfo().totalZongZiCount;
    const isNews = race.getAwardCanGetNum() === 0 && zongzi > Number(getItem(MARKED));
    if (isNews) setItem(MARKED, `${zongzi}`);
    RedDotManager.instance.setRedDotCount('game,moonDragonBoatUpdate', Number(isNews));
  }
}
