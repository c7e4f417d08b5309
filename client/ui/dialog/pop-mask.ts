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
  /** What players call the dialog. With it they are asked whether to go on when it doesn't load. */
  retryLoadPopName?: string;
  /** It comes when its turn has come, and maybe by itself. */
  inTurn?: boolean | undefined;
  /** The dialog won't come. Whoever can't go on without it finds another way. */
  onLost?: () => void;
  /** The player sees the dialog. What is told only once counts as told from now on. */
  onSeen?: () => unknown;
}

const wordsOf = (question: Partial<Dialogs['confirmTipPop'] & Dialogs['commonSecondaryPop']> = {}) =>
  question.content ?? question.substanceStr;

/** Seconds after which players hear that a dialog doesn't come. */
const PATIENCE = 10;
/** Seconds from which on the makers hear of it too. */
const SLOW = 5;

/** Holds one dialog, from the wish to open it until it is closed, and takes every touch beside it. */
export class PopMask extends Component {
  res!: ResStruct;
  question!: RetryQuestion;
  /** Gets data that the dialog never got. */
  onUnshown: ((data: object) => void) | undefined;
  /** Resolves when the dialog has gone, however it did. */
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

  /** What the dialog is shown with: now, or as soon as it is here. */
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

  /** Gives the dialog more time, and loads it again; if that is under way, what hangs is asked for anew. */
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
      // Whoever waits for this dialog must not wait for good because a listener of the command failed.
      OnDialogCloseEvent.emit(this.res, this.independentQueue);
    }
  }

  protected override onDestroy(): void {
    this.question.forget(this);
    this.prefab?.decRef();
  }

  private readonly load = (): void => {
    this.isLoading = true;
    // The same dialog may be closing now, and let go of it before the answer comes.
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
      // Whoever else waits for it takes hold of it first.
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
      // It may have no button that works: a tap beside them takes it away.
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
    // One that has nothing to show closes at once.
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
