import { packPush } from '#schema/frame';
import type { Store } from '../store';

/** Guild, mahjong and rally share `planet`; the chats share `chat`. */
export type Route = 'world' | 'planet' | 'chat';

/** Why the server closes a socket. Below 4000 the client connects again by itself; from there on it asks the player. */
export const closeCodes = { stopping: 1001, damaged: 1007, silent: 1008, closed: 4000, kicked: 4001, full: 4002 };

/** Carries what a connection sends. */
export interface Wire {
  /** Gives the frame its number, and sends it. */
  send(frame: Uint8Array): void;
  close(code: number): void;
}

/** One socket of a player, as features see it. What a handler does with it counts only if the handler succeeds. */
export class Connection {
  private names: readonly string[] = [];

  constructor(
    readonly uid: string,
    readonly route: Route,
    /** What stood behind the route in the client's address; empty for nothing. */
    readonly routeId: string,
    private readonly wire: Wire,
    private readonly store: Store,
  ) {}

  /** The names of its groups. Listeners of `onClose` still find them here. */
  get groups(): readonly string[] {
    return this.names;
  }

  /** Sends the message as it is now. A closed connection sends nothing. */
  send(message: object): void {
    const frame = packPush(message, 0);
    this.store.afterWrite(() => this.wire.send(frame));
  }

  join(group: string): void {
    if (!this.names.includes(group)) this.regroup([...this.names, group]);
  }

  leave(group: string): void {
    this.regroup(this.names.filter((name) => name !== group));
  }

  /** Closes after everything that was sent before. */
  close(code = closeCodes.closed): void {
    this.store.afterWrite(() => this.wire.close(code));
  }

  private regroup(names: readonly string[]): void {
    const before = this.names;
    this.names = names;
    this.store.onUndo(() => {
      this.names = before;
    });
  }
}
