/**
 * How a payment ends. With `paid` the server hears of it at once. With `late` it is paid too, but the server hears of
 * it only with `tellsLate`. Otherwise it isn't paid, and this is the app's error.
 */
export type PaymentEnd = 'paid' | 'late' | { error: unknown; isCancel?: boolean };

/** The cash desk of a fake app. Like a real one, it tells the game's server about payments by itself. */
export class Till {
  /** How the next payments end. Those after them are paid. */
  readonly ends: PaymentEnd[] = [];
  /** The address of the server, which must run with `controls`. */
  server = '';
  /** Payments that the server hasn't heard of yet. */
  private readonly untold: { path: string; order: string }[] = [];

  /** Takes the money for an order, unless this payment is to end otherwise. */
  async takes(order: string, path = '/controls/paid'): Promise<PaymentEnd> {
    const end = this.ends.shift() ?? 'paid';
    if (end === 'paid') await this.tell({ path, order });
    if (end === 'late') this.untold.push({ path, order });
    return end;
  }

  /** Tells the server about late payments, also about those that it missed while it was down. */
  async tellsLate(): Promise<void> {
    for (const notice of this.untold.splice(0)) await this.tell(notice);
  }

  private async tell(notice: { path: string; order: string }): Promise<void> {
    if (!this.server) return;
    try {
      const body = JSON.stringify({ order: notice.order });
      await (await fetch(this.server + notice.path, { method: 'PUT', body })).arrayBuffer();
    } catch {
      this.untold.push(notice);
    }
  }
}
