import type { Machine } from './machine/machine';

/** How many frames the far end of each open socket has read and written, by the name in the socket's address. */
export type FarEnds = Record<string, { read: number; written: number } | undefined>;

interface NearEnd {
  state: 'opening' | 'open' | 'closing' | 'closed';
  sent: number;
  received: number;
}

/**
 * Tells tests whether anything is still on its way on a socket, so that they can wait for it. It adds a name to the
 * address of each socket, and compares what was sent and received here with what the server has counted.
 */
export class Traffic {
  private readonly ends = new Map<string, NearEnd>();

  constructor(machine: Pick<Machine, 'openSocket'>) {
    const open = machine.openSocket.bind(machine);
    // Several pages may share a server.
    const page = Math.random().toString(36).slice(2);
    let count = 0;
    machine.openSocket = (address, events) => {
      const name = `${page}-${count++}`;
      const end: NearEnd = { state: 'opening', sent: 0, received: 0 };
      const socket = open(`${address}${address.includes('?') ? '&' : '?'}line=${name}`, {
        ...events,
        open() {
          end.state = 'open';
          events.open();
        },
        message(bytes) {
          end.received++;
          events.message(bytes);
        },
        close(closing) {
          end.state = 'closed';
          events.close(closing);
        },
      });
      this.ends.set(name, end);
      return {
        send(bytes) {
          socket.send(bytes);
          end.sent++;
        },
        close(closing) {
          socket.close(closing);
          if (end.state !== 'closed') end.state = 'closing';
        },
      };
    };
  }

  /** How many sockets haven't ended at both ends. */
  get size(): number {
    return this.ends.size;
  }

  isInFlight(farEnds: FarEnds): boolean {
    for (const [name, { state }] of this.ends) if (state === 'closed' && !farEnds[name]) this.ends.delete(name);
    return [...this.ends].some(([name, { state, sent, received }]) => {
      const far = farEnds[name];
      return state !== 'open' || far?.read !== sent || far.written !== received;
    });
  }
}
