import { EventSystem } from '#core/events/event-system';
import { Log } from '#core/log';
import type { ResStruct } from '#core/res-config';
import { CmdEvents } from './cmd-events';
import { PopManagerNew } from './pop-manager-new';

export interface DialogQueueEntry {
  /** The path of the dialog that `func` opens. */
  key: string;
  /** Opens the dialog, with the same `independentQueue`. */
  func: () => void;
  /** The queue to wait in; without a name the main one. */
  independentQueue?: string;
  /** For dialogs that jump the queue to complete the open one. Callers who wait for that one wait for both. */
  isSequel?: boolean;
}

/** Opens the dialogs of a queue one after another. Queues wait for each other only when both want the same dialog. */
export class OpenDialogDataMgr {
  static readonly instance = new OpenDialogDataMgr();
  /** The queues by name. The first entry of each is the dialog that is open. */
  private readonly queues = new Map<string, DialogQueueEntry[]>();
  /** Queues whose first dialog is open for another queue. Opening it again would take it away from that queue. */
  private readonly held = new Set<DialogQueueEntry[]>();
  /** Called with every entry that joins a queue. */
  private joined: ((entry: DialogQueueEntry) => void) | null = null;
  private readonly leavings = new WeakMap<DialogQueueEntry, () => void>();

  constructor() {
    EventSystem.instance.on(CmdEvents.DIALOG_CLOSE, this.closed, this);
  }

  /** Opens a dialog when all that wait already have had their turn. */
  sequentialOpenDialog(entry: DialogQueueEntry): void {
    const queue = this.queueOf(entry.independentQueue);
    this.joined?.(entry);
    queue.push(entry);
    if (queue.length === 1) this.openFirst(queue);
  }

  /** Opens a dialog as the next one, before all that wait. */
  jumpQueueOpenDialog(entry: DialogQueueEntry): void {
    const queue = this.queueOf(entry.independentQueue);
    if (queue.length === 0) this.sequentialOpenDialog(entry);
    else {
      this.joined?.(entry);
      queue.splice(1, 0, entry);
      if (entry.isSequel) this.handOver(queue[0]!, entry);
    }
  }

  /** Resolves when all dialogs that a call queues have had their turn, however each of them ended. */
  whenClosed(queueing: () => void): Promise<void> {
    const outer = this.joined;
    const turns: Promise<void>[] = [];
    this.joined = (entry) => {
      outer?.(entry);
      const told = this.leavings.get(entry);
      turns.push(new Promise((resolve) => this.leavings.set(entry, () => resolve(told?.()))));
    };
    try {
      queueing();
    } finally {
      this.joined = outer;
    }
    return Promise.all(turns).then(() => {});
  }

  /** Forgets the first entry of a dialog, wherever it stands. Nothing is opened or closed by that. */
  removeQueueOpenDialog(key: string, queueName?: string): void {
    const queue = this.queueOf(queueName);
    const index = queue.findIndex((entry) => entry.key === key);
    if (index >= 0) this.drop(queue, index);
  }

  /** Writes all queues into the log, for debugging. */
  consoleApplyList(): void {
    for (const [name, queue] of this.queues) Log.Info(`弹窗队列 ${name}`, ...queue.map(({ key }) => key));
  }

  private closed({ path }: ResStruct): void {
    // The queue that the dialog names doesn't count, because somebody may have opened it anew outside its queue.
    const showing = [...this.queues.values()].filter((queue) => queue[0]?.key === path && !this.held.has(queue));
    for (const { queue, first } of showing.map((queue) => ({ queue, first: queue[0] }))) {
      // The queue may have moved on during this loop.
      if (queue[0] !== first) continue;
      this.drop(queue, 0);
      this.openFirst(queue);
    }
    for (const waiting of [...this.held]) if (this.held.delete(waiting)) this.openFirst(waiting);
  }

  private isOpenForAnother(own: DialogQueueEntry[], key: string): boolean {
    const shows = (queue: DialogQueueEntry[]) => queue !== own && queue[0]?.key === key && !this.held.has(queue);
    return [...this.queues.values()].some(shows) && PopManagerNew.instance.isPopExist({ path: key });
  }

  /** An entry that opens nothing would never close, so the next one follows at once. */
  private openFirst(queue: DialogQueueEntry[]): void {
    for (let entry = queue[0]; entry; entry = queue[0]) {
      if (this.isOpenForAnother(queue, entry.key)) return void this.held.add(queue);
      try {
        entry.func();
      } catch (error) {
        Log.Error('弹窗队列', entry.key, error);
      }
      if (queue[0] !== entry || PopManagerNew.instance.isPopExist({ path: entry.key })) return;
      Log.Error(`弹窗队列: ${entry.key} 没有打开弹窗`);
      this.drop(queue, 0);
    }
  }

  private handOver(from: DialogQueueEntry, to: DialogQueueEntry): void {
    const waiting = [to, from].map((entry) => this.leavings.get(entry));
    this.leavings.delete(from);
    this.leavings.set(to, () => {
      for (const tell of waiting) tell?.();
    });
  }

  private drop(queue: DialogQueueEntry[], index: number): void {
    if (queue.length === 1) this.held.delete(queue);
    this.leavings.get(queue.splice(index, 1)[0]!)?.();
  }

  private queueOf(name = ''): DialogQueueEntry[] {
    const queue = this.queues.get(name) ?? [];
    this.queues.set(name, queue);
    return queue;
  }
}
