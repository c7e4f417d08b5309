/*
 * Runs a recurring event around one row per player, which holds the passes and the claimed
 * rewards. A level is served on effective days until the player has passed that day's; a won game
 * then raises the count that the info and claim messages read, and puts the player into the
 * parade. When the event ends, rewards that were reached but not claimed go out by mail, and the
 * table is emptied for the next run.
 */
import { EActivityType } from '#messages/activity';
import {
  C2LS_GetThemeActivityReward,
  C2LS_SyncThemeActivityPlayer,
  C2LS_ThemeActivityInfo,
  LS2C_GetThemeActivityReward_Ack as ClaimAck,
  LS2C_ThemeActivityInfo_Ack as InfoAck,
  LS2C_SyncThemeActivityPlayer_Ack as ParadeAck,
  ThemePlayer,
  ThemeReward,
} from '#messages/seasonal-theme';
import { ItemId } from '#schema/items';
import { wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';
import { themeLevels } from './levels';

/** How a player stands in this run. */
interface Baker {
  /**
   * Counts at most one pass a day; the days need not follow each other.
   */
  passes: number;
  /** The day of the last pass. */
  passedOn: string;
  /**
   * The ids of the rewards, not their pass counts.
   */
  claimed: number[];
}

const CAKES = 24;
const PARADE = 30;
/**
 * The third entry, for example, has id 3, needs 5 passes and gives drop 8722.
 */
const rewards = [1, 3, 5, 7].map((passCount, index) => ({ id: index + 1, dropId: 8720 + index, passCount }));

/**
 * Rewards that are reached but not yet claimed. With 4 passes and claimed [1], only id 2 is due,
 * as id 3 needs 5 passes.
 */
const due = ({ passes, claimed }: Baker) =>
  rewards.filter(({ id, passCount }) => passCount <= passes && !claimed.includes(id));

/** The pastry shop's birthday: a level a day, rewards for the passes, and a parade of today's winners. */
export const theme: Feature = ({
  calendar,
  clock,
  store,
  messages,
  games,
  gameEnded,
  wallet,
  town,
  mail,
  switches,
  extras,
}) => {
  const type = EActivityType.ThemeActivity;
  // Day 31 is the day before, 32 to 45 are effective and 46 settles. The next run begins 56 days
  // later, on day 87.
  const event = calendar.add('theme', { type, from: 31, every: 56, pre: 1, effective: 14, settle: 1 });
  const bakers = store.table<Baker>('themeBakers');
  // Reading stores nothing; a player's row comes with the first pass.
  const bakerOf = (uid: string): Baker => bakers.get(uid) ?? { passes: 0, passedOn: '', claimed: [] };
  const hasPassed = (uid: string) => bakerOf(uid).passedOn === clock.day;
  switches.add({ theme_open: true });

  games.serve('theme', (uid) => {
    if (!event.effective) throw wrong('The theme event is closed.');
    if (hasPassed(uid)) throw wrong("Today's theme level is passed.");
    // The level depends on the day number alone, so all players get the same one on a day.
    return themeLevels(clock.dayNumber);
  });

  gameEnded.on(({ uid, kind, won }) => {
    // Checked again although the start was checked: a game may end after the event has closed, or
    // a second one begun before the first pass may be won as well.
    if (kind !== 'theme' || !won || !event.effective || hasPassed(uid)) return undefined;
    const baker = bakerOf(uid);
    bakers.set(uid, { ...baker, passes: baker.passes + 1, passedOn: clock.day });
    // Without an effective card activity the pass still counts, but no box is granted.
    const boxes = calendar.effective(EActivityType.CardActivity) ? [{ id: ItemId.NormalCardBox }] : [];
    const items = wallet.grant(uid, boxes, 'theme');
    return {
      award_list: items.map((item) => ({
        award_type: item.ItemType,
        award_id: item.ItemId,
        award_count: item.ItemCount,
      })),
    };
  });

  messages.on('logic', C2LS_ThemeActivityInfo, (_, { uid }) => {
    if (!event.current) return new InfoAck({ ackCode: InfoAck.AckCode.Fail });
    const { passes, claimed } = bakerOf(uid);
    return new InfoAck({
      ackCode: InfoAck.AckCode.Success,
      isPassed: hasPassed(uid),
      passedCount: passes,
      cakeNum: CAKES,
      canPlayCakeNewGuide: passes === 0,
      rewards: rewards.map((reward) => new ThemeReward({ ...reward, isGot: claimed.includes(reward.id) })),
    });
  });

  messages.on('logic', C2LS_GetThemeActivityReward, ({ rewardId }, { uid }) => {
    const baker = bakerOf(uid);
    // Looking only among the due rewards makes an unknown, an unreached and an already claimed id
    // fail alike.
    const reward = due(baker).find(({ id }) => id === rewardId);
    if (!reward) return new ClaimAck({ ackCode: ClaimAck.AckCode.Fail });
    bakers.set(uid, { ...baker, claimed: [...baker.claimed, rewardId] });
    const item = wallet.grant(uid, wallet.drop(reward.dropId), 'theme');
    return new ClaimAck({ ackCode: ClaimAck.AckCode.Success, item });
  });

  messages.at('/mibo/v1/game/theme_act/players_info', C2LS_SyncThemeActivityPlayer, () => {
    if (!event.effective) return new ParadeAck({ ackCode: ParadeAck.AckCode.Fail });
    const winners = [...bakers.entries()].flatMap(([uid]) => (hasPassed(uid) ? town.profile(uid)! : []));
    // Residents who have won today's game fill the parade up.
    for (const resident of town.residents) {
      if (winners.length >= PARADE) break;
      if (town.gameOf(resident.uid)?.percent === 100) winners.push(resident);
    }
    // Only the filling stops at PARADE, so real winners alone can exceed it. They stand first: 12
    // of them leave room for 18 residents.
    const players = winners.slice(0, PARADE).map(({ fid, avatar, skin }) => new ThemePlayer({ fid, avatar, skin }));
    return new ParadeAck({ ackCode: ParadeAck.AckCode.Success, players });
  });

  event.when('ends', () => {
    // The gifts follow from the rows, so they must be mailed before the table is cleared.
    for (const [uid, baker] of bakers.entries()) {
      const gifts = due(baker).flatMap(({ dropId }) => wallet.drop(dropId));
      mail.sendUnclaimed(uid, gifts);
    }
    bakers.clear();
  });

  extras.offerPlayer('theme-baker', 'a player who has passed four theme levels', (uid) => {
    event.openNow();
    bakers.set(uid, { passes: 4, passedOn: '', claimed: [1] });
  });
};
