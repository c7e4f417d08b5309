import type { Page, Route } from 'playwright-core';
import { expect } from 'vitest';
import type { Shell } from '#engine/machine/shell';
import type { PartnerScript } from '#host/native/testing/fake-partner';
import type { FakePhone } from '#host/native/testing/fake-phone';
import { APP_ORIGINS } from '#schema/app-manifest';
import type { LastingServer } from '../../server/testing';
import { Player } from '../player';
import type { Launch } from './shell';

/** Android's address serves for iOS too: Chromium doesn't know the scheme of an app. */
const ORIGIN = APP_ORIGINS.android;

const kinds: Record<string, string> = { html: 'text/html', js: 'text/javascript' };

/** A player with our own app on a phone. The phone runs in the test, so it goes on while the page is closed. */
export class AppPlayer extends Player {
  /** How the partner's SDK behaves from the next start on. */
  script: Partial<PartnerScript> = {};
  /** The paths of all files that updates have asked the server for. */
  readonly downloads: string[] = [];

  constructor(
    page: Page,
    server: LastingServer,
    readonly os: Shell['os'],
    readonly phone: FakePhone,
  ) {
    super(page, server);
  }

  /** Gives the page its shell. The app is still closed. */
  async installs(): Promise<this> {
    // Newer browsers ask before a page may reach this machine. Older ones don't know this permission.
    await this.page
      .context()
      .grantPermissions(['local-network-access'])
      .catch(() => {});
    await this.page.route(`${ORIGIN}/**`, (route) => this.serve(route));
    await this.page.exposeFunction('askPhone', async (method: 'write', path: string, more: string) => {
      const answer = await this.phone[method](path, method === 'write' ? Buffer.from(more, 'base64') : (more as never));
      return (answer as unknown) ? Buffer.from(answer as never).toString('base64') : null;
    });
    this.page.on('request', (request) => {
      const path = /\/app\/(.+)\?v=/.exec(request.url())?.[1];
      if (path) this.downloads.push(path);
    });
    return this;
  }

  /** Opens the app. When it is open, closes it first. */
  override async returns(): Promise<void> {
    this.phone.done.length = 0;
    await this.page.goto(ORIGIN);
  }

  /** Comes to the hall. The app asks for nothing on the way. */
  override async enters(): Promise<void> {
    await this.returns();
    await this.sees('main-layer/hall');
  }

  /** Lets time pass until the game calls this function of the shell, such as `restart` or `quit`. */
  async seesShell(deed: string): Promise<void> {
    for (let seconds = 0; seconds < 60 && !this.phone.done.includes(deed); seconds++) await this.waits(1);
    expect(this.phone.done).toEqual([deed]);
  }

  /** Waits until the game restarts itself, and opens it again. */
  async restarts(): Promise<void> {
    await this.seesShell('restart');
    await this.returns();
  }

  /** The arguments of all calls of a partner's function since the start. `android` and `ios` are its names. */
  calls(android: string, ios: string): Promise<(string | number)[][]> {
    return this.page.evaluate((name) => window.partner.calls(name), { android, ios }[this.os]);
  }

  private serve(route: Route): Promise<void> {
    const path = new URL(route.request().url()).pathname.slice(1) || 'index.html';
    const bytes = this.phone.serves(path);
    if (!bytes) return route.fulfill({ status: 404 });
    const { os, script, phone, server } = this;
    const { shippedPath, writablePath } = phone;
    const launch: Launch = {
      os,
      script,
      shippedPath,
      writablePath,
      server: server.address,
      searchPaths: phone.getSearchPaths(),
    };
    const body = Buffer.from(bytes);
    return route.fulfill({
      contentType: kinds[path.split('.').at(-1)!],
      body: path === 'index.html' ? `${body}<script>launch = ${JSON.stringify(launch)}</script>` : body,
    });
  }
}
