import { XorShift } from '#rules/xor-shift';

/** Chance that repeats: dice with the same seed fall the same, on every day and after every restart. */
export class Dice {
  private readonly source: XorShift;

  /** The seed says what is thrown for, and for whom and when: `new Dice('raid', uid, day)`. */
  constructor(...seed: readonly (string | number)[]) {
    const text = seed.join('\n');
    this.source = new XorShift([1, 2, 3, 4].map((word) => hash(text, word)));
  }

  /** From 0 up to, but not including, 1. */
  fraction(): number {
    return this.source.random();
  }

  /** A whole number from `least` to `most`, both included. */
  between(least: number, most: number): number {
    return least + Math.floor(this.fraction() * (most - least + 1));
  }

  chance(share: number): boolean {
    return this.fraction() < share;
  }

  pick<T>(choices: readonly T[]): T {
    return choices[this.between(0, choices.length - 1)]!;
  }

  /** One of the choices, each as likely as its weight says. */
  weighted<T>(choices: readonly T[], weightOf: (choice: T) => number): T {
    let lot = this.fraction() * choices.reduce((sum, choice) => sum + weightOf(choice), 0);
    for (const choice of choices) {
      lot -= weightOf(choice);
      if (lot < 0) return choice;
    }
    return choices.at(-1)!;
  }
}

/** Texts that differ in one character give unrelated numbers. */
function hash(text: string, salt: number): number {
  let mixed = Math.imul(salt, 0x9e3779b9);
  for (let at = 0; at <= text.length; at++) {
    mixed = Math.imul(mixed ^ (text.charCodeAt(at) || 0), 0x85ebca6b);
    mixed = Math.imul(mixed ^ (mixed >>> 15), 0xc2b2ae35);
    mixed ^= mixed >>> 16;
  }
  return mixed;
}
