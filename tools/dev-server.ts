import { type ChildProcess, fork } from 'node:child_process';
import { once } from 'node:events';
import { join, sep } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { SECOND } from '#schema/times';
import { root } from './setup.mjs';

export const serverRooms = ['server', 'rules', 'schema'].map((room) => join(root, room));

/** Whether the server has to start anew when this file changes. */
export const isOfServer = (file: string): boolean =>
  serverRooms.some((room) => file.startsWith(room + sep)) && !file.endsWith('.test.ts');

/** The game server in a process of its own, which can start anew with other code, at the same address. */
export class DevServer {
  address = '';
  private process: ChildProcess | null = null;
  private latest: Promise<boolean> = Promise.resolve(false);
  private isDue = false;

  /** @param options As `server/main.ts` takes them. `--port` is for the page; this server takes any free port. */
  constructor(private readonly options: readonly string[]) {}

  /** Requests wait for this: the server may just be starting anew. */
  readonly hasStarted = (): Promise<boolean> => this.latest;

  /** Ends the running server and starts a new one. False when the new one fails; it has printed why. */
  start(): Promise<boolean> {
    // Editors and git change several files at once.
    if (!this.isDue) {
      this.isDue = true;
      this.latest = this.latest.then(() => this.change());
    }
    return this.latest;
  }

  private async change(): Promise<boolean> {
    await pause(0.1 * SECOND);
    this.isDue = false;
    if (this.process?.kill()) await once(this.process, 'exit');
    const port = this.address ? new URL(this.address).port : '0';
    const options = { execArgv: ['--import', 'tsx'] };
    const next = fork(join(root, 'server/main.ts'), [...this.options, '--port', port], options);
    this.process = next;
    const address = await Promise.race([once(next, 'message'), once(next, 'exit').then(() => [])]);
    if (this.address) console.log(address.length ? 'The server runs anew' : 'The server waits for the next change');
    this.address ||= address[0] ?? '';
    return address.length > 0;
  }
}
