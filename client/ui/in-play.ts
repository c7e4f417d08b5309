import { Component, timers } from '#engine';

/** Says that a game runs while its node is shown. Whatever would lead the player elsewhere waits for the end. */
export class InPlay extends Component {
  private static readonly shown = new Set<object>();
  private static waiting: (() => void) | undefined;
  /** How many games have begun since the app started. */
  private static begun = 0;
  private static ended: (() => void)[] = [];

  static get isAny(): boolean {
    return InPlay.shown.size > 0;
  }

  /** Calls at once, or when no game runs any more. Of several calls that wait, only the last is made. */
  static whenOver(call: () => void): void {
    if (InPlay.isAny) InPlay.waiting = call;
    else call();
  }

  /** The end of the game that runs now, if there is one. */
  static get end(): Promise<void> | undefined {
    return InPlay.isAny ? new Promise<void>((done) => void InPlay.ended.push(done)) : undefined;
  }

  /**
   * For views that a late answer opens. Call this before the question, and the returned function after the answer. If
   * the player has begun a game meanwhile, it returns the promise of that game's end.
   */
  static watch(): () => Promise<void> | undefined {
    const { begun } = InPlay;
    return () => (InPlay.begun > begun ? InPlay.end : undefined);
  }

  /** A game counts as running while it is about to begin, too. Its board must appear as soon as `start` resolves. */
  static async during<T>(start: Promise<T>): Promise<T> {
    InPlay.begin(start);
    return start.finally(() => InPlay.stop(start));
  }

  protected override onEnable(): void {
    InPlay.begin(this);
  }

  protected override onDisable(): void {
    InPlay.stop(this);
  }

  private static begin(game: object): void {
    InPlay.shown.add(game);
    InPlay.begun++;
  }

  private static stop(game: object): void {
    InPlay.shown.delete(game);
    // Waits a frame: the view beneath the game appears first, and the next game may begin at once.
    timers.add(InPlay, InPlay.goOn, { repeat: 0 });
  }

  private static readonly goOn = (): void => {
    if (InPlay.isAny) return;
    for (const done of InPlay.ended.splice(0)) done();
    const call = InPlay.waiting;
    InPlay.waiting = undefined;
    call?.();
  };
}
