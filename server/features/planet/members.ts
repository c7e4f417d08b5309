import {
  EJob,
  MemberInfo,
  QuitPlanet,
  QuitPlanetAck,
  RemoveUserFromPlanet,
  RemoveUserFromPlanetAck,
  SetPlanetUserJob,
  SetPlanetUserJobAck,
  UserChangeFlagAck,
} from '#messages/planet';
import { MailType } from '#schema/mails';
import type { Values } from '#schema/message';
import type { Connection } from '../../frame/sockets/connection';
import type { Feature } from '../../services/feature';
import { chiefOf, type Guild, isManager, memberOf } from '../../services/guilds/guild';
import type { Services } from '../../services/services';
import { memberInfoOf } from './views';

const { Insert, Update, Delete } = MemberInfo.ChangeFlag;
const jobs = [EJob.Chief, EJob.Admin, EJob.Member];

const news = (member: Values<MemberInfo>) => new UserChangeFlagAck({ Code: UserChangeFlagAck.AckCode.Success, member });

/** Takes a member out of the guild, and tells everybody in the lobby except the `asker`, who gets an answer. */
function takeOut({ guilds, lobbies }: Services, userId: string, asker?: Connection): void {
  const { id } = guilds.of(userId)!;
  lobbies.push(id, news({ userId, flag: Delete }), asker);
  guilds.remove(userId);
}

/** Removes a member against their will, and tells them by mail. */
export function expel(services: Services, uid: string, asker?: Connection): void {
  takeOut(services, uid, asker);
  services.mail.send(uid, { type: MailType.PlanetRemoved });
}

/** Members come, go and get jobs, and the lobby sees it. */
export const members: Feature = (services) => {
  const { sockets, guilds, lobbies, costumes } = services;

  function show(guild: Guild, uid: string, flag: MemberInfo['flag']): void {
    if (lobbies.visitors(guild.id).length === 0) return;
    lobbies.push(guild.id, news({ ...memberInfoOf(services, memberOf(guild, uid)!), flag }));
  }

  guilds.on('join', (guild, uid) => show(guild, uid, Insert));
  guilds.on('leave', ({ id }, uid) => lobbies.leave(id, uid));
  costumes.onWear((uid) => {
    const guild = guilds.of(uid);
    if (guild) show(guild, uid, Update);
  });
  guilds.on('jobs', ({ id }, changed) => {
    const member = changed.map(({ uid, job }) => ({ userId: uid, job }));
    lobbies.push(id, new SetPlanetUserJobAck({ code: SetPlanetUserJobAck.AckCode.Success, member }));
    // Members who have seen it needn't be told at the next visit.
    for (const { uid } of changed)
      if (lobbies.connectionOf(id, uid)) guilds.changeMember(uid, { jobChanged: undefined });
  });

  sockets.on('planet', SetPlanetUserJob, ({ uid, job }, connection) => {
    const guild = guilds.of(connection.uid);
    const member = guild && memberOf(guild, uid);
    const isAllowed = member && chiefOf(guild).uid === connection.uid && uid !== connection.uid;
    if (!isAllowed || !jobs.includes(job) || job === member.job)
      return new SetPlanetUserJobAck({ code: SetPlanetUserJobAck.AckCode.Fail });
    return guilds.setJob(uid, job);
  });

  sockets.on('planet', RemoveUserFromPlanet, ({ uid }, connection) => {
    const { Success, Fail } = RemoveUserFromPlanetAck.AckCode;
    const guild = guilds.of(connection.uid);
    const [asker, member] = [connection.uid, uid].map((each) => guild && memberOf(guild, each));
    // The lower number is the higher rank.
    if (!member || !isManager(asker) || asker!.job >= member.job)
      return new RemoveUserFromPlanetAck({ code: Fail, uid });
    expel(services, uid, connection);
    return new RemoveUserFromPlanetAck({ code: Success, uid });
  });

  sockets.on('planet', QuitPlanet, (_, connection) => {
    const { Success, Fail } = QuitPlanetAck.AckCode;
    const guild = guilds.of(connection.uid);
    // A chief must hand over first, unless nobody else is in the guild.
    if (!guild || (chiefOf(guild).uid === connection.uid && guild.members.length > 1))
      return new QuitPlanetAck({ code: Fail });
    takeOut(services, connection.uid, connection);
    return new QuitPlanetAck({ code: Success });
  });
};
