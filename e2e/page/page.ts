import { clock } from '#engine';
import { BrowserMachine } from '#engine/machine/browser';
import { play } from '../../client/main';
import { Handle } from './handle';

declare global {
  interface Window {
    tufflo: Handle;
  }
}

window.tufflo = new Handle();
clock.paused = true;
// Browsers without a graphics card draw this several times faster than WebGL.
await play(new BrowserMachine(document.querySelector('canvas')!), { renderer: 'canvas' });
