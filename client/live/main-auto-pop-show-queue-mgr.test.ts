/*
 * Drives a queue of greeting dialogs by hand and records which ones open, and in what order. Flags
 * say which dialogs are due, `createDialogQueue` turns them into a queue, and `excuteDialogShow`
 * moves that queue on by one step at most. Each test builds its own queue, but the game type is
 * shared by all of them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig, ResStruct } from '#core/res-config';
import { headless, pass } from '#engine/testing';
import { AutoPopQueueFinishEvent, MainAutoPopShowQueueMgr } from './main-auto-pop-show-queue-mgr';

headless();
// The game type is static, so a test that fails while in a game would otherwise block the dialogs
// of the next one.
afterEach(() => {
  MainAutoPopShowQueueMgr.curGameType = GAMETYPE.GAMEMAIN;
});

type Name = keyof typeof ResConfig;

function queueOf(...names: Name[]) {
  const queue = new MainAutoPopShowQueueMgr();
  const opened: Name[] = [];
  const add = (name: Name) => queue.addFunc({ key: ResConfig[name], func: () => opened.push(name) });
  names.forEach(add);
  return { queue, opened, add };
}

test('each call opens the next dialog that is due; a dialog that is added after the end opens at once', async () => {
  const { queue, opened, add } = queueOf('moonSignPop', 'raceRankEndPop', 'raceStartPop2', 'raceRankPop');
  const finished = vi.fn();
  AutoPopQueueFinishEvent.on(finished, queue);
  expect(queue.hasFunc(new ResStruct(ResConfig.moonSignPop.path))).toBe(true);

  // This has to come first: it sets the flags of unlisted activities to false, which would undo an
  // `isMoonSign` that was set before it.
  queue.preHandleAutoQueuePopKeyByActState();
  Object.assign(queue, { isMoonSign: true, isRaceCarWelcome: true, isExitNotWatchRaceFinish: false });
  const built = vi.fn();
  void queue.createDialogQueue().then(built);
  // One feature decides late, another one never.
  await pass(0.8);
  queue.setKeyBoolean('isExitNotWatchRaceResult', true);
  // The flag set at 0.8 s is seen when the pause ends at 1.0 s. `hasGetCarrot2` then takes six
  // pauses of 0.5 s, so the queue is ready at 4.0 s: not yet at 3.8, but at 4.3.
  await pass(3);
  expect(built).not.toHaveBeenCalled();
  await pass(0.5);
  expect([built.mock.calls.length, queue.hasGetCarrot2, opened]).toEqual([1, false, []]);

  queue.excuteDialogShow();
  expect(opened).toEqual(['raceRankPop']);
  // The first of these calls opens `moonSignPop`, the second finds the end and emits, and the
  // third returns at once. `isRaceCarWelcome` led to no entry, as nobody registered its dialog.
  for (let call = 0; call < 3; call++) queue.excuteDialogShow();
  add('setupPop');
  expect(opened).toEqual(['raceRankPop', 'moonSignPop', 'setupPop']);
  expect(finished).toHaveBeenCalledOnce();
});

test('no dialog is shown in a game, and some wait until the player comes back to the hall', () => {
  const { queue, opened } = queueOf('moonSignPop');
  queue.pushDialog(ResConfig.moonSignPop, true);
  queue.excuteDialogShow();
  MainAutoPopShowQueueMgr.curGameType = GAMETYPE.GAMEDAILY;
  queue.excuteDialogShow(true);
  expect(opened).toEqual([]);
  MainAutoPopShowQueueMgr.curGameType = GAMETYPE.GAMEMAIN;
  queue.excuteDialogShow(true);
  expect(opened).toEqual(['moonSignPop']);
});

test('after a reset the queue collects again, and still knows the registered dialogs', () => {
  const { queue, opened, add } = queueOf('moonSignPop');
  const closed = vi.fn();
  queue.finishPopEvent.on(closed, queue);
  Object.assign(queue, { isMoonSign: true, isFennixFree: true });
  // Nothing is queued, so this call finishes the queue. Without the reset, `setupPop` would open
  // at once.
  queue.excuteDialogShow();
  queue.resetState();
  add('setupPop');
  queue.finishPopEvent.emit();
  expect([opened, closed.mock.calls, queue.isMoonSign, queue.isFennixFree]).toEqual([[], [], null, true]);
  expect(queue.hasFunc(ResConfig.moonSignPop)).toBe(true);
});
