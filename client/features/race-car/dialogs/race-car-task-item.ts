/*
 * Fills one row of the mission list and takes the player to the mission's game. `show` passes the
 * server's progress and the table's settings to `setData`, which picks the matching entry of
 * `kinds` and keeps it for the click. A click runs `gotoGame`, which reads that entry and the
 * state of `finishNode`, so a row has to be filled before its button can lead anywhere.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { Component, type Label, type Node, type ProgressBar } from '#engine';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { type RaceCarMission, ERaceCarMissionType as Type } from '#messages/race-car';
import type { RaceCarMissionCfg } from '#schema/race-car';
import { SECOND } from '#schema/times';
import { PopManagerNew, type UiButton } from '#ui/dialog';
import { showPicture } from '#ui/loaded-picture';
import type { Row } from '#ui/rows';
import { EPlanetTipType, Planet } from '../../planet/planet.api';
import { Click, popRes, reportClick } from '../race-car-res';

/**
 * Pairs what the server knows about the player's mission with the table row that describes it.
 * `RaceCarTaskPop` matches the two by `missionId`.
 */
export interface Task {
  mission: RaceCarMission;
  cfg: RaceCarMissionCfg;
}

interface Kind {
  click: Click;
  game: GAMETYPE;
  picture: string;
  /** The unit behind the number of the next step. Undefined for missions without steps. */
  unit?: string;
  /**
   * Makes `gotoGame` ask `checkPlanet` first, which can stop the click.
   */
  needsGuild?: boolean;
}

/**
 * Partial on purpose of the lookup in `setData`: a mission type without an entry still gets its
 * text, fuel and bar, but no step mark, and its button starts no game.
 */
const kinds: Partial<Record<Type, Kind>> = {
  [Type.ERaceCarDefaultGame]: { click: Click.Daily, game: GAMETYPE.GAMEDAILY, picture: 'daily', unit: '%' },
  [Type.ERaceCarWorldGame]: { click: Click.World, game: GAMETYPE.GAME_WORLD, picture: 'world', unit: '%' },
  [Type.ERaceCarZandor]: { click: Click.Zandor, game: GAMETYPE.GAME_Planet, picture: 'zandor', needsGuild: true },
  [Type.ERaceCarMahjong]: {
    click: Click.Mahjong,
    game: GAMETYPE.GAME_Mahjong,
    picture: 'mahjong',
    unit: '次',
    needsGuild: true,
  },
  [Type.ERaceCarFennix]: {
    click: Click.Fennix,
    game: GAMETYPE.GAME_Fennix,
    picture: 'fennix',
    unit: '',
    needsGuild: true,
  },
  [Type.ERaceCarStackCard]: {
    click: Click.StackCard,
    game: GAMETYPE.GAME_StackCard,
    picture: 'pool',
    needsGuild: true,
  },
};

/** One mission: its progress, the fuel that it has paid, and the button to its game. */
export class RaceCarTaskItem extends Component implements Row<Task> {
  con!: Node;
  gameIcon!: Node;
  taskNameTxt!: Label;
  progressBar!: ProgressBar;
  progressDot!: Node;
  progressIcon!: Node;
  progressTxt!: Label;
  gasTxt!: Label;
  btn!: UiButton;
  goBtn!: Node;
  finishNode!: Node;
  private kind: Kind | undefined;

  show({ mission, cfg }: Task): void {
    this.setData(mission, cfg);
  }

  setData({ progress, currGasoline, maxGasoline }: RaceCarMission, { type, desc, param }: RaceCarMissionCfg): void {
    this.kind = kinds[type];
    const { unit, picture } = this.kind ?? {};
    // The last step counts as the full bar, so `param` needs at least one entry.
    const max = param.at(-1)!;
    // Expects rising steps. With steps 30, 60 and 100, progress 30 gives 60, because a step that
    // is just reached no longer counts. Progress 100 finds none and falls back to 100.
    const next = param.find((step) => step > progress) ?? max;
    // Judged by the fuel paid and not by the progress, so a mission with a full bar stays open
    // until its fuel has been counted.
    const isDone = currGasoline === maxGasoline;
    void showPicture(this.gameIcon, picture ? `race-car/image/game-${picture}` : '');
    this.taskNameTxt.text = desc;
    this.gasTxt.text = `${currGasoline}/${maxGasoline}`;
    this.con.opacity = isDone ? 100 : 255;
    this.goBtn.active = !isDone;
    this.finishNode.active = isDone;
    this.progressBar.progress = Math.min(1, progress / max);
    this.progressDot.active = !isDone && unit !== undefined;
    // Measured from the middle of the bar. At a width of 272, a next step at half of `max` gives 0
    // and the last step gives 132, which is 4 short of the bar's end.
    this.progressDot.x = (this.progressBar.node.width - 8) * (next / max - 0.5);
    this.progressTxt.text = unit === undefined ? '' : `${next}${unit}`;
    this.progressIcon.active = type === Type.ERaceCarFennix;
    this.btn.onClick(() => this.gotoGame(), 2 * SECOND);
  }

  gotoGame(): void {
    if (this.finishNode.active) tell('当前任务已完成!');
    if (this.finishNode.active || !this.kind) return;
    // Reported before the guild check, so clicks from players without a guild count too. If that
    // check fails, the mission dialog stays open.
    reportClick(this.kind.click);
    if (this.kind.needsGuild && !this.checkPlanet()) return;
    GoToGameTypeEvent.emit(this.kind.game);
    PopManagerNew.instance.close(popRes.taskPop);
  }

  /** Offers a guild to players who have none. */
  checkPlanet(): boolean {
    // Without the guild feature the answer is false as well, and no offer appears.
    const planet = use(Planet);
    if (planet?.inPlanet) return true;
    planet?.openJoinPop({ tipType: EPlanetTipType.activity, isQuickJoin: true, isForce: true });
    return false;
  }
}
