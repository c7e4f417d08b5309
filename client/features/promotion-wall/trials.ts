import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { machine } from '#engine';

export enum JumpRewardState {
  Idle = 0,
  /** The player has opened the other game, and the time of the trial runs. */
  WaitCD = 1,
  Finish = 2,
  Rewarded = 3,
}

interface JumpRewardRecord {
  appID: string;
  id: string;
  status: JumpRewardState;
  /** In seconds of the device's clock. */
  finishTime: number;
}

const now = (): number => machine().date() / 1000;
const all = () => getItem<{ cacheMap: Record<string, JumpRewardRecord> }>(STORAGEKEY.CPSJumpRewardCache)?.cacheMap;

/** How far the player has come in trying a game. */
export function trialOf(appID: string): JumpRewardState {
  const { status = JumpRewardState.Idle, finishTime = 0 } = all()?.[appID] ?? {};
  return status === JumpRewardState.WaitCD && finishTime <= now() ? JumpRewardState.Finish : status;
}

export function setTrial(appID: string, status: JumpRewardState, seconds = 0): void {
  if (!appID) return;
  const record: JumpRewardRecord = { appID, id: '', status, finishTime: now() + seconds };
  setItem(STORAGEKEY.CPSJumpRewardCache, { cacheMap: { ...all(), [appID]: record } });
}

export function trialTip(seconds: number): string {
  const [minutes, rest] = [Math.floor(seconds / 60), seconds % 60];
  const duration = minutes === 0 ? `${rest}秒` : rest === 0 ? `${minutes}分钟` : `${minutes}分${rest}秒`;
  return `试玩${duration}，返回即可领取`;
}
