import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { onTestFinished } from 'vitest';
import { SendChatMsg } from '#messages/chat';
import { MatchPlayInfo } from '#messages/match';
import { Solver } from '#rules/solver';
import { toBase64 } from '#schema/base64';
import { packPost } from '#schema/frame';
import type { MessageClass } from '#schema/message';
import { messagePaths } from '#schema/paths';
import { timeOf } from './frame/days';
import { type GameServer, type ServerOptions, startServer } from './server';
import { readMap } from './services/day-levels';
import type { Feature } from './services/feature';

interface Reply<T> {
  err_code: number;
  data: T;
}

/** No test depends on the luck of a deal. `TEST_SEED=7` tries them with other deals. */
const seed = Number(process.env.TEST_SEED ?? 1);

/** A server that closes with the test. Its clock stands at ten on the calendar's first day, unless the test sets it. */
export async function testServer(options: ServerOptions = {}): Promise<GameServer> {
  const server = await startServer({ clock: { time: timeOf(1 + 10 / 24), stopped: true }, seed, ...options });
  onTestFinished(() => server.close());
  return server;
}

/** A folder for a server's data, for tests that restart it. It is deleted after the test. */
export function testFolder(): string {
  const path = mkdtempSync(join(tmpdir(), 'server-'));
  onTestFinished(() => rmSync(path, { recursive: true }));
  return path;
}

/** A server that can go down, and come back at its address with all that it had written. The object stays the same. */
export interface LastingServer extends GameServer {
  stop(): Promise<void>;
  /** Stops it first, if it runs. */
  restart(): Promise<void>;
}

export async function lastingServer(options: ServerOptions = {}): Promise<LastingServer> {
  const data = mkdtempSync(join(tmpdir(), 'server-'));
  let running: GameServer | null = await startServer({ data, seed, ...options });
  const own = {
    async stop(): Promise<void> {
      await running?.close();
      running = null;
      // Gives clients in this process the time to notice that their idle connections are gone.
      for (let turn = 0; turn < 3; turn++) await new Promise(setImmediate);
    },
    async restart(): Promise<void> {
      await own.stop();
      const clock = { time: server.clock.now, stopped: server.clock.isStopped };
      const port = Number(new URL(server.address).port);
      running = await startServer({ data, ...options, seed: server.seeds.any()[0], port, clock, failures: {} });
      Object.assign(server, running, own);
    },
    async close(): Promise<void> {
      await own.stop();
      rmSync(data, { recursive: true, force: true });
    },
  };
  const server = { ...running, ...own };
  return server;
}

/** A player at a running server, who speaks as the browser's client does: the token in the query, bodies as forms. */
export class TestPlayer {
  token = '';
  uid = '';

  constructor(readonly server: GameServer) {}

  /** Logs in with an account of the beta host. */
  static async enter(server: GameServer, account = 'test123456'): Promise<TestPlayer> {
    const player = new TestPlayer(server);
    const { data } = await player.post<{ token: string; uid: number }>('/mibo/v1/user/login_beta', {
      open_id: account,
    });
    return Object.assign(player, { token: data.token, uid: `${data.uid}` });
  }

  async get<T>(path: string, query: Record<string, string> = {}): Promise<Reply<T>> {
    return (await this.fetch(path, { query })).json();
  }

  async post<T>(path: string, body: Record<string, string> = {}): Promise<Reply<T>> {
    return (await this.fetch(path, { body })).json();
  }

  /** Sends a framed message to one of the servers, and gives its answer. */
  async ask<Ack>(server: keyof typeof messagePaths, message: object, kind: MessageClass<Ack>): Promise<Ack> {
    const reply = await this.fetch(messagePaths[server], { body: { info: toBase64(packPost(message)) } });
    return kind.decode(new Uint8Array(await reply.arrayBuffer()));
  }

  fetch(path: string, { query = {}, body }: { query?: Record<string, string>; body?: Record<string, string> } = {}) {
    return fetch(`${this.server.address}${path}?${new URLSearchParams({ t: this.token, b: '1069', ...query })}`, {
      method: body ? 'POST' : 'GET',
      body: body && new URLSearchParams(body),
    });
  }
}

/** The `play_info` of a won game: its last level, played by the solver, or only this share of the way. */
export function winningPlay(maps: readonly string[], mapSeed: readonly number[], share = 1): string {
  const { log } = new Solver(readMap(maps.at(-1)!)).solve(mapSeed)!;
  const stepInfoList = log.slice(0, log.length * share).map(({ id, color }) => ({ chessIndex: id, timeTag: color }));
  return toBase64(MatchPlayInfo.encode(new MatchPlayInfo({ stepInfoList })));
}

/** The smallest feature on a socket: all players on the guild's route hear each other. `Talker` is its client. */
export const talk: Feature = ({ sockets }) => {
  sockets.onOpen('planet', (connection) => connection.join('talk'));
  sockets.on('planet', SendChatMsg, (message) => sockets.pushToGroup('talk', message));
};
