import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import type { StateMachine } from '#core/state-machine/state-machine';
import { Component, type Node, type Point, stopTweens, tween } from '#engine';
import { PopManagerNew } from '#ui/dialog';
import { MahjongGuideEndEvent } from '../room/events';
import { MahjongDataMgr } from '../room/mahjong-data-mgr';
import type { MahjongPlayingStage } from '../table/playing-stage';
import { activitySecondsLeft } from './activity';
import type { MahjongUiLayer } from './mahjong-ui-layer';
import { MahjongStateName } from './room-state';

const { mahjongGuide, mahjongWelcome, mahjongHelp, mahjongResult, kickTipPop, setupPop } = ResConfig;
const ownDialogs = [mahjongGuide, mahjongWelcome, mahjongHelp, mahjongResult, kickTipPop, setupPop];

/** The room scene. Its states say which of its views shows. */
export class MahjongScene extends Component {
  stateMachine!: StateMachine;
  uiLayer!: MahjongUiLayer;
  prepareView!: Node;
  matchView!: Node;
  /** The dragon, while its festival lasts. */
  actNode!: Node;
  playingStage!: MahjongPlayingStage;

  reset(): void {
    this.showOnly(this.prepareView);
    this.playingStage.hide();
    stopTweens(this.actNode);
    this.actNode.set({ active: activitySecondsLeft() > 0, opacity: 255 });
    this.schedule(this.endAct, 1);
    this.uiLayer.reset();
  }

  hideAct(): void {
    if (this.actNode.active) tween(this.actNode).to(0.3, { opacity: 0 }).set({ opacity: 255, active: false }).start();
  }

  changeToMatch(): void {
    this.showOnly(this.matchView);
    this.uiLayer.changeToMatch();
    this.hideAct();
  }

  /** @param seatPoints Where the players were sitting, if the game has just begun. */
  changeToPlay(seatPoints?: readonly Point[]): void {
    this.showOnly();
    this.uiLayer.changeToPlay();
    this.hideAct();
    this.playingStage.show(seatPoints);
  }

  changeToEnd(): void {
    this.showOnly();
    this.uiLayer.changeToEnd();
    this.hideAct();
  }

  async showGuide(): Promise<void> {
    this.uiLayer.changeToGuide();
    await this.wait(this.playingStage.showGuide(MahjongGuideEndEvent.emit).closed);
    this.showGuideEnd();
  }

  showGuideEnd(): void {
    this.uiLayer.showGuideEnd();
  }

  protected override onEnable(): void {
    GameManager.instance.setGameType(GAMETYPE.GAME_Mahjong);
    Audio.playBGM('mahjong');
    this.stateMachine.changeState(MahjongStateName.LoginState);
  }

  /** The hall can close the scene, too, for example when the connection is given up. */
  protected override onDisable(): void {
    MahjongDataMgr.instance.detach();
    for (const res of ownDialogs) PopManagerNew.instance.close(res);
    // Players who leave while the table still shows the end don't see the result, so their prizes show now.
    MahjongDataMgr.instance.handPrizes();
  }

  private readonly endAct = (): void => {
    if (activitySecondsLeft() === 0) this.hideAct();
  };

  private showOnly(view?: Node): void {
    for (const each of [this.prepareView, this.matchView]) each.active = each === view;
  }
}
