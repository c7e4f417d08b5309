import { sleep } from '#core/calls';
import { Log } from '#core/log';
import { timers } from '#engine';

/** Sends something, and examines the answer. False without a valid answer: then the command is run again later. */
export type Command = (isStillFirst: () => boolean) => Promise<boolean>;

const TRIES = 3;

/**
 * The taps and props of one board that the server hasn't confirmed yet: one is on its way, the others wait. Every
 * board has a queue of its own, so that a late answer never touches the next one.
 */
export class CommandQueue {
  /** Its board is gone, or is about to be: nothing is sent any more. */
  isDropped = false;
  /** The first command, while it is on its way. */
  sending: Promise<boolean> | undefined;
  private readonly sendToServerCommandList: Command[] = [];

  get length(): number {
    return this.sendToServerCommandList.length;
  }

  add(command: Command): void {
    if (this.sendToServerCommandList.push(command) === 1) void this.runFirst();
  }

  /** Sends the first command, unless it is on its way. */
  readonly runFirst = async (): Promise<void> => {
    const [command] = this.sendToServerCommandList;
    if (!command || this.sending || this.isDropped) return;
    this.sending = command(() => this.sendToServerCommandList[0] === command);
    const isDone = await this.sending;
    this.sending = undefined;
    if (!isDone) return;
    this.sendToServerCommandList.shift();
    if (this.length > 0) timers.add(this, this.runFirst, { repeat: 0 });
  };

  /** For commands: posts until there is an answer, but only a few times, and with a pause after each failure. */
  async post<Answer>(what: string, pause: number, post: () => Promise<Answer>): Promise<Answer | undefined> {
    for (let count = 1; count <= TRIES && !this.isDropped; count++) {
      try {
        return await post();
      } catch (error) {
        Log.Warn(`${what}与服务器同步失败(${count})次, 原因: `, error);
        if (pause > 0) await sleep(pause);
      }
    }
    return undefined;
  }
}
