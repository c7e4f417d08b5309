import type { Frame } from '../frame/frame';
import { wrong } from '../frame/refusal';
import type { Table } from '../frame/store';

/** In a confirmed game the server follows every tap of the second level: in cipher, or in clear. */
const all = ['classic', 'confirmed', 'confirmed-in-clear'] as const;
export type Mode = (typeof all)[number];

/** How each kind of board game is played: classically, unless a test chooses otherwise. */
export class Modes {
  private readonly chosen: Table<Mode>;

  constructor({ store, routes }: Pick<Frame, 'store' | 'routes'>) {
    this.chosen = store.table('modes');
    routes.control('mode', ({ body }) => this.choose(body.text('kind'), body.text('mode') as Mode));
  }

  of(kind: string): Mode {
    return this.chosen.get(kind) ?? 'classic';
  }

  /** For the games that begin from now on. */
  choose(kind: string, mode: Mode): void {
    if (!all.includes(mode)) throw wrong(`The modes are ${all.join(', ')}.`);
    if (kind !== 'daily' && kind !== 'world') throw wrong('Only daily and world games have modes.');
    this.chosen.set(kind, mode);
  }
}
