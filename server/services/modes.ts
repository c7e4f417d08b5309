import { Daily } from '../frame/daily';
import type { Frame } from '../frame/frame';
import { wrong } from '../frame/refusal';
import type { Table } from '../frame/store';
import type { Extras } from './extras';
import type { Returners } from './returners';

/** The server deals the boards of a dealt game. In a confirmed one it also follows every tap, in cipher or in clear. */
const all = ['classic', 'dealt', 'confirmed', 'confirmed-in-clear'] as const;
type Mode = (typeof all)[number];
export type ConfirmedMode = Exclude<Mode, 'classic' | 'dealt'>;

export const isConfirmed = (mode: Mode): mode is ConfirmedMode => mode.startsWith('confirmed');

const confirmable = ['daily', 'world'];
/** Games of other kinds have boards of their own. */
const dealable = [...confirmable, 'topic', 'fold', 'limited', 'zodiac', 'theme'];

/** Every fifth day, from the calendar's fourth. The levels of these days have no special blocks. */
const isConfirmedDay = (dayNumber: number): boolean => (dayNumber - 4) % 5 === 0;

/** How each kind of board game is played. */
export class Modes {
  /** What `choose` has set for each kind, and what `--with` has set for this run. */
  private readonly chosen: Table<Mode>;
  private readonly asked = new Map<string, Mode>();
  /** A client restarts a game on the board that it has, so a player keeps the day's first mode until midnight. */
  private readonly begun: Daily<Record<string, Mode>>;

  /** @param hasCalendar Without it no day is confirmed by itself. */
  constructor(
    private readonly frame: Pick<Frame, 'store' | 'routes' | 'clock'>,
    extras: Extras,
    private readonly returners: Returners,
    private readonly hasCalendar: boolean,
  ) {
    this.chosen = frame.store.table('modes');
    this.begun = new Daily(frame.store, frame.clock, 'modesBegun', {});
    frame.routes.control('mode', ({ body }) => this.choose(body.text('kind'), body.text('mode') as Mode));
    const offer = (mode: Mode, what: string, kinds: string[]) =>
      extras.offer(mode, what, () => {
        for (const kind of kinds) this.asked.set(kind, mode);
      });
    offer('classic', 'the client deals and judges its games, whatever the day', dealable);
    offer('dealt', 'the server deals the boards, and shuffles them', dealable);
    offer('confirmed', 'the server follows every tap of daily and world games', confirmable);
  }

  /** The mode of the game that the player begins now. */
  begin(uid: string, kind: string): Mode {
    const mode = this.chosen.get(kind) ?? this.asked.get(kind) ?? this.begun.get(uid)[kind] ?? this.usual(uid, kind);
    this.begun.change(uid, (modes) => Object.assign(modes, { [kind]: mode }));
    return mode;
  }

  /** Sets the mode of all games that begin from now on, for all players. */
  choose(kind: string, mode: Mode): void {
    if (!all.includes(mode)) throw wrong(`The modes are ${all.join(', ')}.`);
    const kinds = isConfirmed(mode) ? confirmable : dealable;
    if (!kinds.includes(kind)) throw wrong(`That is a mode of these games: ${kinds.join(', ')}.`);
    this.chosen.set(kind, mode);
  }

  private usual(uid: string, kind: string): Mode {
    if (kind === 'daily' && this.returners.of(uid)) return 'dealt';
    const isDue = this.hasCalendar && isConfirmedDay(this.frame.clock.dayNumber);
    return isDue && confirmable.includes(kind) ? 'confirmed' : 'classic';
  }
}
