import type { TrackState } from '#messages/rally';
import { openDialog } from '#ui/dialog';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { type GiveUpObserver, resConfig } from '../../rally-res';

export function askToGiveUp(track: TrackState, giveUpObserver: GiveUpObserver): void {
  openDialog(resConfig.giveUpPop, { track, giveUpObserver });
}

/** Calls all of the player's workers off a track, and says whether that could be asked. */
export function withdraw({ idx, groundOwner }: TrackState): boolean {
  if (!groundOwner?.fid) return false;
  MiboRallyNewManager.instance.reqBattleItem(idx, groundOwner.fid, []);
  return true;
}
