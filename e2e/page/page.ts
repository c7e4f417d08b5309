import { BrowserMachine } from '#engine/machine/browser';
import { play } from '../../client/main';
import { Handle } from './handle';
import { decodeLate } from './pictures';
import { playSilently } from './quiet';
import { watchSockets } from './sockets';
import { surroundings } from './surroundings';

declare global {
  interface Window {
    tufflo: Handle;
  }
}

window.tufflo = new Handle(surroundings);
const machine = new BrowserMachine(document.querySelector('canvas')!);
watchSockets(machine);
decodeLate(machine);
playSilently(machine);
// Frames run only when a test asks for them, which leaves the processor to other journeys.
const nextFrame = machine.nextFrame.bind(machine);
machine.nextFrame = (call) => window.tufflo.whenRunning(() => nextFrame(call));
// Browsers without a graphics card draw this several times faster than WebGL.
await play(machine, { renderer: 'canvas' });
