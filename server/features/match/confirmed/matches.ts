import { randomUUID } from 'node:crypto';
import { Board } from '#rules/board';
import { ECrushGamePhase, EGameType, type GameStateSync, stateOfDeal } from '#rules/shared-index';
import { Solver } from '#rules/solver';
import { SECOND } from '#schema/times';
import type { Table } from '../../../frame/store';
import { DayLevels } from '../../../services/day-levels';
import type { Game } from '../../../services/games';
import type { Services } from '../../../services/services';
import { progressOf, settle } from '../settle';
import { plainLevel } from './deal';
import { Referee } from './referee';

/** What is kept of a match. Its state follows from seed and inputs, so that a step adds little to the store. */
interface Match {
  /** The id of its game. */
  id: string;
  token: string;
  /** In an enciphered match the client gets this code at the start, and exchanges it for the token at the login. */
  loginCode?: string;
  /** In ms. */
  started: number;
  /** The client never gets it, because it would give the hidden faces away. */
  seed: number[];
  inputs: number[];
  /** Whether the last input, sent again, gets its answer again. A resync ends that. */
  repeats: boolean;
}

/** A match as it stands. */
export interface Sitting {
  readonly match: Match;
  readonly game: Game;
  readonly referee: Referee;
}

const gameTypeOf = ({ kind }: Game): EGameType => (kind === 'world' ? EGameType.BigWorld : EGameType.GameDaily);

/** The last confirmed match of each player. */
export class Matches {
  private readonly table: Table<Match>;
  /** The match that was used last, so that not every tap has to play it again. */
  private latest?: { token: string; referee: Referee };

  constructor(private readonly services: Services) {
    this.table = services.store.table('matches');
  }

  of(uid: string): Match | undefined {
    return this.table.get(uid);
  }

  /** Deals a game, in place of the player's last match. Gives its two levels. */
  start(id: string, game: Game): { match: Match; levels: GameStateSync[] } {
    const former = this.of(game.uid);
    if (former && former.id !== id) this.services.games.end(former.id);
    const [first, second] = [plainLevel(DayLevels.of(game.day).maps[0]!), plainLevel(game.map)];
    const { seeds } = this.services;
    // The first level has three types: any way wins it.
    const seed = seeds.winnable([new Solver(second)]);
    const loginCode = game.mode === 'confirmed' ? randomUUID() : undefined;
    const started = this.services.clock.now;
    const match = { id, token: randomUUID(), loginCode, started, seed, inputs: [], repeats: false };
    this.table.set(game.uid, match);

    const gameType = gameTypeOf(game);
    // The first level has a seed of its own, because the client gets to know all of its deal.
    const { blocks } = new Board(first, seeds.any());
    const warmUp = stateOfDeal(blocks, { gameType, widthNum: first.widthNum }, [0, 0, 0, 0, 0, 0]);
    this.latest = { token: match.token, referee: new Referee(second, seed, gameType) };
    return { match, levels: [warmUp, this.latest.referee.shown] };
  }

  /** The player's match of this token, of whichever day. */
  find(uid: string, token: string): Sitting | undefined {
    const match = this.of(uid);
    const game = match?.token === token ? this.services.games.get(match.id) : undefined;
    if (!match || !game) return undefined;
    // A referee that is ahead of the store has counted inputs that weren't kept.
    if (this.latest?.token !== token || this.latest.referee.inputs.length !== match.inputs.length) {
      this.latest = { token, referee: new Referee(plainLevel(game.map), match.seed, gameTypeOf(game), match.inputs) };
    }
    return { match, game, referee: this.latest.referee };
  }

  /**
   * The same, but not after midnight or after a give-up. A match that was played to its end is still found, because the
   * last answer may have been lost.
   */
  findPlayed(uid: string, token: string): Sitting | undefined {
    const sitting = this.find(uid, token);
    if (sitting?.game.day !== this.services.clock.day) return undefined;
    return sitting.game.open || sitting.referee.rules.isGameEnded() ? sitting : undefined;
  }

  /**
   * Keeps what the referee has counted since the match was found, and settles the match if that was its end. The first
   * tap or prop pays for the match.
   */
  keep(sitting: Sitting): void {
    const { match, game, referee } = sitting;
    this.services.games.play(match.id);
    if (referee.inputs.length === match.inputs.length) return;
    this.table.set(game.uid, { ...match, inputs: [...referee.inputs], repeats: true });
    if (referee.rules.isGameEnded()) this.settle(sitting);
  }

  endRepeats({ match, game }: Sitting): void {
    this.table.set(game.uid, { ...match, repeats: false });
  }

  /** A match that isn't won is lost. Gives the reply to its result. */
  settle({ match, game, referee: { rules } }: Sitting): object {
    const { clock, costumes } = this.services;
    const won = rules.getGamePhase() === ECrushGamePhase.GamePassed;
    return settle(this.services, match.id, game, {
      won,
      ...progressOf(won, rules.crushedBlockCount, rules.allBlockRuntimeData.length),
      seconds: Math.floor((clock.now - match.started) / SECOND),
      skin: costumes.of(game.uid).worn,
    });
  }

  /** A match that is given up is neither won nor lost, as with a classic game. */
  giveUp(uid: string, token: string): void {
    const match = this.of(uid);
    if (match?.token !== token) return;
    this.services.games.end(match.id);
    this.table.delete(uid);
  }
}
