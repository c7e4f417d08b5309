import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { getRemainTime } from '#core/text/time-texts';
import { Component, type Label, type Node } from '#engine';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import { swing } from '#ui/motion';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import type { EPlanetCpsType } from '../planet.api';
import { PlanetUtil } from '../planet-util';
import type { Game } from './games';

/** The row of a game that a member can start from the guild. */
export class PlanetQuickPlayItem extends Component {
  game!: Game;
  btn!: UiButton;
  /** The slip behind the label is hidden while the label is empty. */
  timeLabel!: Label;
  taskBadge!: Node;
  mask!: Node;
  /** It sways while the game is open. */
  emblem!: Node;

  initData(done: boolean, remainingSeconds = 0): void {
    this.taskBadge.active = !done;
    this.timeLabel.text = remainingSeconds > 0 ? getRemainTime(remainingSeconds) : '';
  }

  protected override onLoad(): void {
    const { gameType } = this.game;
    const isOpen = gameType === undefined || PlanetDataMgr.instance.getOpenGame(gameType);
    this.mask.active = !isOpen;
    if (isOpen) swing(this.emblem, 1.1 + 0.1 * this.game.taskType, { angle: 4 }, { angle: -4 });
    this.btn.onClick(() => (isOpen ? this.start() : tell('玩法即将开启')));
  }

  private start(): void {
    const { taskType, action } = this.game;
    PlanetUtil.gotoByTaskType(taskType);
    if (action) reportTACommon('planet_click', { action });
    PopManagerNew.instance.close(ResConfig.planetQuickPlayPop);
  }
}

/** The row of one of the maker's other games. */
export class PlanetQuickCpsItem extends Component {
  gameType!: EPlanetCpsType;
  btn!: UiButton;

  protected override onLoad(): void {
    const data = { type: this.gameType };
    this.btn.onClick(() => openDialog(ResConfig.zandorCpsPop, data));
  }
}
