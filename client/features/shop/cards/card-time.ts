import { use } from '#core/feature';
import { PayState } from '#core/player/pay-state';
import { getTimeStringDHMS } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { Pay } from '../../pay/pay.api';

/** How long the player's card still runs, in words, up to its last second. Returns nothing when no card runs. */
export function cardTimeLeft(twoUnits: boolean): string | undefined {
  const end = PayState.instance.adFree && use(Pay)?.notAdEndTime;
  return end ? getTimeStringDHMS((end - DateManager.instance.serverSeconds) * 1000, twoUnits) : undefined;
}

export const noCardText = (): string => (use(Pay)?.isHasPaid ? '已过期' : '暂未开通');

/** The line under a card. */
export function cardTimeText(): string {
  const left = cardTimeLeft(true);
  return left ? `生效时间：${left}` : noCardText();
}
