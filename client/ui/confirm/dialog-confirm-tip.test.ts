/*
 * Opens the plain question and its translated kind from their prefabs, then checks which buttons
 * show, and what a tap does and when.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { I18n } from '#core/text/i18n';
import { assets } from '#engine';
import { clearStage, headless, run, tap } from '#engine/testing';
import { dialogLayer, opened } from '#ui/testing';
import { ConfirmTipPop } from './confirm-tip-pop';
import translated from './confirm-tip-pop.prefab';
import { type ConfirmTipData, DialogConfirmTip } from './dialog-confirm-tip';
import prefab from './dialog-confirm-tip.prefab';

headless();
await assets.open('content/resources.json');
await I18n.instance.init();
beforeEach(dialogLayer);
afterEach(clearStage);

const open = (data: ConfirmTipData) => opened(DialogConfirmTip, prefab, data);

// The numbers are the heights of the two buttons, null for a hidden one. A button that is alone
// lies at -133, midway between -62 and -204.
test.each<[ConfirmTipData, ok: number | null, cancel: number | null]>([
  [{ ok_str: '重试' }, -62, -204],
  [{ ok_str: '重试', hideCancel: true }, -133, null],
  [{}, null, -133],
  [{ hideCancel: true }, null, null],
])('%o shows the buttons that it needs', async (data, ok, cancel) => {
  const dialog = await open(data);
  const place = ({ active, y }: { active: boolean; y: number }) => (active ? y : null);
  expect([place(dialog.ok.node), place(dialog.cancel.node)]).toEqual([ok, cancel]);
});

test('a question that follows from the answer is asked', async () => {
  const again = vi.fn(() => open({ content: '又一次' }));
  const { cancel } = await open({ cancel_action: again });
  tap(cancel.node);
  // The mock's result is the promise of the second dialog, so it is awaited before its text is
  // read.
  const next = await again.mock.results[0]!.value;
  expect(next.content.text).toBe('又一次');
});

test('a question that stays takes one answer a second', async () => {
  const act = vi.fn();
  const dialog = await open({ ok_str: '确定', ok_action: act, isNotCloseWindow: true });
  tap(dialog.ok.node);
  // This tap follows at once and doesn't count. The one after 1.1 seconds does, which makes two.
  tap(dialog.ok.node);
  run(1.1);
  tap(dialog.ok.node);
  expect(act).toHaveBeenCalledTimes(2);
  expect(dialog.isValid).toBe(true);
});

test('the translated question acts on a no before it closes', async () => {
  // `dialog` is read only when the tap calls this, so it is set by then. The result tells whether
  // the dialog was still open during the action.
  const cancel_action = vi.fn(() => dialog.isValid);
  const dialog: ConfirmTipPop = await opened(ConfirmTipPop, translated, { cancel_action });
  expect(dialog.cancel.label.text).toBe('取 消');
  tap(dialog.cancel.node);
  expect([cancel_action.mock.results[0]?.value, dialog.isValid]).toEqual([true, false]);
});
