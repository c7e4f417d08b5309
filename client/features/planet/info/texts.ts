/*
 * Builds short texts for the guild pages from guild and address data.
 */
import { AddressDataManager } from '#core/player/address-data-manager';
import { PlanetDataMgr } from '../manager/planet-data-mgr';

/**
 * An empty notice gets the placeholder too, since `||` replaces every falsy value.
 */
export const noticeText = (notice?: string): string => notice || '球长很懒，什么都没写······';

export function memberCountText(): string {
  const guild = PlanetDataMgr.instance;
  const { members, baseInfo } = guild.getPlanetInfo();
  // Without base data the capacity is that of level 1.
  return `成员数量：${members.length}/${guild.getMemberCapacity(baseInfo?.level ?? 1)}`;
}

/** Where somebody lives, in few letters; empty when that is unknown. Older records have only `areaId`. */
export function regionText({ adCode, areaId }: { adCode: string; areaId: number }, withCity = true): string {
  const areas = AddressDataManager.instance;
  // An `adCode` wins over `areaId`, and `withCity` has no effect on it.
  if (adCode) return areas.getAreaNameOfAdCode(adCode, 2, 2);
  const area = areas.getCityById(areaId);
  if (!area?.id) return '';
  return withCity ? `${area.province} ${area.city}` : area.province;
}
