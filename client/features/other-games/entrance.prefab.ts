/*
 * Makes the button that opens the dialog with the other games, and uses the time before a tap to
 * fetch the videos. The picture sways, a hand points at it, and the gate ties the button to the
 * switch named sleepGameOpen.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { VideoPlayer } from '#engine';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { gated } from '#live/entrance/gate';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { openDialog } from '#ui/dialog';
import { pointingHand } from '#ui/guide/guide-hand-ui';
import { swing } from '#ui/motion';
import { filmed, videoOf } from './television';

/** The entrance, which also loads the videos ahead. */
class ButtonJumpToOtherGameBtn extends ActEntranceComp {
  override onTouchMainBtn(): void {
    openDialog(ResConfig.veltraOtherGame);
    reportTACommon('icon_click', { icon_id: 13 });
  }

  protected override onStart(): void {
    // Each path has its own catch, so a video that cannot be fetched is logged and the others go
    // on.
    for (const path of filmed.map(videoOf))
      VideoPlayer.preload(path).catch((error) => Log.Warn('视频加载失败', path, error));
  }
}

export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '精品游戏', picture: 'host-entrances/sleep', dot: 'game,cardActivity' });
  // Takes the second child of the sticker's button, so it depends on the order in which the
  // sticker adds them.
  const sleeper = mainBtn.node.children[1]!;
  swing(sleeper, 1.4, { angle: -12 }, { angle: 6 });
  pointingHand(mainBtn.node, { x: -36, y: 18, angle: -130, scale: 0.45 });
  node.add(ButtonJumpToOtherGameBtn, { mainBtn });
  return gated(node, () => GameModelDataManager.instance.isOpen('sleepGameOpen'));
}, 'host-entrances');
