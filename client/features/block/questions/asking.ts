import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { openDialog } from '#ui/dialog';

/** Does something if the player agrees to it. */
export function askSure(desc: string, callBack: () => void): void {
  openDialog(ResConfig.blockTopicSlotSurePop, { desc, callBack });
}

/** Says how a change of slots has ended. */
export const tellChange = (isDone: boolean): void => tell(isDone ? '更换成功' : '更换失败');
