import { OfferSendType } from '#schema/planet-offer';
import { MINUTE, SECOND } from '#schema/times';
import { Dice } from '../../frame/dice';
import { chiefOf, EJoinLimit, type Guild, hasRoom } from '../../services/guilds/guild';
import { freeResidents } from '../../services/guilds/prepared';
import type { Services } from '../../services/services';
import { type Board, wordings } from './board';

/** In each span of this length one resident posts. */
const SPAN = 20 * MINUTE;
/** How many of the last spans are made up for when nobody has looked for long. */
const MADE_UP = 24;

/** What residents do at the board: they post, invite players who look for a guild, and answer invitations. */
export function boardResidents(services: Services, board: Board) {
  const { store, clock, timers, players, town, guilds, admissions } = services;
  const spans = store.table<number>('offerSpans');
  const soon = (uid: string): number => new Dice('offer delay', uid, clock.now).between(30 * SECOND, 90 * SECOND);

  /** The guilds of residents that would take somebody. */
  const wanting = (): Guild[] =>
    guilds
      .all()
      .filter((guild) => hasRoom(guild) && guild.joinLimit !== EJoinLimit.NOT_ALLOWED)
      .filter((guild) => !players.has(chiefOf(guild).uid));

  const invitations = timers.lasting<null>('offer/invitation', (uid) => {
    const fits = (guild: Guild): boolean =>
      guild.id !== guilds.of(uid)?.id &&
      admissions.ownsEnough(uid, guild) &&
      board.hasInvitationsLeft(guild.id) &&
      !admissions.isInvited(uid, guild.id);
    const guild = new Dice('offer invitation', uid, clock.day).pick(wanting().filter(fits));
    if (guild) board.invite(uid, guild);
  });

  const answers = timers.lasting('offer/answer', (_, { uid, id }: { uid: string; id: string }) => {
    if (town.habit(uid, 'takesInvitation', id, (dice) => dice.chance(2 / 3))) admissions.join(uid, id);
  });

  return {
    /** Puts up what residents have posted since somebody last looked. */
    catchUp(): void {
      const last = Math.floor(clock.now / SPAN) - 1;
      const first = Math.max((spans.get('done') ?? 0) + 1, last - MADE_UP + 1);
      if (first > last) return;
      spans.set('done', last);
      board.sweep();
      const recruiters = wanting();
      for (let span = first; span <= last; span++) {
        const dice = new Dice('offer post', span);
        const guild = dice.chance(1 / 2) ? dice.pick(recruiters) : undefined;
        const uid = guild ? chiefOf(guild).uid : freeResidents(services, 1, `offer ${span}`)[0];
        const type = guild ? OfferSendType.leader : OfferSendType.other;
        const time = (span + 1) * SPAN - dice.between(0, SPAN - 1);
        const words = dice.pick(wordings().filter((row) => row.type === type));
        if (uid && board.mayPost(uid, time)) board.add(uid, words.id, guild, time);
      }
    },

    noticeSeeker: (uid: string): void => invitations.after(soon(uid), uid, null),

    considerInvitation(uid: string, id: string): void {
      if (!players.has(uid)) answers.after(soon(uid), `${uid} ${id}`, { uid, id });
    },
  };
}
