/** `npm run page`: builds the page for players. `-- haste` doesn't pack its scripts, which takes seconds. */
import { build } from 'vite';
import { waitForTurn } from './setup.mjs';

const done = waitForTurn();
await build({ logLevel: 'warn', mode: process.argv[2] });
done();
