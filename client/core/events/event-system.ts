type Call = (...args: never[]) => unknown;

interface Entry {
  call: Call;
  target: object | null;
}

/** The listeners of one command, oldest first; each pair of function and target once. */
export class CallbackSet {
  private entries: Entry[] = [];

  add(call: Call, target: object | null): void {
    if (this.entries.length > 50) {
      console.warn('#警告：回调Set长度过大，可能会影响性能！', 50, this.entries);
    }
    if (this.indexKeyOf(call, target) >= 0) {
      console.warn('#警告：回调Set中，试图加入重复元素', call, target, this.entries);
      return;
    }
    this.entries.push({ call, target });
  }

  delete(call: Call, target: object | null): void {
    this.entries = this.entries.filter((entry) => entry.call !== call || entry.target !== target);
  }

  deleteByTarget(target: object | null): void {
    this.entries = this.entries.filter((entry) => entry.target !== target);
  }

  indexKeyOf(call: Call, target: object | null): number {
    return this.entries.findIndex((entry) => entry.call === call && entry.target === target);
  }

  clear(): void {
    this.entries = [];
  }

  /**
   * Listeners that are added or removed meanwhile count from the next call on. An error in one of them ends the call.
   */
  call(...args: unknown[]): void {
    const answers: unknown[] = [];
    for (const { call, target } of [...this.entries]) {
      const answer = call.apply(target, args as never[]);
      if (answer !== undefined) answers.push(answer);
    }
    if (answers.length > 1) console.warn('注册的多个回调函数中，返回的结果数多于1个，要看下', answers, this.entries);
  }
}

/** Commands by name, such as the closing of a dialog. Unlike with a `TEvent`, a listener's error reaches the sender. */
export class EventSystem {
  static readonly instance = new EventSystem();
  private readonly sets = new Map<string, CallbackSet>();

  on(name: string, call: Call, target: object | null = null): void {
    let set = this.sets.get(name);
    if (!set) {
      set = new CallbackSet();
      this.sets.set(name, set);
    }
    set.add(call, target);
  }

  off(name: string, call: Call, target: object | null = null): void {
    this.sets.get(name)?.delete(call, target);
  }

  offByTarget(target: object): void {
    for (const set of this.sets.values()) set.deleteByTarget(target);
  }

  sendEvent(name: string, ...args: unknown[]): void {
    this.sets.get(name)?.call(...args);
  }

  clearAllEvents(): void {
    this.sets.clear();
  }
}
