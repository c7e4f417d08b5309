import type { Answers } from './send';

/** What an app does for the games in it. It keeps its functions in an object with a global name. */
export class AppApi {
  constructor(private readonly name: string) {}

  /** A part of the API that not every version of the app has. */
  part<T>(name: string): T | undefined {
    return (globalThis as unknown as Record<string, Record<string, T>>)[this.name]![name];
  }

  /** Some apps look here for what they shall call. */
  setPart(name: string, part: unknown): void {
    (globalThis as unknown as Record<string, Record<string, unknown>>)[this.name]![name] = part;
  }

  call<T>(name: string, options?: object): T {
    return this.part<(options?: object) => T>(name)!(options);
  }

  /** The same for what the game can do without. Nothing happens in apps that don't have it. */
  tryCall(name: string, options: object = {}): void {
    if (this.part(name)) this.call(name, options);
  }

  /** For calls that give their answer to one of two functions. */
  ask<T>(name: string, options?: object): Promise<T> {
    return new Promise((success, fail) => {
      this.call(name, { ...options, success, fail } satisfies Answers<T>);
    });
  }
}
