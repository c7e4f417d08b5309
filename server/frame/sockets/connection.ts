import { packPush } from '#schema/frame';
import type { Store } from '../store';

/** Guild, mahjong and rally share `planet`; the chats share `chat`. */
export type Route = 'world' | 'planet' | 'chat';

/** Why the server closes a socket. Below 4000 the client connects again by itself; from there on it asks the player. */
export const closeCodes = { stopping: 1001, damaged: 1007, silent: 1008, closed: 4000, kicked: 4001, full: 4002 };

/** What a connection is made of. */
export interface Wire {
  /** Gives the frame its number, and sends it. */
  send(frame: Uint8Array): void;
  close(code: number): void;
}

/** One socket of a player, as features see it. All that they do with it counts only when their handler is through. */
export class Connection {
  private names: readonly string[] = [];

  constructor(
    readonly uid: string,
    readonly route: Route,
    /** What the client put behind the route; empty without. */
    readonly routeId: string,
    private readonly wire: Wire,
    private readonly store: Store,
  ) {}

  /** The names of its groups. The close notice still finds them here, when it is no member any more. */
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

  /** After what was sent before. */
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
