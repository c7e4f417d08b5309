import { EMITKEY } from '#core/events/emit-key';
import { EventSystem } from '#core/events/event-system';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { DateManager } from '#core/time/date-manager';
import { LoginEvent } from '#net/login';

/** What the player bought in the partner's app: no videos for a while. */
export interface AdsBuyData {
  /** 0 nothing, 1 a week, 2 a month. */
  type: number;
  /** In seconds. */
  end: number;
}

const nothing: AdsBuyData = { type: 0, end: 0 };
const THIRTY_DAYS = 30 * 86_400;

/** Whether the player bought peace from videos. The server says so with each login, and after a purchase. */
export class AdsDataManager {
  private bought = nothing;

  constructor() {
    LoginEvent.on(({ free_ad }) => void this.setAdsBuyData(free_ad));
  }

  /** What the device remembers. */
  getAdsBuyData(): AdsBuyData {
    this.bought = getItem<AdsBuyData>(STORAGEKEY.AdsBuyData) ?? nothing;
    return this.bought;
  }

  setAdsBuyData(bought?: AdsBuyData | null): AdsBuyData {
    this.bought = bought ?? nothing;
    setItem(STORAGEKEY.AdsBuyData, this.bought, THIRTY_DAYS);
    EventSystem.instance.sendEvent(EMITKEY.AdBuyUpdate);
    return this.bought;
  }

  checkAdFree(): boolean {
    return this.bought.type > 0 && this.bought.end > DateManager.instance.serverSeconds;
  }
}
