import type { Box } from '#engine';
import { openLine } from './line';
import { type Kept, type Setup, screenOf } from './setup';

declare global {
  interface Window {
    sandbox: Sandbox;
  }
}

/** The page around the worker. It shows the screen, and passes the journey's calls on. */
class Sandbox {
  private worker?: Worker;
  private call?: ReturnType<typeof openLine>;

  /** Starts the package with the storage and files of the last run. */
  async start(setup: Setup): Promise<void> {
    const kept = ((await this.call?.('kept')) ?? { storage: new Map(), files: new Map() }) as Kept;
    this.worker?.terminate();
    const canvas = document.createElement('canvas');
    document.body.replaceChildren(canvas, ...coversOf(setup));
    // Only a worker that is made from a blob gets the page's security policy.
    const code = new Blob([`importScripts('${location.origin}/worker.js')`], { type: 'text/javascript' });
    this.worker = new Worker(URL.createObjectURL(code));
    this.call = openLine(this.worker, { passTogether });
    const screen = canvas.transferControlToOffscreen();
    await this.call('start', [setup, kept, screen], [screen]);
  }

  /** Reaches into the worker, where `game` is the handle and `app` the fake. */
  do(path: string, args: unknown[]): Promise<unknown> {
    return this.call!(path, args);
  }
}

/** The host's menu, the notch and the system's bar. They only show in pictures. */
function coversOf({ phone }: Setup): HTMLElement[] {
  const { menu, height } = screenOf(phone);
  const tall: Box[] = [
    { x: 83, y: -16, width: 209, height: 46 },
    { x: 120, y: height - 13, width: 135, height: 5 },
  ];
  return [menu, ...(phone.isTall ? tall : [])].map(({ x, y, width, height }) => {
    const cover = document.createElement('div');
    cover.style.cssText = `left: ${x}px; top: ${y}px; width: ${width}px; height: ${height}px`;
    return cover;
  });
}

window.sandbox = new Sandbox();
Object.assign(window, { tufflo: { do: (path: string, args: unknown[]) => window.sandbox.do(`game.${path}`, args) } });
