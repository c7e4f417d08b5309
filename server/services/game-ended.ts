import type { gamePaths } from '#schema/paths';
import { Daily } from '../frame/daily';
import type { Frame } from '../frame/frame';

export type GameKind = keyof typeof gamePaths | 'worldHelp' | 'zandor' | 'fennix' | 'mahjong';

/** How a game went, as the server has judged it. */
export interface Outcome {
  uid: string;
  kind: GameKind;
  won: boolean;
  /** How much of the last level was cleared. Games without levels leave it out: a win is 100, a loss 0. */
  percent?: number;
  /** How many blocks were cleared. */
  blocks?: number;
  /** How many blocks that level has. */
  size?: number;
  /** The map file of that level. */
  map?: string;
  /** For a game that is played for points: its best is then the best score. */
  score?: number;
}

export interface EndedGame extends Outcome {
  percent: number;
  /** The player's best percent or score of today in this kind of game, before this one and with it. */
  bestBefore: number;
  best: number;
}

/** Fields for the reply to the result. Records and lists of the same name are joined. */
export type Share = Record<string, unknown>;

// biome-ignore lint/suspicious/noConfusingVoidType: most listeners have no share, and shouldn't have to say so.
type Listener = (game: EndedGame) => Share | void;

/** The notice "a game ended". Games tell it once for each result, and features that count games hear it. */
export class GameEnded {
  private readonly listeners: Listener[] = [];
  private readonly bests: Daily<Partial<Record<GameKind, number>>>;

  constructor({ store, clock }: Pick<Frame, 'store' | 'clock'>) {
    this.bests = new Daily(store, clock, 'bests', {});
  }

  /** The listener runs in the result's transaction. */
  on(listener: Listener): void {
    this.listeners.push(listener);
  }

  bestOfToday(uid: string, kind: GameKind): number {
    return this.bests.get(uid)[kind] ?? 0;
  }

  /** Gives all that the listeners want in the reply. */
  tell(outcome: Outcome): Share {
    const { uid, kind, won, percent = won ? 100 : 0, score } = outcome;
    const bestBefore = this.bestOfToday(uid, kind);
    const best = Math.max(bestBefore, score ?? percent);
    this.bests.change(uid, (bests) => Object.assign(bests, { [kind]: best }));
    const game = { ...outcome, percent, bestBefore, best };
    return this.listeners.map((hear) => hear(game) ?? {}).reduce<Share>(join, {});
  }
}

const isRecord = (value: unknown): value is Share => typeof value === 'object' && value !== null;

function join(all: Share, more: Share): Share {
  const joined = { ...all };
  for (const [name, value] of Object.entries(more)) {
    const there = joined[name];
    if (there === undefined || value === undefined) joined[name] = there ?? value;
    else if (Array.isArray(there) && Array.isArray(value)) joined[name] = [...there, ...value];
    else if (isRecord(there) && isRecord(value)) joined[name] = join(there, value);
    else throw new Error(`Two features answer a result with ${name}.`);
  }
  return joined;
}
