/** An event that features can hear of. Its listeners run in the transaction of the code that tells it. */
export class Notice<Told extends unknown[]> {
  private readonly listeners: ((...told: Told) => unknown)[] = [];

  /** May be passed around as a plain function. */
  readonly on = (listener: (...told: Told) => unknown): void => void this.listeners.push(listener);

  tell(...told: Told): void {
    for (const hear of this.listeners) hear(...told);
  }
}
