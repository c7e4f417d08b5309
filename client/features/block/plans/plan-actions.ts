import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { openDialog } from '#ui/dialog';
import { AdActionType, AdSource, earnByVideo } from '../../ads/ads.api';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { askSure, tellChange } from '../questions/asking';

const blocks = BlockSlotDataManager.instance;
const { plans } = blocks;

/** Plays with a plan from now on, if the player agrees. */
export function offerUse(index: number): void {
  askSure('所有砖块将覆盖当前主题', async () => tellChange(await blocks.usePlan(index)));
}

/** Keeps what is in the slots as a plan, if the player agrees. */
export function offerSave(index: number, question = '将当前砖块搭配保存'): void {
  askSure(question, async () => {
    if (!(await plans.sendSaveBlockCollocation(index))) return tellChange(false);
    // It is saved, also when the slots can't be read again.
    await blocks.getSeverSlotInfo().catch((error) => Log.Warn('砖块数据获取失败', error));
    plans.updateEmptyBlockCollocationData(index);
  });
}

/** Opens one more place for a video, and tells which: the first locked one, whichever the player tapped. */
export function offerUnlock(opened: (index: number) => void): void {
  const unlock = async (): Promise<boolean> => {
    const index = plans.firstLocked;
    if (await plans.requireUnlockBlockCollocation()) plans.updateUnlockCollocationData(index);
    // Only the answer may have been lost.
    else await plans.getBlockCollocationList();
    const isOpen = plans.firstLocked !== index;
    if (isOpen) opened(index);
    else tell('解锁失败');
    return isOpen;
  };
  const video = {
    source: AdSource.unlockAtlasSlot,
    source_extra: { action: AdActionType.general },
    fail: () => tell('解锁失败，请稍候重试'),
  };
  const callBack = () => void earnByVideo(`plan ${plans.firstLocked}`, video, unlock);
  openDialog(ResConfig.blockTopicSlotUnlockPop, { desc: '观看一个广告解锁', callBack });
}
