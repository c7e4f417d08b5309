import { Dice } from '../../frame/dice';
import { CREW_SEATS } from '../../services/guilds/crews';
import type { Member } from '../../services/guilds/guild';
import type { Services } from '../../services/services';
import { segmentOf } from './tables';
import type { TaskBoard } from './task-board';

const SECONDS_AN_HOUR = 3600;
/** How often in a week one of a guild's residents looks at the offers. */
const VISITS = 300;
/** The offers that they leave to real members. */
const LEFT_OFFERS = 4;
/** How much of the track twenty residents cover in a week, at least and at most. One last task can come on top. */
const [LAZIEST, KEENEST] = [0.42, 1.05];

/**
 * Plays a board up to a time. Its residents take tasks whenever they are behind their guild's pace, unless their habit
 * `fleetTasks` is false.
 */
export function letResidentsWork(
  { players, town }: Services,
  board: TaskBoard,
  crew: readonly Member[],
  until: number,
) {
  const { fleet, run } = board;
  const real = crew.filter(({ uid }) => players.has(uid));
  const residents = crew.filter(({ uid }) => !players.has(uid) && town.habit(uid, 'fleetTasks', run.id, () => true));
  const zeal = LAZIEST + (KEENEST - LAZIEST) * new Dice('fleet zeal', fleet.guildId, run.id).fraction();
  const goal = (zeal * segmentOf(fleet.level).highPoint * residents.length) / CREW_SEATS;
  const pointsOf = ({ uid }: Member) => (fleet.sailors[uid]?.score ?? 0) + (board.taskOf(uid)?.Score ?? 0);

  for (; fleet.visits < VISITS; fleet.visits++) {
    const dice = new Dice('fleet visit', fleet.guildId, run.id, fleet.visits);
    const time =
      run.opens + Math.floor(((fleet.visits + dice.fraction()) / VISITS) * (run.closes - run.opens - SECONDS_AN_HOUR));
    if (time > until) break;
    const free = residents.filter(({ joined }) => joined <= time);
    if (free.length === 0) continue;
    board.passTo(time);
    const isBehind = sum(residents, pointsOf) < (goal * (fleet.visits + 1)) / VISITS;
    const isSpare = board.offers.length > LEFT_OFFERS && board.room > sum(real, ({ uid }) => board.chancesOf(uid));
    const taker = dice.pick(free.filter(({ uid }) => !board.taskOf(uid) && board.chancesOf(uid) > 0));
    if (!isBehind || !isSpare || !taker) continue;
    const task = board.take(taker.uid, board.slotOf(dice.pick(board.offers).TaskId)!);
    // A week's first points come soon, so that no track stays empty for hours.
    const longest = Math.min(8 * SECONDS_AN_HOUR, time - run.opens);
    task.doneAt = Math.min(time + dice.between(longest >> 3, longest), run.closes - 1);
  }
  board.passTo(until);
}

const sum = (members: readonly Member[], amountOf: (member: Member) => number): number =>
  members.reduce((all, member) => all + amountOf(member), 0);
