/*
 * Makes the hall's sticker for the game circle and chooses at each tap where it leads.
 */
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { WxSdk } from '#host/wechat/wx-sdk';
import { gated } from '#live/entrance/gate';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { SECOND } from '#schema/times';
import { GameCircleTaskUtils } from './game-circle-task-utils';

const switches = GameModelDataManager.instance;

/** `GameCircleTaskTestBtn`: the hall's button for the game circle. */
export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '游戏圈', picture: 'host-entrances/circle', paint: 'mint' });
  mainBtn.onClick(() => {
    // Read at the tap, so a switch that changes later still counts. When it is on, WeChat's page
    // opens directly. Otherwise the player gets the game's own page of tasks.
    if (switches.isOpen('isDirectionGameCircleJump')) WxSdk.wxOpenPage();
    else void GameCircleTaskUtils.openGameCircleTaskPage();
  }, 0.5 * SECOND);
  return gated(node, () => switches.isOpen('outterGameCircleOpen'));
}, 'host-entrances');
