import { Component, timers } from '#engine';

/** While its node is shown something is played that nobody wants to lose: what leads elsewhere waits for the end. */
export class InPlay extends Component {
  private static readonly shown = new Set<object>();
  private static waiting: (() => void) | undefined;

  static get isAny(): boolean {
    return InPlay.shown.size > 0;
  }

  /** Calls at once, or when nothing is played any more. Of several calls the last counts. */
  static whenOver(call: () => void): void {
    if (InPlay.isAny) InPlay.waiting = call;
    else call();
  }

  /** A game that is about to begin counts, too. Its board must show itself with the answer. */
  static async during<T>(start: Promise<T>): Promise<T> {
    InPlay.shown.add(start);
    return start.finally(() => InPlay.end(start));
  }

  protected override onEnable(): void {
    InPlay.shown.add(this);
  }

  protected override onDisable(): void {
    InPlay.end(this);
  }

  private static end(game: object): void {
    InPlay.shown.delete(game);
    // What stood beneath the game shows itself first, and the next game may begin at once.
    timers.add(InPlay, InPlay.goOn, { repeat: 0 });
  }

  private static readonly goOn = (): void => {
    if (InPlay.isAny) return;
    const call = InPlay.waiting;
    InPlay.waiting = undefined;
    call?.();
  };
}
