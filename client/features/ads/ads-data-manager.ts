import { EMITKEY } from '#core/events/emit-key';
import { EventSystem } from '#core/events/event-system';
import { readRecord, writeRecord } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { DateManager } from '#core/time/date-manager';
import { SECONDS_A_DAY } from '#core/time/dates';
import { LoginEvent } from '#net/login';
import type { AdsBuyData } from './ads.api';

const nothing: AdsBuyData = { type: 0, end: 0 };
const THIRTY_DAYS = 30 * SECONDS_A_DAY;

/** Whether the player has bought a time without videos. The server tells it with each login, and after a purchase. */
export class AdsDataManager {
  /** Undefined until a login, or until it is read from the device. A run that keeps its session has no login. */
  private bought?: AdsBuyData;

  constructor() {
    LoginEvent.on(({ free_ad }) => void this.setAdsBuyData(free_ad));
  }

  /** Reads the purchase that is stored on the device. */
  getAdsBuyData(): AdsBuyData {
    this.bought = readRecord<AdsBuyData>(STORAGEKEY.AdsBuyData) ?? nothing;
    return this.bought;
  }

  setAdsBuyData(bought?: AdsBuyData | null): AdsBuyData {
    this.bought = bought ?? nothing;
    writeRecord(STORAGEKEY.AdsBuyData, this.bought, THIRTY_DAYS);
    EventSystem.instance.sendEvent(EMITKEY.AdBuyUpdate);
    return this.bought;
  }

  checkAdFree(): boolean {
    const { type, end } = this.bought ?? this.getAdsBuyData();
    return type > 0 && end > DateManager.instance.serverSeconds;
  }
}
