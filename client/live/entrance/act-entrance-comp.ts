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
  /** What it says at first stands there whenever there is no time to tell. */
  remainTimeLabel: Label | null = null;
  sceneType = EActSceneType.MainScene;
  actImp!: BaseAct;

  private title = '';
  /** Who taps again while the act still asks its server gets there once. */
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

  /** Every second. */
  updateEntranceDisplay(): void {
    const label = this.remainTimeLabel;
    if (label && this.actImp.getActEntranceVisible()) label.text = this.actImp.getRemainTimeStr() || this.title;
  }
}
