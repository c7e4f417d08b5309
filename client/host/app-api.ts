import { isPlatform, type Platform } from '#core/environment/platform-utils';
import { Log } from '#core/log';

type Parts = Record<string, unknown>;

/** What apps call when they are done. */
export interface Answers<T> {
  success(answer: T): void;
  fail(error: unknown): void;
}

/** What an app does for the games in it. It keeps its functions in an object with a global name. */
export class AppApi {
  constructor(
    readonly name: string,
    /** The app that is meant, where several bring an object of that name. */
    private readonly owner?: Platform,
  ) {}

  private get parts(): Parts | undefined {
    return (globalThis as unknown as Record<string, Parts | undefined>)[this.name];
  }

  /** The game runs in an app with such an object. */
  get exists(): boolean {
    return this.parts !== undefined;
  }

  /** The game runs in the very app that is meant. */
  get isOwn(): boolean {
    return this.owner === undefined ? this.exists : isPlatform(this.owner);
  }

  /** A part of the API that not every version of the app has. */
  part<T>(name: string): T | undefined {
    return this.parts?.[name] as T | undefined;
  }

  /** Some apps look here for what they shall call. */
  setPart(name: string, part: unknown): void {
    this.parts![name] = part;
  }

  call<T>(name: string, ...given: unknown[]): T {
    return (this.parts![name] as (...given: unknown[]) => T)(...given);
  }

  /** The same for what the game can do without. Nothing happens in apps that don't have it, or refuse it. */
  tryCall<T>(name: string, ...given: unknown[]): T | undefined {
    try {
      return this.part(name) ? this.call(name, ...given) : undefined;
    } catch (error) {
      Log.Info(`${this.name}.${name} 失败`, error);
      return undefined;
    }
  }

  /** For calls that give their answer to one of two functions. Rejects, too, in apps that don't have it. */
  ask<T>(name: string, options?: object): Promise<T> {
    return new Promise((success, fail) => {
      this.call(name, { ...options, success, fail } satisfies Answers<T>);
    });
  }

  /** The same where it only matters whether it worked. The log hears why it didn't. */
  attempt(name: string, options?: object): Promise<boolean> {
    return this.ask(name, options).then(
      () => true,
      (error) => {
        Log.Info(`${this.name}.${name} 失败`, error);
        return false;
      },
    );
  }

  /** The same where nobody waits for it. */
  order(name: string, options?: object): void {
    void this.attempt(name, options);
  }
}
