import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { openDialog } from '#ui/dialog';
import { AdActionType, AdSource, Ads } from '../../ads/ads.api';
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
  const success = async (): Promise<void> => {
    const index = plans.firstLocked;
    if (await plans.requireUnlockBlockCollocation()) plans.updateUnlockCollocationData(index);
    // Where only the answer was lost, the video wasn't watched in vain.
    else await plans.getBlockCollocationList();
    if (plans.firstLocked === index) tell('解锁失败');
    else opened(index);
  };
  const callBack = (): void =>
    use(Ads)?.watchAdV2({
      source: AdSource.unlockAtlasSlot,
      source_extra: { action: AdActionType.general },
      success,
      fail: () => tell('解锁失败，请稍候重试'),
    });
  openDialog(ResConfig.blockTopicSlotUnlockPop, { desc: '观看一个广告解锁', callBack });
}
