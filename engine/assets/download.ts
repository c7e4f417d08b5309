import { clock } from '../engine';
import { machine } from '../machine/machine';
import { report } from '../report';
import { timers } from '../timers';

/** Seconds after which a file that hasn't arrived is asked for again. Each further wait is twice as long. */
const PATIENCE = 20;

const underWay = new Set<Download>();

/** A file on its way. It may be asked for several times. The first answer counts, and no slow request is broken off. */
class Download {
  private open = 0;
  private patience = PATIENCE / 2;
  /** In the clock's seconds. */
  private askedAt = 0;

  constructor(
    readonly address: string,
    private readonly send: () => Promise<unknown>,
    private readonly resolve: (answer: never) => void,
    private readonly reject: (error: unknown) => void,
  ) {
    underWay.add(this);
    this.askPatiently();
  }

  /** The file should be here by now, so a tap asks for it again, however rare the timer's requests have become. */
  get isOverdue(): boolean {
    return clock.time - this.askedAt >= Math.min(this.patience / 2, PATIENCE);
  }

  ask(): void {
    this.askedAt = clock.time;
    this.open++;
    secondTry(this.send, () => underWay.has(this)).then(
      (answer) => this.end(() => this.resolve(answer as never)),
      (error) => --this.open || this.end(() => this.reject(error)),
    );
  }

  /** Asks again after ever longer waits, because many requests would only make a slow line slower. */
  private askPatiently(): void {
    this.patience *= 2;
    timers.add(this, this.askPatiently, { delay: this.patience, repeat: 0 });
    this.ask();
  }

  private end(tell: () => void): void {
    timers.cancelAll(this);
    underWay.delete(this);
    tell();
  }
}

/** @internal */
export const line = {
  /** Waits until a connection that has failed may be back. Tests don't wait. */
  recover: (): Promise<void> => pause(1),
};

/** Tries once more when `attempt` fails and its result is still wanted: the first failure may be an accident. */
export async function secondTry<Result>(attempt: () => Promise<Result>, isWanted = () => true): Promise<Result> {
  try {
    return await attempt();
  } catch (error) {
    await line.recover();
    if (!isWanted()) throw error;
    return attempt();
  }
}

/** Runs `ask` once at a time. While an answer is on its way, further callers wait for it, even if it is a failure. */
export function shared<Answer>(ask: () => Promise<Answer>): () => Promise<Answer> {
  let running: Promise<Answer> | undefined;
  return () => {
    running ??= ask().finally(() => {
      running = undefined;
    });
    return running;
  };
}

/** Gives what `send` brings from an address. `send` is called again while nothing comes, and once more if it fails. */
export const download = <Answer>(address: string, send: () => Promise<Answer>): Promise<Answer> =>
  new Promise((resolve, reject) => new Download(address, send, resolve, reject));

export const readFile = (address: string): Promise<Uint8Array> => download(address, () => machine().read(address));

/** Asks again at once for files that are on their way: for those at these addresses, or else for all overdue ones. */
export function askAgain(addresses?: ReadonlySet<string>): void {
  for (const file of [...underWay]) {
    if (addresses ? addresses.has(file.address) : file.isOverdue) file.ask();
  }
}

/** Resolves after some seconds of the engine's time. */
export const pause = (seconds: number): Promise<void> =>
  new Promise((resolve) => timers.add({}, () => resolve(), { delay: seconds, repeat: 0 }));

/** For what the game can't do without: asks until it succeeds. `failed` hears each error, and how many there were. */
export async function untilHere<Result>(
  ask: () => Promise<Result>,
  failed: (error: unknown, times: number) => void = report,
): Promise<Result> {
  for (let times = 1; ; times++) {
    try {
      return await ask();
    } catch (error) {
      failed(error, times);
      await pause(0.5);
    }
  }
}

/** Seconds between two looks at the files that are on their way. */
const PAUSE = 0.2;

/** Resolves when no file is on its way that should arrive soon. Then callers start loads that nobody waits for. */
export async function calm(): Promise<void> {
  while ([...underWay].some((file) => !file.isOverdue)) {
    await pause(PAUSE);
  }
}

/** Gives the outcome of a promise, or rejects when it takes longer than `seconds`. */
export function within<Result>(seconds: number, coming: Promise<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    const limit = {};
    timers.add(limit, () => reject(new Error(`It takes longer than ${seconds} seconds`)), {
      delay: seconds,
      repeat: 0,
    });
    coming.then(resolve, reject).finally(() => timers.cancelAll(limit));
  });
}
