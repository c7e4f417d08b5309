/** The notice "a player has come": their game has started, or begins a new day. */
export class Joins {
  private readonly listeners: ((uid: string) => void)[] = [];

  /** The listener runs in the transaction of the join. */
  on(listener: (uid: string) => void): void {
    this.listeners.push(listener);
  }

  tell(uid: string): void {
    for (const hear of this.listeners) hear(uid);
  }
}
