import { PlanetBaseInfo } from '#messages/planet';
import type { VisitData } from '../../personal-info/personal-info.api';
import { PlanetDataMgr } from '../manager/planet-data-mgr';

/** Whether a guest may ask to join. */
export enum JoinState {
  None,
  SamePlanet,
  HasPlanet,
  PlanetFull,
  DenyJoin,
  SkinCountLimit,
  CanJoin,
}

/** What the player reads about each obstacle. */
export const obstacles: Partial<Record<JoinState, string>> = {
  [JoinState.DenyJoin]: '该星球暂时不可申请加入',
  [JoinState.PlanetFull]: '星球人数已满，无法加入～',
  [JoinState.HasPlanet]: '当前有星球，不可加入！',
  [JoinState.SkinCountLimit]: '皮肤数量不足无法申请',
};

/** Whether the player, who owns this many costumes, may ask to join. */
export function joinStateOf({ baseInfo, members }: VisitData, costumes: number): JoinState {
  const guild = PlanetDataMgr.instance;
  if (guild.planetId) return guild.planetId === baseInfo.id ? JoinState.SamePlanet : JoinState.HasPlanet;
  const capacity = guild.getLevelCfgByLevel(baseInfo.level)?.maxMember;
  if (capacity !== undefined && members.length >= capacity) return JoinState.PlanetFull;
  if (baseInfo.joinLimit === PlanetBaseInfo.EJoinLimit.NOT_ALLOWED) return JoinState.DenyJoin;
  const required = guild.getSKinRequire().get(baseInfo.skinLimitType)?.memberRequire ?? 0;
  return costumes < required ? JoinState.SkinCountLimit : JoinState.CanJoin;
}
