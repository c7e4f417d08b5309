/*
 * Puts players into prepared guilds through `putInGuild`, either as kinds of player on offer, as
 * part of furnishing a player, or by control routes that a test calls. The offers and the
 * furnishing leave a player alone who already has a guild.
 */
import type { Feature } from '../../services/feature';
import { EJoinLimit, hasRoom } from '../../services/guilds/guild';
import { putInGuild } from '../../services/guilds/prepared';

/** Players who are in a guild from the start, and levers for tests. */
export const preparations: Feature = (services) => {
  const { extras, routes, players, guilds } = services;

  extras.offerPlayer('guild-member', 'a member of a guild of twelve; further players join the same', (uid) => {
    if (guilds.of(uid)) return;
    // Looks for a guild with room that already holds a player. The first player finds none, so
    // `id` stays undefined; later ones join theirs.
    const shared = guilds
      .touched()
      .find((guild) => hasRoom(guild) && guild.members.some((each) => players.has(each.uid)));
    putInGuild(services, uid, { id: shared?.id });
  });
  extras.offerPlayer('guild-chief', 'the chief of a guild of twelve, with three applicants', (uid) => {
    if (!guilds.of(uid))
      putInGuild(services, uid, { job: 'chief', joinLimit: EJoinLimit.NEEDS_APPROVAL, applicants: 3 });
  });
  extras.furnishes((uid) => {
    if (!guilds.of(uid)) guilds.addExperience(putInGuild(services, uid).id, 240);
  });

  routes.control('guild', ({ body }) => {
    // `uid` is split off because the rest of the body is passed on as the preparation itself.
    const { uid: _, ...preparation } = body.all();
    return putInGuild(services, body.text('uid'), preparation).id;
  });
  routes.control('guild-experience', ({ body }) => guilds.addExperience(body.text('id'), body.integer('points')));
};
