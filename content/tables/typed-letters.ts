import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { FONTS } from '../build/font';

/** Players may type any sign. The house font comes whole: cut to the rest, it would be a new file after each new text. */
export const files = { 'letters/typed.woff2': readFileSync(createRequire(import.meta.url).resolve(FONTS.game)) };
