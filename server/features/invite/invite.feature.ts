/*
 * Keeps for each player which friends have come in the current run and which slots have been paid.
 * Looking, joining and claiming all read the record through `invitationOf`, which starts afresh
 * for a new run and adds the residents that are due. A join appends to the inviter's friends, a
 * claim fills `paid`, and the close of the run mails what was opened but not claimed.
 */
import {
  C2SS_QQInviteReward,
  EActivityType,
  InviteAward,
  InvitedFriend,
  InviteInfo,
  InviteJoin,
  SS2C_QQInviteReward_Ack,
} from '#messages/activity';
import { Item } from '#messages/common';
import { bytesOf } from '#schema/message';
import { MINUTE } from '#schema/times';
import { dayOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import { bytesIn, decode } from '../../frame/messages';
import { Refusal, wrong } from '../../frame/refusal';
import type { Run } from '../../services/calendar/run';
import type { Feature } from '../../services/feature';
import { aBlock, coins, type Gift } from '../../services/gifts';
import { Welcome, welcomeAmong } from '../../services/invitations';
import { COMFORT } from '../../services/wallet';

const SLOTS = [0, 1, 2];

/** The friends who have helped a player in a run. */
interface Invitation {
  /**
   * The run's id. A record with another id counts as empty.
   */
  run: number;
  /** Each has opened a slot. */
  friends: string[];
  /** What was claimed, by slot. */
  paid: Record<number, Item>;
  /** When the player first looked, in ms. `residents` counts those whose turn has come since. */
  since?: number;
  /**
   * It goes up even when no resident was left to pick, so a turn is never made up for later.
   */
  residents: number;
}

/** Friends who come by a player's link open three slots, each with a block. One resident comes every day. */
export const invite: Feature = ({ calendar, store, routes, wallet, blocks, town, clock, mail, invitations: links }) => {
  const season = calendar.add('invite', { type: EActivityType.QQInviteActivity, every: 28, effective: 14 });
  const invitations = store.table<Invitation>('invitations');

  function openRun(): Run {
    if (!season.effective) throw wrong('Nobody is invited now.');
    return season.effective;
  }

  /** The friends who have come in this run, with residents. The first resident comes after a minute. */
  function invitationOf(uid: string, run: Run): Invitation {
    const kept = invitations.get(uid);
    const invitation: Invitation = kept?.run === run.id ? kept : { run: run.id, friends: [], paid: {}, residents: 0 };
    const { since = clock.now, friends } = invitation;
    // For a first look on day 10, nobody is due within the minute, one resident is due after it,
    // and three are on day 12. Without a first look `since` is now, which makes nobody due.
    const due = clock.now < since + MINUTE ? 0 : clock.dayNumber - dayOf(since) + 1;
    for (; invitation.residents < due && friends.length < SLOTS.length; invitation.residents++) {
      const others = town.residents.filter((each) => !friends.includes(each.uid));
      if (others.length > 0) friends.push(new Dice('invited', uid, run.id, invitation.residents).pick(others).uid);
    }
    return invitation;
  }

  /** The slots that are still to be claimed hold the next blocks that the player lacks. */
  function prizeOf(uid: string, { paid }: Invitation, slot: number): Gift {
    // The first unpaid slot gets the first lacking block, the second the next. With blocks A, B
    // and C lacking, slot 1 shows B; once it is paid, slots 0 and 2 still show A and C, if the
    // rest of the list keeps its order. A paid slot has index -1 here and would fall through to
    // coins, so callers look at `paid` first.
    const id = blocks.lacking(uid)[SLOTS.filter((each) => !paid[each]).indexOf(slot)];
    return id ? aBlock(id) : coins(COMFORT);
  }

  routes.get('/mibo/v1/game/invite/info', ({ uid }) => {
    const run = season.effective;
    const isWanted = links.look(uid);
    if (!run)
      return bytesOf(
        new InviteInfo(isWanted ? { inviteUid: links.linkOf(uid) } : { code: InviteInfo.AckCode.Activity_Closed }),
      );
    // The stored `since` overrides the new one, so only the first look sets it. A record that a
    // join has made has none yet, and its residents wait for that look.
    const invitation = { since: clock.now, ...invitationOf(uid, run) };
    invitations.set(uid, invitation);
    const { friends, paid } = invitation;
    const award = (slot: number) =>
      paid[slot]
        ? new InviteAward({ state: 1, item: new Item(paid[slot]) })
        : new InviteAward({ item: wallet.show([prizeOf(uid, invitation, slot)])[0] });
    return bytesOf(
      new InviteInfo({
        inviteUid: links.linkOf(uid),
        expiring: run.closes,
        awardInfo: SLOTS.map(award),
        joinedUserIcons: friends.map((friend) => new InvitedFriend({ avatar: town.profile(friend)?.avatar })),
        confirmAmount: Object.keys(paid).length,
      }),
    );
  });

  routes.post('/mibo/v1/game/invite/join', ({ uid, body }) => {
    const inviter = links.inviterOf(decode(InviteJoin, bytesIn(body, 'info')).inviteUid);
    if (!inviter || inviter === uid) throw wrong("inviteUid is no other player's.");
    // A function, because `openRun` throws outside a run, and that must not stop a join which
    // counts elsewhere.
    const own = (): Welcome => {
      const invitation = invitationOf(inviter, openRun());
      const welcome = welcomeAmong(invitation.friends, uid, SLOTS.length);
      if (welcome === Welcome.Counted)
        invitations.set(inviter, { ...invitation, friends: [...invitation.friends, uid] });
      return welcome;
    };
    const others = links.join(inviter, uid);
    // The lowest answer stands for the whole join. Without a run `own` is still called if nobody
    // else has answered, so that the player gets the refusal from `openRun`.
    const best = Math.min(...others, ...(season.effective || others.length === 0 ? [own()] : []));
    if (best !== Welcome.Counted) throw new Refusal(best, 'This friend has had that help, or needs no more.');
  });

  routes.post('/mibo/v1/game/invite/award', ({ uid, body }) => {
    const { index } = decode(C2SS_QQInviteReward, bytesIn(body, 'info'));
    const invitation = invitationOf(uid, openRun());
    // The friend at a position opens the slot of the same number. An index outside the list finds
    // no friend and is refused as well.
    if (!invitation.friends[index] || invitation.paid[index]) throw wrong('This slot has nothing to claim.');
    // The prize has to be worked out before the slot is marked as paid, since `prizeOf` counts the
    // unpaid slots.
    const rewards = wallet.grant(uid, [prizeOf(uid, invitation, index)], 'invite');
    invitations.set(uid, { ...invitation, paid: { ...invitation.paid, [index]: rewards[0]! } });
    return bytesOf(new SS2C_QQInviteReward_Ack({ rewards }));
  });

  season.when('closes', (run) => {
    // Records of another run get no mail, but the table is emptied of them too.
    for (const [uid, invitation] of invitations.entries()) {
      const due = SLOTS.filter((slot) => invitation.friends[slot] && !invitation.paid[slot]);
      if (invitation.run === run.id)
        mail.sendUnclaimed(
          uid,
          due.map((slot) => prizeOf(uid, invitation, slot)),
        );
    }
    invitations.clear();
  });
};
