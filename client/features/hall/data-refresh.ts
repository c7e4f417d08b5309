import { throttlingRun } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { Log } from '#core/log';
import { AddressDataManager } from '#core/player/address-data-manager';
import { getDayEndTime } from '#core/save/items';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Component, events } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { UserDataManager } from '#net/user-data-manager';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { CheckFlyItemToCollectionIconEvent } from './hall.api';
import { checkNotice } from './notice/notice';

const DAY = 86_400;
/** Seconds around midnight in which only `DayWatch` asks, at a moment of its own: all players come back then. */
const RUSH = 10;

/** Brings what the client knows up to date whenever the hall is seen again. */
export class DataRefresh extends Component {
  readonly requestData = throttlingRun(() => this.refresh(), 1000);

  protected override onEnable(): void {
    const left = getDayEndTime();
    if (left > RUSH && left < DAY - RUSH) void this.requestData();
  }

  private async refresh(): Promise<void> {
    try {
      await GameModelDataManager.instance.getServerGameModel(true);
      CheckFlyItemToCollectionIconEvent.emit();
      await AddressDataManager.instance.loadCfg();
      await ItemDataManager.instance.loadDropCfg();
      await ItemDataManager.instance.reqItems();
      void UserDataManager.instance.getSettingInfo();
      await checkNotice();
      await ActivityDataMgr.instance.reqActivityStatus();
    } catch (error) {
      Log.Error('请求基础数据失败', error);
    }
    events.emit(EMITKEY.HIDEMASKLAYER);
    events.emit(EMITKEY.MAINUPDATEUI);
  }
}
