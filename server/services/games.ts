import { randomUUID } from 'node:crypto';
import { DAY } from '#schema/times';
import type { Clock } from '../frame/clock';
import { Refusal, refusals } from '../frame/refusal';
import type { Store, Table } from '../frame/store';
import type { Levels } from './day-levels';
import type { Outcome, Share } from './game-ended';
import { propCards } from './gifts';
import type { ConfirmedMode } from './modes';
import type { Wallet } from './wallet';

const twoDays = 2 * DAY;

export interface Game {
  uid: string;
  /** Which kind of board game: one of `gamePaths`. */
  kind: string;
  day: string;
  /** In ms. */
  begun: number;
  session: string;
  /** The map file of the last level. */
  map: string;
  mapSeed: number[];
  /** Only of a game that the server confirms. It is dealt at its match's start, and has no seed here. */
  mode?: ConfirmedMode;
  /** The server has dealt its boards with that seed, and all their blocks are plain. */
  isDealt?: boolean;
  /** What it is played for, in the words of its kind's `Stakes`. */
  stake?: string;
  /** A prop card is still to be paid for it. */
  costsCard?: boolean;
  /** The types that the server last gave for a shuffle, and after which inputs. */
  shuffle?: { after: string; types: number[] };
  /** What the player gets for the id in the enciphered exchange. A result counts only with it. */
  seal: string;
  /** Neither finished nor given up, as far as the server knows. */
  open: boolean;
  /** The answer to the result. Every repeat of the result gets the same. */
  reply?: object;
  /** Why the result was refused. Every repeat is refused for the same reason. */
  fault?: string;
}

/** For a kind of game in which each game is played for something. */
interface Stakes {
  /** In place of the day's levels. */
  levels(): Levels;
  /** What a game that begins now is played for. Refuses players who have nothing to play for. */
  stakeOf(uid: string): string;
  /** Gives what the game counts as, and fields for the reply. */
  settle(uid: string, stake: string, isCleared: boolean): Pick<Outcome, 'kind' | 'won'> & { reply: Share };
}

/** The board games of the last two days. A player names one by its id, and by "id.seal" after the exchange. */
export class Games {
  private readonly table: Table<Game>;
  private readonly sources = new Map<string, (uid: string) => Levels>();
  private readonly stakes = new Map<string, Stakes>();

  constructor(
    store: Store,
    private readonly clock: Clock,
    private readonly wallet: Wallet,
  ) {
    this.table = store.table('games');
  }

  /** Games of this kind have levels of their own, not the day's. `levelsOf` refuses players who may play none. */
  serve(kind: string, levelsOf: (uid: string) => Levels): void {
    this.sources.set(kind, levelsOf);
  }

  ownLevels(kind: string, uid: string): Levels | undefined {
    return this.sources.get(kind)?.(uid);
  }

  playFor(kind: string, stakes: Stakes): void {
    this.stakes.set(kind, stakes);
  }

  stakesOf(kind: string): Stakes | undefined {
    return this.stakes.get(kind);
  }

  begin(game: Omit<Game, 'day' | 'begun' | 'seal' | 'open'>): string {
    const { now, day } = this.clock;
    for (const [id, { begun }] of this.table.entries()) if (now - begun > twoDays) this.table.delete(id);
    const id = randomUUID();
    this.table.set(id, { ...game, day, begun: now, seal: randomUUID(), open: true });
    return id;
  }

  get(id: string): Game | undefined {
    return this.table.get(id);
  }

  /** The game that a session began last. */
  lastOf(session: string): [id: string, game: Game] | undefined {
    return [...this.table.entries()].findLast(([, game]) => game.session === session);
  }

  /** Ends the games of today that the player left open on another device; true when there were any. */
  endOthers(uid: string, session: string): boolean {
    const { day } = this.clock;
    const others = [...this.table.entries()].filter(
      ([, game]) => game.open && game.uid === uid && game.session !== session && game.day === day,
    );
    for (const [id] of others) this.end(id);
    return others.length > 0;
  }

  /** The player's game of this name; refuses the games of others. */
  find(uid: string, name: string): { id: string; game: Game; sealed: boolean } {
    const [id = '', seal] = name.split('.');
    const game = this.table.get(id);
    if (game?.uid !== uid || (seal !== undefined && seal !== game.seal)) {
      throw new Refusal(refusals.gameUnknown, 'The player has no such game.');
    }
    return { id, game, sealed: seal !== undefined };
  }

  /** The game has reached the player, who now pays for the props with which it began. */
  play(id: string): void {
    const { uid, costsCard } = this.table.get(id)!;
    if (!costsCard) return;
    this.wallet.tryPay(uid, propCards(1));
    this.table.update(id, (game) => ({ ...game!, costsCard: false }));
  }

  offerShuffle(id: string, shuffle: NonNullable<Game['shuffle']>): void {
    this.table.update(id, (game) => ({ ...game!, shuffle }));
  }

  end(id: string, verdict: Pick<Game, 'reply' | 'fault'> = {}): void {
    const game = this.get(id);
    if (game) this.table.set(id, { ...game, ...verdict, open: false });
  }
}
