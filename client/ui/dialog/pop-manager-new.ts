import { reportFatalError } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { ResConfig, type ResStruct } from '#core/res-config';
import { assets, events, machine, Node, Prefab } from '#engine';
import { PopMask, type PopOption } from './pop-mask';
import { RetryQuestion } from './retry-question';
import { UiDialog } from './ui-dialog';

declare module '#engine/events' {
  interface GlobalEvents {
    /** Every dialog closes. */
    closeAllPop: [];
  }
}

/** Each waits for its own answer, so none takes another's place. */
const QUESTIONS: readonly ResStruct[] = [
  ResConfig.confirmTipPop,
  ResConfig.commonSecondaryPop,
  ResConfig.commonSecondaryPop2,
];

/**
 * Holds all dialogs, which `openDialog` opens. There is one of each path at a time, but any number of questions; the latest
 * lies on top.
 */
export class PopManagerNew {
  static readonly instance = new PopManagerNew();
  /** Holds one node a dialog. */
  private layer: Node | null = null;
  private readonly question = new RetryQuestion(this);
  /** By the dialog's path. */
  private readonly standIns = new Map<string, (data: object) => void>();

  constructor() {
    events.on('closeAllPop', () => this.closeAll());
  }

  /** From now on dialogs open on this node. */
  setParent(layer: Node): void {
    this.layer = layer;
  }

  /**
   * Opens a dialog, or shows the open one with other data: a question only when it is the same. Gives what holds it. `old` is
   * a question whose place the new one takes.
   */
  open<Data extends object>(res: ResStruct<Data>, option?: PopOption<NoInfer<Data>>, old?: Node): Node {
    if (!this.layer) throw new Error('There is no place for dialogs yet: call setParent()');
    const isQuestion = QUESTIONS.some(({ path }) => path === res.path);
    const holder =
      this.holdersOf(res).find((open) => !isQuestion || (open.node !== old && open.asks(option?.showPopData))) ??
      this.layer
        .addChild(new Node({ name: res.path, width: 4000, height: 4000 }))
        .add(PopMask, { res, question: this.question, onUnshown: this.standIns.get(res.path) });
    holder.open(option);
    old?.destroy();
    return holder.node;
  }

  /** For a dialog that owes its callers something: who gets its data when it doesn't load, or is too late for it. */
  whenUnshown<Data extends object>({ path }: ResStruct<Data>, standIn: (data: Data) => void): void {
    this.standIns.set(path, standIn as (data: object) => void);
  }

  close(res: ResStruct): void {
    for (const { node } of this.holdersOf(res)) node.destroy();
  }

  /** Closes those that are open now. What their closing opens stays. */
  closeAll(): void {
    for (const holder of [...(this.layer?.children ?? [])]) holder.destroy();
  }

  /** Resolves when a dialog that somebody may have opened isn't open any more. */
  async whenClosed(res: ResStruct): Promise<void> {
    await Promise.all(this.holdersOf(res).map(({ closed }) => closed));
  }

  /** Open, or about to open. */
  isPopExist(res: Pick<ResStruct, 'path'>): boolean {
    return this.holdersOf(res).length > 0;
  }

  /** The dialog, once it has popped up. */
  getStanding(res: ResStruct): UiDialog | undefined {
    const dialog = this.holdersOf(res)[0]?.node.getBelow(UiDialog);
    return dialog?.isStanding ? dialog : undefined;
  }

  /** Puts a node above all dialogs, and beneath the messages: a guide that points at their buttons. */
  layOver(node: Node): void {
    if (!this.layer?.parent) return;
    node.moveTo(this.layer.parent, { keepPlace: true });
    node.siblingIndex = this.layer.siblingIndex + 1;
  }

  hasAnyPop(): boolean {
    return (this.layer?.children.length ?? 0) > 0;
  }

  /** A part of the game can't be loaded any more in this run. Before the first picture there is nobody to ask. */
  offerRestart(): void {
    if (this.layer?.isValid) this.question.offerRestart();
    else machine().restart();
  }

  /**
   * The function tells whether the player has opened a dialog since that is there still. Those that come in turn don't count,
   * nor what covers the screen while a line is lost.
   */
  watch(): () => boolean {
    const before = new Set(this.layer?.children);
    const isOwn = (holder: Node) => !holder.get(PopMask)?.cameInTurn && holder.name !== ResConfig.gameLoading.path;
    const isChosen = (holder: Node) => holder.isValid && !before.has(holder) && isOwn(holder);
    return () => this.layer?.children.some(isChosen) ?? false;
  }

  /** Loads a dialog that must not let anybody wait, for the rest of the run. */
  async instantiationPreload({ path }: ResStruct): Promise<void> {
    try {
      await assets.hold(path, Prefab);
      Log.Info('预加载成功', path);
    } catch (error) {
      Log.Error('弹窗预加载失败', path, error);
      reportFatalError({ payload: `[${path}] 弹窗预加载失败 ${error}` });
    }
  }

  private holdersOf({ path }: Pick<ResStruct, 'path'>): PopMask[] {
    const open = this.layer?.children.filter((node) => node.isValid && node.name === path) ?? [];
    return open.flatMap((node) => node.get(PopMask) ?? []);
  }
}
