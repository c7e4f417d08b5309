import type { Platform } from '#core/environment/platform';
import type { Machine } from '#engine';
import type { Answers } from '../app-api';
import type { LaunchOptions } from '../launch-options';
import { Films } from './films';
import { GameCircle } from './game-circle';
import { Till } from './till';
import type { FakeVideo, VideoEnd } from './video';

export type Options = Partial<Answers<unknown>> & { complete?(): void } & Record<string, unknown>;

/**
 * The functions of an app, each with its answer: a value that it returns and gives to `success`; `refuse(error)`;
 * `silence`; `undefined` where the app lacks it; or a function that does all by itself.
 */
export type Calls = Record<string, unknown>;

/** An answer that goes to `fail`. */
export const refuse = (error: unknown) => ({ $refusal: error });

/** No answer at all. */
export const silence = { $silence: true };

/** What an app has that is no function, such as `env`. */
export const field = (value: unknown) => ({ $field: value });

/** Calls that work and give no answer. Their names have blanks between them. */
export const having = (names: string): Calls => Object.fromEntries(names.split(' ').map((name) => [name, null]));

type Listener = (...told: unknown[]) => unknown;

/** What the app asks of the phone that it runs on. */
export type Device = Pick<Machine, 'openSocket' | 'createCanvas'>;

/** An app with mini-games, for unit tests and the sandbox alike. It remembers what it was asked. */
export class FakeApp {
  /** The object that the game finds under the app's global name. */
  readonly api: Record<string, unknown> = {};
  /** How the next videos end. Those after them are watched. */
  readonly videos: VideoEnd[] = [];
  readonly till = new Till();
  readonly circle = new GameCircle();
  readonly films = new Films();
  /** The latest video that the app has handed out. */
  video!: FakeVideo;
  private readonly asked: [name: string, options: Options][] = [];
  private readonly listeners = new Map<string, Set<Listener>>();

  constructor(
    readonly platform: Platform,
    readonly device: Device,
  ) {}

  /** The options of each call of a function. */
  readonly calls = (name: string): Options[] =>
    this.asked.filter(([each]) => each === name).map(([, options]) => options);

  /** From now on the app gives these answers. */
  readonly answers = (calls: Calls): void => this.fill(this.api, '', calls);

  /** The calls `on…` and `off…` of events that the app `tells`. */
  events(...names: string[]): Calls {
    return this.eventsOf('', names);
  }

  /** Something that the app hands out, such as a button. Its calls and events go by "button.show" and "button.Tap". */
  thing(name: string, calls: Calls, ...events: string[]): Record<string, unknown> {
    const thing = {};
    this.fill(thing, `${name}.`, { ...this.eventsOf(`${name}.`, events), ...calls });
    return thing;
  }

  /** Calls all listeners of an event, and gives their answers. */
  readonly tells = (event: string, ...told: unknown[]): unknown[] =>
    [...(this.listeners.get(event) ?? [])].map((call) => call(...told));

  /** The player leaves the game for something else in the phone. */
  readonly hides = (): void => void this.tells('Hide');

  /** The player comes back, perhaps by a link. */
  readonly shows = (options: LaunchOptions = {}): void => void this.tells('Show', options);

  private fill(holder: Record<string, unknown>, prefix: string, calls: Calls): void {
    for (const [name, answer] of Object.entries(calls)) {
      if (answer === undefined) delete holder[name];
      else if (has(answer, '$field')) holder[name] = answer.$field;
      else {
        holder[name] = (options: Options, ...more: unknown[]) => {
          this.asked.push([prefix + name, options]);
          return typeof answer === 'function' ? answer(options, ...more) : reply(answer, options);
        };
      }
    }
  }

  private eventsOf(prefix: string, names: string[]): Calls {
    const calls: Calls = {};
    for (const name of names) {
      const listeners = new Set<Listener>();
      this.listeners.set(prefix + name, listeners);
      calls[`on${name}`] = (call: Listener) => void listeners.add(call);
      calls[`off${name}`] = (call?: Listener) => void (call ? listeners.delete(call) : listeners.clear());
    }
    return calls;
  }
}

const has = <Key extends string>(answer: unknown, key: Key): answer is Record<Key, unknown> =>
  typeof answer === 'object' && answer !== null && key in answer;

/** Gives an answer to the functions among a call's options, never at once. */
export function reply(answer: unknown, options?: Options): unknown {
  if (has(answer, '$silence')) return undefined;
  queueMicrotask(() => {
    if (has(answer, '$refusal')) options?.fail?.(answer.$refusal);
    else options?.success?.(answer);
    options?.complete?.();
  });
  return answer;
}
