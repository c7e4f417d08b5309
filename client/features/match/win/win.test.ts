import { afterEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { GAMETYPE } from '#core/game/game-type';
import { I18n } from '#core/text/i18n';
import { assets, events } from '#engine';
import { clearStage, headless, run, tap } from '#engine/testing';
import { playIn } from '#host/testing';
import { ItemId, ItemType } from '#schema/items';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { dialogLayer, openDialog } from '#ui/testing';
import type { WinData } from '../match.api';
import { DialogChallengeSuccShare } from './dialog-challenge-succ-share';
import sharePrefab from './dialog-challenge-succ-share.prefab';
import { WinPop } from './win-pop';
import prefab from './win-pop.prefab';

headless();
await assets.open('content/resources.json');
await I18n.instance.init();
afterEach(clearStage);

const daily: WinData = {
  ...{ gameType: GAMETYPE.GAMEDAILY, time: 3905, skinID: 0, hwSkinId: 0, coin: 0, isAdvance: false },
  otherData: undefined,
};

test.each([
  [daily, '加入咪波群', '返回咪波群'],
  [{ ...daily, gameType: GAMETYPE.GAME_WORLD }, '挑战成功', '返回地图'],
])('the winner of a game joins the others and goes back: %#', async (data, desc, back) => {
  dialogLayer();
  const left = vi.fn();
  events.on(EMITKEY.SHOWMAINLAYER, left);
  const dialog = await openDialog(WinPop, prefab, data);
  expect(dialog.descLabel.text).toBe(desc);
  expect(dialog.timeLabel.text).toBe('通关用时05分05秒');
  expect(dialog.backBtn.label.text).toBe(back);
  run(2);
  tap(dialog.backBtn.node);
  expect(left).toHaveBeenCalledTimes(1);
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  events.off(EMITKEY.SHOWMAINLAYER, left);
});

test.each([
  [{}, []],
  [
    { skinID: 7, hwSkinId: 8, coin: 30 },
    [
      [7, ItemType.skin],
      [8, ItemType.skin],
      [ItemId.PlanetCoin, ItemType.prop],
    ],
  ],
])('the player sees what was won, and has it but once: %#', async (grants, wanted) => {
  dialogLayer();
  const receive = vi.spyOn(ItemDataManager.instance, 'receiveReward').mockResolvedValue();
  await openDialog(WinPop, prefab, { ...daily, ...grants });
  run(3);
  const shown = receive.mock.calls.flatMap(([rewards]) => rewards.filter((reward) => reward));
  expect(shown.map((reward) => [reward!.ItemId, reward!.ItemType])).toEqual(wanted);
  expect(receive.mock.calls.every(([, options]) => options?.add === false)).toBe(true);
  receive.mockRestore();
});

test.each([
  ['shares a picture', true, ['分享成功'], 1],
  ['could not', false, ['分享失败'], 0],
])('a winner in WeChat %s on the way back', async (_, works, told, left) => {
  dialogLayer();
  const app = playIn(Platform.wx, {
    downloadFile: { statusCode: works ? 200 : 404, tempFilePath: 'tmp' },
    showShareImageMenu: {},
  });
  const toasts: string[] = [];
  const closeCb = vi.fn();
  const hear = (text: string): void => void toasts.push(text);
  events.on(EMITKEY.SHOWMAINTIPS, hear);
  const dialog = await openDialog(DialogChallengeSuccShare, sharePrefab, { closeCb });
  tap(dialog.shareBtn.node);
  await vi.waitFor(() => expect(toasts).toEqual(told));
  expect(app.calls('showShareImageMenu')).toHaveLength(left);
  expect([closeCb.mock.calls.length, dialog.isValid]).toEqual([left, !works]);
  events.off(EMITKEY.SHOWMAINTIPS, hear);
});
