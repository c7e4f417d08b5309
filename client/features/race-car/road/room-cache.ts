import { Log } from '#core/log';
import { deviceStorage } from '#core/save/device-storage';
import { RaceCarDataMgr, type RoomInfo } from '../race-car-data-mgr';

const cacheKey = 'race-car-room';

function keyNow(): string | undefined {
  const { activityId } = RaceCarDataMgr.instance;
  return activityId === undefined ? undefined : `${cacheKey}${activityId}`;
}

/** The drivers' fuel as this device last showed it, by user id. Undefined if there is no record, or a broken one. */
export function getRecordRoomInfo(): Map<string, number> | undefined {
  const key = keyNow();
  try {
    const text = key && deviceStorage.get(key);
    if (!text) return undefined;
    const { runWays }: RoomInfo = JSON.parse(text);
    return new Map(runWays.map(({ user }) => [user!.userId, Math.max(0, Number(user!.score) || 0)]));
  } catch (error) {
    Log.Warn('拉力赛缓存无效', error);
    return undefined;
  }
}

export function recordRoomInfo({ runWays, maxGasoline, claimedList, isSettlement, code }: RoomInfo): void {
  const key = keyNow();
  try {
    if (key) deviceStorage.set(key, JSON.stringify({ code, runWays, maxGasoline, claimedList, isSettlement }));
  } catch (error) {
    Log.Warn('拉力赛缓存写入失败', error);
  }
}
