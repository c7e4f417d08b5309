/*
 * Puts the screens of the start on a stage without a browser and checks what they show and how
 * they react to taps and events. Mostly StartUp's methods are replaced by spies, so that a test
 * sees the screen alone and which calls it makes. Time stands still unless a test calls run, which
 * makes the pauses between a tap and its effect testable.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { GameTheme, setBaseConfig } from '#core/switches/base-config';
import { assets, events, machine, Node, Prefab, prefab } from '#engine';
import { clearStage, headless, run, stage, tap } from '#engine/testing';
import type { PartnerLoginInfo } from '#host/native/native-def';
import { NativeEvent } from '#host/native/native-event';
import { playIn } from '#host/testing';
import { PopManagerNew } from '#ui/dialog';
import { todaysRunner } from '#ui/first-screen/runner';
import game from './game.prefab';
import { LoadLayer } from './load-layer';
import layer from './load-layer.prefab';
import main from './main.prefab';
import { StartUp } from './start-up';
import agreement from './terms/user-agreement-pop.prefab';

const browser = headless();
const layerPath = 'load-prefab/loadLayer';

beforeAll(async () => {
  // The prefabs are given by hand, so loading a path yields the module named here. The hall is an
  // empty node, as the tests need no more than its presence.
  assets.prefabs = {
    main: async () => ({ default: main }),
    game: async () => ({ default: game }),
    [layerPath]: async () => ({ default: layer }),
    [ResConfig.mainLayer.path]: async () => ({ default: prefab(() => new Node('hall')) }),
    [ResConfig.userAgreementPop.path]: async () => ({ default: agreement }),
  };
  await assets.open('content/resources.json');
});
afterEach(() => {
  clearStage();
  vi.restoreAllMocks();
});

/**
 * Loads a prefab, puts a copy on the stage and returns it, as the game's own loaders do.
 */
const show = async (path: string): Promise<Node> =>
  stage.root.addChild((await assets.load(path, Prefab)).instantiate());

test('the game keeps trying to load its code, and counts the failures', async () => {
  playIn(Platform.wx);
  vi.spyOn(StartUp.prototype, 'run').mockResolvedValue();
  const load = vi.spyOn(machine(), 'loadPackage').mockRejectedValue(new Error('no'));
  const scene = await show('main');
  // Each look moves the clock by a tenth of a second, because keepTrying waits between its tries
  // and would otherwise stay at the first failure.
  const says = (text: string) =>
    vi.waitFor(() => {
      run(0.1);
      expect(scene.find('waiting/text')).toHaveProperty('components.0.text', text);
    });
  await says('LoadBundle error 3');
  // From now on the package loads, so the next try succeeds and MainStart goes on to the first
  // screen.
  load.mockResolvedValue();
  await vi.waitFor(() => {
    run(0.1);
    expect(scene.find('load-layer-container/load-layer')).toBeTruthy();
  });
  expect(scene.find('waiting')!.active).toBe(false);
});

/** Opens the first screen and lets it ask for the terms. */
async function ask() {
  // With run replaced, the start asks for nothing by itself, and the test decides when the screen
  // asks.
  vi.spyOn(StartUp.prototype, 'run').mockResolvedValue();
  const agree = vi.spyOn(StartUp.prototype, 'agree').mockResolvedValue();
  const screen = await show(layerPath);
  screen.get(LoadLayer)!.askForAgreement();
  run(0.1);
  return { screen, agree };
}

test('a tick takes effect after a moment, and a quick second tap doesn’t undo it', async () => {
  const { screen, agree } = await ask();
  const choose = screen.find('pill/line/choose')!;
  tap(choose);
  // This tap comes within the second for which the box ignores further taps. If it counted, it
  // would take the tick away again.
  tap(choose);
  run(0.1);
  expect(agree).not.toHaveBeenCalled();
  // 0.3 seconds have passed since the tap, more than the pause of 0.2 before the answer is handed
  // on. At 0.1 it was still waiting.
  run(0.2);
  expect(agree.mock.calls).toEqual([[true]]);
});

test.each([
  [Platform.web, true],
  [Platform.wx, false],
])('in app %i the terms are there from the start: %s', async (platform, isShown) => {
  playIn(platform);
  vi.spyOn(StartUp.prototype, 'run').mockResolvedValue();
  // Nothing has asked for the terms yet, so this is what onLoad made of isAgreed in a new StartUp.
  expect((await show(layerPath)).get(LoadLayer)!.userPrivacyBox.active).toBe(isShown);
});

test('a newer version is offered once, however often the first screen is shown', async () => {
  const app = playIn(Platform.wx);
  vi.spyOn(StartUp.prototype, 'run').mockResolvedValue();
  // Each screen is destroyed before the next is shown, so the offer must not depend on how many
  // there have been.
  for (const _ of [1, 2]) (await show(layerPath)).destroy();
  app.tells('updates.UpdateReady');
  expect(app.calls('showModal')).toHaveLength(1);
});

test('the dialog for a failure has its button’s text even before any text is loaded', async () => {
  const { screen } = await ask();
  // Nothing is really opened; the test reads the arguments that the dialog would get.
  const open = vi.spyOn(PopManagerNew.instance, 'open').mockReturnValue(new Node());
  screen.get(LoadLayer)!.showErr('资源加载失败');
  // No texts are loaded here, so has('common_confirm') is false and the fixed words are used.
  expect(open.mock.lastCall![1]).toMatchObject({ showPopData: { ok_str: '确 定' } });
});

test('QQ asks by a dialog, and a tap on the box opens it again', async () => {
  playIn(Platform.qq);
  const { screen, agree } = await ask();
  const open = () => PopManagerNew.instance.isPopExist(ResConfig.userAgreementPop);
  expect(open()).toBe(true);
  // Closes the dialog that askForAgreement has opened, so that the next check can tell whether the
  // tap opens a new one.
  PopManagerNew.instance.closeAll();
  tap(screen.find('pill/line/choose')!);
  expect(open()).toBe(true);
  // The dialog's prefab has to be loaded before run can bring it onto the stage.
  await assets.load(ResConfig.userAgreementPop.path, Prefab);
  run(1);
  const dialog = screen.find('dialogs')!.children[0]!;
  // The last child of the panel is the button that agrees. It ticks the box, and the answer
  // follows after the usual pause of 0.2 seconds.
  tap(dialog.find('user-agreement-pop/panel')!.children.at(-1)!);
  run(0.3);
  expect(agree.mock.calls).toEqual([[true]]);
  expect(open()).toBe(false);
});

test('when the partner’s app refuses, it is asked again after a second', async () => {
  playIn(Platform.android);
  vi.spyOn(StartUp.prototype, 'run').mockResolvedValue();
  const answered = vi.spyOn(StartUp.prototype, 'partnerAnswered').mockResolvedValue();
  await show(layerPath);
  events.emit(NativeEvent.DasmirLoginErr);
  // A refusal is handed on after a whole second: not yet at 0.9, but at 1.1.
  run(0.9);
  expect(answered).not.toHaveBeenCalled();
  run(0.2);
  events.emit(NativeEvent.DasmirLoginInfo, {} as PartnerLoginInfo);
  // An acceptance waits too, but just for the next frame, so at this point the refusal is still
  // the one answer.
  expect(answered.mock.calls).toEqual([[false]]);
  run(0.1);
  expect(answered.mock.calls).toEqual([[false], [true]]);
});

test.each([GameTheme.gray, GameTheme.normal, undefined])("the game's colours follow the theme %s", async (theme) => {
  setBaseConfig({ theme });
  const scene = await show('game');
  // A missing theme counts as a normal one: only gray takes the colours away.
  expect(stage.isGrey).toBe(theme === GameTheme.gray);
  // The hall is loaded after the scene is shown, so the test has to wait for it.
  await vi.waitFor(() => expect(scene.find('main-layer/hall')).toBeTruthy());
});

test.each<[string, Platform, string]>([
  ['2025-09-20', Platform.wx, 'mibo/anniversary/Loading2'],
  ['2025-09-20', Platform.tt, 'mibo/Loading'],
  ['2025-09-30', Platform.wx, 'mibo/Loading'],
  ['2025-05-20', Platform.tt, 'mibo/velmoor/Loading'],
  ['2025-09-14', Platform.web, 'mibo/Loading'],
])('on %s in app %i, the first screen shows the runner %s', (date, platform, path) => {
  playIn(platform);
  // A date with a time but no zone is read as local time, so noon keeps the day the same wherever
  // the test runs.
  browser.time = Date.parse(`${date}T12:00`);
  expect(todaysRunner().path).toBe(path);
});
