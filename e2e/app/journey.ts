import { mkdtempSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { afterAll, beforeAll, inject, test } from 'vitest';
import type { Shell } from '#engine/machine/shell';
import { FakePhone } from '#host/native/testing/fake-phone';
import { built } from '../../server/frame/built';
import type { ServerOptions } from '../../server/server';
import type { LastingServer } from '../../server/testing';
import { buildApp } from '../../tools/hosts/app';
import { writeFolder } from '../../tools/hosts/package';
import { type Play, travel } from '../journey';
import { AppPlayer } from './player';

/** The app as the shop has it, and as the server offers it. */
let files: Record<string, Uint8Array>;
let app: string;

beforeAll(async () => {
  // Each journey tells its own server.
  const made = await buildApp({ server: '' }, join(import.meta.dirname, 'index.html'));
  files = Object.fromEntries([...made].map(([path, content]) => [path, Buffer.from(content)]));
  app = mkdtempSync(join(built, 'app-'));
  writeFolder(app, made);
});
afterAll(() => rmSync(app, { recursive: true }));

/** A journey whose player has just installed our own app, and has not opened it yet. */
export function appJourney(os: Shell['os'], name: string, play: Play<AppPlayer>, options: ServerOptions = {}): void {
  const open = (page: AppPlayer['page'], server: LastingServer): Promise<AppPlayer> => {
    const phone = new FakePhone();
    phone.installs(files);
    return new AppPlayer(page, server, os, phone).installs();
  };
  const screen = { viewport: { width: 375, height: 667 } };
  test(`${os}: ${name}`, () => travel({ page: inject('page'), screen, open }, play, { app, ...options }));
}
