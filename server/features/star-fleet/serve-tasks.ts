/*
 * Answers the messages by which guild members see, take, abandon and revoke tasks. Most go through
 * one helper, which gets the player's board from the league, lets the handler act on it and wraps
 * the returned fields in the right reply. Fleet state lives on the board, while two daily
 * counters, kept apart from it, limit revokes by guild and abandons by member. Handlers make all
 * their checks before they change anything, and build the counters for the reply last, so that
 * clients see the new numbers.
 */
import {
  PS2C_AbandonSpaceshipTask_Ack as AbandonAck,
  PS2C_AcceptSpaceshipTask_Ack as AcceptAck,
  C2PS_AbandonSpaceshipTask,
  C2PS_AcceptSpaceshipTask,
  C2PS_AdminRevokeSpaceshipTask,
  C2PS_GetRefreshSlotInfo,
  C2PS_GetSpaceshipMemberContributeList,
  C2PS_GetSpaceshipTaskInfo,
  PS2C_GetSpaceshipMemberContributeList_Ack as MembersAck,
  PS2C_AdminRevokeSpaceshipTask_Ack as RevokeAck,
  PS2C_GetRefreshSlotInfo_Ack as SlotAck,
  PS2C_GetSpaceshipTaskInfo_Ack as Snapshot,
  SpaceshipTask,
  SpaceshipTaskAckCode,
  TaskConfig,
  ESpaceshipTaskType as Type,
} from '#messages/star-fleet';
import { Daily } from '../../frame/daily';
import type { Posted } from '../../frame/messages';
import type { Services } from '../../services/services';
import { type Slot, sailorOf, type Task } from './fleet';
import type { League } from './league';
import { kinds, minutesFor, mostPointsIn, type Offer } from './offers';
import { segmentOf } from './tables';
import type { TaskBoard } from './task-board';

const { Success, Fail, NoRoom, CountLimit, TaskLimit, NoAuth, AbandonLimit } = SpaceshipTaskAckCode;
/** How many offers a guild can revoke in a day, and how many tasks a member can abandon. */
const REVOKES_A_DAY = 5;
const ABANDONS_A_DAY = 2;

const told = (task: Offer | Task) =>
  new SpaceshipTask({ ...task, Desc: kinds.get(task.TaskType)!.desc, TimeLimit: minutesFor(task.TaskType) });

/**
 * The refill time is told only while the guild has room for more tasks; without room an empty slot
 * shows 0, since its time alone would not bring an offer.
 */
const toldSlot = ({ room }: TaskBoard, { offer, refillAt }: Slot) =>
  offer ? told(offer) : new SpaceshipTask({ RefreshTime: room > 0 ? refillAt : 0 });

/** Members take, abandon and revoke tasks. */
export function serveTasks({ messages, store, clock, guilds, gameEnded }: Services, league: League): void {
  const revokes = new Daily(store, clock, 'starFleet/revokes', { count: 0 });
  const abandons = new Daily(store, clock, 'starFleet/abandons', { count: 0 });

  /** Without a board to act on, the answer is NoRoom. */
  function onBoard<Question extends object, Fields>(
    Kind: Posted<Question>,
    Ack: new (fields?: Fields) => object,
    answer: (question: Question, uid: string, board: TaskBoard) => NoInfer<Fields>,
  ): void {
    messages.on('planet', Kind, (question, { uid }) => {
      // The league stores the fleet after the answer is made, so handlers can change it in place.
      // They must finish their work synchronously, or later changes would miss that store.
      const fields = league.atBoard(uid, (board) => answer(question, uid, board));
      return new Ack(fields ?? ({ code: NoRoom } as Fields));
    });
  }

  const countersOf = (uid: string, { fleet }: TaskBoard) =>
    new TaskConfig({
      TeamTaskMaxScore: mostPointsIn(fleet.level),
      DailyRipCount: revokes.get(fleet.guildId).count,
      DailyMaxRipCount: REVOKES_A_DAY,
      SingleTaskCount: fleet.tasksDone,
      SingleTaskMaxCount: segmentOf(fleet.level).planetNumMax,
      FinishCount: sailorOf(fleet, uid).chancesUsed,
      FinishMaxCount: segmentOf(fleet.level).missionNum,
    });

  onBoard(C2PS_GetSpaceshipTaskInfo, Snapshot, (_, uid, board) => {
    const { fleet } = board;
    // Read before it is cleared, so that a finished task is told in one snapshot and not again in
    // the next.
    const { finished } = sailorOf(fleet, uid);
    sailorOf(fleet, uid).finished = undefined;
    return {
      code: Success,
      tasks: fleet.taken.map(told),
      refreshTasks: fleet.slots.map((slot) => toldSlot(board, slot)),
      info: countersOf(uid, board),
      isTeamManager: guilds.managedBy(uid) !== undefined,
      finishedTask: finished && told(finished),
    };
  });

  onBoard(C2PS_AcceptSpaceshipTask, AcceptAck, ({ taskId }, uid, board) => {
    const slot = board.slotOf(taskId);
    // A member holds one task at a time, so a second is refused even when its offer is still
    // there.
    if (!slot || board.taskOf(uid)) return { code: Fail };
    if (board.chancesOf(uid) <= 0) return { code: CountLimit };
    if (board.room <= 0) return { code: TaskLimit };
    if (abandons.get(uid).count >= ABANDONS_A_DAY) return { code: AbandonLimit };
    const task = board.take(uid, slot);
    const isDaily = task.TaskType === Type.ESpaceshipMainGame;
    // Today's best may come from before the task was taken. With a best of 80, a task that asks
    // for 75 is done at once, without another game. Other types skip this and start from what
    // `take` gave them.
    const isFinished = isDaily && board.setProgress(task, gameEnded.bestOfToday(uid, 'daily'));
    const refreshTime = toldSlot(board, slot).RefreshTime;
    return { code: Success, personalTask: told(task), isFinished, refreshTime, counterInfo: countersOf(uid, board) };
  });

  onBoard(C2PS_AbandonSpaceshipTask, AbandonAck, ({ taskId }, uid, board) => {
    const task = board.taskOf(uid);
    // Without a task the left side is undefined, which equals no task number, so this one test
    // refuses both a member with no task and a wrong number.
    if (task?.TaskId !== taskId) return { code: Fail };
    board.giveUp(task);
    // The limit is tested when a task is taken, not here. After two abandons in a day a member can
    // take no new task, and so has none to abandon a third time.
    abandons.change(uid, (day) => day.count++);
    return { code: Success, counterInfo: countersOf(uid, board) };
  });

  onBoard(C2PS_AdminRevokeSpaceshipTask, RevokeAck, ({ taskId }, uid, board) => {
    const { guildId } = board.fleet;
    const slot = board.slotOf(taskId);
    if (!guilds.managedBy(uid)) return { code: NoAuth };
    if (!slot) return { code: Fail };
    // The count is kept under the guild's id, so all its managers share the five revokes of a day.
    if (revokes.get(guildId).count >= REVOKES_A_DAY) return { code: CountLimit };
    revokes.change(guildId, (day) => day.count++);
    board.refill(slot);
    return { code: Success, newTask: toldSlot(board, slot), counterInfo: countersOf(uid, board) };
  });

  onBoard(C2PS_GetRefreshSlotInfo, SlotAck, ({ slotIndex }, _, board) => {
    // An index outside the slots gives undefined, and so Fail.
    const slot = board.fleet.slots[slotIndex];
    return slot ? { code: Success, taskInfo: toldSlot(board, slot) } : { code: Fail };
  });

  // This asks for the seat instead of the board, because the board is refused once a week has
  // closed, while the seat still gives the final scores from its results.
  messages.on('planet', C2PS_GetSpaceshipMemberContributeList, (_, { uid }) => {
    const members = league.seatOf(uid)?.team.crew.map((each) => ({ UserId: each.uid, TotalScore: each.score }));
    return new MembersAck({ code: members ? Success : NoRoom, members });
  });
}
