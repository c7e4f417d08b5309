import { PopManagerNew } from '#ui/dialog';
import { ActMaster } from './act/act-master';

/**
 * For buttons that ask the server before they open a view. The returned function tells whether the player has stayed
 * where they were. If not, a late answer must not open anything over their game or dialog.
 */
export function watchPlace(): () => boolean {
  const { gameType } = ActMaster.instance;
  const hasOpened = PopManagerNew.instance.watch();
  return () => gameType === ActMaster.instance.gameType && !hasOpened();
}
