import type { ResStruct } from '#core/res-config';
import { OpenDialogDataMgr, PopManagerNew } from '#ui/dialog';

/** Which queue a dialog waits in, without a name the main one, and whether it comes before all that wait there. */
export interface Turn {
  queue?: string;
  jumpQueue?: boolean;
  /** It jumps the queue to end what the open dialog began. */
  isSequel?: boolean;
}

/** Opens a dialog when its turn has come, after `begin`. */
export function queueDialog<Data extends object>(
  res: ResStruct<Data>,
  showPopData: NoInfer<Data>,
  { queue, isSequel = false, jumpQueue = isSequel }: Turn = {},
  begin?: () => void,
): void {
  OpenDialogDataMgr.instance[jumpQueue ? 'jumpQueueOpenDialog' : 'sequentialOpenDialog']({
    key: res.path,
    independentQueue: queue,
    isSequel,
    func: () => {
      begin?.();
      PopManagerNew.instance.open<object>(res, { showPopData, independentQueue: queue });
    },
  });
}
