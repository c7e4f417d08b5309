/*
 * Puts a player's guild on the player's card, and answers requests for one guild by its id with
 * its base info, its members and its furniture.
 */
import { wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';
import { baseInfoOf, memberInfoOf, PATH } from './views';

/** What strangers see of a guild: its name on its members' cards, and from there its lobby. */
export const visits: Feature = (services) => {
  const { routes, guilds, cards } = services;

  cards.add(({ uid }) => {
    const guild = guilds.of(uid);
    return guild && { planetId: guild.id, planetName: guild.name };
  });

  routes.get(`${PATH}/get_planet_info`, ({ query }) => {
    const guild = guilds.get(query.text('planetId'));
    if (!guild) throw wrong('There is no such guild.');
    // Fields are picked by name, here and for the members, so whatever else the two helpers return
    // stays out of the answer until it is listed.
    const { id, name, level, exp, joinLimit, skinLimitType } = baseInfoOf(guild);
    const members = guild.members.map((member) => {
      const { fid, avatar, skin, joinTime } = memberInfoOf(services, member);
      return { fid, avatar, skin, joinTime };
    });
    return { baseInfo: { id, name, level, exp, joinLimit, skinLimitType }, members, furniture: guilds.furnitureOf(id) };
  });
};
