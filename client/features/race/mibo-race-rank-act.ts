import { OnDayPassedEvent } from '#core/events/event-bus';
import { use } from '#core/feature';
import { checkBackFlowFirstDay } from '#core/player/player';
import { setUserSetting, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { DateManager } from '#core/time/date-manager';
import { getDayZeroDateByYYYYMMDDStr, getDayZeroTime } from '#core/time/dates';
import { EActEventState, EActPriority, EActSceneType, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';
import { MsgMarkerManager } from '#net/msg-marker-manager';
import { mustKnow } from '#net/must-know';
import type { RaceBoard } from '#schema/race';
import { DAY } from '#schema/times';
import { catchUp } from '#ui/reward/catch-up';
import { Mail } from '../mail/mail.api';
import { RaceInfoType } from './dialogs';
import { openMiboRace } from './open-mibo-race';
import { afterRace, isOwn, noRace, RaceDataManager } from './race-data-manager';

const { MiboRaceRankEnd, MiboRaceGetCarrot, WatchMiboRaceDailyRank } = EActPriority;
const { None, Blocking, WaitFocus, Focusing } = EActEventState;

/** A final board is shown up to this many days after its race. */
const OLDEST = 3;

/** After a race has ended, shows its final board in the hall, and then the carrots that it brought. */
export class MiboRaceRankAct extends BaseAct {
  readonly actType = EActType.RaceRank;
  override readonly eventConfigs = [
    // Players see a season's end from the menu. This event only holds other dialogs back during a check.
    this.event(MiboRaceRankEnd, '咪波咪波竞赛赛季结算'),
    this.event(MiboRaceGetCarrot, '咪波咪波竞赛获得胡萝卜'),
    this.event(WatchMiboRaceDailyRank, '咪波咪波竞赛查看前一天排名'),
  ];

  override initAct(): Promise<void> {
    OnDayPassedEvent.on(this.onDayPassed, this);
    return this.checkActFocus();
  }

  override enterScene(scene: EActSceneType): void {
    this.updateActState(scene);
  }

  /** Looks at the switch each time, because the server's switches may come after the hall. */
  override updateActState(scene: EActSceneType): EActState {
    this.actEntranceVisible = scene === EActSceneType.MainScene;
    const isOn = this.actEntranceVisible && GameModelDataManager.instance.isOpen('raceOpen');
    this.actState = isOn ? EActState.Active : EActState.Inactive;
    return this.actState;
  }

  override onClickEntrance(scene: EActSceneType): void {
    if (scene === EActSceneType.MainScene) void openMiboRace();
  }

  private onDayPassed(): void {
    void this.checkActFocus();
  }

  /** Holds all pop-ups back until the server has said whether the race has news, or the first requests have failed. */
  private async checkActFocus(): Promise<void> {
    const guards = [MiboRaceRankEnd, WatchMiboRaceDailyRank].map((priority) => this.getEventByType(priority)!);
    if (guards.some(({ state }) => [Blocking, WaitFocus, Focusing].includes(state))) return;
    for (const guard of guards) guard.state = Blocking;
    await Promise.all([RaceDataManager.instance.learnSeason(), this.learnHistory(), this.learnSettlement()]);
    for (const guard of guards) if (guard.state === Blocking) guard.state = None;
  }

  private readonly learnHistory = mustKnow(async () => {
    const races = RaceDataManager.instance;
    const board = await races.fetchBoard();
    if (!board) return false;
    const kept = races.getRaceInfo();
    // Today's race may have begun on another device. Then this device has still kept an old one.
    const { race_id, race_uid } = board;
    const known = kept.race_uid === race_uid ? kept : { ...noRace(), race_id, race_uid };
    races.setRaceInfo(board.over ? afterRace(board) : { ...known, played: board.list.length > 0 });
    if (!board.over || userSetting.read_match_award === board.race_id) return true;
    // The server has paid the prizes, whether the board shows or not.
    catchUp();
    if (ageOf(board) <= OLDEST && !checkBackFlowFirstDay()) this.offer(board);
    else void setUserSetting('read_match_award', board.race_id);
    return true;
  });

  private readonly learnSettlement = mustKnow(async () => {
    const races = RaceDataManager.instance;
    if (!(await MsgMarkerManager.instance.getMsgMarker())) return false;
    if (!races.checkHasSettleTodo()) return true;
    if (!(await races.settlement())) return false;
    // The server has paid the season's prizes at midnight.
    catchUp();
    return true;
  });

  private offer({ race_id, race_uid, list }: RaceBoard): void {
    const board = { race_uid, list, type: RaceInfoType.Yesterday };
    const count = list.find(isOwn)?.exp ?? 0;
    this.popUp(
      WatchMiboRaceDailyRank,
      ResConfig.raceRankPop,
      () => board,
      () => {
        void setUserSetting('read_match_award', race_id);
        // The carrots follow only a board that the player has seen. A board that can't load comes again later.
        if (count > 0) this.popUp(MiboRaceGetCarrot, ResConfig.raceStartPop2, () => ({ settlement: true, count }));
      },
    );
    void use(Mail)?.getMailSetRed(true);
  }
}

/** The age of a race in days. A race without a date is very old. */
function ageOf({ race_id }: RaceBoard): number {
  const midnight = getDayZeroTime(DateManager.instance.serverTime);
  return Math.round((midnight - (getDayZeroDateByYYYYMMDDStr(race_id)?.getTime() ?? 0)) / DAY);
}
