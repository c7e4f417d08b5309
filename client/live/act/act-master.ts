import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import type { Node } from '#engine';
import { PopManagerNew } from '#ui/dialog';
import { GameTypeChangeEvent } from '../game-type-base';
import { type ActEventConfig, ActSceneTypeExecutableMap, EActSceneType, EActState, EActType } from './act-config';
import { type BaseAct, createAllSubClasses, mostUrgent } from './base-act';

/** Things that fly into an entrance as soon as it is seen. */
export interface ActFlyItemParam {
  sceneType: EActSceneType;
  actType: EActType;
  /** The paths of their pictures, one for each. */
  itemIconUrls: readonly string[];
  /** Where they start: in the middle of the screen when left out. */
  fromNode?: Node;
}

/** Makes all acts, ticks those of the scene that is shown, and lets one at a time pop up. */
export class ActMaster {
  static readonly instance = new ActMaster();

  private playing = GAMETYPE.GAMEMAIN;
  private readonly acts = new Map<EActType, BaseAct>();
  private readonly enterCounts = new Map<EActSceneType, number>();
  private readonly flights = new Map<EActSceneType, ActFlyItemParam[]>();
  private beginning: Promise<boolean> | undefined;
  /** The act that pops up now. There is one at a time in the whole game. */
  private focus: { act: BaseAct; event: ActEventConfig } | null = null;
  /** In the last tick an act asked to pop up. */
  private isWanted = false;

  constructor() {
    GameTypeChangeEvent.on(this.remember, this);
  }

  /** What the player is playing, by the last `GameTypeChangeEvent`. */
  get gameType(): GAMETYPE {
    return this.playing;
  }

  /** Makes the acts, once. One that fails doesn't keep the others from running. */
  init(): Promise<boolean> {
    this.beginning ??= Promise.all(this.createActs())
      .catch((error) => Log.Error('活动管理初始化失败, err:', error))
      .then(() => true);
    return this.beginning;
  }

  getAct<Act extends BaseAct = BaseAct>(type: EActType): Act | null {
    return (this.acts.get(type) as Act | undefined) ?? null;
  }

  getSceneActList(scene: EActSceneType): BaseAct[] {
    return [...this.acts.values()].filter((act) => act.checkCanActiveInScene(scene));
  }

  getSceneActTypeList(scene: EActSceneType): EActType[] {
    return this.getSceneActList(scene).map((act) => act.getActType());
  }

  /** How often the scene was shown in this run. */
  getSceneEnterCount(scene: EActSceneType): number {
    return this.enterCounts.get(scene) ?? 0;
  }

  onEnterScene(scene: EActSceneType): void {
    const { focus } = this;
    focus?.act.onUnFocus(focus.event);
    // The end of this turn may have begun the next one, which goes on.
    if (this.focus === focus) this.focus = null;
    this.enterCounts.set(scene, this.getSceneEnterCount(scene) + 1);
    for (const act of this.getSceneActList(scene)) act.enterScene(scene);
  }

  onExitScene(scene: EActSceneType): void {
    for (const act of this.getSceneActList(scene)) act.exitScene(scene);
  }

  updateBySecond(scene: EActSceneType): void {
    this.isWanted = false;
    for (const act of this.getSceneActList(scene)) {
      if (act.updateActState(scene) !== EActState.Active) continue;
      act.tickTime(scene);
      act.updateEntranceVisibility(scene);
      if (act.getRequestFocusCount() > 0) this.isWanted = true;
    }
  }

  /** Gives the most urgent event its turn, unless the player is busy with something else. */
  focusEntrance(scene: EActSceneType): void {
    if (this.focus || !this.isWanted || !ActSceneTypeExecutableMap[scene].includes(this.playing)) return;
    if (PopManagerNew.instance.hasAnyPop()) {
      Log.Info('当前有弹窗, 不聚焦活动入口, sceneType: ', EActSceneType[scene]);
      return;
    }
    if (this.checkHasBlockingEvent(scene)) {
      Log.Info('当前场景下有阻塞事件, 不聚焦活动入口, sceneType: ', EActSceneType[scene]);
      return;
    }
    const event = this.getMaxPriorityEvent(scene);
    if (!event) {
      this.isWanted = false;
      return;
    }
    const act = this.acts.get(event.actType)!;
    this.focus = { act, event };
    Log.Info(`聚焦活动入口, actType: ${describe(event)}`);
    act.takeFocus(event).catch((error) => Log.Error('聚焦活动事件失败, err:', error));
  }

  /** A turn is over: the next one begins at once. */
  readonly onActGiveUpFocus = (_act: BaseAct, event: ActEventConfig): void => {
    if (this.focus?.event.priority !== event.priority) return;
    Log.Info(`当前聚焦的活动转让聚焦, actType: ${describe(event)}`);
    this.focus = null;
    this.focusEntrance(event.sceneType);
  };

  checkHasBlockingEvent(scene: EActSceneType): boolean {
    return this.getSceneActList(scene).some((act) => act.checkActHasBlockingEvent(scene));
  }

  getMaxPriorityEvent(scene: EActSceneType): ActEventConfig | undefined {
    return mostUrgent([...this.acts.values()].flatMap((act) => act.getActMaxPriorityEvent(scene) ?? []));
  }

  addFlyItemParam(param: ActFlyItemParam | null | undefined): void {
    if (param) this.getFlyItemParams(param.sceneType).push(param);
  }

  /** The list itself, not a copy: the entrance loader removes what it lets fly. */
  getFlyItemParams(scene: EActSceneType): ActFlyItemParam[] {
    const waiting = this.flights.get(scene) ?? [];
    this.flights.set(scene, waiting);
    return waiting;
  }

  private createActs(): Promise<unknown>[] {
    return createAllSubClasses().map(async (act) => {
      this.acts.set(act.getActType(), act);
      act.setUnFocusCallback(this.onActGiveUpFocus);
      return act.initAct();
    });
  }

  private remember(type: GAMETYPE): void {
    this.playing = type;
  }
}

const describe = ({ actType, eventName }: ActEventConfig): string => `${EActType[actType]}, event: ${eventName}`;
