import type { ResStruct } from '#core/res-config';
import { OpenDialogDataMgr } from '#ui/dialog';
import { queueDialog } from '#ui/reward/queue-dialog';

/** Opens a dialog when no other one has the turn. Resolves when it is gone, also if it never loaded. */
export const showDialog = <Data extends object>(res: ResStruct<Data>, data: NoInfer<Data>): Promise<void> =>
  OpenDialogDataMgr.instance.whenClosed(() => queueDialog(res, data));
