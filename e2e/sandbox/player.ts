import type { Page } from 'playwright-core';
import sharp from 'sharp';
import { expect } from 'vitest';
import type { LaunchOptions } from '#host/launch-options';
import type { Calls } from '#host/testing/fake-app';
import type { VideoEnd } from '#host/testing/video';
import type { LastingServer } from '../../server/testing';
import { Player } from '../player';
import type { Setup } from './setup';

/** A player with a host's app on a phone. Touches and texts go through the host. */
export class HostPlayer extends Player {
  constructor(
    page: Page,
    server: LastingServer,
    private readonly setup: Setup,
  ) {
    super(page, server);
  }

  /** Comes to the hall. In some hosts the game asks for consent on the way, in others the host does. */
  override async enters(): Promise<void> {
    await this.ask('waitFor', '我同意', 'main-layer/hall');
    if (await this.isSeen('我同意')) {
      await this.sees('开始游戏');
      await this.waits(1);
      await this.taps((await this.isSeen('同 意')) ? '同 意' : '我同意');
    }
    await this.sees('main-layer/hall');
  }

  /** Closes the game and opens it again, with its storage and files. */
  override async returns(answers: Calls = {}): Promise<void> {
    const setup = { ...this.setup, answers: { ...this.setup.answers, ...answers } };
    await this.page.evaluate((setup) => window.sandbox.start(setup as Setup), setup as object);
  }

  override async types(field: string, value: string): Promise<void> {
    const before = (await this.calls('showKeyboard')).length;
    await this.taps(field);
    if ((await this.calls('showKeyboard')).length === before) throw new Error(`"${field}" has opened no keyboard`);
    for (const event of ['Input', 'Complete']) await this.tells(`Keyboard${event}`, { value });
  }

  /** Leaves the game for another app. */
  async hides(): Promise<void> {
    await this.reaches('app.hides');
  }

  /** Comes back, perhaps by a link. */
  async shows(options: LaunchOptions = {}): Promise<void> {
    await this.reaches('app.shows', options);
  }

  /** How the next videos end. Later videos are watched to the end. */
  async endsVideos(...ends: VideoEnd[]): Promise<void> {
    await this.reaches('app.videos.push', ...ends);
  }

  /** Changes the host's answers from now on. They are values, not functions. */
  async answers(calls: Calls): Promise<void> {
    await this.reaches('app.answers', calls);
  }

  /** Sends the game an event of the host. */
  tells(event: string, ...told: unknown[]): Promise<unknown[]> {
    return this.reaches('app.tells', event, ...told);
  }

  /** The options of all calls of one of the host's functions since the game was opened. */
  calls(name: string): Promise<Record<string, unknown>[]> {
    return this.reaches('calls', name);
  }

  /** Saves a picture in `build/look/hosts/`. Fails if the screen is empty, or if notch or menu cover something. */
  async looks(name: string): Promise<void> {
    const { entropy } = await sharp(await this.photographs(`look/hosts/${name}`)).stats();
    expect(entropy, 'what the screen shows').toBeGreaterThan(2);
    expect(await this.ask('underCovers')).toEqual([]);
  }

  /** Reads or calls anything else of the phone in the worker, such as `speaker.loops`. */
  reaches<Answer>(path: string, ...args: unknown[]): Promise<Answer> {
    return this.page.evaluate(([path, args]) => window.sandbox.do(path, args), [path, args] as const) as never;
  }
}
