import type { TrackState } from '#messages/rally';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';

/** Calls all of the player's workers off a track. Gives false if the track has no owner. */
export function withdraw({ idx, groundOwner }: TrackState): boolean {
  if (!groundOwner?.fid) return false;
  MiboRallyNewManager.instance.reqBattleItem(idx, groundOwner.fid, []);
  return true;
}
