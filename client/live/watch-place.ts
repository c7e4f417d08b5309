import { PopManagerNew } from '#ui/dialog';
import { ActMaster } from './act/act-master';

/**
 * For a way that has to ask before it leads on. The function tells whether the player is still there: a late answer opens
 * nothing over a game or a dialog that they have begun since.
 */
export function watchPlace(): () => boolean {
  const { gameType } = ActMaster.instance;
  const hasOpened = PopManagerNew.instance.watch();
  return () => gameType === ActMaster.instance.gameType && !hasOpened();
}
