import type { Connection } from '../../frame/sockets/connection';
import type { Sockets } from '../../frame/sockets/sockets';

const BEFORE = 'rally/before/';

/** Knows who is in the rally, and at which ground they look. The lobby shares the route, and hears nothing of it. */
export class Audience {
  constructor(private readonly sockets: Sockets) {}

  /** From now on the connection hears of this ground, and of no other. */
  show(connection: Connection, fid: string): void {
    for (const group of connection.groups) if (group.startsWith(BEFORE)) connection.leave(group);
    connection.join(BEFORE + fid);
  }

  isPresent(uid: string): boolean {
    return this.linesOf(uid).length > 0;
  }

  tell(uid: string, message: object): void {
    for (const connection of this.linesOf(uid)) connection.send(message);
  }

  /** Tells all who look at a ground. */
  tellBefore(fid: string, message: object, except?: Connection): void {
    this.sockets.pushToGroup(BEFORE + fid, message, except);
  }

  private linesOf(uid: string): Connection[] {
    return this.sockets.of('planet', uid).filter(({ groups }) => groups.some((group) => group.startsWith(BEFORE)));
  }
}
