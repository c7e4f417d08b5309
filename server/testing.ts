import { MatchPlayInfo } from '#messages/match';
import { Solver } from '#rules/solver';
import { toBase64 } from '#schema/base64';
import type { GameServer } from './server';
import { readMap } from './services/day-levels';

export interface Reply<T> {
  err_code: number;
  data: T;
}

/** A player at a running server, who speaks as the browser's client does: the token in the query, bodies as forms. */
export class TestPlayer {
  token = '';

  constructor(readonly server: GameServer) {}

  /** Logs in with an account of the beta host. */
  static async enter(server: GameServer, account = 'test123456'): Promise<TestPlayer> {
    const player = new TestPlayer(server);
    player.token = (await player.post<{ token: string }>('/mibo/v1/user/login_beta', { open_id: account })).data.token;
    return player;
  }

  async get<T>(path: string, query: Record<string, string> = {}): Promise<Reply<T>> {
    return (await this.fetch(path, { query })).json();
  }

  async post<T>(path: string, body: Record<string, string> = {}): Promise<Reply<T>> {
    return (await this.fetch(path, { body })).json();
  }

  fetch(path: string, { query = {}, body }: { query?: Record<string, string>; body?: Record<string, string> } = {}) {
    return fetch(`${this.server.address}${path}?${new URLSearchParams({ t: this.token, b: '1069', ...query })}`, {
      method: body ? 'POST' : 'GET',
      body: body && new URLSearchParams(body),
    });
  }
}

/** The `play_info` of a won game: its last level, played by the solver. */
export function winningPlay(maps: readonly string[], mapSeed: readonly number[]): string {
  const { log } = new Solver(readMap(maps.at(-1)!)).solve(mapSeed)!;
  const stepInfoList = log.map(({ id, color }) => ({ chessIndex: id, timeTag: color }));
  return toBase64(MatchPlayInfo.encode(new MatchPlayInfo({ stepInfoList })));
}
