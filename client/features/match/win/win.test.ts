/*
 * Opens the win dialog and the share dialog in a running game, and checks what they tell the
 * player and what they leave behind. The cases vary one daily win, overriding just the fields that
 * matter to them.
 */
import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { getItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { events } from '#engine';
import { run, tap } from '#engine/testing';
import { playIn } from '#host/testing';
import { ItemId, ItemType } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { Costume } from '../../costume/costume.api';
import type { WinData } from '../match.api';
import { DialogChallengeSuccShare } from './dialog-challenge-succ-share';
import { WinPop } from './win-pop';

const { open, shown, taps, toasts } = await playing();

/**
 * 3905 seconds are 1 hour, 5 minutes and 5 seconds. The expected text has 05分05秒, so the hour
 * isn't shown.
 */
const daily: WinData = {
  ...{ gameType: GAMETYPE.GAMEDAILY, time: 3905, skinID: 0, hwSkinId: 0, coin: 0, isAdvance: false },
  otherData: undefined,
};

test.each([
  [daily, '加入咪波群', '返回咪波群'],
  [{ ...daily, gameType: GAMETYPE.GAME_ThemeLevel }, '挑战成功', '返回咪波群'],
  [{ ...daily, gameType: GAMETYPE.GAME_WORLD }, '挑战成功', '返回地图'],
])('the winner of a game joins the others and goes back: %#', async (data, desc, back) => {
  const left = vi.fn();
  events.on(EMITKEY.SHOWMAINLAYER, left);
  await open(ResConfig.winPop, data);
  const dialog = shown(WinPop);
  expect(dialog.descLabel.text).toBe(desc);
  expect(dialog.timeLabel.text).toBe('通关用时05分05秒');
  expect(dialog.backBtn.label.text).toBe(back);
  await taps(dialog.backBtn.node);
  // One tap leaves once, and the check below shows that no share offer or other dialog is left
  // open on the way.
  expect(left).toHaveBeenCalledTimes(1);
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  events.off(EMITKEY.SHOWMAINLAYER, left);
});

// The advance costume takes the place of the costume 7 and doesn't come on top of it, so the
// second case wants one prize. The third wants three, in the order in which they are shown.
test.each([
  [{}, []],
  [{ skinID: 7, isAdvance: true }, [[ItemId.AdvanceSkin, ItemType.advanceSkin]]],
  [
    { skinID: 7, hwSkinId: 8, coin: 30 },
    [
      [7, ItemType.skin],
      [8, ItemType.skin],
      [ItemId.PlanetCoin, ItemType.prop],
    ],
  ],
])('the player sees each prize once: %#', async (grants, wanted) => {
  const receive = vi.spyOn(ItemDataManager.instance, 'showBooked').mockResolvedValue();
  await open(ResConfig.winPop, { ...daily, ...grants });
  // Long enough for the prizes, which come after 2.4 seconds.
  run(3);
  // The list has a null for each kind of prize that wasn't won, and these are left out before
  // comparing.
  const received = receive.mock.calls.flatMap(([rewards]) => rewards.filter((reward) => reward));
  expect(received.map((reward) => [reward!.ItemId, reward!.ItemType])).toEqual(wanted);
  // The flag is for new costumes. The cases with prizes all have one, so here it goes with the
  // length of the list.
  expect(use(Costume)!.getAndClearNewSkinFlag()).toBe(wanted.length > 0);
  expect(getItem(STORAGEKEY.ClearanceTime)).toBe(3905);
  receive.mockRestore();
});

test.each([
  ['shares a picture', true, ['分享成功'], 1],
  ['hears that sharing failed', false, ['分享失败'], 0],
])('a winner in WeChat %s on the way back', async (_, works, told, left) => {
  // With the status 404 the download counts as failed, and the menu isn't asked for at all: hence
  // no call in the second case.
  const app = playIn(Platform.wx, {
    downloadFile: { statusCode: works ? 200 : 404, tempFilePath: 'tmp' },
    showShareImageMenu: {},
  });
  const closeCb = vi.fn();
  await open(ResConfig.challengeSuccShare, { closeCb });
  const dialog = shown(DialogChallengeSuccShare);
  tap(dialog.shareBtn.node);
  // The toast comes after the awaited download and menu, not within the tap.
  await vi.waitFor(() => expect(toasts).toEqual(told));
  expect(app.calls('showShareImageMenu')).toHaveLength(left);
  // A failed share neither closes the dialog nor calls back, so the winner can try again.
  expect([closeCb.mock.calls.length, dialog.isValid]).toEqual([left, !works]);
});
