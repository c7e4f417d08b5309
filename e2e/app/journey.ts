import { join } from 'node:path';
import { inject, test } from 'vitest';
import type { Shell } from '#engine/machine/shell';
import { FakePhone } from '#host/native/testing/fake-phone';
import type { ServerOptions } from '../../server/server';
import { type LastingServer, testFolder } from '../../server/testing';
import { buildApp } from '../../tools/hosts/app';
import type { Files } from '../../tools/hosts/code';
import { writeFolder } from '../../tools/hosts/package';
import { type Play, travel } from '../journey';
import { AppPlayer } from './player';

/** The app as the shop has it. It is built once for all journeys, and learns the server's address when it starts. */
let app: Promise<Files> | undefined;

/** A journey whose player has just installed our own app, and has not opened it yet. */
export function appJourney(os: Shell['os'], name: string, play: Play<AppPlayer>, options: ServerOptions = {}): void {
  test(`${os}: ${name}`, async () => {
    app ??= buildApp({ server: '' }, join(import.meta.dirname, 'index.html'));
    const files = await app;
    // The server offers the app's files for updates.
    const folder = testFolder();
    writeFolder(folder, files);
    const open = (page: AppPlayer['page'], server: LastingServer): Promise<AppPlayer> => {
      const phone = new FakePhone();
      phone.installs(Object.fromEntries([...files].map(([path, content]) => [path, Buffer.from(content)])));
      return new AppPlayer(page, server, os, phone).installs();
    };
    const screen = { viewport: { width: 375, height: 667 } };
    await travel({ page: inject('page'), screen, hasOwnWindows: true, open }, play, { app: folder, ...options });
  });
}
