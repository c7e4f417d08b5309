/*
 * Runs the dinner's tasks, scratch cards and delivery form for each player, in one table that is
 * emptied when a run ends. Booking, invitations and daily games only record facts about a guest.
 * Progress and the number of cards are worked out from those facts at each reading, so no counter
 * has to be kept in step. A claim turns one free card into a stored reward, which is what uses the
 * card up.
 */
import { EActivityType } from '#messages/activity';
import { Item } from '#messages/common';
import {
  LS2C_NewYearDinnerFillAddress_Ack as AddressAck,
  LS2C_NewYearDinnerBookLive_Ack as BookAck,
  C2LS_ClaimNewYearDinnerReward,
  C2LS_GetNewYearDinnerInfo,
  C2LS_NewYearDinnerBookLive,
  C2LS_NewYearDinnerFillAddress,
  LS2C_ClaimNewYearDinnerReward_Ack as DrawAck,
  LS2C_GetNewYearDinnerInfo_Ack as InfoAck,
  NewYearDinnerReward,
  NewYearDinnerTask,
} from '#messages/seasonal-dinner';
import { DELIVERY, DINNER_DAYS, PreNewYearRewardType, preNewYearMissionId } from '#schema/dinner';
import { HOUR } from '#schema/times';
import { Dice } from '../../frame/dice';
import type { Feature } from '../../services/feature';
import { lackingBlocks } from '../../services/gifts';
import { Welcome, welcomeAmong } from '../../services/invitations';
import { prizeOfShop, prizeRows, rowAt } from './prizes';

/**
 * Both the goal of the sharing task and the limit given to `welcomeAmong`.
 */
const FRIENDS = 3;
const PERCENT = 80;

/** A player in the run that is on. */
interface Guest {
  /**
   * The facts from which `tasksOf` works out progress; finished tasks are not marked here.
   */
  hasBooked: boolean;
  /** Real players who came by the link. Residents come by the hour, from `since` on. */
  friends: string[];
  /**
   * Missing until the player first looks at their invitation, and until then no residents come.
   */
  since?: number;
  /** The best percent of the daily game. */
  percent: number;
  /**
   * Its length is also the number of cards used, so removing a reward would give a card back.
   */
  rewards: NewYearDinnerReward[];
  delivery?: { name: string; phone: string; address: string };
}

/** The reunion dinner: three tasks give a scratch card each, and half of those win something of the town's shops. */
export const reunionDinner: Feature = ({
  calendar,
  messages,
  routes,
  store,
  wallet,
  gameEnded,
  invitations,
  town,
  seeds,
  clock,
}) => {
  const type = EActivityType.ReunionDinnerActivity;
  const dinner = calendar.add('dinner', { type, from: 15, every: 56, pre: 1, effective: DINNER_DAYS, settle: 1 });
  const guests = store.table<Guest>('dinner/guests');
  /** For tests: the rows on which a player's next draws fall. */
  const rigged = store.table<number[]>('dinner/rigged');

  // Reading makes no row; a guest is stored at the first `change`.
  const guestOf = (uid: string): Guest => guests.get(uid) ?? { hasBooked: false, friends: [], percent: 0, rewards: [] };
  const change = (uid: string, news: Partial<Guest>) => guests.set(uid, { ...guestOf(uid), ...news });
  // Builds new messages, items included, so answers don't share objects with the table.
  const rewardsOf = ({ rewards }: Guest) =>
    rewards.map((reward) => new NewYearDinnerReward({ ...reward, items: reward.items.map((item) => new Item(item)) }));

  function tasksOf({ hasBooked, friends, since = clock.now, percent }: Guest): NewYearDinnerTask[] {
    // Whole hours only: 2.5 hours after `since` two residents have come, and with one real friend
    // the task is done. A missing `since` counts as now, which gives 0.
    const residents = town.isEmpty ? 0 : Math.floor((clock.now - since) / HOUR);
    const task = (id: number, reached: number, maxProgress: number) => {
      // Progress stops at the goal, so 100 percent is told as 80 of 80, and the task counts once
      // however far it is passed.
      const [progress, missionCount] = [Math.min(reached, maxProgress), Number(reached >= maxProgress)];
      return new NewYearDinnerTask({ id, progress, maxProgress, missionCount, maxMissionCount: 1 });
    };
    return [
      task(preNewYearMissionId.liveMisiion, Number(hasBooked), 1),
      task(preNewYearMissionId.shareMission, friends.length + residents, FRIENDS),
      task(preNewYearMissionId.playMission, percent, PERCENT),
    ];
  }

  // With two tasks done and one reward stored, one card is left.
  const drawsOf = (guest: Guest): number =>
    tasksOf(guest).filter((task) => task.missionCount).length - guest.rewards.length;

  function draw(uid: string): NewYearDinnerReward {
    // The dice are thrown only if no rigged row waits. With `[94, 3]` rigged, this draw falls on
    // row 94 and `[3]` stays for the next.
    const [row = rowAt(new Dice(...seeds.any()).fraction()), ...later] = rigged.get(uid) ?? [];
    if (rigged.get(uid)) rigged.set(uid, later);
    const prize = prizeRows()[row]!;
    // The row without a chance is the table's remainder, and it gives blocks from the game instead
    // of a shop's prize.
    if (prize.chance) return prizeOfShop(prize);
    const items = wallet.grant(uid, [lackingBlocks(1)], 'dinner');
    return new NewYearDinnerReward({ title: '限定砖块兑换卡', type: PreNewYearRewardType.Items, items });
  }

  messages.on('logic', C2LS_GetNewYearDinnerInfo, (_, { uid }) => {
    // Looking and filling in the address need only a current run, while booking and drawing need
    // its effective days.
    if (!dinner.current) return new InfoAck();
    const guest = guestOf(uid);
    const state = { tasks: tasksOf(guest), rewards: rewardsOf(guest), scratchCardCount: drawsOf(guest) };
    return new InfoAck({ code: InfoAck.AckCode.Success, ...state, ...guest.delivery });
  });

  messages.on('logic', C2LS_ClaimNewYearDinnerReward, (_, { uid }) => {
    if (!dinner.effective) return new DrawAck({ code: DrawAck.AckCode.ActivityNotOpen });
    if (drawsOf(guestOf(uid)) < 1) return new DrawAck();
    const { rewards } = guestOf(uid);
    // The id counts from 1 in the order of the draws. `draw` may already have granted items by the
    // time the reward is stored.
    change(uid, {
      rewards: [...rewards, Object.assign(draw(uid), { id: rewards.length + 1, timestamp: clock.seconds })],
    });
    // Read again, so that the answer holds the new reward and one card fewer.
    const guest = guestOf(uid);
    return new DrawAck({ code: DrawAck.AckCode.Success, rewards: rewardsOf(guest), scratchCardCount: drawsOf(guest) });
  });

  messages.on('logic', C2LS_NewYearDinnerBookLive, (_, { uid }) => {
    if (!dinner.effective || guestOf(uid).hasBooked) return new BookAck();
    change(uid, { hasBooked: true });
    return new BookAck({ code: BookAck.AckCode.Success });
  });

  messages.on('logic', C2LS_NewYearDinnerFillAddress, ({ name, phone, address }, { uid }) => {
    // Spreading counts whole code points, so a character outside the basic plane counts as one,
    // not two. Blanks alone don't fit, but the text is stored untrimmed.
    const fits = (text: string, most: number) => text.trim() !== '' && [...text].length <= most;
    const isSound = fits(name, DELIVERY.name) && fits(address, DELIVERY.address) && /^\d{11}$/.test(phone);
    if (!dinner.current || !isSound) return new AddressAck();
    change(uid, { delivery: { name, phone, address } });
    return new AddressAck({ code: AddressAck.AckCode.Success });
  });

  // Keeps the best percent whether or not the game was won: 79 after 80 changes nothing.
  gameEnded.on(({ uid, kind, percent }) => {
    if (kind === 'daily' && dinner.effective && percent > guestOf(uid).percent) change(uid, { percent });
  });

  invitations.add({
    isOpen: () => Boolean(dinner.effective),
    // Only the first look sets the time; later ones keep it, or the residents' hours would start
    // again.
    look: (uid) => change(uid, { since: guestOf(uid).since ?? clock.now }),
    join(inviter, uid) {
      const { friends } = guestOf(inviter);
      const welcome = welcomeAmong(friends, uid, FRIENDS);
      // Other outcomes leave the list alone and are just passed on to the caller.
      if (welcome === Welcome.Counted) change(inviter, { friends: [...friends, uid] });
      return welcome;
    },
  });

  // Takes bookings, friends, rewards and addresses together, so the next run starts from the
  // defaults.
  dinner.when('ends', () => guests.clear());

  // Replaces the rows that still waited for this player instead of adding to them.
  routes.control('dinner-draws', ({ body }) => void rigged.set(body.text('uid'), body.list('rows').map(Number)));
};
