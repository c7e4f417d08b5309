import type { Point } from '#engine';
import { contains } from '#engine/geometry';
import { wrapWebSocket } from '#engine/machine/web-socket';
import type { Device, FakeApp } from '#host/testing/fake-app';
import { installFake } from '#host/testing/fakes';
import { watchSockets } from '../../page/sockets';
import { type Surroundings, surroundings } from '../../page/surroundings';
import { openLine } from '../line';
import { type Kept, type Setup, screenOf } from '../setup';
import { equip, refuseOnce } from './device';
import { Files, FOLDER, importModules } from './files';
import { Screen } from './screen';
import { Speaker } from './speaker';
import { slowPromises, strip } from './strip';

export type Phase = 'Start' | 'Move' | 'End' | 'Cancel';

/** The global `sandbox`. The handle in a package finds it while the package starts. */
export interface Outside {
  around: Surroundings;
  /** A finger on the glass, in CSS pixels. */
  touch(phase: Phase, id: number, point: Point): void;
  attach(handle: object): void;
}

/** A phone with one app and one package. The page can reach its members. */
class Phone {
  game?: object;
  app!: FakeApp;
  kept!: Kept;
  screen!: Screen;
  speaker!: Speaker;
  files!: Files;

  start(setup: Setup, kept: Kept, canvas: OffscreenCanvas): void {
    const files = new Files(setup, kept.files);
    const parts = { kept, screen: new Screen(canvas, files, setup.phone), speaker: new Speaker(files) };
    const device: Device = {
      openSocket: (address, events) => wrapWebSocket(new WebSocket(address), events),
      createCanvas: (width, height) => Object.assign(parts.screen.createCanvas(), { width, height }) as never,
    };
    watchSockets(device);
    strip(setup.language);
    if (setup.phone.hasSlowPromises) slowPromises();
    const { app } = installFake(setup.platform, device);
    app.till.server = new URL(setup.folder).origin;
    equip(app, { ...parts, setup, files });
    app.answers(setup.answers);
    for (const name of setup.phone.refusals ?? []) refuseOnce(app, name);
    Object.assign(this, parts, { app, files });

    const { menu } = screenOf(setup.phone);
    const sandbox: Outside = {
      around: surroundings,
      touch(phase, identifier, point) {
        if (phase === 'Start' && contains(menu, point)) throw new Error("The host's menu takes the touch");
        app.tells(`Touch${phase}`, { changedTouches: [{ identifier, clientX: point.x, clientY: point.y }] });
      },
      attach: (game) => Object.assign(this, { game }),
    };
    Object.assign(globalThis, { sandbox });
    files.require(setup.entry);
    Reflect.deleteProperty(globalThis, 'sandbox');
  }

  /** The options of all calls of one of the host's functions, without functions, which can't leave the worker. */
  calls(name: string): unknown[] {
    return JSON.parse(JSON.stringify(this.app.calls(name)));
  }

  /** Runs code as a module of the package would run. Gives its value. */
  probe(code: string): unknown {
    const script = `modules = { probe(require, module) { module.exports = ${code} } }`;
    return this.files.run('probe.js', importModules(URL.createObjectURL(new Blob([script]))).probe!);
  }

  /** Writes a text into the lasting folder. */
  put(name: string, text: string): void {
    this.kept.files.set(`${FOLDER}/${name}`, new TextEncoder().encode(text));
  }

  /** The paths of all requests that have been answered. */
  get requests(): string[] {
    return performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname);
  }

  /** The names of the files in the lasting folder. */
  get folder(): string[] {
    return [...this.kept.files.keys()].map((path) => path.slice(path.lastIndexOf('/') + 1));
  }
}

const port = { postMessage: (postMessage as Worker['postMessage']).bind(self), onmessage: (_: MessageEvent) => {} };
addEventListener('message', (event) => port.onmessage(event));
const callPage = openLine(port, new Phone());
Object.assign(globalThis, { passTogether: (frames: number) => callPage('passTogether', [frames]) });
performance.setResourceTimingBufferSize(10_000);
addEventListener('unhandledrejection', ({ reason }) => console.error(reason?.stack ?? reason));
