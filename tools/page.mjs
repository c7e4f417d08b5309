/** `npm run page`: puts the page for players together. `-- haste` leaves out the small packing of its scripts. */
import { build } from 'vite';
import { waitForTurn } from './setup.mjs';

const done = waitForTurn();
await build({ logLevel: 'warn', mode: process.argv[2] });
done();
