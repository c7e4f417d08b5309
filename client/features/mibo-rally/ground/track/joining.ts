import type { TrackState } from '#messages/rally';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';

const rally = MiboRallyNewManager.instance;
const utils = MiboRallyNewUtils.instance;

const MOST_RAIDS = 2;

/** Whether the player's guild raids as many tracks of the shown ground as it may. */
function judgeAlreadyBattle2InOtherDomains(): boolean {
  const isRaided = ({ attackCamps }: TrackState) =>
    attackCamps.some(({ playerInfo }) => playerInfo?.planetId === rally.selfPlanetId);
  return (rally.currentDomains?.tracks.filter(isRaided).length ?? 0) >= MOST_RAIDS;
}

/** Why the player can't help to pull a track's item. Undefined if they can. */
export function refusalToJoin(track: TrackState): string | undefined {
  const isDefend = utils.judgeIsSelfInCamp(track);
  if (utils.judgeIsCampHasSelf(isDefend ? track.defendCamps : track.attackCamps)) return undefined;
  if (!isDefend && judgeAlreadyBattle2InOtherDomains()) return '在别人家同一星球最多可同时拉取两个物品！';
  return utils.judgeIsItemCanBeSteal(track, isDefend) ? undefined : '该物品正在被其他玩家拉取！';
}
