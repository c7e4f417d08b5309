import { reportFatalError } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { ResConfig, type ResStruct } from '#core/res-config';
import { assets, events, machine, Node, Prefab } from '#engine';
import { PopMask, type PopOption } from './pop-mask';
import { RetryQuestion } from './retry-question';
import { UiDialog } from './ui-dialog';

declare module '#engine/events' {
  interface GlobalEvents {
    /** Closes every dialog. */
    closeAllPop: [];
  }
}

/** Each question waits for its own answer, so it doesn't replace another one. */
const QUESTIONS: readonly ResStruct[] = [
  ResConfig.confirmTipPop,
  ResConfig.commonSecondaryPop,
  ResConfig.commonSecondaryPop2,
];

/**
 * Holds all dialogs, which `openDialog` opens. There is one of each path at a time, but any number of questions. The
 * latest lies on top.
 */
export class PopManagerNew {
  static readonly instance = new PopManagerNew();
  /** Has one child for each dialog. */
  private layer: Node | null = null;
  private readonly question = new RetryQuestion(this);
  /** The functions of `whenUnshown`, by the dialog's path. */
  private readonly standIns = new Map<string, (data: object) => void>();

  constructor() {
    events.on('closeAllPop', () => this.closeAll());
  }

  /** From now on dialogs open on this node. */
  setParent(layer: Node): void {
    this.layer = layer;
  }

  /**
   * Opens a dialog, or shows the open one with other data. Two questions with different words are both open. Returns
   * the node that holds the dialog. `old` is a question that the new one replaces.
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

  /** For dialogs that owe their callers something: `standIn` gets all data that such a dialog never showed. */
  whenUnshown<Data extends object>({ path }: ResStruct<Data>, standIn: (data: Data) => void): void {
    this.standIns.set(path, standIn as (data: object) => void);
  }

  close(res: ResStruct): void {
    for (const { node } of this.holdersOf(res)) node.destroy();
  }

  /** Closes the dialogs that are open now. Others may open because of that, and stay. */
  closeAll(): void {
    for (const holder of [...(this.layer?.children ?? [])]) holder.destroy();
  }

  /** Resolves when this dialog isn't open any more, or at once when it wasn't. */
  async whenClosed(res: ResStruct): Promise<void> {
    await Promise.all(this.holdersOf(res).map(({ closed }) => closed));
  }

  /** Whether a dialog is open, or about to open. */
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

  /** For parts of the game that can't load until it restarts. Before the first picture it restarts without asking. */
  offerRestart(): void {
    if (this.layer?.isValid) this.question.offerRestart();
    else machine().restart();
  }

  /**
   * The returned function tells whether a dialog is open that the player has opened since. Dialogs that came in turn
   * don't count, nor does the one that covers the screen while a connection is lost.
   */
  watch(): () => boolean {
    const before = new Set(this.layer?.children);
    const isOwn = (holder: Node) => !holder.get(PopMask)?.cameInTurn && holder.name !== ResConfig.gameLoading.path;
    const isChosen = (holder: Node) => holder.isValid && !before.has(holder) && isOwn(holder);
    return () => this.layer?.children.some(isChosen) ?? false;
  }

  /** Loads a dialog ahead, and keeps it for the rest of the run, so that players never wait for it. */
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
