import { randomBytes } from 'node:crypto';
import type { Store, Table } from '../frame/store';

/** What happens to a friend who comes by a link. All but `Counted` are codes with which the join is refused. */
export enum Welcome {
  Counted,
  HelpedBefore,
  Full,
}

export function welcomeAmong(friends: readonly string[], uid: string, most: number): Welcome {
  if (friends.includes(uid)) return Welcome.HelpedBefore;
  return friends.length < most ? Welcome.Counted : Welcome.Full;
}

/** An activity that counts invited friends. */
interface Party {
  isOpen(): boolean;
  /** The player has asked for their link. */
  look(uid: string): void;
  join(inviter: string, uid: string): Welcome;
}

/** The links by which players invite friends. */
export class Invitations {
  /** The word in each player's links, and the player behind each word. */
  private readonly links: Table<string>;
  private readonly inviters: Table<string>;
  private readonly parties: Party[] = [];

  constructor(store: Store) {
    this.links = store.table('inviteLinks');
    this.inviters = store.table('inviters');
  }

  add(party: Party): void {
    this.parties.push(party);
  }

  linkOf(uid: string): string {
    const link = this.links.get(uid) ?? randomBytes(8).toString('hex');
    this.links.set(uid, link);
    this.inviters.set(link, uid);
    return link;
  }

  inviterOf(link: string): string | undefined {
    return this.inviters.get(link);
  }

  /** Tells all open parties. True if there is one. */
  look(uid: string): boolean {
    return this.open.map((party) => party.look(uid)).length > 0;
  }

  join(inviter: string, uid: string): Welcome[] {
    return this.open.map((party) => party.join(inviter, uid));
  }

  private get open(): Party[] {
    return this.parties.filter((party) => party.isOpen());
  }
}
