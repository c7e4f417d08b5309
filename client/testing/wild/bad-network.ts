import { sleep } from '#core/calls';
import type { Asking, Machine, Question } from '#engine/machine/machine';
import { rnd } from '#rules/random-util';
import { XorShift } from '#rules/xor-shift';
import { SECOND } from '#schema/times';
import type { Failure } from '../../../server/frame/failures';
import { holdFiles } from '../hold-files';
import type { RunningGame } from '../running-game';

type Mood =
  | 'fine'
  | 'late'
  /** A POST reaches the server after the game has given it up. A GET never does. */
  | 'slow'
  /** The request never reaches the server. */
  | 'lost'
  /** The server does what it is asked, but the answer is lost. */
  | 'unanswered'
  /** The request reaches the server twice. */
  | 'doubled'
  /** The server does what it is asked, but neither an answer nor an error ever comes. */
  | 'silent';

/** What can happen to a request that isn't fine. */
const moods: Mood[] = ['late', 'late', 'slow', 'lost', 'lost', 'unanswered', 'unanswered', 'doubled', 'silent'];

/** What can happen to a file that isn't fine. */
const fileMoods = ['late', 'late', 'lost', 'silent'] as const;

/** What can happen to open sockets. */
const mishaps: Failure[] = [
  { socket: 'cut', times: 1 },
  { socket: 'close', code: 4000, times: 1 },
  { socket: 'refuse', times: 2 },
  { socket: 'silent', times: 1 },
  ...(['drop', 'swap', 'repeat', 'delay'] as const).map(
    (socket): Failure => ({ socket, delay: 0.9 * SECOND, times: 2 }),
  ),
  { socket: 'repeat', way: 'up', times: 1 },
];
const routes = ['/gateway/ws', '/gateway/ws_planet', '/gateway/ws_chat'];

/** By its message readers of the log see that the test has caused this error. */
const lost = () => new Error('bad network');

/** Each path has dice of its own. Its name makes the seeds large, because small seeds all begin alike. */
const diceFor = (path: string, seed: number): XorShift =>
  new XorShift(
    [1, 2, 3, 4].map((word) =>
      [...path].reduce((hash, sign) => Math.imul(hash ^ sign.charCodeAt(0), 16777619), seed * word),
    ),
  );

/**
 * Gives a game a bad network while `isBad`: for requests, sockets and files. Requests travel one after the other and
 * time-outs go by frames, so that the same seed gives the same run.
 */
export class BadNetwork {
  isBad = false;
  /** Each path has dice of its own, because answers and files come in any order. */
  private readonly fates = new Map<string, XorShift>();
  private last: Promise<unknown> = Promise.resolve();
  private readonly send: Machine['request'];
  private readonly dice: XorShift;

  constructor(
    private readonly game: RunningGame,
    private readonly seed: number,
    /** Is told all that goes wrong. */
    private readonly tells: (what: string) => void,
  ) {
    this.dice = new XorShift([seed, 5, 6, 7]);
    this.send = game.machine.request;
    Object.assign(game.machine, { request: (question: Question) => this.ask(question) });
    holdFiles((address) => this.bring(address));
  }

  /** May let something happen to the sockets of one route. */
  stir(): void {
    const mishap = mishaps[rnd(this.dice, mishaps.length * 4)];
    const route = routes[rnd(this.dice, routes.length - 1)]!;
    if (!mishap) return;
    this.tells(`  sockets of ${route}: ${JSON.stringify(mishap)}`);
    this.game.server.failures.set({ [route]: mishap });
  }

  heal(): void {
    this.isBad = false;
    this.game.server.failures.set({});
  }

  private ask(question: Question): Asking {
    const { pathname } = new URL(question.address);
    const { mood, seconds } = this.draw(pathname, moods);
    return { answer: this.answer(question, mood, seconds), abort() {} };
  }

  private async bring(file: string): Promise<void> {
    const { mood, seconds } = this.draw(file, fileMoods);
    if (mood === 'silent') await new Promise(() => {});
    if (mood !== 'fine') await sleep(seconds * SECOND);
    if (mood === 'lost') throw lost();
  }

  private draw<Kind extends Mood>(path: string, kinds: readonly Kind[]): { mood: Kind | 'fine'; seconds: number } {
    const fate = this.fates.get(path) ?? diceFor(path, this.seed);
    this.fates.set(path, fate);
    const isFine = rnd(fate, 2) > 0 || !this.isBad;
    const mood = isFine ? 'fine' : kinds[rnd(fate, kinds.length - 1)]!;
    if (!isFine) this.tells(`  ${path} is ${mood}`);
    return { mood, seconds: rnd(fate, 1, 80) / 10 };
  }

  private async answer(question: Question, mood: Mood, seconds: number): ReturnType<BadNetwork['inTurn']> {
    if (mood === 'lost' || (mood === 'slow' && question.method === 'GET')) {
      await sleep(seconds * SECOND);
      throw lost();
    }
    if (mood === 'slow') await sleep(10 * SECOND + seconds * SECOND);
    const reply = await this.inTurn(question);
    if (mood === 'doubled') await this.inTurn(question);
    if (mood === 'silent') return new Promise(() => {});
    if (mood === 'late' || mood === 'unanswered') await sleep(seconds * SECOND);
    if (mood === 'unanswered') throw lost();
    return reply;
  }

  private inTurn(question: Question): Asking['answer'] {
    const reply = this.last.then(() => this.send(question).answer);
    this.last = reply.catch(() => {});
    return reply;
  }
}
