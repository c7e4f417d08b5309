/*
 * Turns guilds and their members into the messages that clients get, and holds the path that the
 * guild routes share. Nothing is stored here; each call reads the current state.
 */
import { MemberInfo, PlanetBaseInfo } from '#messages/planet';
import type { Guild, Member } from '../../services/guilds/guild';
import type { Services } from '../../services/services';

export const PATH = '/mibo/v1/game/planet';

/** A guild as its members see it. */
export const baseInfoOf = (guild: Guild): PlanetBaseInfo =>
  new PlanetBaseInfo({
    id: guild.id,
    name: guild.name,
    notice: guild.notice,
    level: guild.level,
    exp: guild.exp,
    joinLimit: guild.joinLimit,
    skinLimitType: guild.skinLimit,
    nameChangeTime: guild.nameKept,
    automaticKickOpen: guild.removesIdle,
  });

export function memberInfoOf({ cards, guilds }: Services, member: Member): MemberInfo {
  // A player without a card still gets an entry: the fields from the card stay undefined, while
  // job, place and times in the guild come from `member`.
  const { name, fid, avatar, skin, adCode, lastSeen } = cards.of(member.uid) ?? {};
  return new MemberInfo({
    userId: member.uid,
    name,
    fid,
    avatar,
    skin,
    adCode,
    job: member.job,
    tableId: member.table,
    seatId: member.seat,
    activation: member.activity,
    joinTime: member.joined,
    lastLoginGameTime: lastSeen,
    lastLoginTime: member.visited,
    canJoinMissions: guilds.canJoinMissions(member),
  });
}
