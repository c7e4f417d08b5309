/*
 * Runs the questions that `askPlayers` hooks into the floors below, from the hook to the answer.
 * The real dialogs are built from their prefabs, while the machine is headless, so a restart is
 * merely counted. Dialogs load asynchronously, so the tests wait until one is on the stage before
 * they tap it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { ResConfig } from '#core/res-config';
import { ServerStatus } from '#core/switches/server-status';
import { I18n } from '#core/text/i18n';
import { assets, events, stage } from '#engine';
import { clearStage, headless, run, tap } from '#engine/testing';
import { levelMapHooks } from '#net/level-maps';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { dialogLayer } from '#ui/testing';
import { askPlayers } from './ask-players';
import { DialogCommonSecondary } from './dialog-common-secondary';
import secondary from './dialog-common-secondary.prefab';
import { DialogConfirmTip } from './dialog-confirm-tip';
import confirm from './dialog-confirm-tip.prefab';

const machine = headless();
await assets.open('content/resources.json');
await I18n.instance.init();
// The two dialogs come straight from the imported prefabs, under the paths by which `ResConfig`
// names them.
assets.prefabs = {
  [ResConfig.confirmTipPop.path]: async () => ({ default: confirm }),
  [ResConfig.commonSecondaryPop2.path]: async () => ({ default: secondary }),
};
askPlayers();
beforeEach(dialogLayer);
afterEach(clearStage);

test('while the server is closed, players can only start the game anew', async () => {
  ServerStatus.instance.showClosed('明天见');
  const dialog = await vi.waitUntil(() => stage.root.getBelow(DialogConfirmTip));
  run(0.5);
  expect([dialog.cancel.node.active, dialog.cross.node.active]).toEqual([false, false]);
  tap(dialog.ok.node);
  expect(machine.restarts).toBe(1);
  // The answer leaves the dialog open, because the notice is opened with `isNotCloseWindow`.
  expect(dialog.isValid).toBe(true);

  ServerStatus.instance.showClosed('后天见');
  // A second notice is opened in place of the first, so wait until the old one is gone as well as
  // for a new one. Otherwise the first dialog would be found again.
  await vi.waitUntil(() => !dialog.isValid && stage.root.getBelow(DialogConfirmTip));
  expect(stage.root.getAllBelow(DialogConfirmTip).map(({ content }) => content.text)).toEqual(['后天见']);
});

test('players who are kept out read why, also when the dialog doesn’t load', async () => {
  const lost = vi.spyOn(assets, 'load').mockRejectedValue(new Error('offline'));
  const told = vi.fn();
  events.on(EMITKEY.SHOWMAINTIPS, told);
  ServerStatus.instance.showClosed('明天见');
  // Each try moves the stage on by a second, until the text of the lost dialog has been told as a
  // tip instead.
  await vi.waitFor(() => {
    run(1);
    expect(told).toHaveBeenLastCalledWith('明天见');
  });
  lost.mockRestore();
});

test('a game begins when the player knows that it ends another one', async () => {
  const begin = vi.fn();
  // `begin` hangs on the promise of the hook, which resolves when the question is closed, not when
  // it is shown.
  const known = levelMapHooks.showDeviceChange().then(begin);
  const dialog = await vi.waitUntil(() => stage.root.getBelow(DialogCommonSecondary));
  run(0.5);
  expect(begin).not.toHaveBeenCalled();
  tap(dialog.confirm.node);
  await known;
  expect(dialog.isValid).toBe(false);
});

test('a game begins though another question lies above that one, or that one never loads', async () => {
  // With every load failing, the promise must still resolve, or the game would never begin.
  const shown = vi.spyOn(assets, 'load').mockRejectedValue(new Error('offline'));
  const known = levelMapHooks.showDeviceChange();
  await vi.waitFor(() => {
    run(1);
    expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  });
  await known;
  shown.mockRestore();

  const confirmCb = vi.fn();
  const alsoKnown = levelMapHooks.showDeviceChange();
  // This question uses the same dialog, so two of a kind lie on the stage. The later one is at
  // index 1, and its answer must close it alone.
  openDialog(ResConfig.commonSecondaryPop2, { substanceStr: '别的问题', confirmCb });
  const questions = () => stage.root.getAllBelow(DialogCommonSecondary);
  await vi.waitUntil(() => questions().length === 2);
  run(0.5);
  tap(questions()[1]!.confirm.node);
  expect([confirmCb.mock.calls.length, questions().length]).toEqual([1, 1]);
  tap(questions()[0]!.confirm.node);
  await alsoKnown;
});
