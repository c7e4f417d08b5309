import type { Connection } from '../../frame/sockets/connection';
import type { Sockets } from '../../frame/sockets/sockets';

const BEFORE = 'rally/before/';

/** Who is in the rally, and before which ground. The lobby's connections share the route, and hear nothing of it. */
export class Audience {
  constructor(private readonly sockets: Sockets) {}

  /** From now on it hears of this ground, and of no other. */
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

  /** To all who look at a ground. */
  tellBefore(fid: string, message: object, except?: Connection): void {
    this.sockets.pushToGroup(BEFORE + fid, message, except);
  }

  private linesOf(uid: string): Connection[] {
    return this.sockets.of('planet', uid).filter(({ groups }) => groups.some((group) => group.startsWith(BEFORE)));
  }
}
