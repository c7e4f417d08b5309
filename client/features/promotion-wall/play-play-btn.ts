import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { checkBackFlowFirstDay } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import { showEntrance } from '#live/entrance/slot';
import { openDialog, type UiButton } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { Returning } from '../returning/returning.api';
import { type GamePlayData, loadWall, showReport } from './wall-list';

export const DogSpine = { Default: 'idle_01', Drag: 'idle_01', Close: 'idle_01', AttchNode: 'idle_01' };

/** The dog in the hall that leads to the wall. While it exists, it reports which games the player has seen there. */
export class PlayPlayBtn extends Component {
  playPlayBtn!: UiButton;
  closeBtn!: UiButton;
  dogNode!: Spine;

  private resData: GamePlayData = {};
  private isClosing = false;

  protected override onLoad(): void {
    this.closeBtn.node.active = false;
    this.playPlayBtn.onClick(() => this.openWall());
    this.closeBtn.onClick(() => void this.dismiss());
    void this.dogNode.loadSpine('mibo/dog/eat_icon');
    this.dogNode.play(DogSpine.Default, 0);
    this.schedule(() => void showReport(this.resData.ver), 121);
    this.schedule(() => void this.requestCpsLogic(), 301);
  }

  protected override onEnable(): void {
    void this.requestCpsLogic();
  }

  private async requestCpsLogic(): Promise<void> {
    // Returning players aren't sent to other games on their first day.
    if (use(Returning)?.isReturnPlayer) return this.setShown(!checkBackFlowFirstDay());
    const wall = await this.wait(loadWall());
    if (!wall) return;
    this.setShown(wall.list !== undefined);
    if (wall.list) this.resData = wall;
    await showReport(this.resData.ver);
  }

  /** Even while hidden, the dog goes on asking for the wall, because perhaps only the last answer was lost. */
  private setShown(isShown: boolean): void {
    showEntrance(this.node, this.playPlayBtn.node, isShown);
  }

  private openWall(): void {
    if (!this.isClosing) {
      openDialog(ResConfig.playPlayPop);
      this.closeBtn.node.active = true;
      reportTACommon('click', { action: '3', desc: '点击CPS按钮' });
    }
    reportTACommon('icon_click', { icon_id: 10 });
  }

  private async dismiss(): Promise<void> {
    this.closeBtn.node.active = false;
    this.isClosing = true;
    await this.dogNode.play(DogSpine.Close);
    this.node.destroy();
  }
}
