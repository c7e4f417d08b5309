import type { AssetHandler } from '#core/assets/asset-handler';
import { noReenter } from '#core/calls';
import { Component, type Label, type Prefab } from '#engine';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { EActSceneType } from '../act/act-config';
import type { BaseAct } from '../act/base-act';

/** The root of an entrance: hands taps to its act, and shows how much time that has left. */
export class ActEntranceComp extends Component {
  mainBtn!: UiButton;
  /** Shows the act's time, or the label's first text when there is no time to show. */
  remainTimeLabel: Label | null = null;
  sceneType = EActSceneType.MainScene;
  actImp!: BaseAct;

  private title = '';
  /** Ignores further taps while the act is still asking the server. */
  private readonly enter = noReenter(async () => this.actImp.onClickEntrance(this.sceneType));

  init(sceneType: EActSceneType, act: BaseAct, assetHandler?: AssetHandler<Prefab>): void {
    this.sceneType = sceneType;
    this.actImp = act;
    this.whenGone(() => assetHandler?.release());
    this.title = this.remainTimeLabel?.text ?? '';
    this.mainBtn.onClick(() => this.onTouchMainBtn(), SECOND);
    this.updateEntranceDisplay();
  }

  onTouchMainBtn(): void {
    void this.enter();
  }

  /** Runs every second. */
  updateEntranceDisplay(): void {
    const label = this.remainTimeLabel;
    if (label && this.actImp.getActEntranceVisible()) label.text = this.actImp.getRemainTimeStr() || this.title;
  }
}
