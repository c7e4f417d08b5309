import { createHash, randomBytes } from 'node:crypto';
import { DAY } from '#schema/times';
import type { Clock } from './clock';
import type { Store, Table } from './store';

const sessionLife = 30 * DAY;

interface Player {
  uid: number;
  openId: string;
  /** In ms. */
  registered: number;
  nickName: string;
  avatar: string;
  gender: number;
  /** The code of the player's home area; "0" for none. */
  area: string;
  /** The home that the player chose, and when, in seconds. It becomes the `area` at midnight at the latest. */
  choice?: { area: string; time: number };
}

export interface Session {
  /** Tells this session from the player's others. It isn't the token, so nobody can log in with it. */
  id: string;
  uid: string;
  /** In ms. */
  end: number;
}

/** The players, and the sessions that their tokens open. Tokens themselves aren't kept. */
export class Players {
  private readonly players: Table<Player>;
  private readonly accounts: Table<string>;
  private readonly sessions: Table<Omit<Session, 'id'>>;

  constructor(
    store: Store,
    private readonly clock: Clock,
  ) {
    this.players = store.table('players');
    this.accounts = store.table('accounts');
    this.sessions = store.table('sessions');
  }

  get(uid: string): Player {
    return this.players.get(uid)!;
  }

  has(uid: string): boolean {
    return this.players.get(uid) !== undefined;
  }

  /** Whether the player logs in at this host. */
  isAt(uid: string, host: string): boolean {
    return this.accounts.get(`${host}:${this.get(uid).openId}`) === uid;
  }

  all(): Player[] {
    return [...this.players.entries()].map(([, player]) => player);
  }

  change(uid: string, change: Partial<Player>): void {
    this.players.update(uid, (player) => ({ ...player!, ...change }));
  }

  /** For tests: the player's account is one of this host, too. */
  link(uid: string, host: string): void {
    this.accounts.set(`${host}:${this.get(uid).openId}`, uid);
  }

  /** The player behind an account of a host; a new one for an account that was never here. */
  enter(host: string, openId: string): { player: Player; isNew: boolean } {
    const account = `${host}:${openId}`;
    const known = this.accounts.get(account);
    if (known) return { player: this.get(known), isNew: false };
    const uid = 100_001 + this.players.size;
    const player = { uid, openId, registered: this.clock.now, nickName: '', avatar: '', gender: 0, area: '0' };
    this.players.set(`${uid}`, player);
    this.accounts.set(account, `${uid}`);
    return { player, isNew: true };
  }

  openSession(uid: number): { token: string; end: number } {
    for (const [id, { end }] of this.sessions.entries()) if (end <= this.clock.now) this.sessions.delete(id);
    const token = randomBytes(32).toString('base64url');
    const end = this.clock.now + sessionLife;
    this.sessions.set(idOf(token), { uid: `${uid}`, end });
    return { token, end };
  }

  /** The session that a token opens or once opened. */
  session(token: string): Session | undefined {
    const id = idOf(token);
    const session = this.sessions.get(id);
    return session && { id, ...session };
  }
}

const idOf = (token: string): string => createHash('sha256').update(token).digest('base64url');
