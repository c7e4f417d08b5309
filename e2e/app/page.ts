/*
 * Starts the real client in a browser page on top of a fake shell. The order matters: the shell is
 * put on `window` before `findShell()` is called, and sockets, pictures and sound are prepared
 * before the game plays.
 */
import { release } from '#core/environment/release';
import { AppMachine } from '#engine/machine/app';
import { setMachine } from '#engine/machine/machine';
import { findShell, playApp } from '../../client/app';
import { Handle } from '../page/handle';
import { decodeLate } from '../page/pictures';
import { playSilently } from '../page/quiet';
import { watchSockets } from '../page/sockets';
import { surroundings } from '../page/surroundings';
import { fakeShell } from './shell';

window.tufflo = new Handle(surroundings);
// `AppPlayer` writes `window.launch` into index.html each time it serves that page.
Reflect.set(window, release.app.globals.shell, fakeShell(window.launch));
const machine = new AppMachine(document.querySelector('canvas')!, findShell(), window.launch.server);
watchSockets(machine);
decodeLate(machine);
playSilently(machine);
// The journey already lets frames pass before the game has started its engine.
setMachine(machine);
void playApp(machine, { renderer: 'canvas' });
