import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { DateManager } from '#core/time/date-manager';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { MainAutoPopShowQueueMgr } from '#live/main-auto-pop-show-queue-mgr';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';

/** The hour of the day in which games cost nothing, if the server lists one. */
export const freeHour = (): number | undefined => GameModelDataManager.instance.fennixFreeHours[0];

export const checkIsFree = (): boolean =>
  ActivityDataMgr.instance.checkActivityOpen(EActivityType.FennixFreeActivity) &&
  new Date(DateManager.instance.serverTime).getHours() === freeHour();

/** In the free hour, queues its dialog to be opened in the hall, once a day. */
export function checkShowFreePop(): void {
  const greetings = MainAutoPopShowQueueMgr.instance;
  const key = ResConfig.fennixFreePop;
  greetings.isFennixFree = checkIsFree() && !getItem(STORAGEKEY.FennixFreeShow);
  if (!greetings.isFennixFree || greetings.hasFunc(key)) return;
  greetings.addFunc({
    key,
    func: () => openDialog(key, {}, { inTurn: true, onSeen: () => setItem(STORAGEKEY.FennixFreeShow, 1) }),
  });
}
