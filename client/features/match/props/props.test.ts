/*
 * Plays the prop bar and its offer dialog through real taps, on a board that holds just the
 * members a test needs. Time moves only as far as `run` takes it, so the waits are chosen around
 * the pauses and delays in the code. The tests share the singletons and the saved data. `openBar`
 * resets the props through `initGameUi`, but a test that changes other shared state has to put it
 * back.
 */
import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { GameManager } from '#core/game/game-manager';
import { userSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { assets, Node, Prefab, Sprite, stage } from '#engine';
import { page, run, tap } from '#engine/testing';
import { playIn } from '#host/testing';
import { PropType } from '#rules/operation';
import { playing } from '#testing';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { ChessboardInitEnd } from '../board/board-events';
import type { GameBoard } from '../board/game-board';
import { GameUiLayer } from './game-ui-layer';
import { gameUiParts } from './game-ui-views';
import { GetPropPop } from './get-prop-pop';
import { ShareDataManager } from './share-data-manager';

const { open, shown, sees, toasts } = await playing({ hall: false });

const { remove, cancel, random, relive } = PropType;

/** The bar beside a board on which each prop does what the test says. */
function openBar(board: Partial<GameBoard>, useItem = false) {
  const screen = stage.root.addChild(new Node({ x: 375, y: 667 }), 0);
  const bar = screen.add(GameUiLayer, { ...gameUiParts(screen), board: board as GameBoard, openSettings: () => {} });
  bar.initGameUi(useItem);
  // Lets the row finish its slide of 0.4 seconds before a test taps it.
  run(0.5);
  return bar;
}

/** Returns the dialog that offers a prop, as soon as it is open. */
async function offer(): Promise<GetPropPop> {
  // The dialog opens only once its prefab has loaded, so this waits for the same asset first.
  await assets.load(ResConfig.getPropPop.path, Prefab);
  run(0.5);
  return stage.root.getBelow(GetPropPop)!;
}

const isOpen = (res: (typeof ResConfig)[string & keyof typeof ResConfig]) => PopManagerNew.instance.isPopExist(res);

test('a prop is earned, used, and then gone for this game', async () => {
  // The first attempt to move blocks out fails, and later ones work.
  const moveOutBlock = vi.fn(() => true).mockReturnValueOnce(false);
  const { buttons } = openBar({ moveOutBlock, firstThreeBlockNonStopCount: 0 });
  const { node, count, video } = buttons[remove];
  const tapLater = (): void => {
    // Just over the 2 seconds in which a button ignores further taps.
    run(2.1);
    tap(node);
  };
  tap(node);
  expect(video.active).toBe(true);
  tap((await offer()).claimBtn.node);
  // `showTipPop` closes the dialog when the prop is given.
  expect(isOpen(ResConfig.getPropPop)).toBe(false);
  expect([count.node.active, video.active]).toEqual([true, false]);
  expect(toasts).toEqual(['获得一个移出道具']);

  // There is nothing to move out yet: the prop stays.
  tapLater();
  expect(toasts.at(-1)).toBe('当前没有要移出的牌');
  tapLater();
  expect(GameManager.instance.miboMark.propRemoveCount).toBe(1);
  expect([count.node.active, video.active, video.get(Sprite)!.grey]).toEqual([false, true, true]);
  tapLater();
  // The last tap never reached the board: `tapProp` stops at `isUsedUp`.
  expect(moveOutBlock).toHaveBeenCalledTimes(2);
  expect(toasts.at(-1)).toBe('每关只能使用一次哦');
  expect(isOpen(ResConfig.getPropPop)).toBe(false);
});

test('blocks can be moved out only when they lie still', async () => {
  const moveOutBlock = vi.fn(() => true);
  // The bar keeps this very object, so a change to the count below reaches `isLocked`.
  const board = { moveOutBlock, firstThreeBlockNonStopCount: 1 };
  const { buttons } = openBar(board);
  // The lock needs an owned prop, so the offer still opens while blocks move.
  tap(buttons[remove].node);
  tap((await offer()).claimBtn.node);
  run(2);
  tap(buttons[remove].node);
  expect(moveOutBlock).not.toHaveBeenCalled();
  board.firstThreeBlockNonStopCount = 0;
  // This works without a wait, because the tap on the locked button started no pause.
  tap(buttons[remove].node);
  expect(moveOutBlock).toHaveBeenCalledTimes(1);
});

test('in WeChat players share the game for a prop, as long as the day has chances', async () => {
  const app = playIn(Platform.wx, { shareAppMessage: null, createRewardedVideoAd: null });
  // The 1 is used up when the dialog opens and picks its icon. Another is queued before the claim,
  // where `freeCallBackFunc` asks again. Without it the claim would find no chance left.
  vi.spyOn(ShareDataManager.instance, 'chances').mockReturnValueOnce(1).mockReturnValue(0);
  const counted = vi.spyOn(ShareDataManager.instance, 'setShareCount').mockReturnValue();
  const { buttons } = openBar({});
  tap(buttons[cancel].node);
  const dialog = await offer();
  expect(dialog.hint.node.active).toBe(false);
  vi.mocked(ShareDataManager.instance.chances).mockReturnValueOnce(1);
  tap(dialog.claimBtn.node);
  expect(app.calls('shareAppMessage')).toHaveLength(1);
  // The prop is expected once the player is back in the game.
  page.emit('show');
  expect(buttons[cancel].count.node.active).toBe(true);
  expect(counted.mock.calls).toEqual([[cancel]]);
  // The spies sit on a shared instance and would otherwise last into later tests.
  vi.restoreAllMocks();
});

test('a player who paid an ad card begins with all props', () => {
  const { buttons } = openBar({}, true);
  const have = () => [remove, cancel, random].map((prop) => buttons[prop as typeof remove].count.node.active);
  ChessboardInitEnd.emit(false, false);
  // The flights start after 0.4, 0.7 and 1.0 seconds, so only the first has landed by now.
  run(1.2);
  expect(have()).toEqual([true, false, false]);
  run(1);
  expect(have()).toEqual([true, true, true]);
  expect(toasts).toEqual(['强势开局，获得三个道具']);
  openBar({});
  // The first bar is still on the stage and hears this too, but `itemFromAdCard` has cleared its
  // `useItem`. Neither bar gives props again.
  ChessboardInitEnd.emit(false, false);
  expect(toasts).toHaveLength(1);
});

test('props that were still flying when the player left a game are not for the next one', () => {
  const bar = openBar({}, true);
  ChessboardInitEnd.emit(false, false);
  // Two props have started, at 0.4 and 0.7 seconds, and the third is still scheduled for 1.0.
  // `dropGifts` has to stop both kinds.
  run(0.8);
  bar.node.active = false;
  bar.node.active = true;
  bar.initGameUi(false);
  run(3);
  expect(Object.values(bar.buttons).map(({ count }) => count.node.active)).toEqual([false, false, false]);
});

test('special blocks are explained after the banner of their level, until the player has seen it', async () => {
  openBar({});
  const opened = () => [isOpen(ResConfig.blockChangeHelpPop), isOpen(ResConfig.goldBlockHelpPop)];
  openDialog(ResConfig.nextLevelPop);
  // The level has gold blocks but no colour change, so only the second explanation is due.
  ChessboardInitEnd.emit(false, true);
  run(1);
  expect(opened()).toEqual([false, false]);
  PopManagerNew.instance.close(ResConfig.nextLevelPop);
  // `explain` looks every 0.1 seconds whether the banner has gone.
  run(0.2);
  expect(opened()).toEqual([false, true]);
  // The explanation was still loading, so the player hasn't seen it.
  PopManagerNew.instance.closeAll();
  ChessboardInitEnd.emit(false, true);
  expect(opened()).toEqual([false, true]);
  await sees('gold-block-help-pop');
  expect([userSetting.change_block_guide, userSetting.ufo_guide]).toEqual([0, 1]);
  PopManagerNew.instance.closeAll();
  // Both kinds are in play now, but `ufo_guide` is already 1, so only the other one is explained.
  ChessboardInitEnd.emit(true, true);
  expect(opened()).toEqual([true, false]);
});

test.each([
  [remove, '移出道具', true],
  [relive, '复活吗', false],
] as const)('offer %i, "%s", closes when the player taps beside it: %s', async (popType, title, canWave) => {
  const exitCallBack = vi.fn();
  await open(ResConfig.getPropPop, { popType, freeCallBack: () => {}, exitCallBack });
  const dialog = shown(GetPropPop);
  expect(dialog.titleLabel.text).toBe(title);
  expect(dialog.closeBtnArray[0]!.node.active).toBe(canWave);
  // A tap on the panel itself must not count as a tap beside it.
  tap(dialog.descLabel.node);
  expect(dialog.isValid).toBe(true);
  // Moves the middle of the veil clear of the panel, so that the tap lands on the veil.
  dialog.veil!.y = 2500;
  tap(dialog.veil!);
  expect(dialog.isValid).toBe(!canWave);
  if (canWave) return;
  tap(dialog.refuseBtn.node);
  expect(dialog.isValid).toBe(false);
  // `init` also stores this callback as `closeCallBack`, so the exact count makes sure that
  // refusing doesn't run it twice.
  expect(exitCallBack).toHaveBeenCalledTimes(1);
});

test('after a claim further taps do nothing for five seconds, and there is one relive a game', async () => {
  const freeCallBack = vi.fn();
  await open(ResConfig.getPropPop, { popType: relive, freeCallBack });
  const dialog = shown(GetPropPop);
  // The taps come at 0, 4.9 and 5.1 seconds. The second falls within the pause of 5 seconds, so
  // two get through.
  for (const wait of [0, 4.9, 0.2]) {
    run(wait);
    tap(dialog.claimBtn.node);
  }
  expect(freeCallBack).toHaveBeenCalledTimes(2);
  // Ends the pause, so that only the relive count can stop the next tap.
  run(5.1);
  GameManager.instance.miboMark.resurgenceCount = 1;
  tap(dialog.claimBtn.node);
  expect(freeCallBack).toHaveBeenCalledTimes(2);
  expect(toasts).toEqual(['无复活机会']);
  // The dialog doesn't reset this shared count, and a later test would find its relive used.
  GameManager.instance.miboMark.resurgenceCount = 0;
});
