import { reportTACommon } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { prefab, VideoPlayer } from '#engine';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { sticker } from '#live/entrance/sticker';
import { openDialog } from '#ui/dialog';
import { pointingHand } from '#ui/guide/guide-hand-ui';
import { swing } from '#ui/motion';
import { MoreGameDataMgr } from './more-game-data-mgr';
import { filmed, videoOf } from './television';

/** The entrance, which comes when the server wants it and the comments are here, and fetches the videos ahead. */
class ButtonJumpToOtherGameBtn extends ActEntranceComp {
  override onTouchMainBtn(): void {
    openDialog(ResConfig.veltraOtherGame);
    reportTACommon('icon_click', { icon_id: 13 });
  }

  protected override async onLoad(): Promise<void> {
    const { node } = this;
    const { height } = node;
    const switches = GameModelDataManager.instance;
    this.mainBtn.node.active = false;
    node.height = 0;
    await this.wait(switches.whenKnown());
    await this.wait(MoreGameDataMgr.instance.loadGuideActData());
    if (!switches.isOpen('sleepGameOpen')) return;
    this.mainBtn.node.active = true;
    node.height = height;
    for (const path of filmed.map(videoOf))
      VideoPlayer.preload(path).catch((error) => Log.Warn('视频加载失败', path, error));
  }
}

export default prefab(
  () => {
    const { node, mainBtn } = sticker({ name: '精品游戏', picture: 'host-entrances/sleep', dot: 'game,cardActivity' });
    const sleeper = mainBtn.node.children[1]!;
    swing(sleeper, 1.4, { angle: -12 }, { angle: 6 });
    pointingHand(mainBtn.node, { x: -36, y: 18, angle: -130, scale: 0.45 });
    return node.add(ButtonJumpToOtherGameBtn, { mainBtn }).node;
  },
  'act',
  'host-entrances',
);
