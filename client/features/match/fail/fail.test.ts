/*
 * Plays the end of a lost game through the dialogs that players see: the offer to go on, the
 * gravestone behind it, and the question put to those who leave early. `fail` opens the fail
 * dialog with callbacks like the game's, and the tests tap its buttons while engine time passes.
 * No video plays: the stub keeps the request in `video`, and a test calls its `success` or `fail`
 * when it likes. Events that lead out of the dialog gather in `told`, which is emptied before each
 * test together with the relive count.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { player, type RankUserInfo } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { events, stage } from '#engine';
import { pass, tap } from '#engine/testing';
import * as sdk from '#host/sdk';
import { playIn, refuse } from '#host/testing';
import * as results from '#net/results';
import { UserDataManager } from '#net/user-data-manager';
import { playing } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { setupDescMethods } from '#ui/tomb/tomb-words';
import { AdState, Ads, type AdVideoParams } from '../../ads/ads.api';
import { type FailData, GiveUpMatchEvent } from '../match.api';
import { GetPropPop } from '../props/get-prop-pop';
import { FailPop } from './fail-pop';
import { LoseLovePop } from './lose-love-pop';

const { open, shown, toasts } = await playing();

/** The video that is on the screen. */
let video: AdVideoParams | undefined;
// Keeps the request and does nothing else, so a test can let the video end late, twice or not at
// all.
vi.spyOn(use(Ads)!, 'watchAdV2').mockImplementation((asked) => {
  video = asked;
});

/**
 * An event without a state is noted by its name alone, one with a state as both: `RESTARTNOWLEVEL`
 * with 0 ends in " 0". The check is for `undefined`, so a state of 0 isn't lost.
 */
const told: string[] = [];
for (const name of [EMITKEY.GAMEOVERRESTART, EMITKEY.RESTARTNOWLEVEL, EMITKEY.SHOWMAINLAYER] as const) {
  events.on(name, (state?: unknown) => void told.push(state === undefined ? name : `${name} ${state}`));
}
const { miboMark } = GameManager.instance;

beforeEach(() => {
  told.length = 0;
  miboMark.resurgenceCount = 0;
});
// A test has to close its dialogs itself, or it fails here. The second check finds a dialog that
// closed without taking its listener for the result with it.
afterEach(() => {
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  expect(events.has(EMITKEY.GAMEOVERSUCCESS)).toBe(false);
});

/** Opens the fail dialog as the game's layer does when the slots are full. */
async function fail() {
  // Going on closes the dialogs, so a test that ends with a relive leaves nothing open for
  // `afterEach` to find.
  const rebornGameCallBack = vi.fn(() => events.emit('closeAllPop'));
  const open = (failType: FailData['failType']): void => {
    // Giving up the relive opens the same dialog path again, now with `failType` 2.
    const data = { failType, gameType: GAMETYPE.GAMEDAILY, rebornGameCallBack, giveUpReliveCb: () => open(2) };
    openDialog(ResConfig.failPop, data);
  };
  open(1);
  await pass(1.5);
  // `offer` is null when no relive is offered, while the fail dialog is expected in every case.
  return { offer: stage.root.getBelow(GetPropPop), dialog: stage.root.getBelow(FailPop)!, rebornGameCallBack };
}

test('a player who watches a video goes on, once a game', async () => {
  const { offer, rebornGameCallBack } = await fail();
  tap(offer!.claimBtn.node);
  video!.success();
  // The second success must change nothing: the callback runs once and the count stays at 1.
  video!.success();
  expect(rebornGameCallBack).toHaveBeenCalledTimes(1);
  expect(miboMark.resurgenceCount).toBe(1);
  expect(told).toEqual([]);

  // The count is 1 now, so the second failure brings no offer, and `GAMEOVERRESTART` comes without
  // a tap.
  const next = await fail();
  expect(next.offer).toBeNull();
  expect(told).toEqual([EMITKEY.GAMEOVERRESTART]);
  // The buttons come later than the dialog, so time has to pass before one is tapped.
  await pass(2);
  tap(next.dialog.backBtn.node);
  expect(told.at(-1)).toBe(EMITKEY.SHOWMAINLAYER);
});

test('a player who refuses may begin anew, and a late video changes nothing', async () => {
  const { offer, dialog, rebornGameCallBack } = await fail();
  tap(offer!.claimBtn.node);
  tap(offer!.refuseBtn.node);
  // The video was asked for before the refusal and succeeds after it. The count stays 0 and the
  // game doesn't go on.
  video!.success();
  expect([miboMark.resurgenceCount, rebornGameCallBack.mock.calls]).toEqual([0, []]);
  expect(told).toEqual([EMITKEY.GAMEOVERRESTART]);
  expect(dialog.board.active).toBe(true);
  await pass(2);
  tap(dialog.restartBtn.node);
  // The refusal has already sent `GAMEOVERRESTART`, so the tap adds the restart and not a second
  // copy of it.
  expect(told).toEqual([EMITKEY.GAMEOVERRESTART, `${EMITKEY.RESTARTNOWLEVEL} 0`]);
  expect(GameManager.instance.gameIsRestart).toBe(true);
});

// Each row holds the app, whether the game goes on, and the toasts. In wx and qq a failed share
// brings a toast that asks for another try; in tt and oppo the player goes on regardless.
test.each([
  [Platform.wx, false, ['分享失败，请分享微信群与好友']],
  [Platform.qq, false, ['分享失败，请分享QQ群与好友']],
  [Platform.tt, true, ['继续游戏']],
  [Platform.oppo, true, ['继续游戏']],
])('in app %i without a video, a share that fails gives the relive: %s', async (platform, goesOn, heard) => {
  const { offer, rebornGameCallBack } = await fail();
  playIn(platform, { shareAppMessage: refuse({}) });
  // Fails at once through the callback, so the rows differ by app and not by how the share went.
  const share = vi.spyOn(sdk, 'share').mockImplementation((_, failed) => failed?.());
  tap(offer!.claimBtn.node);
  // Without an ad the dialog falls back to sharing, which is the path under test.
  video!.fail!(AdState.NoAd);
  await pass(0.05);
  expect([rebornGameCallBack.mock.calls.length > 0, toasts]).toEqual([goesOn, heard]);
  share.mockRestore();
  // Where the share gave no relive the dialogs are still open, and `afterEach` wants them closed.
  events.emit('closeAllPop');
});

test.each([
  [true, '今日已挑战 41 次'],
  [false, ''],
])('if the server tells how often the player has tried (%s), the gravestone says "%s"', async (isTold, words) => {
  const user = { fail: 41, ad_code: '0' } as RankUserInfo;
  // The player's own record holds 41 in both rows. Without an answer from the server the label
  // stays empty all the same, so an old number is not shown as today's.
  vi.spyOn(results, 'getUserRankInfo').mockResolvedValue(isTold ? user : undefined);
  player.rankUserInfo = user;
  // A relive already used skips the offer and leads straight to the gravestone.
  miboMark.resurgenceCount = 1;
  const { dialog } = await fail();
  expect(dialog.tomb.playingName).toBe('Dead4');
  events.emit(EMITKEY.GAMEOVERSUCCESS, 0, undefined, false);
  await pass(0.5);
  expect(dialog.countLabel.text).toBe(words);
  events.emit('closeAllPop');
});

// The random number is an argument, so the choice of words can be checked without chance. The
// second and third rows differ in the level alone, 1 against 11, and get different words.
test.each([
  [1, GAMETYPE.GAMEDAILY, 0, '就差一点点！'],
  [1, GAMETYPE.GAMEDAILY, 0.999, '咦，刚才那一块呢？'],
  [11, GAMETYPE.GAMEDAILY, 0.999, '这不是失败，这是修行'],
  [11, GAMETYPE.GAMETOPIC, 0, '就算失败，也要为队伍加油'],
])('a gravestone of level %i in game %i says at %f: %s', (level, gameType, random, words) => {
  expect(setupDescMethods(level, gameType, random)).toBe(words);
});

test('a player who leaves in the middle of a game is asked whether they are sure', async () => {
  const gaveUp = vi.fn();
  GiveUpMatchEvent.on(gaveUp);
  await open(ResConfig.loseLovePop, { popType: 0 });
  const stay = shown(LoseLovePop);
  expect(stay.reminder.active).toBe(true);
  tap(stay.closeBtnArray[1]!.node);
  // The second close button is the one for staying: it closes the dialog, and neither event is
  // sent.
  expect([gaveUp.mock.calls, told]).toEqual([[], []]);
  await open(ResConfig.loseLovePop, { popType: 1 });
  const leave = shown(LoseLovePop);
  expect(leave.reminder.active).toBe(false);
  tap(leave.giveUpBtn.node);
  // One call without arguments is `[[]]`, so the event went out exactly once.
  expect([gaveUp.mock.calls, told]).toEqual([[[]], [EMITKEY.SHOWMAINLAYER]]);
});

test('Douyin recommends another game beside the buttons if that is switched on, until the dialog closes', async () => {
  const { calls } = playIn(Platform.tt);
  await UserDataManager.instance.getSystemInfo();
  // The calls add up over both rounds. The first shows no panel, so closing its dialog hides none;
  // the second shows one, which is hidden when the dialog closes. That makes one `panel.hide` in
  // all.
  for (const isWanted of [false, true]) {
    const switches = vi.spyOn(GameModelDataManager.instance, 'getActivityServerInfo');
    switches.mockImplementation((key) => key === 'tt_to_orrim' && isWanted);
    miboMark.resurgenceCount = 1;
    const { dialog } = await fail();
    await pass(2);
    expect([calls('panel.show').length, calls('panel.hide').length]).toEqual([Number(isWanted), 0]);
    dialog.close();
    await pass(0.5);
    switches.mockRestore();
  }
  expect(calls('panel.hide')).toHaveLength(1);
});
