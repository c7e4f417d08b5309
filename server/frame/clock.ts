export interface ClockSetting {
  /** What the clock shows now, in ms. The machine's time when left out. */
  time?: number;
  /** It shows that time until it is set again. */
  stopped?: boolean;
}

/** The server's time: the machine's, unless development asks for another. */
export class Clock {
  private shift = 0;
  private fixed?: number;

  constructor(setting: ClockSetting = {}) {
    this.set(setting);
  }

  get now(): number {
    return this.fixed ?? Date.now() + this.shift;
  }

  /** The game day as yyyymmdd. It begins at this machine's midnight, as the clients' days do at theirs. */
  get day(): string {
    const date = new Date(this.now);
    return `${date.getFullYear() * 10_000 + (date.getMonth() + 1) * 100 + date.getDate()}`;
  }

  set({ time = Date.now(), stopped = false }: ClockSetting): void {
    this.shift = time - Date.now();
    this.fixed = stopped ? time : undefined;
  }
}
