/*
 * Opens the settings dialog in a running test game, taps its parts and checks what changes, opens
 * or is reported. Each test passes its own data to `open` and then reads the dialog's rows,
 * buttons and labels directly. The game, its fake machine and the player's setting bits are shared
 * by the tests, so the bits are cleared before each one, and listeners on shared events are taken
 * off again. `run` lets time pass where a throttle or a fade matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { reports } from '#core/analytics/analytics';
import { getEnvConfig } from '#core/environment/data-env';
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { SetupKey, SetupStatusEvent, userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { setBaseConfig } from '#core/switches/base-config';
import { stage } from '#engine';
import { answers, run, tap } from '#engine/testing';
import { playIn } from '#host/testing';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { Costume } from '../../costume/costume.api';
import { type SetupData, SetupType, UploadRuntimeInfoEvent } from '../hall.api';
import { SetupPop } from './setup-pop';

const game = await playing();
const { machine, toasts } = game;
beforeEach(() => {
  // Zero doesn't switch everything off: the bits of sound, music and shake mean off when set,
  // those of night and crowd mean on.
  userSetting.setup = 0;
});

/**
 * `data` is spread last, so a test can replace the default type.
 */
async function open(data: Partial<SetupData> = {}): Promise<SetupPop> {
  await game.open(ResConfig.setupPop, { setupType: SetupType.Common, ...data });
  return game.shown(SetupPop);
}

test('switches change one at a time, and tell the game', async () => {
  const told = vi.fn();
  SetupStatusEvent.on(told);
  const { rows } = await open();
  expect([rows.sound.on.opacity, rows.night.on.opacity]).toEqual([255, 0]);
  tap(rows.sound.node);
  tap(rows.night.node);
  // All switches share one throttle of a second, so the tap on night, which came right after the
  // one on sound, is dropped.
  expect(userSetting.setup).toBe(SetupKey.Sound);
  run(1.1);
  tap(rows.night.node);
  // The highlight waits up to 0.1 seconds and fades for 0.2, so it has settled by then.
  run(0.5);
  expect(userSetting.setup).toBe(SetupKey.Sound | SetupKey.NightMode);
  expect([rows.sound.on.opacity, rows.night.on.opacity]).toEqual([0, 255]);
  expect(told).toHaveBeenCalledTimes(2);
  SetupStatusEvent.off(told);
});

// The limit itself counts as enough: 167 ends in a toast, 168 opens the question. The bit would
// change only through the `ok_action` of that dialog.
test.each([
  [167, ['拥有装扮数量168只以上方可开启大咪波圈'], false],
  [168, [], true],
])('with %i costumes the player reads %j, and is asked about the crowd: %s', async (count, told, asks) => {
  const owned = vi.spyOn(use(Costume)!, 'getHaveSkinCount').mockReturnValue(count);
  const { rows } = await open();
  tap(rows.crowd.node);
  expect([toasts, PopManagerNew.instance.isPopExist(ResConfig.setupBigMiboPop)]).toEqual([told, asks]);
  owned.mockRestore();
});

test('during a game the settings lead to its end, and call when they are closed', async () => {
  const closeFunc = vi.fn();
  const dialog = await open({ setupType: SetupType.GameLayer, closeFunc });
  // `giveUp` opens the next dialog and then closes this one, which calls `closeFunc`.
  tap(dialog.leave.node);
  expect(PopManagerNew.instance.isPopExist(ResConfig.loseLovePop)).toBe(true);
  expect([closeFunc.mock.calls.length, dialog.isValid]).toEqual([1, false]);
});

// Night and crowd need the board of `Common` or `GameLayer`. The way out shows for types other
// than `Common` and `Planet`. The expected switches follow the order of the keys in `rows`.
test.each([
  ['Common', ['sound', 'music', 'shake', 'night', 'crowd'], ''],
  ['Planet', ['sound', 'music', 'shake'], ''],
  ['GameLayer', ['sound', 'music', 'shake', 'night', 'crowd'], '放弃挑战'],
  ['Fennix', ['sound', 'music', 'shake'], '放弃挑战'],
  ['Mahjong', ['sound', 'music', 'shake'], '退出本局'],
] as const)('in %s the settings switch %j, and the way out is called "%s"', async (type, switches, way) => {
  const { rows, leave } = await open({ setupType: SetupType[type] });
  const offered = Object.entries(rows).flatMap(([name, { node }]) => (node.active ? name : []));
  expect([offered, leave.node.active ? leave.label.text : '']).toEqual([switches, way]);
});

test('a tap beside the settings closes them, a tap on them does not', async () => {
  const closeFunc = vi.fn();
  const dialog = await open({ closeFunc });
  tap(dialog.userId.node);
  expect(closeFunc).not.toHaveBeenCalled();
  // Moved away, so that the tap lands on the veil beside the panel and not on the panel in front
  // of it.
  dialog.veil!.y = 2500;
  tap(dialog.veil!);
  expect([closeFunc.mock.calls.length, dialog.isValid]).toEqual([1, false]);
});

test('a tap on the id copies it, and the cross lets a paused game go on', async () => {
  const told: string[] = [];
  const popCallbackCollect = { resumeCallBack: () => told.push('resume') };
  const dialog = await open({ popCallbackCollect, closeFunc: () => told.push('close') });
  tap(dialog.userId.node);
  await answers();
  expect([machine.copied, toasts]).toEqual(['100001', ['已复制到剪贴板']]);
  tap(dialog.closeBtnArray[0]!.node);
  // The order matters: `onTouchCloseBtn` resumes the game first, and `close` then calls
  // `closeFunc`.
  expect(told).toEqual(['resume', 'close']);
});

test('players who write to the makers in WeChat send along what may explain the letter', async () => {
  const letters: object[] = [];
  const button = { onTap: vi.fn(), destroy: vi.fn() };
  const { calls } = playIn(Platform.wx, { createFeedbackButton: button });
  vi.spyOn(reports, 'add').mockImplementation(({ name, properties }) => {
    if (name === 'runtime_info') letters.push(properties);
  });
  setBaseConfig({ report: { [getEnvConfig().reportPrefix!]: true } });
  // Listeners write into the info object that they are given, so this field has to turn up in the
  // letters.
  const addNight = (info: Record<string, unknown>): void => void Object.assign(info, { isNight: false });
  UploadRuntimeInfoEvent.on(addNight);
  const dialog = await open();
  // A copy, because the loop overwrites `machine.size` and its last round has to bring the old
  // size back.
  const size = { ...machine.size };
  for (const turned of [{}, { width: 1334, height: 750 }, size]) {
    Object.assign(machine.size, turned);
    // A resize destroys the app's button and creates another, so the latest call tells where it
    // lies now. It has to cover `feedback` after each turn of the screen.
    machine.events.resize();
    const { left, width } = (calls('createFeedbackButton').at(-1) as { style: Record<string, number> }).style;
    const { x, width: wanted } = stage.toScreen(dialog.feedback.node.worldBox);
    expect([left, width]).toEqual([x, wanted]);
  }
  const tapLater = (seconds: number): void => {
    run(seconds);
    button.onTap.mock.calls[0]![0]();
  };
  // The waits add up to taps at 0, 5 and 11 seconds. Two letters are expected, so one of the taps
  // comes too soon after another.
  for (const seconds of [0, 5, 6]) tapLater(seconds);
  expect(letters).toEqual(Array(2).fill(expect.objectContaining({ isNight: false })));
  dialog.close();
  // The fake hands out the same object for each button, so its count covers the buttons replaced
  // by a resize as well as the last one.
  expect(button.destroy).toHaveBeenCalledTimes(calls('createFeedbackButton').length);
  UploadRuntimeInfoEvent.off(addNight);
  setBaseConfig({});
});

test.each([
  [Platform.wx, '官方微博', false],
  [Platform.ks, '分享', true],
  [Platform.jd, '我要上热搜!', true],
  [Platform.hw, '', true],
])('in app %i the button to share says "%s"', async (platform, words, hasTerms) => {
  playIn(platform);
  const { share, links, userId } = await open();
  // Huawei's 0 entries in `shareWays` leave the label empty and the button hidden. WeChat hides
  // the link to the privacy terms, but the one about children stays.
  expect([share.node.active, share.label.text, links.privacy.node.active]).toEqual([words !== '', words, hasTerms]);
  expect([links.children.node.active, userId.text]).toEqual([true, '用户ID:100001']);
});
