/*
 * Tests the privacy dialog in simulated apps. `playIn` sets the platform and what its calls
 * answer; the recorded calls, the toasts and the update event then show what the dialog did. `run`
 * moves the game's time on, which the tests use to pass the dialog's limit of 30 seconds. Server,
 * toast list and event spy are shared by all tests, so the hooks clear the toasts, the spy, the
 * saved profile and the stage.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { getUserData, saveUserData } from '#core/save/save';
import { assets, events, stage } from '#engine';
import { answers, clearStage, run, tap as touch } from '#engine/testing';
import { playIn, refuse, silence } from '#host/testing';
import { UserInfoUpdateEvent } from '#net/profile';
import { get } from '#net/server';
import { enterServer } from '#net/testing';
import { dialogLayer, opened } from '#ui/testing';
import { DialogPrivacy } from './dialog-privacy';
import prefab from './dialog-privacy.prefab';

const { machine } = await enterServer();
await assets.open('content/resources.json');

const user = { userInfo: { nickName: '小雨', avatarUrl: 'a.png' }, iv: 'iv' };
const toasts: string[] = [];
events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));
const updated = vi.fn();
UserInfoUpdateEvent.on(updated);

beforeEach(() => {
  dialogLayer();
  toasts.length = 0;
  updated.mockClear();
  // With an empty name and picture at the start, a test that finds 小雨 afterwards knows that the
  // dialog brought it.
  saveUserData({ ...getUserData(), nickName: '', avatar: '' });
});
afterEach(clearStage);

/**
 * Reads the profile back from the server, which shows that it was sent and not just saved in the
 * game.
 */
const known = async () => (await get<{ user: object }>({ url: '/mibo/v1/game/user_rank_info' }))?.data?.user;

/** The app's button as the game sees it, and a function that taps it. */
function appButton() {
  let tap = (_answer: object): void => {};
  const button = {
    onTap: (call: typeof tap) => {
      tap = call;
    },
    show: vi.fn(),
    hide: vi.fn(),
  };
  // The wrapper looks up `tap` only when it is called. Returning `tap` itself would hand out the
  // empty function, because the game registers its own later through `onTap`.
  return { button, tap: (answer: object) => tap(answer) };
}

test.each([
  ['agreed before', { getSetting: { authSetting: { 'scope.userInfo': true } } }],
  ['has an old app', { getSetting: refuse('no'), createUserInfoButton: undefined }],
])('a player who %s sees no button', async (_, answers) => {
  // `getUserInfo` could answer here, so the empty list of calls below shows that the dialog never
  // asked.
  const { calls } = playIn(Platform.jd, { ...answers, getUserInfo: user });
  const dialog = await opened(DialogPrivacy, prefab);
  await vi.waitFor(() => expect(dialog.isValid).toBe(false));
  expect([calls('getUserInfo'), updated.mock.calls]).toEqual([[], []]);
});

test('WeChat asks with a button of its own, which is hidden when the dialog closes', async () => {
  const { button, tap } = appButton();
  const answers = { createUserInfoButton: () => button, getSetting: { authSetting: {} }, getUserInfo: user };
  const { calls } = playIn(Platform.wx, { ...answers, showToast: null });
  const ask = async () => {
    const dialog = await opened(DialogPrivacy, prefab);
    await vi.waitFor(() => expect(dialog.question.active).toBe(true));
    return dialog;
  };
  const dialog = await ask();
  const [{ style }] = calls('createUserInfoButton') as [{ style: object }];
  // The area is centred across and lies 70 below the middle. On a screen of 750 by 1334, left is
  // (750 - 460) / 2 = 145 and top is 667 + 70 - 104 / 2 = 685.
  expect(style).toMatchObject({ left: 145, top: 685, width: 460, height: 104 });

  // A refusal, then an agreement: only the refusal leads to a toast, and after both the dialog is
  // closed.
  tap({ errMsg: 'no' });
  tap(user);
  expect([calls('showToast'), dialog.isValid]).toEqual([[{ title: '授权失败', icon: 'none' }], false]);
  expect(button.hide).toHaveBeenCalled();
  // The button's answer already holds the profile, so no further call is needed.
  expect(calls('getUserInfo')).toEqual([]);

  button.hide.mockClear();
  run(31);
  const second = await ask();
  // This is past the limit, yet the dialog stays open, because the limit closes it only while the
  // question isn't visible.
  run(31);
  expect([second.isValid, button.hide.mock.calls.length]).toEqual([true, 0]);
  touch(second.closeBtnArray[0]!.node);
  expect([second.isValid, button.hide.mock.calls.length]).toEqual([false, 1]);

  button.show.mockClear();
  await ask();
  // Three dialogs have been opened by now, but the app's button was made once and is shown again.
  expect([calls('createUserInfoButton').length, button.show.mock.calls.length]).toEqual([1, 1]);
  run(1);
  tap(user);
  await vi.waitFor(() => expect(updated).toHaveBeenCalledOnce());
  expect(getUserData()).toMatchObject({ nickName: '小雨', avatar: 'a.png' });
  expect(await known()).toMatchObject({ nick_name: '小雨', avatar: 'a.png' });
});

test('the app’s button follows when the window is turned', async () => {
  const { button } = appButton();
  const { calls } = playIn(Platform.wx, { createUserInfoButton: () => button, getSetting: { authSetting: {} } });
  const { area, question } = await opened(DialogPrivacy, prefab);
  await vi.waitFor(() => expect(question.active).toBe(true));
  const { width, height } = machine.size;
  // Turns the window to landscape and back, so the button has to move twice.
  for (const size of [
    { width: 1334, height: 750 },
    { width, height },
  ]) {
    Object.assign(machine.size, size);
    machine.events.resize();
    // The expected place is worked out anew after each turn, since the area moves with the layout.
    // The last button made has to match it.
    const { x: left, y: top } = stage.toScreen(area.worldBox);
    expect(calls('createUserInfoButton').at(-1)).toMatchObject({ style: { left, top } });
  }
  expect(button.hide).toHaveBeenCalled();
});

test('a dialog that was closed before the app answered does not hide the button of the next one', async () => {
  const { button } = appButton();
  // Holds back the app's answers, so that the test can give them in the wrong order.
  const late: (() => void)[] = [];
  const getSetting = ({ success }: { success(told: object): void }) =>
    void late.push(() => success({ authSetting: {} }));
  playIn(Platform.wx, { createUserInfoButton: () => button, getSetting });
  const asks = async () => {
    const { length } = late;
    const dialog = await opened(DialogPrivacy, prefab);
    await vi.waitFor(() => expect(late).toHaveLength(length + 1));
    return dialog;
  };
  (await asks()).close();
  const second = await asks();
  late[1]!();
  await vi.waitFor(() => expect(second.question.active).toBe(true));
  // Closing the first dialog has already hidden the button, so the count starts afresh before the
  // late answer arrives.
  button.hide.mockClear();
  late[0]!();
  // Lets the late answer take effect. Without this wait the check could pass before a wrong call
  // to `hide` happens.
  await answers();
  expect(button.hide).not.toHaveBeenCalled();
});

// Each row holds the app's answers, the toasts expected and the number of update events. An answer
// without 'ok' for the scope counts as a refusal, just like a failed call.
test.each<[string, Record<string, unknown>, string[], number]>([
  ['agrees', { authorize: { data: { 'scope.userInfo': 'ok' } }, getUserInfo: user }, [], 1],
  ['says no', { authorize: { data: {} } }, ['获取用户信息失败,未授权'], 0],
  ['closes the question', { authorize: refuse('no') }, ['获取用户信息失败,未授权'], 0],
  [
    'has no connection',
    { authorize: { data: { 'scope.userInfo': 'ok' } }, getUserInfo: refuse({ errNo: 117, errMsg: 'offline' }) },
    ['获取用户信息失败,code:117 msg:offline'],
    0,
  ],
])('Douyin asks by itself, and the player %s', async (_, answers, told, times) => {
  playIn(Platform.tt, answers);
  const dialog = await opened(DialogPrivacy, prefab);
  await vi.waitFor(() => expect(dialog.isValid).toBe(false));
  expect([toasts, updated.mock.calls.length]).toEqual([told, times]);
});

test('the game doesn’t wait for ever for an app that says nothing', async () => {
  playIn(Platform.tt, { authorize: silence });
  const dialog = await opened(DialogPrivacy, prefab);
  // Douyin shows its own question, so the dialog's stays hidden and the limit closes the dialog.
  run(31);
  expect(dialog.isValid).toBe(false);
});
