/*
 * Starts a whole game from a cheer card and follows a newcomer through the cheer into the guide.
 * The card goes into WeChat's launch options before the game starts, and the load of one
 * configuration is held back so that the hall is there before its data.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform';
import { AddressDataManager } from '#core/player/address-data-manager';
import { ResConfig } from '#core/res-config';
import { timers } from '#engine';
import { until } from '#engine/testing';
import { playIn } from '#host/testing';
import { ItemId } from '#schema/items';
import { startGame } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { coins } from '../../../../server/services/gifts';
import { CHEER_CARD } from '../cheer-card';
import { cardOfMate, rallyNewcomer } from '../ground/testing';
import { MiboRallyNewManager } from '../manager/mibo-rally-new-manager';

const rally = MiboRallyNewManager.instance;
const notice = { id: 5, status: 1, report: { beta: 1, wx: 1 }, zh: ['新消息'] };

test('a card that starts the game leads a newcomer to the cheer; the hall gets its data, and its notice waits', async () => {
  const game = await startGame({
    ...rallyNewcomer,
    give: [coins(7)],
    failures: { '/datas/notice_v2.json': { body: notice } },
    // The card must name a ground on this very server, so it can be made only once server and uid
    // exist.
    before(server, uid) {
      const query = { type: CHEER_CARD, ts: '1', ...cardOfMate({ server, uid }) };
      playIn(Platform.wx, { getLaunchOptionsSync: { scene: 1007, query } });
      // In tests all answers come between two frames. On a real network the hall starts before its data has come.
      vi.spyOn(AddressDataManager.instance, 'loadCfg').mockImplementationOnce(
        () => new Promise((resolve) => timers.add(notice, () => resolve(true), { delay: 0.05, repeat: 0 })),
      );
    },
  });
  const { server, uid, does, sees, toasts } = game;
  onTestFinished(() => server.close());
  const hasNotice = () => PopManagerNew.instance.isPopExist(ResConfig.noticePop);

  await sees('为ta助威');
  // The absence counts only because the cheer is already on the screen at this point.
  expect(hasNotice()).toBe(false);
  // Equal counts on both sides show that the hall's data arrived in spite of the delayed load.
  expect(ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)).toBe(server.wallet.count(uid, ItemId.PlanetCoin));
  await does('为ta助威', 'support-back');
  await until(() => rally.isGuideMode && rally.isHome);
  expect(toasts).toEqual(['星球成员助威成功!']);
  // Leaving the rally makes room for the notice, which was held back and not lost.
  rally.exit();
  await until(hasNotice);
});
