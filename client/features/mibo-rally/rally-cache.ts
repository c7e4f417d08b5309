import { Log } from '#core/log';
import { deviceStorage } from '#core/save/device-storage';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';

/** What the device remembers of one run of the rally. */
interface RallyCache {
  /** From 1 on the guide skips the rewards. */
  taskStarAmount: number;
  linkEntranceShow: boolean;
  /** The `ts` of the last cheer card that was followed. */
  shareCardTs: string;
  redPacketLastAmount: number;
}

export const rallyCacheKey = 'rally-cache-v3_0-';
const NO_RUN = 99;

const key = (): string =>
  rallyCacheKey + (ActivityDataMgr.instance.getActivityStatus(EActivityType.RallyActivity)?.activityId ?? NO_RUN);

export const createRallyCahce = (): RallyCache => ({
  taskStarAmount: 0,
  linkEntranceShow: false,
  shareCardTs: '0',
  redPacketLastAmount: 0,
});

/** Gives the defaults if the record is broken. */
export function getRallyCache(): RallyCache {
  try {
    const stored: unknown = JSON.parse(deviceStorage.get(key()) || '{}');
    return { ...createRallyCahce(), ...(typeof stored === 'object' ? stored : {}) };
  } catch {
    return createRallyCahce();
  }
}

export function setRallyCache<Field extends keyof RallyCache>(field: Field, value: RallyCache[Field]): void {
  try {
    deviceStorage.set(key(), JSON.stringify({ ...getRallyCache(), [field]: value }));
  } catch (error) {
    Log.Warn('矿场缓存保存失败', error);
  }
}
