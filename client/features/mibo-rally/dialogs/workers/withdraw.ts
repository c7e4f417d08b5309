import type { TrackState } from '#messages/rally';
import { PopManagerNew } from '#ui/dialog';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { type GiveUpObserver, resConfig } from '../../rally-res';

export function askToGiveUp(track: TrackState, giveUpObserver: GiveUpObserver): void {
  PopManagerNew.instance.open(resConfig.giveUpPop, { showPopData: { track, giveUpObserver } });
}

/** Calls all of the player's workers off a track, and says whether that could be asked. */
export function withdraw({ idx, groundOwner }: TrackState): boolean {
  if (!groundOwner?.fid) return false;
  MiboRallyNewManager.instance.reqBattleItem(idx, groundOwner.fid, []);
  return true;
}
