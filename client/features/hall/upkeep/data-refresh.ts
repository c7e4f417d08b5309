import { inTime } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { TEvent } from '#core/events/t-event';
import { use } from '#core/feature';
import { AddressDataManager } from '#core/player/address-data-manager';
import { getDayEndTime } from '#core/save/items';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { SECONDS_A_DAY } from '#core/time/dates';
import { Component, events, machine, type Node } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { mustKnow } from '#net/must-know';
import { PATIENCE } from '#net/server';
import { UserDataManager } from '#net/user-data-manager';
import { SECOND } from '#schema/times';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { Friends } from '../../friends/friends.api';
import { Mail } from '../../mail/mail.api';
import { Planet } from '../../planet/planet.api';
import { CheckFlyItemToCollectionIconEvent } from '../hall.api';
import { requestNotice } from '../notice/notice';

/** The hall is up to date with the server. */
export const DataRefreshedEvent = new TEvent();

/** A return to the hall asks nothing this close to midnight, in seconds: `DayWatch` spreads the questions. */
const RUSH = 10;
/** The shortest time from one refresh to the next. */
const PAUSE = SECOND;

const learnSwitches = mustKnow(() => GameModelDataManager.instance.getServerGameModel(true));
/** A table may take very long to load. The rest waits no more than ten seconds for it. */
const learnTables = mustKnow(async () => {
  const tables = [AddressDataManager.instance.loadCfg(), ItemDataManager.instance.loadDropCfg()];
  return (await inTime(PATIENCE, Promise.all(tables))).every(Boolean);
});
const learnNotice = mustKnow(requestNotice);

/** Brings the client's data up to date: at the start, and whenever the hall is shown again. */
export class DataRefresh extends Component {
  /** Not active while a feature takes the hall's place. Then nothing is asked, and no notice comes. */
  commonUI!: Node;

  private isStarted = false;
  private lastUpdateTime = Number.NEGATIVE_INFINITY;

  readonly requestData = (): void => {
    const now = machine().date();
    if (this.commonUI.active && Math.abs(now - this.lastUpdateTime) >= PAUSE) void this.refresh(now);
  };

  protected override onEnable(): void {
    const left = getDayEndTime();
    if (!this.isStarted || (left > RUSH && left < SECONDS_A_DAY - RUSH)) this.requestData();
    this.isStarted = true;
  }

  private async refresh(begun: number): Promise<void> {
    await learnSwitches();
    this.lastUpdateTime = begun;
    CheckFlyItemToCollectionIconEvent.emit();
    void use(Planet)?.reqOpenStatus();
    // There may be new mails and friend requests. The rewards of an activity that has ended come by mail, too.
    void use(Mail)?.getMailSetRed(true);
    use(Friends)?.reqGetApproveList(true);
    await learnTables();
    await ItemDataManager.instance.learnItems();
    void UserDataManager.instance.getSettingInfo();
    await learnNotice();
    await ActivityDataMgr.instance.reqActivityStatus();
    events.emit(EMITKEY.HIDEMASKLAYER);
    events.emit(EMITKEY.MAINUPDATEUI);
    DataRefreshedEvent.emit();
  }
}
