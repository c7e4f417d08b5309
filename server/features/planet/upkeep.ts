import { EJob } from '#messages/planet';
import { DAY, HOUR, SECOND } from '#schema/times';
import type { Feature } from '../../services/feature';
import { chiefOf, type Guild, type Member } from '../../services/guilds/guild';
import { expel } from './members';

/** Days without a visit to the game after which a chief is replaced, and after which a member may be removed. */
const CHIEF_AWAY = 14;
const IDLE = 15;

/** What time does to guilds whose players stay away. */
export const upkeep: Feature = (services) => {
  const { timers, clock, cards, guilds, lobbies } = services;

  function tend(guild: Guild): void {
    const isAway = ({ uid }: Member, days: number): boolean =>
      !lobbies.connectionOf(guild.id, uid) && clock.now - (cards.of(uid)?.lastSeen ?? 0) * SECOND >= days * DAY;

    if (isAway(chiefOf(guild), CHIEF_AWAY)) {
      const present = guild.members.filter((member) => !isAway(member, CHIEF_AWAY));
      const [heir] = present.sort((one, other) => other.activity - one.activity);
      if (!heir) {
        for (const { uid } of guild.members) guilds.remove(uid);
        return;
      }
      guilds.setJob(heir.uid, EJob.Chief);
    }
    // This never removes the chief: an absent one has just been replaced.
    if (guild.removesIdle) for (const member of guild.members) if (isAway(member, IDLE)) expel(services, member.uid);
  }

  const tendAll = (): void => guilds.touched().forEach(tend);
  timers.after(0, tendAll, tendAll);
  timers.every(HOUR, tendAll, tendAll);
};
