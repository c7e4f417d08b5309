/*
 * Lets residents act in guilds by timers. An application to a guild led by a resident is decided
 * after a short delay, a guild led by a player is offered a new resident once a day, and while a
 * lobby has visitors a resident changes tables every minute or two. Who leads a guild can change
 * in between, so the timers look the guild up again when they fire, and a change of chief starts
 * whichever of the first two now applies.
 */
import { DAY, MINUTE, SECOND } from '#schema/times';
import { Dice } from '../../frame/dice';
import type { Feature } from '../../services/feature';
import { chiefOf, EJoinLimit, freePlaces, type Guild } from '../../services/guilds/guild';
import { freeResidents } from '../../services/guilds/prepared';
import { move } from './lobby';

/** Residents come to a player's guild up to this size. The other places are for the player's friends. */
const CROWD = 15;

/** What residents do in guilds: as chiefs they decide, in the lobby they stroll, and they come to players' guilds. */
export const residents: Feature = (services) => {
  const { timers, clock, players, town, guilds, lobbies, admissions } = services;
  const isLedByPlayer = (guild: Guild): boolean => players.has(chiefOf(guild).uid);
  const delay = (least: number, most: number, ...occasion: string[]): number =>
    new Dice('guild delay', clock.now, ...occasion).between(least, most);

  const decisions = timers.lasting('guild/decision', (uid, id: string) => {
    const guild = guilds.get(id);
    // Much may have happened during the delay: the guild can be gone, the player can have applied
    // elsewhere, or a player can have become chief.
    if (!guild || admissions.appliedTo(uid) !== id || isLedByPlayer(guild)) return;
    const admits = town.habit(chiefOf(guild).uid, 'admits', `${uid} ${clock.day}`, (dice) => dice.chance(4 / 5));
    // A failed `admit` also ends in a refusal, so the application doesn't stay open.
    if (!admits || !admissions.admit(uid)) admissions.refuse(uid);
  });
  function consider(uid: string, guild: Guild): void {
    if (!isLedByPlayer(guild)) decisions.after(delay(15 * SECOND, 50 * SECOND, uid), uid, guild.id);
  }
  admissions.onApply(consider);

  const arrivals = timers.lasting<null>('guild/arrival', (id) => {
    const guild = guilds.get(id);
    if (!guild || !isLedByPlayer(guild)) return;
    // Set again before the checks below, so a full or closed guild gets another look the next day.
    // Only a guild that is gone or led by a resident drops out.
    arrivals.after(DAY, id, null);
    const isWelcome = guild.joinLimit !== EJoinLimit.NOT_ALLOWED;
    // Applicants count as well: 13 members and 2 applicants make 15, and nobody comes.
    if (!isWelcome || guild.members.length + admissions.applicants(id).length >= CROWD) return;
    for (const uid of freeResidents(services, 1, `${id} ${clock.now}`, guild.skinLimit)) admissions.join(uid, id);
  });
  admissions.attract = (id) => arrivals.after(delay(40 * SECOND, 110 * SECOND, id), id, null);

  guilds.on('join', (guild) => {
    // One member right after a join means that the guild has just been founded.
    if (guild.members.length === 1 && isLedByPlayer(guild)) admissions.attract(guild.id);
  });
  guilds.on('jobs', (guild, changed) => {
    if (!changed.includes(chiefOf(guild))) return;
    if (isLedByPlayer(guild)) arrivals.after(DAY, guild.id, null);
    // Applications left waiting under a player are taken up by a resident who becomes chief;
    // `consider` skips them if the new chief is a player.
    for (const uid of admissions.applicants(guild.id)) consider(uid, guild);
  });

  /** The ids of the lobbies in which residents stroll: they do so only while somebody watches. */
  const watched = services.store.memory<true>();
  function strollSoon(id: string): void {
    watched.set(id, true);
    timers.after(delay(MINUTE, 2 * MINUTE, id), watched, () => {
      const guild = guilds.get(id);
      // Forgetting the lobby here lets the next visitor start the strolls again.
      if (!guild || lobbies.visitors(id).length === 0) return watched.delete(id);
      strollSoon(id);
      stroll(guild);
    });
  }
  function stroll({ id, members }: Guild): void {
    const dice = new Dice('stroll', id, clock.now);
    const walker = dice.pick(members.filter(({ uid }) => !players.has(uid)));
    const free = freePlaces(members).filter(({ table }) => table !== walker?.table);
    if (walker && free.length > 0) move(services, walker.uid, dice.pick(free));
  }
  // A lobby already in `watched` has a timer running; a second one would double the pace of the
  // strolls.
  lobbies.onEnter((_, { id }) => watched.get(id) || strollSoon(id));
};
