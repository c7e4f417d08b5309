/*
 * Runs the real queues against the real manager, with empty pages as dialogs. Each entry adds its
 * key to `opened` when its turn comes, so that string spells the order. Closing a dialog through
 * the manager sends the event that moves the queues on, and this happens before `close` returns,
 * so most checks need no waiting. Both singletons outlive a test, so everything must be closed
 * after each.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ResStruct } from '#core/res-config';
import { assets, Node, prefab } from '#engine';
import { clearStage, headless } from '#engine/testing';
import { dialogLayer } from '#ui/testing';
import { type DialogQueueEntry, OpenDialogDataMgr } from './open-dialog-data-mgr';
import { PopManagerNew } from './pop-manager-new';
import { UiDialog } from './ui-dialog';

headless();
await assets.open('content/resources.json');

const queues = OpenDialogDataMgr.instance;
const manager = PopManagerNew.instance;
const res = Object.fromEntries([...'ABCJK'].map((path) => [path, new ResStruct<object>(path)]));

const page = prefab(() => new Node('page').add(UiDialog).node);
let opened: string;

const entry = (key: string, independentQueue?: string): DialogQueueEntry => ({
  key,
  independentQueue,
  func: () => {
    opened += key;
    manager.open(res[key]!, { independentQueue });
  },
});
const close = (...paths: string[]) => {
  for (const path of paths) manager.close(res[path]!);
};

beforeEach(() => {
  opened = '';
  dialogLayer();
  for (const path of Object.keys(res)) assets.prefabs[path] = async () => ({ default: page });
});
afterEach(() => {
  // One `closeAll` isn't enough, because the next dialogs in the queues open in answer to it.
  while (manager.hasAnyPop()) manager.closeAll();
  clearStage();
});

test('dialogs follow each other, also two of the same path; one that jumps the queue comes next', () => {
  for (const key of ['A', 'A', 'B']) queues.sequentialOpenDialog(entry(key));
  expect(opened).toBe('A');
  close('A');
  expect(opened).toBe('AA');
  queues.jumpQueueOpenDialog(entry('J'));
  // Each jumps to the place right behind the open dialog, so K, which came later, stands before J:
  // A, K, J, B.
  queues.jumpQueueOpenDialog(entry('K'));
  close('A', 'K', 'J', 'B');
  expect(opened).toBe('AAKJB');
  expect(manager.hasAnyPop()).toBe(false);
  queues.jumpQueueOpenDialog(entry('C'));
  expect(opened).toBe('AAKJBC');
});

test('a dialog that is taken out of its queue never opens, and no caller waits for it', async () => {
  const done = queues.whenClosed(() => {
    for (const key of 'ABC') queues.sequentialOpenDialog(entry(key));
  });
  queues.removeQueueOpenDialog('B');
  close('A', 'C');
  // Would hang if removing B didn't also settle its turn.
  await done;
  expect(opened).toBe('AC');
});

test('queues wait for their own dialogs only', () => {
  queues.sequentialOpenDialog(entry('A', 'post'));
  queues.sequentialOpenDialog(entry('B', 'post'));
  queues.sequentialOpenDialog(entry('J'));
  queues.sequentialOpenDialog(entry('K'));
  close('J');
  // Closing J moves only the main queue, on to K; B still waits for A.
  expect(opened).toBe('AJK');
  close('A');
  expect(opened).toBe('AJKB');
});

test('two queues that want the same dialog take turns, and both go on', () => {
  for (const key of ['A', 'B']) queues.sequentialOpenDialog(entry(key, 'post'));
  for (const key of ['A', 'C']) queues.sequentialOpenDialog(entry(key, 'goods'));
  expect(opened).toBe('A');
  close('A');
  // The second queue was held while A was open for the first. Closing A lets the first go on to B,
  // and then the held one opens its own A.
  expect(opened).toBe('ABA');
  close('A');
  expect(opened).toBe('ABAC');
});

test('a dialog that is opened anew outside its queue holds up no queue', () => {
  for (const key of ['A', 'B']) queues.sequentialOpenDialog(entry(key, 'post'));
  // Opened without a queue's name, so the queue has to recognise its dialog by the path alone.
  manager.open(res.A!, {});
  close('A');
  expect(opened).toBe('AB');
});

test('when all dialogs are closed, the next in the queue opens and stays', () => {
  for (const key of ['A', 'B', 'C']) queues.sequentialOpenDialog(entry(key));
  manager.closeAll();
  // B opens while `closeAll` is at work and must not be closed with the rest, or C would follow.
  expect(opened).toBe('AB');
  expect(manager.isPopExist(res.B!)).toBe(true);
});

test('an entry that opens nothing, or fails, holds up no other', () => {
  const fails = () => {
    throw new Error('no');
  };
  queues.sequentialOpenDialog(entry('A'));
  queues.sequentialOpenDialog({ key: 'B', func: () => {} });
  queues.sequentialOpenDialog({ key: 'C', func: fails });
  queues.sequentialOpenDialog(entry('K'));
  close('A');
  // B and C never write their keys. Both are dropped in the same pass that opens K.
  expect(opened).toBe('AK');
});
