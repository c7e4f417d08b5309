/*
 * Turns ended games, wheel prizes and card drops into progress on the task that a player holds.
 * Each listener only works out the gain for that task's type, and one shared function applies it
 * on the league's board, so nothing counts without a seat in a running week.
 */
import { ESpaceshipTaskType as Type } from '#messages/star-fleet';
import type { Services } from '../../services/services';
import { sailorOf, type Task } from './fleet';
import type { League } from './league';
import { kinds } from './offers';

/** Counts what players do in all the games for the task that they have taken. */
export function followProgress({ gameEnded, wheelTurns, cardDrops }: Services, league: League): void {
  function count(uid: string, gainOf: (task: Task) => number): void {
    league.atBoard(uid, (board) => {
      const task = board.taskOf(uid);
      const gain = task ? gainOf(task) : 0;
      if (task && gain > 0 && board.setProgress(task, task.Progress + gain)) sailorOf(board.fleet, uid).finished = task;
    });
  }

  gameEnded.on(({ uid, kind, won, best }) =>
    count(uid, ({ TaskType, Progress }) => {
      // Progress is a percentage here, not a sum of runs. At progress 50, a best of 75 gains 25
      // and so sets 75; a best of 40 gains -10, which `count` ignores.
      if (TaskType === Type.ESpaceshipMainGame) return kind === 'daily' ? best - Progress : 0;
      return Number(won && kinds.get(TaskType)!.game === kind);
    }),
  );

  wheelTurns.on((uid, prize) =>
    count(uid, ({ TaskType, ItemId }) => (TaskType === Type.ESpaceshipWheel && ItemId === prize.id ? prize.count : 0)),
  );

  cardDrops.on(({ uid, cards, box }) =>
    count(uid, ({ TaskType, ItemId }) => {
      if (TaskType === Type.ESpaceshipCard) return cards.filter(({ cardStar }) => cardStar === ItemId).length;
      return Number(TaskType === Type.ESpaceshipCardBox && box === ItemId);
    }),
  );
}
