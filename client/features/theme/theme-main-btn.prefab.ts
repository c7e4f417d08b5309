/*
 * Builds the hall's sticker for the theme event and lets the guide point at it. Each update of the
 * display asks the act whether the guide is due; the act answers through `showGuide`, and the
 * component opens the guide's dialog at its own node.
 */
import { ResConfig } from '#core/res-config';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { figureSticker } from '#live/entrance/figure-sticker';
import { stickerPrefab } from '#live/entrance/sticker';
import { openDialog } from '#ui/dialog';
import type { ThemeAct } from './theme-act';
import { ThemeDataMgr } from './theme-data-mgr';

/** The entrance of the theme event, at which the guide points. */
class ThemeMainBtn extends ActEntranceComp {
  declare actImp: ThemeAct;

  override updateEntranceDisplay(): void {
    super.updateEntranceDisplay();
    this.actImp.offerGuide();
  }

  protected override onLoad(): void {
    ThemeDataMgr.instance.eventMgr.showGuide.on(this.showGuide, this);
  }

  private showGuide(): void {
    openDialog(ResConfig.btnPop, { btnNode: this.node });
  }
}

export default stickerPrefab(() => {
  const look = { name: '主题挑战', paint: 'mint', dot: 'game,themeCake,reward' } as const;
  const { node, mainBtn, remainTimeLabel, spine } = figureSticker(look, 'theme/spine/entrance');
  // Scenes and tests tap the sticker by this name, as `主题挑战/btn`.
  mainBtn.node.name = 'btn';
  spine.play('idle', 0);
  return node.add(ThemeMainBtn, { mainBtn, remainTimeLabel }).node;
});
