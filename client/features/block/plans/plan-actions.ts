import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { openDialog } from '#ui/dialog';
import { AdActionType, AdSource, earnByVideo } from '../../ads/ads.api';
import { BlockSlotDataManager } from '../block-slot-data-manager';
import { askSure, tellChange } from '../questions/asking';

const blocks = BlockSlotDataManager.instance;
const { plans } = blocks;

/** Puts a plan into the slots, if the player agrees. */
export function offerUse(index: number): void {
  askSure('所有砖块将覆盖当前主题', async () => tellChange(await blocks.usePlan(index)));
}

/** Saves the slots as a plan, if the player agrees. */
export function offerSave(index: number, question = '将当前砖块搭配保存'): void {
  askSure(question, async () => {
    if (!(await plans.sendSaveBlockCollocation(index))) return tellChange(false);
    // The plan is saved, even if the slots can't be loaded again.
    await blocks.getSeverSlotInfo().catch((error) => Log.Warn('砖块数据获取失败', error));
    plans.updateEmptyBlockCollocationData(index);
  });
}

/** For a video, opens another place for a plan. It is always the first locked one, whichever the player tapped. */
export function offerUnlock(opened: (index: number) => void): void {
  const unlock = async (): Promise<boolean> => {
    const index = plans.firstLocked;
    if (await plans.requireUnlockBlockCollocation()) plans.updateUnlockCollocationData(index);
    // Perhaps only the answer was lost.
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
