/*
 * Adds a menu entry with a red dot that jumps to a page of another mini program. The gate lets it
 * appear only where `checkIsDouyin` agrees.
 */
import { release } from '#core/environment/release';
import { Log } from '#core/log';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { prefab } from '#engine';
import { tt } from '#host/douyin/tt';
import { gated } from '#live/entrance/gate';
import { menuEntry } from '#live/entrance/menu-entry';
import { UserDataManager } from '#net/user-data-manager';
import { SECOND } from '#schema/times';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';

const dot = 'game,menu,ttGameStation';

function openGameStation(): void {
  // The dot goes and the tap is saved before the jump, so both hold even if the jump fails.
  RedDotManager.instance.setRedDotCount(dot, 0);
  setItem(STORAGEKEY.TtGameStationClick, 1);
  // The path names this game, while the `appId` beside it names the mini program to open.
  const path = `pages/circle/index?appId=${release.packages.douyinAppId}`;
  tt.ask('navigateToMiniProgram', { appId: release.douyin.gameStation, path }).catch((error) =>
    Log.Info('跳转失败:', error),
  );
}

/** `TtGamestationBtn`: leads to the game's page among Douyin's games. */
export default prefab(() => {
  const { node } = menuEntry(
    { name: '游戏站', picture: 'host-entrances/station', dot, pause: 2 * SECOND },
    openGameStation,
  );
  return gated(node, () => UserDataManager.instance.checkIsDouyin());
}, 'host-entrances');
