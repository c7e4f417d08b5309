/*
 * Runs the dialog manager through loading, failing, retrying, replacing and closing, with
 * simulated touches and time. `loads` scripts how a path's loader answers, `wait` alternates
 * engine time with arriving promises, and dialogs, toasts and fatal reports all write to `log`, so
 * its order is part of what is tested. The manager is one instance for the whole run, so each test
 * starts with a new layer and its own loaders.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { reports } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { OnDialogCloseEvent } from '#core/events/event-bus';
import { ResConfig, ResStruct } from '#core/res-config';
import { assets, events, Node, prefab, stage } from '#engine';
import { clearStage, headless, run, tap } from '#engine/testing';
import { UiButton } from '#ui/button/ui-button';
import { dialogLayer } from '#ui/testing';
import { DialogConfirmTip } from '../confirm/dialog-confirm-tip';
import confirmPrefab from '../confirm/dialog-confirm-tip.prefab';
import { PopManagerNew } from './pop-manager-new';
import { UiDialogCloseable } from './ui-dialog-closeable';

headless();
await assets.open('content/resources.json');

const manager = PopManagerNew.instance;
const mail = new ResStruct<object>('mail');
const shop = new ResStruct<object>('shop');

/** What the dialogs did, and what was told to players and reported. */
let log: string[];
let layer: Node;

class Letter extends UiDialogCloseable<{ text?: string }> {
  /**
   * Throws before it logs, so a broken letter leaves only the manager's own report and toast. An
   * empty queue name stands for the main queue.
   */
  override init({ text = 'empty' }): void {
    if (text === 'broken') throw new Error('broken');
    log.push(`${text} in ${this.independentQueue || 'main'}`);
  }
  override animAfter(): void {
    log.push('stands');
  }
}
const letter = prefab(() => {
  const node = new Node('letter');
  const panel = node.addChild(new Node({ name: 'panel', width: 400, height: 400 }));
  const cross = panel.addChild(new Node({ name: 'cross', width: 60, height: 60, x: 100 }));
  node.add(Letter, { popNode: panel, closeBtnArray: [cross.add(UiButton)] });
  return node;
});

/** Loads of a path, in their order: null for one that fails at both tries, a promise for one that takes its time. */
const loads = (...answers: (null | Promise<void>)[]) => {
  // One failed load uses up two answers, because the engine calls the loader a second time before
  // the load counts as failed. `loads(null, null)` therefore fails four calls, which is two loads
  // of `PopMask`. Once the list is empty, `shift` gives undefined, and the load succeeds at once.
  const tries = answers.flatMap((answer) => (answer === null ? [null, null] : [answer]));
  const load = vi.fn(async () => {
    const answer = tries.shift();
    if (answer === null) throw new Error('offline');
    await answer;
    return { default: letter };
  });
  return load;
};
const settled = () => new Promise((done) => setImmediate(done));
/** Lets time pass, and what was loaded meanwhile arrive. */
async function wait(seconds: number): Promise<void> {
  await settled();
  // Small steps let a load that was started by a timer arrive before more time passes. The last
  // step is cut to fit: 0.6 seconds run as 0.25, 0.25 and about 0.1.
  for (let passed = 0; passed < seconds; passed += 0.25) {
    run(Math.min(0.25, seconds - passed));
    await settled();
  }
}
/**
 * Paths start at the holder, which bears the dialog's path as its name; the prefab's root 'letter'
 * lies beneath it.
 */
const node = (path: string) => layer.find(path);
const confirmation = () => layer.getBelow(DialogConfirmTip);

beforeEach(() => {
  log = [];
  layer = dialogLayer();
  vi.spyOn(reports, 'add').mockImplementation(({ name, properties }) => {
    if (name === 'fatal_error') log.push(`report ${properties.payload}`);
  });
  events.on(EMITKEY.SHOWMAINTIPS, (text) => log.push(`toast ${text}`), layer);
  assets.prefabs = {
    mail: loads(),
    shop: loads(),
    // The real question is used, so that tests can read its text and tap its buttons.
    [ResConfig.confirmTipPop.path]: async () => ({ default: confirmPrefab }),
  };
});
afterEach(() => {
  clearStage();
  vi.restoreAllMocks();
});

test('a dialog that is asked for twice loads once and shows the latest wish', async () => {
  const load = loads();
  assets.prefabs.mail = load;
  manager.open(mail, { showPopData: { text: 'first' }, independentQueue: 'post' });
  expect(manager.isPopExist(mail)).toBe(true);
  // Comes before the load has arrived, so it replaces the first wish, and its options without a
  // queue move the dialog to the main one.
  manager.open(mail, { showPopData: { text: 'second' } });
  await wait(0.5);
  manager.open(shop);
  manager.open(mail, { showPopData: { text: 'third' }, independentQueue: 'post' });
  // Without options the queue stays as it was, hence 'empty in post', while the data is reset. The
  // shop logs last, since it still has to load.
  manager.open(mail);
  await settled();
  expect(load).toHaveBeenCalledTimes(1);
  expect(log).toEqual(['second in main', 'stands', 'third in post', 'empty in post', 'empty in main']);
  // Showing an open dialog again doesn't raise it: mail stays beneath shop.
  expect(layer.children.map(({ name }) => name)).toEqual(['mail', 'shop']);
});

test('while a dialog pops up nobody hits a button', async () => {
  manager.open(mail);
  await settled();
  // The buttons still ignore touches after 0.3 seconds, and work once 0.5 have passed.
  run(0.3);
  tap(node('mail/letter/panel/cross')!);
  expect(manager.isPopExist(mail)).toBe(true);
  run(0.2);
  tap(node('mail/letter/panel/cross')!);
  expect(manager.hasAnyPop()).toBe(false);
});

test('a player who taps twice to close a dialog hits nothing beneath it', async () => {
  manager.open(mail);
  await wait(0.5);
  const cross = node('mail/letter/panel/cross')!;
  // Lies at the cross's place but at index 0 of the root, so the dialog covers it until it closes.
  const beneath = stage.root.addChild(new Node({ ...cross.worldPosition, width: 60, height: 60 }), 0);
  const tapped = vi.fn();
  beneath.on('touchend', tapped);
  for (const each of [cross, beneath]) tap(each);
  expect([manager.hasAnyPop(), tapped.mock.calls.length]).toEqual([false, 0]);
  run(0.4);
  tap(beneath);
  expect(tapped).toHaveBeenCalledOnce();
});

test('a dialog that fails twice closes, and its queue hears of it', async () => {
  const closed = vi.fn();
  OnDialogCloseEvent.once(closed);
  assets.prefabs.mail = loads(null, null);
  manager.open(mail, { independentQueue: 'post' });
  // Leaves room for the second load, which starts 0.5 seconds after the first failure. Both
  // failures are reported, but players are told only once.
  await wait(1);
  expect(log).toEqual([
    'report [mail] 弹窗加载失败 Error: offline',
    'report [mail] 弹窗加载失败 Error: offline',
    'toast 弹窗加载失败',
  ]);
  expect(manager.isPopExist(mail)).toBe(false);
  expect(closed).toHaveBeenCalledExactlyOnceWith(mail, 'post');
});

test('one question is asked for all dialogs that fail, and its answer counts for all', async () => {
  // Mail has three failing loads and shop two. Each spends two before the question appears.
  // `failures` isn't reset by a retry, so mail's third failure asks again at once, while shop's
  // third load succeeds.
  assets.prefabs.mail = loads(null, null, null);
  assets.prefabs.shop = loads(null, null);
  manager.open(mail, { retryLoadPopName: '邮件' });
  manager.open(shop, { retryLoadPopName: '商店' });
  await wait(1.5);
  // Mail asked first, then shop's question took its place. Both stay among the askers, so one tap
  // on ok retries both.
  expect(confirmation()!.content.text).toBe('加载商店超时,是否重试?');
  tap(confirmation()!.ok.node);
  await wait(1);
  expect(log).toContain('stands');
  expect(layer.children.map(({ name }) => name)).toEqual(['mail', 'shop', ResConfig.confirmTipPop.path]);
  expect(confirmation()!.content.text).toBe('加载邮件超时,是否重试?');
  // Shop is no longer an asker once the first answer is given, so cancelling closes only mail.
  tap(confirmation()!.cancel.node);
  expect(layer.children.map(({ name }) => name)).toEqual(['shop']);
});

test('when not even the question loads, nothing is left that takes touches', async () => {
  assets.prefabs.mail = loads(null, null);
  // The question has no `retryLoadPopName`, so after two failed loads it closes instead of asking
  // about itself. Its end makes mail give up too.
  assets.prefabs[ResConfig.confirmTipPop.path] = loads(null, null);
  manager.open(mail, { retryLoadPopName: '邮件' });
  await wait(2);
  expect(manager.hasAnyPop()).toBe(false);
});

test('a dialog that takes too long closes, unless the player waits for it', async () => {
  let arrive = () => {};
  const later = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  assets.prefabs.mail = loads(later);
  assets.prefabs.shop = loads(later);
  manager.open(mail);
  manager.open(shop, { retryLoadPopName: '商店' });
  // Patience ends at 10 seconds. Mail has no name for players and closes with a toast; shop asks
  // instead, so it gets a report but no toast.
  await wait(10.5);
  expect(log).toEqual(['report [mail] 弹窗加载超时', 'toast 加载超时', 'report [shop] 弹窗加载超时']);
  expect(manager.isPopExist(mail)).toBe(false);
  tap(confirmation()!.ok.node);
  await wait(10.5);
  // The retry set a new limit of 10 seconds, which has passed as well, so the question is back.
  expect(confirmation()).not.toBeNull();
  arrive();
  await wait(1);
  // Nobody has answered: the loaded shop leaves the askers, and the question closes with its last
  // one.
  expect(confirmation()).toBeNull();
  expect(log.slice(-2)).toEqual(['empty in main', 'stands']);
});

test('a caller who opens a dialog again while it closes gets a new one', async () => {
  manager.open(mail);
  await wait(0.5);
  const first = node('mail');
  // The event comes while the old holder is being destroyed. It no longer counts as open, so
  // `open` makes a new holder instead of showing the dying dialog.
  OnDialogCloseEvent.once(() => manager.open(mail, { showPopData: { text: 'again' } }));
  tap(node('mail/letter/panel/cross')!);
  await wait(0.5);
  expect(node('mail')).not.toBe(first);
  expect(log).toEqual(['empty in main', 'stands', 'again in main', 'stands']);
});

test('a question takes the place of another, even with the same words, without a moment between them', () => {
  const option = { showPopData: { content: '重试?' } };
  const old = manager.open(ResConfig.confirmTipPop, option);
  const hasPop = vi.fn(() => manager.hasAnyPop());
  OnDialogCloseEvent.once(hasPop);
  // Equal words would normally reuse the open question, but `old` is left out of that search. The
  // new holder is added before the old one is destroyed, so a listener to the close event still
  // finds a dialog.
  const next = manager.open(ResConfig.confirmTipPop, option, old);
  expect([old.isValid, next.isValid, hasPop.mock.results[0]?.value]).toEqual([false, true, true]);
});

test('a dialog that is opened again as soon as it is closed has its pictures', async () => {
  assets.prefabs.mail = async () => ({
    default: prefab(() => {
      assets.picture('confirm/ufo');
      return letter.build();
    }, 'confirm'),
  });
  manager.open(mail);
  // The first holder is gone when the prefab arrives. It lets go of the prefab one microtask
  // later, after the second holder has taken its own reference.
  manager.close(mail);
  manager.open(mail);
  await vi.waitFor(() => expect(log).toEqual(['empty in main']));
  // The new load takes its reference during the close event, before the closing holder drops its
  // own. Otherwise the count could reach zero in between and the pictures would be freed.
  OnDialogCloseEvent.once(() => manager.open(mail, { showPopData: { text: 'again' } }));
  manager.close(mail);
  await vi.waitFor(() => expect(log).toEqual(['empty in main', 'again in main']));
});

test('a dialog that breaks can be tapped away', async () => {
  manager.open(mail, { showPopData: { text: 'broken' } });
  await settled();
  expect(log).toEqual(['report [mail] 弹窗show失败 Error: broken', 'toast 页面加载失败mail']);
  expect(manager.isPopExist(mail)).toBe(true);
  // The dialog stays open though `init` threw; a touch on the holder is then the way out, as the
  // dialog's own buttons may not work.
  tap(node('mail')!);
  expect(manager.isPopExist(mail)).toBe(false);
});
