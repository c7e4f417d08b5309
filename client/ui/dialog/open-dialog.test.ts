/*
 * Checks when the `closed` promise from `openDialog` resolves: after a normal close, a failed
 * load, a second showing or a turn in a queue. Dialogs and `follow` write to one `log`, so a
 * single list proves both what was shown and what ended. Loads and engine time move on only while
 * a test awaits `wait`.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { OnDialogCloseEvent } from '#core/events/event-bus';
import { ResStruct } from '#core/res-config';
import { assets, Node, prefab } from '#engine';
import { clearStage, headless, run } from '#engine/testing';
import { dialogLayer } from '#ui/testing';
import { type Opened, openDialog } from './open-dialog';
import { PopManagerNew } from './pop-manager-new';
import { UiDialog } from './ui-dialog';

headless();
await assets.open('content/resources.json');

const manager = PopManagerNew.instance;
const mail = new ResStruct<{ text?: string }>('mail');
const shop = new ResStruct<object>('shop');
const lost = new ResStruct<object>('lost');

/** What was shown and what has ended, in order. */
let log: string[];

class Letter extends UiDialog<{ text?: string }> {
  /**
   * The holder is named after the path and takes the dialog as its child before `init` runs, so a
   * letter without text logs its path, such as 'mail'.
   */
  override init({ text = this.node.parent!.name }): void {
    log.push(text);
    if (text === 'useless') this.close();
  }
}

/** Lets what was loaded arrive, and time pass. */
async function wait(seconds = 0): Promise<void> {
  // Zero is included: `wait()` still runs one step of 0.5 seconds, and `wait(2)` runs five.
  for (let left = seconds; left >= 0; left -= 0.5) {
    await new Promise((done) => setImmediate(done));
    run(0.5);
  }
  await new Promise((done) => setImmediate(done));
}
const follow = (name: string, { closed }: Opened): void => void closed.then(() => log.push(`${name} ended`));

beforeEach(() => {
  dialogLayer();
  log = [];
  const letter = async () => ({ default: prefab(() => new Node().add(Letter).node) });
  assets.prefabs = { mail: letter, shop: letter, lost: () => Promise.reject(new Error('offline')) };
});

// `follow` looks up `log` when a promise resolves, so late ends must arrive here or they would
// land in the next test's list.
afterEach(async () => {
  clearStage();
  await wait();
});

test.each<[string, () => Opened, () => void, string[]]>([
  ['it closes', () => openDialog(mail), () => manager.close(mail), ['mail', 'it ended']],
  ['it can’t use its data', () => openDialog(mail, { text: 'useless' }), () => {}, ['useless', 'it ended']],
  ['it never loads', () => openDialog(lost), () => {}, ['it ended']],
  ['it never loads in its turn', () => openDialog(lost, {}, { inTurn: true }), () => {}, ['it ended']],
])('the end of a dialog can be awaited when %s', async (_, opens, ends, expected) => {
  follow('it', opens());
  await wait();
  ends();
  // A failed load is tried again after 0.5 seconds before the dialog gives up, so `lost` needs
  // this time.
  await wait(2);
  expect(log).toEqual(expected);
});

test('callers who wait for a dialog that is shown anew wait until that has closed, too', async () => {
  follow('first', openDialog(mail, { text: 'one' }));
  await wait();
  // Both calls get the same `PopMask`, hence one promise, which runs its callbacks in the order
  // they were added.
  follow('second', openDialog(mail, { text: 'two' }));
  await wait();
  expect(log).toEqual(['one', 'two']);
  manager.close(mail);
  await wait();
  expect(log).toEqual(['one', 'two', 'first ended', 'second ended']);
});

test('a dialog that opens while one of its kind closes has an end of its own', async () => {
  openDialog(mail);
  await wait();
  OnDialogCloseEvent.once(() => follow('next', openDialog(mail, { text: 'next' })));
  manager.close(mail);
  await wait();
  expect(log).toEqual(['mail', 'next']);
});

test('dialogs in turn come one by one, those of another queue beside them', async () => {
  for (const text of ['one', 'two']) {
    follow(text, openDialog(mail, { text }, { inTurn: true, onTurn: () => log.push(`${text} begins`) }));
  }
  openDialog(mail, { text: 'urgent' }, { inTurn: true, jumpQueue: true });
  openDialog(shop, {}, { inTurn: true, queue: 'store' });
  await wait();
  expect(log).toEqual(['one begins', 'one', 'shop']);
  for (const next of [['one ended', 'urgent'], ['two', 'two begins'], ['two ended']]) {
    log = [];
    manager.close(mail);
    await wait();
    // Sorted, because the order between one dialog's end and the next one's start is not promised.
    // 'urgent' has no `follow`, so its end leaves no entry.
    expect(log.sort()).toEqual(next);
  }
});
