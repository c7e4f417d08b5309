import { OnDialogCloseEvent } from '#core/events/event-bus';
import type { ResStruct } from '#core/res-config';
import { openDialog } from '#ui/dialog';
import {
  type ActEntranceConfig,
  type ActEventConfig,
  type EActEntranceContainerType,
  EActEventState,
  type EActPriority,
  EActSceneType,
  EActState,
  type EActType,
} from './act-config';

export type ActClass = new () => BaseAct;

const registered = new Set<ActClass>();

/** Called for each act that a feature's file names. */
export function registerSubclass(actClass: ActClass): void {
  registered.add(actClass);
}

export const createAllSubClasses = (): BaseAct[] =>
  [...registered].map((Act) => new Act()).sort((a, b) => a.actType - b.actType);

/** A feature with a time of its own: it has entrances in scenes, and pops up there when its turn has come. */
export abstract class BaseAct {
  abstract readonly actType: EActType;
  readonly eventConfigs: readonly ActEventConfig[] = [];
  readonly entranceConfigs: readonly ActEntranceConfig[] = [];
  actState = EActState.None;
  /** Whether the act wants its entrance shown now. */
  actEntranceVisible = false;
  /** What an entrance without a countdown says. */
  protected readonly emptyTimeStr = '';

  private onUnFocusCallback?: (act: BaseAct, event: ActEventConfig) => void;
  /** Listeners that wait for a dialog to close, by its path. */
  private readonly eventCalls = new Map<string, (closed: ResStruct) => void>();
  /** What `popUp` will show when an event has its turn. */
  private readonly popUps = new Map<ActEventConfig, () => Promise<void>>();
  /** The turn that the act is having. A late close of an earlier turn's dialog must not end it. */
  private turn: { event: ActEventConfig } | null = null;

  // ---------------------------------------------------------------- what acts override

  /** Decides the first state, once. */
  abstract initAct(): Promise<unknown>;

  /** The player tapped the entrance. */
  onClickEntrance(_scene: EActSceneType): unknown {
    return undefined;
  }

  /** Runs every second, while the act is `Active` in the scene that is shown. */
  tickTime(_scene: EActSceneType): void {}

  enterScene(_scene: EActSceneType): void {}

  exitScene(_scene: EActSceneType): void {}

  getRemainTimeStr(): string {
    return this.emptyTimeStr;
  }

  updateActState(_scene: EActSceneType): EActState {
    return this.actState;
  }

  /** Sets `actEntranceVisible` anew, after every tick. */
  updateEntranceVisibility(_scene: EActSceneType): boolean {
    return this.actEntranceVisible;
  }

  /** An event has its turn. An override that does more than a `popUp` must end the turn with `onUnFocus`. */
  async onFocus(event: ActEventConfig): Promise<void> {
    const { turn } = this;
    const show = this.popUps.get(event);
    this.popUps.delete(event);
    try {
      if (show) await show();
    } finally {
      if (this.turn === turn) this.onUnFocus(event);
    }
  }

  /** Ends the turn of an event; the master does so too, when a scene is entered. Only the first call counts. */
  onUnFocus(event: ActEventConfig): void {
    if (this.turn?.event !== event) return;
    this.turn = null;
    // During its turn the event may have asked for another one, or said that it wants no more.
    if (event.state === EActEventState.Focusing) event.state = EActEventState.Yield;
    this.onUnFocusCallback?.(this, event);
  }

  // ---------------------------------------------------------------- what acts call

  /** Makes an entry of `eventConfigs`. */
  protected event(priority: EActPriority, eventName: string, sceneType = EActSceneType.MainScene): ActEventConfig {
    return { actType: this.actType, sceneType, eventName, priority, state: EActEventState.None };
  }

  /** Makes an entry of `entranceConfigs`. */
  protected entrance(
    PrefabPath: string,
    ECType: EActEntranceContainerType,
    ZOrder?: number,
    sceneType = EActSceneType.MainScene,
  ): ActEntranceConfig {
    return { actType: this.actType, sceneType, ECType, PrefabPath, ZOrder };
  }

  /** Asks for a turn, which `onFocus` gets. Asking twice is asking once. */
  protected requestFocus(priority: EActPriority): void {
    const event = this.getEventByType(priority);
    if (event && event.state !== EActEventState.Focused) event.state = EActEventState.WaitFocus;
  }

  /**
   * Asks for a turn, shows a dialog in it, and ends it when the dialog has closed or couldn't load. `data` is called
   * when the turn has come. If it returns nothing, no dialog is shown. `onSeen` marks news that is told only once.
   */
  protected popUp<Data extends object>(
    priority: EActPriority,
    res: ResStruct<Data>,
    data: () => NoInfer<Data> | null | undefined,
    onSeen?: () => unknown,
  ): void {
    const event = this.getEventByType(priority);
    if (!event) return;
    this.popUps.set(event, async () => {
      const wanted = data();
      if (wanted) await openDialog<object>(res, wanted, { inTurn: true, onSeen }).closed;
    });
    this.requestFocus(priority);
  }

  /** Calls back once, when the dialog closes next. No act uses this: callers of `openDialog` await its `closed`. */
  registerDialogCloseEvent({ path }: ResStruct, callback: () => void): void {
    const listener = (closed: ResStruct): void => {
      if (closed.path !== path) return;
      OnDialogCloseEvent.off(listener, this);
      if (this.eventCalls.get(path) === listener) this.eventCalls.delete(path);
      callback();
    };
    this.eventCalls.set(path, listener);
    OnDialogCloseEvent.on(listener, this);
  }

  unregisterDialogCloseEvent({ path }: ResStruct): void {
    const listener = this.eventCalls.get(path);
    if (listener) OnDialogCloseEvent.off(listener, this);
    this.eventCalls.delete(path);
  }

  getEventByType(priority: EActPriority): ActEventConfig | undefined {
    return this.eventConfigs.find((event) => event.priority === priority);
  }

  // ---------------------------------------------------------------- what master and entrances ask

  getActType(): EActType {
    return this.actType;
  }

  /** Only an `Active` act has an entrance. */
  getActEntranceVisible(): boolean {
    return this.actState === EActState.Active && this.actEntranceVisible;
  }

  getActEntranceContainerConfig(scene: EActSceneType): ActEntranceConfig | undefined {
    return this.getActEntranceVisible() ? this.entranceConfigs.find(({ sceneType }) => sceneType === scene) : undefined;
  }

  /** How many events wait for a turn or have it. Their states tell that, so no count has to be kept. */
  get requestFocusCount(): number {
    if (this.actState !== EActState.Active) return 0;
    const { WaitFocus, Focusing } = EActEventState;
    return this.eventConfigs.filter(({ state }) => state === WaitFocus || state === Focusing).length;
  }

  getRequestFocusCount(): number {
    return this.requestFocusCount;
  }

  checkCanActiveInScene(scene: EActSceneType): boolean {
    return [...this.entranceConfigs, ...this.eventConfigs].some(({ sceneType }) => sceneType === scene);
  }

  checkActHasBlockingEvent(scene: EActSceneType): boolean {
    return this.eventsIn(scene, EActEventState.Blocking).length > 0;
  }

  getActMaxPriorityEvent(scene: EActSceneType): ActEventConfig | undefined {
    if (this.actState !== EActState.Active) return undefined;
    return mostUrgent(this.eventsIn(scene, EActEventState.WaitFocus));
  }

  setUnFocusCallback(callback: (act: BaseAct, event: ActEventConfig) => void): void {
    this.onUnFocusCallback = callback;
  }

  /** Begins the turn of an event. */
  async takeFocus(event: ActEventConfig): Promise<void> {
    this.turn = { event };
    event.state = EActEventState.Focusing;
    await this.onFocus(event);
  }

  private eventsIn(scene: EActSceneType, wanted: EActEventState): ActEventConfig[] {
    return this.eventConfigs.filter(({ sceneType, state }) => sceneType === scene && state === wanted);
  }
}

/** The first of those with the highest priority. */
export const mostUrgent = (events: readonly ActEventConfig[]): ActEventConfig | undefined =>
  [...events].sort((a, b) => b.priority - a.priority)[0];
