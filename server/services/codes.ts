import type { Gift } from './gifts';

/** What a code gives, and to whom. Every player can use it once. */
export interface Code {
  /** A function is asked when a player uses it. */
  gifts: readonly Gift[] | ((uid: string) => readonly Gift[]);
  /** When it begins and ends, in ms. */
  from?: number;
  until?: number;
  /** Only for players who log in at this host, such as "wx". */
  host?: string;
  /** How many players can use it; all when left out. */
  players?: number;
}

/** The codes that players can redeem, in any case of letters. `features/hall/README.md` lists them. */
export class Codes {
  private readonly codes = new Map<string, Code>();

  add(codes: Record<string, Code>): void {
    for (const [word, code] of Object.entries(codes)) {
      if (this.find(word)) throw new Error(`Two features have the code ${word}.`);
      this.codes.set(word.toUpperCase(), code);
    }
  }

  /** Gives the code with its usual spelling. */
  find(typed: string): (Code & { word: string }) | undefined {
    const word = typed.trim().toUpperCase();
    const code = this.codes.get(word);
    return code && { ...code, word };
  }
}
