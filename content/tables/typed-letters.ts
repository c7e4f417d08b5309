import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { FONTS } from '../build/font';

/** The whole house font, for players may type any sign. A part of it would be a new file after each new text. */
export const files = { 'letters/typed.woff2': readFileSync(createRequire(import.meta.url).resolve(FONTS.game)) };
