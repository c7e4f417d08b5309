/*
 * Lets residents write letters by choosing the text at once and leaving it to a lasting timer to
 * post it later. hears reacts to a player's text within seconds; noticed lets at most one friend a
 * day open a conversation, after some minutes. Both end in write and share its timer key.
 */
import { MINUTE, SECOND } from '#schema/times';
import { Daily } from '../../frame/daily';
import { dayOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import { phrases, smallTalk } from '../../services/chat/small-talk';
import type { Services } from '../../services/services';
import type { Letters } from './letters';

const answerTo = smallTalk('friend-answers');
const openers = phrases('friend-openers');

/** Residents answer their friends, and on some days one of them writes first. */
export function penFriends({ timers, store, clock, town, friendships }: Services, letters: Letters) {
  const visits = new Daily(store, clock, 'penFriends', { isThoughtOf: false });
  const writing = timers.lasting('chat/letter', (_, { from, to, text }: Record<'from' | 'to' | 'text', string>) => {
    // Friendship is checked when the letter is due, since it may have ended while the letter
    // waited.
    if (friendships.are(from, to)) letters.post(from, text, to);
  });
  // The key is the pair, so a new letter takes the place of one still waiting. hears relies on
  // this when several texts come in a row.
  const write = (delay: number, from: string, to: string, text: string) =>
    writing.after(delay, `${from} ${to}`, { from, to, text });

  const wouldWriteFirst = (friend: string, uid: string): boolean => {
    // The last line counts whoever wrote it: a pair that has talked today needs no opener.
    const last = letters.between(friend, uid).at(-1);
    if (!town.profile(friend)?.isResident || (last && dayOf(last.sendTime) === clock.dayNumber)) return false;
    return town.habit(friend, 'writesFirst', `${uid} ${clock.day}`, (dice) => dice.chance(1 / 3));
  };

  return {
    /** The resident answers only the last of several texts in a row. */
    hears(resident: string, uid: string, text: string): void {
      if (!town.habit(resident, 'answers', '', () => true)) return;
      const dice = new Dice('private answer', resident, uid, clock.now);
      write(dice.between(5, 20) * SECOND, resident, uid, answerTo(text, dice));
    },

    /** The player is in the game, so a friend may write. */
    noticed(uid: string): void {
      if (visits.get(uid).isThoughtOf) return;
      const writer = friendships.of(uid).find((friend) => wouldWriteFirst(friend, uid));
      if (!writer) return;
      // Set only when a writer was found, so a call without one leaves the day open for another
      // try.
      visits.change(uid, (today) => Object.assign(today, { isThoughtOf: true }));
      const dice = new Dice('private opener', uid, clock.day);
      write(dice.between(2, 10) * MINUTE, writer, uid, dice.pick(openers));
    },
  };
}
