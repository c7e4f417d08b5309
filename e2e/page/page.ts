import { clock } from '#engine';
import { BrowserMachine } from '#engine/machine/browser';
import { play } from '../../client/main';
import { Handle } from './handle';
import { watchSockets } from './sockets';

declare global {
  interface Window {
    tufflo: Handle;
  }
}

window.tufflo = new Handle();
clock.paused = true;
const machine = new BrowserMachine(document.querySelector('canvas')!);
watchSockets(machine);
// Browsers without a graphics card draw this several times faster than WebGL.
await play(machine, { renderer: 'canvas' });
