import { DAY, MINUTE } from '#schema/times';
import { timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import type { Frame } from '../../frame/frame';
import { lazy } from '../../frame/lazy';
import type { Table } from '../../frame/store';
import { contentBelow } from '../../frame/tables';
import type { Costumes } from '../costumes';
import { FIRST_RESIDENT, makeResident, namesOf, type Profile, RESIDENTS } from './residents';

/** A resident's daily game of one day. */
interface ResidentGame {
  /** When it ended, in ms. */
  time: number;
  /** 100 for a win. */
  percent: number;
  /** How often they lost. */
  fail: number;
}

/** What a test wants of a resident: parts of the profile, and what each of their habits gives, by its name. */
export interface Script extends Partial<Pick<Profile, 'uid' | 'nickName' | 'avatar' | 'gender' | 'area' | 'skin'>> {
  habits?: Record<string, unknown>;
}

/** The residents, with whom nobody plays alone. What they do follows from seed and clock: only scripts are stored. */
export class Town {
  /** The addresses of the faces that the content draws for the town. */
  readonly faces = lazy(() => contentBelow('town/faces/').map((path) => this.frame.address + path));
  private readonly usual = lazy(() => Array.from({ length: RESIDENTS }, (_, at) => makeResident(at, this.faces())));
  private readonly state: Table<boolean>;
  private readonly scripts: Table<Script>;

  constructor(
    private readonly frame: Pick<Frame, 'address' | 'store' | 'clock' | 'players'>,
    private readonly costumes: Costumes,
  ) {
    this.state = frame.store.table('town');
    this.scripts = frame.store.table('townScripts');
  }

  get residents(): readonly Profile[] {
    const usual = this.isEmpty ? [] : this.usual();
    if (this.scripts.size === 0) return usual;
    const scripted = [...this.scripts.entries()].map(([uid]) => this.profile(uid)!);
    return [...scripted, ...usual.filter(({ uid }) => !this.scripts.get(uid))];
  }

  /** The profile of anybody, real or resident. */
  profile(uid: string): Profile | undefined {
    const { players } = this.frame;
    if (players.has(uid)) {
      const { nickName, avatar, gender, area } = players.get(uid);
      const skin = this.costumes.of(uid).worn;
      const names = namesOf(Number(uid));
      // An app may tell no name, and a player needn't give one.
      const name = nickName || `咪波咪波${names.fid.slice(-4)}`;
      return { ...names, nickName: name, avatar, gender, area, skin, isResident: false };
    }
    const number = Number(uid) - FIRST_RESIDENT;
    const script = this.scripts.get(uid);
    if (script) {
      const { habits: _, ...profile } = script;
      return { ...makeResident(number, this.faces()), ...profile };
    }
    const usual = this.isEmpty ? undefined : this.usual()[number];
    return usual?.uid === uid ? usual : undefined;
  }

  /** Finds the person whom a client names by one of these two ids. */
  find(by: 'fid' | 'friendNumber', name: string): Profile | undefined {
    const player = this.frame.players.all().find(({ uid }) => namesOf(uid)[by] === name);
    return player ? this.profile(`${player.uid}`) : this.residents.find((resident) => resident[by] === name);
  }

  /**
   * What a resident decides. For the same occasion, such as a day or a player, that is always the same. A test can
   * script it under this name.
   */
  habit<T>(uid: string, name: string, occasion: string | number, decide: (dice: Dice) => T): T {
    const habits = this.scripts.get(uid)?.habits ?? {};
    return name in habits ? (habits[name] as T) : decide(new Dice(name, uid, occasion));
  }

  /** A resident's daily game, once it is played. Two in three play on a day, and a third of those win. */
  gameOf(uid: string, day = this.frame.clock.dayNumber): ResidentGame | undefined {
    const game = this.habit(uid, 'game', day, (dice): ResidentGame | null => {
      if (!dice.chance(2 / 3)) return null;
      // A fifth can't wait for the new level. The rest come all through the day.
      const after = dice.chance(1 / 5) ? (5 * MINUTE * dice.fraction()) / DAY : dice.fraction();
      const time = Math.floor(timeOf(day) + after * (timeOf(day + 1) - timeOf(day)));
      const isWon = dice.chance(1 / 3);
      const percent = isWon ? 100 : dice.between(10, 96);
      // Most lose a few times, and a few nearly a thousand times.
      return { time, percent, fail: Math.floor(1000 ** (dice.fraction() ** 2)) - Number(isWon) };
    });
    return game && game.time <= this.frame.clock.now ? game : undefined;
  }

  /** For tests: only scripted residents stay. */
  empty(): void {
    this.state.set('isEmpty', true);
  }

  /** For tests: changes the resident of this `uid`, or without one lets a new one move in. */
  script({ uid = `${FIRST_RESIDENT + RESIDENTS + this.scripts.size}`, ...script }: Script = {}): Profile {
    this.scripts.update(uid, (kept) => ({ ...kept, ...script, habits: { ...kept?.habits, ...script.habits } }));
    return this.profile(uid)!;
  }

  get isEmpty(): boolean {
    return this.state.get('isEmpty') ?? false;
  }
}
