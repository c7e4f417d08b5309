import { Component, timers } from '#engine';

/** While its node is shown something is played that nobody wants to lose: what leads elsewhere waits for the end. */
export class InPlay extends Component {
  private static readonly shown = new Set<object>();
  private static waiting: (() => void) | undefined;
  /** How many have begun in this run. */
  private static begun = 0;
  private static ended: (() => void)[] = [];

  static get isAny(): boolean {
    return InPlay.shown.size > 0;
  }

  /** Calls at once, or when nothing is played any more. Of several calls the last counts. */
  static whenOver(call: () => void): void {
    if (InPlay.isAny) InPlay.waiting = call;
    else call();
  }

  /** The end of what is played now, if anything is. */
  static get end(): Promise<void> | undefined {
    return InPlay.isAny ? new Promise<void>((done) => void InPlay.ended.push(done)) : undefined;
  }

  /**
   * For what a late answer shows. Call it before the question, and what it gives when the answer is here: when the player has
   * begun a game since, that is the promise of its end.
   */
  static watch(): () => Promise<void> | undefined {
    const { begun } = InPlay;
    return () => (InPlay.begun > begun ? InPlay.end : undefined);
  }

  /** A game that is about to begin counts, too. Its board must show itself with the answer. */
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
    // What stood beneath the game shows itself first, and the next game may begin at once.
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
