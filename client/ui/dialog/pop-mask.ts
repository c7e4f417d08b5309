import { reportFatalError } from '#core/analytics/analytics';
import { OnDialogCloseEvent } from '#core/events/event-bus';
import { EventSystem } from '#core/events/event-system';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import type { Dialogs, ResStruct } from '#core/res-config';
import { assets, Component, clock, type Node, Prefab, TouchBlocker } from '#engine';
import { lateSpinner } from '../loading/spinner';
import { CmdEvents } from './cmd-events';
import type { RetryQuestion } from './retry-question';
import { addRecords } from './slow-loads';
import { UiDialog } from './ui-dialog';

export interface PopOption<Data extends object = object> {
  /** What the dialog's `init` takes. */
  showPopData?: Data;
  /** The queue that the dialog belongs to; without a name the main one. */
  independentQueue?: string;
  /** The dialog's name for players. With it they are asked whether to try again when the dialog doesn't load. */
  retryLoadPopName?: string;
  /** The dialog opens when its turn has come. The player may not have asked for it. */
  inTurn?: boolean | undefined;
  /** Called when the dialog can't be shown, so that callers find another way. */
  onLost?: () => void;
  /** Called when the player sees the dialog. Here news that is told only once is marked as told. */
  onSeen?: () => unknown;
}

const wordsOf = (question: Partial<Dialogs['confirmTipPop'] & Dialogs['commonSecondaryPop']> = {}) =>
  question.content ?? question.substanceStr;

/** Seconds after which players are told that a dialog doesn't load. */
const PATIENCE = 10;
/** Loads that take this many seconds or more are reported. */
const SLOW = 5;

/** Holds one dialog, from the wish to open it until it is closed, and takes every touch beside it. */
export class PopMask extends Component {
  res!: ResStruct;
  question!: RetryQuestion;
  /** Gets data that the dialog never showed. */
  onUnshown: ((data: object) => void) | undefined;
  /** Resolves however the dialog ends. */
  readonly closed = new Promise<void>((resolve) => void this.whenGone(resolve));

  private option: PopOption = {};
  private unshown: object | undefined;
  private independentQueue = '';
  private dialog: UiDialog | null = null;
  private prefab: Prefab | null = null;
  private spinner: Node | null = null;
  private readonly openedAt = clock.time;
  private isLoading = false;
  private failures = 0;

  /** Shows the dialog with these options: now, or as soon as it has loaded. */
  open(option?: PopOption): void {
    if (option) this.independentQueue = option.independentQueue ?? '';
    this.option = option ?? {};
    this.replaceUnshown(option?.showPopData);
    if (this.dialog) this.show(this.dialog);
  }

  get cameInTurn(): boolean {
    return this.option.inTurn === true;
  }

  /** Whether this is the question with those words. */
  asks(data?: object): boolean {
    return wordsOf(data) === wordsOf(this.option.showPopData);
  }

  /** Gives the dialog more time, and loads it again. If it is still loading, files that hang are asked for anew. */
  retry(): void {
    this.scheduleOnce(this.late, PATIENCE);
    if (this.isLoading) assets.hurry(this.res.path, Prefab);
    else this.load();
  }

  giveUp(): void {
    if (!this.isValid) return;
    this.node.destroy();
    this.option.onLost?.();
  }

  protected override onLoad(): void {
    this.node.add(TouchBlocker);
    this.spinner = lateSpinner(this.node);
    this.retry();
  }

  protected override onDisable(): void {
    this.replaceUnshown();
    try {
      EventSystem.instance.sendEvent(CmdEvents.DIALOG_CLOSE, this.res, this.independentQueue);
    } finally {
      // Callers must hear of the dialog's end, though a listener of the command failed.
      OnDialogCloseEvent.emit(this.res, this.independentQueue);
    }
  }

  protected override onDestroy(): void {
    this.question.forget(this);
    this.prefab?.decRef();
  }

  private readonly load = (): void => {
    this.isLoading = true;
    // The same dialog may be closing now. The prefab must not be freed before the answer comes.
    const here = assets.find(this.res.path, Prefab)?.addRef();
    assets.load(this.res.path, Prefab).then(
      (prefab) => this.loaded(here ?? prefab.addRef()),
      (error) => this.failed(error),
    );
  };

  private failed(error: unknown): void {
    const desc = `retryTimes:${this.failures};dTime:${Math.round(this.waited * 1000)}`;
    this.complain('弹窗加载失败', error, { desc });
    if (!this.isValid) return;
    // The first failure may be an accident.
    if (this.failures++ === 0) {
      this.scheduleOnce(this.load, 0.5);
      return;
    }
    this.isLoading = false;
    this.unschedule(this.late);
    tell('弹窗加载失败');
    this.askOrLeave();
  }

  private readonly late = (): void => {
    this.complain('弹窗加载超时');
    if (!this.option.retryLoadPopName) tell('加载超时');
    this.askOrLeave();
  };

  private askOrLeave(): void {
    const name = this.option.retryLoadPopName;
    if (name) this.question.askFor(name, this);
    else this.giveUp();
  }

  private loaded(prefab: Prefab): void {
    if (!this.isValid) {
      // Others who wait for the prefab take hold of it first.
      void Promise.resolve().then(() => prefab.decRef());
      return;
    }
    this.prefab = prefab;
    this.unschedule(this.late);
    this.question.forget(this);
    this.spinner?.destroy();
    if (this.waited >= SLOW) addRecords(this.res.path, this.waited);
    let root: Node;
    try {
      root = prefab.instantiate();
    } catch (error) {
      this.complain('弹窗实例化失败', error);
      this.giveUp();
      return;
    }
    try {
      this.bring(root);
    } catch (error) {
      this.complain('弹窗show失败', error);
      tell(`页面加载失败${this.res.path.split('/').pop()}`);
      // The dialog's buttons may not work, so a tap beside them closes the dialog.
      this.node.on('touchend', () => this.giveUp(), this);
    }
    EventSystem.instance.sendEvent(CmdEvents.DIALOG_OPEN, this.res);
  }

  private bring(root: Node): void {
    const dialog = root.get(UiDialog);
    if (!dialog) throw new Error('The root of a dialog needs a component that extends UiDialog');
    dialog.holder = this.node;
    dialog.wire();
    this.node.addChild(root);
    this.show(dialog);
    this.dialog = dialog;
  }

  private show(dialog: UiDialog): void {
    this.unshown = undefined;
    dialog.independentQueue = this.independentQueue;
    dialog.show(this.option.showPopData ?? {});
    // A dialog that has nothing to show has closed itself.
    if (dialog.isValid) this.option.onSeen?.();
  }

  private replaceUnshown(data?: object): void {
    const { unshown } = this;
    this.unshown = data;
    try {
      if (unshown) this.onUnshown?.(unshown);
    } catch (error) {
      this.complain('弹窗回调失败', error);
    }
  }

  /** Seconds since somebody wanted the dialog. */
  private get waited(): number {
    return clock.time - this.openedAt;
  }

  private complain(what: string, error: unknown = '', more: object = {}): void {
    const payload = `[${this.res.path}] ${what}`;
    Log.Error(payload, error);
    reportFatalError({ payload: `${payload} ${error}`.trim(), ...more });
  }
}
