import { machine } from '#engine';
import type { Asking, Question } from '#engine/machine/machine';
import { fromBase64 } from '#schema/base64';
import { readPost } from '#schema/frame';
import { messagePaths } from '#schema/paths';
import { SECOND } from '#schema/times';
import { Reader } from '#schema/wire';
import { EVERYTHING, type Loss, type Way } from './ways';

/** How long an ill server answers 502. */
const ILLNESS = 5 * SECOND;

/** The names of the messages, by opcode. */
const names = new Map<number, string>();
for (const file of Object.values(import.meta.glob('../../../schema/generated/*.ts', { eager: true }))) {
  for (const [name, kind] of Object.entries(file as Record<string, { N?: { OpCode?: number } }>)) {
    if (kind.N?.OpCode) names.set(kind.N.OpCode, name);
  }
}

/** The player's connection to the servers. It writes down all questions, and can lose the answer to one of them. */
export class Line {
  /** All questions, in the order in which they first came. */
  readonly asked = new Set<string>();
  private lostAt: number | undefined;
  private endedSession = '';
  private last: Promise<unknown> = Promise.resolve();

  constructor(private readonly loss?: Loss) {
    const device = machine();
    const send = device.request;
    const ask = (question: Question): Asking => ({ answer: this.answer(question, send), abort() {} });
    Object.assign(device, { request: ask });
  }

  private async answer(question: Question, send: (question: Question) => Asking): Asking['answer'] {
    const name = nameOf(question);
    this.asked.add(name);
    const fate = this.fate(name, question.address);
    if (fate === 'ill') return { status: 502, body: question.wantsBytes ? new ArrayBuffer(0) : '' };
    const sent = fate === 'over' ? { ...question, address: question.address.replace(/\bt=[^&]*/, 't=') } : question;
    // Questions travel one after the other, so that all runs are alike.
    const coming = this.last.then(() => send(sent).answer);
    this.last = coming.catch(() => {});
    const reply = await coming;
    if (fate === 'broken') throw new Error('The answer is lost');
    return reply;
  }

  private fate(name: string, address: string): Way | undefined {
    if (this.loss?.question === EVERYTHING) {
      const session = new URL(address).searchParams.get('t') ?? '';
      this.endedSession ||= session;
      return session === this.endedSession ? this.loss.way : undefined;
    }
    if (name !== this.loss?.question) return undefined;
    const now = machine().date();
    const isFirst = this.lostAt === undefined;
    this.lostAt ??= now;
    return isFirst || (this.loss.way === 'ill' && now - this.lostAt < ILLNESS) ? this.loss.way : undefined;
  }
}

/** A question's path with the parameters of a GET. If the path takes many messages, the name of the message. */
function nameOf({ method, address, body }: Question): string {
  const { pathname, searchParams } = new URL(address);
  const path = pathname.replace(/^\/(mibo\/v1\/(game\/)?)?/, '');
  if (method === 'GET') {
    for (const sender of ['t', 'b', 'isByte']) searchParams.delete(sender);
    const info = searchParams.get('info');
    if (info) searchParams.set('info', numbersIn(fromBase64(info)!).join(' '));
    return [path, ...searchParams.values()].join(' ');
  }
  const server = Object.entries(messagePaths).find(([, each]) => each === pathname)?.[0];
  if (!server) return path;
  const { opcode } = readPost(fromBase64(new URLSearchParams(body as string).get('info')!)!)!;
  return `${server} ${names.get(opcode)}`;
}

/** The whole numbers in a message of an unknown class. */
function numbersIn(message: Uint8Array): number[] {
  const reader = new Reader(message);
  const found: number[] = [];
  for (let tag = reader.tag(); tag > 0; tag = reader.tag()) {
    if ((tag & 7) === 0) found.push(reader.int64());
    else reader.skip(tag);
  }
  return found;
}
