import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { test } from 'vitest';
import type { Calls } from '#host/testing/fake-app';
import type { ServerOptions } from '../server/server';
import { type LastingServer, testFolder } from '../server/testing';
import { type Settings, writeFolder } from '../tools/hosts/package';
import { type HostName, hosts } from '../tools/hosts/table';
import { type Play, travel } from './journey';
import { language, modulesOf, packageWithHandle, sandboxFiles, subpackagesOf } from './sandbox/build';
import { HostPlayer } from './sandbox/player';
import { MODULES, type Phone, PIXEL_RATIO, screenOf } from './sandbox/setup';

export type { HostPlayer };

/** Players who open the game in WeChat by an advertisement earn props by videos, not by sharing. */
export const BY_ADVERTISEMENT = { getLaunchOptionsSync: { scene: 1045 } };

interface Options extends ServerOptions, Omit<Settings, 'server'> {
  phone?: Phone;
  /** Answers of the host's functions that differ from the usual, such as `getLaunchOptionsSync`. */
  answers?: Calls;
}

/** A journey in a host's package. Players who join have the same account until they return with another `login`. */
export function hostJourney(host: HostName, name: string, play: Play<HostPlayer>, options: Options = {}): void {
  const { phone = {}, answers = {}, constants, friendRank, ...ofServer } = options;
  const row = hosts[host];
  test(`${host}: ${name}`, async () => {
    const folder = testFolder();
    writeFolder(folder, await sandboxFiles());
    const open = async (page: Page, server: LastingServer): Promise<HostPlayer> => {
      const files = await packageWithHandle(row, { server: server.address, constants, friendRank });
      writeFolder(join(folder, 'package'), new Map([...files, [MODULES, modulesOf(files)]]));
      const player = new HostPlayer(page, server, {
        platform: row.platform,
        folder: `${server.address}/package/`,
        paths: [...files.keys()],
        entry: row.entry,
        subpackages: subpackagesOf(files),
        language,
        phone,
        answers,
      });
      await page.goto(server.address);
      await player.returns();
      return player;
    };
    const { width, height } = screenOf(phone);
    const screen = { viewport: { width, height }, deviceScaleFactor: PIXEL_RATIO };
    await travel({ page: folder, screen, hasCard: true, open }, play, ofServer);
  });
}
