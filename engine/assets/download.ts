import { clock } from '../engine';
import { machine } from '../machine/machine';
import { report } from '../report';
import { timers } from '../timers';

/** Seconds after which a file that isn't here is asked for once more. Each further time takes twice as long. */
const PATIENCE = 20;

const underWay = new Set<Download>();

/** A file on its way. It may be asked for several times, and the first answer counts: nothing slow is broken off. */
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

  /** It should be here by now, and a tap may ask for it: soon enough, also when its own questions have become rare. */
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

  /** On a slow line more questions would only make it slower, so they become rare. */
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
  /** Resolves when a line that has failed may be back. In tests that takes no time. */
  recover: (): Promise<void> => pause(1),
};

/** Does once more what fails, if it is still wanted: the first time may be an accident. */
export async function secondTry<Result>(attempt: () => Promise<Result>, isWanted = () => true): Promise<Result> {
  try {
    return await attempt();
  } catch (error) {
    await line.recover();
    if (!isWanted()) throw error;
    return attempt();
  }
}

/** One question at a time: whoever asks while an answer is on its way gets that one, also when it is a failure. */
export function shared<Answer>(ask: () => Promise<Answer>): () => Promise<Answer> {
  let running: Promise<Answer> | undefined;
  return () => {
    running ??= ask().finally(() => {
      running = undefined;
    });
    return running;
  };
}

/** Gives what `send` brings from an address. While nothing comes, it is called again, and once when it fails. */
export const download = <Answer>(address: string, send: () => Promise<Answer>): Promise<Answer> =>
  new Promise((resolve, reject) => new Download(address, send, resolve, reject));

export const readFile = (address: string): Promise<Uint8Array> => download(address, () => machine().read(address));

/** Asks at once for what is still on its way from some addresses, or else for all that should be here by now. */
export function askAgain(addresses?: ReadonlySet<string>): void {
  for (const file of [...underWay]) {
    if (addresses ? addresses.has(file.address) : file.isOverdue) file.ask();
  }
}

/** Resolves after some seconds of the engine's time. */
export const pause = (seconds: number): Promise<void> =>
  new Promise((resolve) => timers.add({}, () => resolve(), { delay: seconds, repeat: 0 }));

/** Asks every half second for what the game can't do without. Each time `failed` hears why, and how often it was. */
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

/** Seconds between looks at what is still on its way. */
const PAUSE = 0.2;

/** Resolves when nothing is on its way that should be here soon: what nobody waits for then slows nothing down. */
export async function calm(): Promise<void> {
  while ([...underWay].some((file) => !file.isOverdue)) {
    await pause(PAUSE);
  }
}

/** Rejects when something takes longer than so many seconds. */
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
