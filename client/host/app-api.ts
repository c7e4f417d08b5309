import { isPlatform, type Platform } from '#core/environment/platform-utils';
import { Log } from '#core/log';
import { twice } from '#engine';

type Parts = Record<string, unknown>;

/** The functions that apps call when they are done. */
export interface Answers<T> {
  success(answer: T): void;
  fail(error: unknown): void;
}

/** The API of the app that the game runs in. Apps keep its functions in an object with a global name. */
export class AppApi {
  constructor(
    readonly name: string,
    /** The app that is meant, when several apps have an object of that name. */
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

  /** Puts a function of ours into the API. Some apps look for it there. */
  setPart(name: string, part: unknown): void {
    this.parts![name] = part;
  }

  call<T>(name: string, ...given: unknown[]): T {
    return (this.parts![name] as (...given: unknown[]) => T)(...given);
  }

  /** Like `call`, for functions that the game can do without. Nothing happens in apps that lack or refuse them. */
  tryCall<T>(name: string, ...given: unknown[]): T | undefined {
    try {
      return this.part(name) ? twice(() => this.call<T>(name, ...given)) : undefined;
    } catch (error) {
      Log.Info(`${this.name}.${name} 失败`, error);
      return undefined;
    }
  }

  /** For functions that answer by `success` or `fail`. Also rejects in apps that lack the function. */
  ask<T>(name: string, options?: object): Promise<T> {
    return new Promise((success, fail) => {
      this.call(name, { ...options, success, fail } satisfies Answers<T>);
    });
  }

  /** Like `ask`, but only says whether it worked. The reason of a failure goes to the log. */
  attempt(name: string, options?: object): Promise<boolean> {
    return this.ask(name, options).then(
      () => true,
      (error) => {
        Log.Info(`${this.name}.${name} 失败`, error);
        return false;
      },
    );
  }

  /** Like `attempt`, when the outcome doesn't matter. */
  order(name: string, options?: object): void {
    void this.attempt(name, options);
  }
}
