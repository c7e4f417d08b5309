/*
 * Sends made-up requests to all routes and messages that a full server registers, and looks for
 * faults that a polite client would not find. Spies collect what is registered while the server
 * starts, a `Forger` fills each request, and `attempt` sends it and watches for errors and for
 * sudden wealth. At the end a second player's belongings must be what they were. The dice are
 * seeded, so a run can be repeated with the same seed.
 */
import { once } from 'node:events';
import { expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { toBase64 } from '#schema/base64';
import { packPost } from '#schema/frame';
import { ItemId } from '#schema/items';
import { type MessageClass, message } from '#schema/message';
import { messagePaths } from '#schema/paths';
import { HOUR } from '#schema/times';
import type { Writer } from '#schema/wire';
import { Dice } from './frame/dice';
import { Fields } from './frame/fields';
import { Messages } from './frame/messages';
import { Refusal } from './frame/refusal';
import { Routes } from './frame/routes';
import type { Connection, Route } from './frame/sockets/connection';
import { Sockets } from './frame/sockets/sockets';
import type { GameServer } from './server';
import { Calendar } from './services/calendar/calendar';
import { coins, diamonds } from './services/gifts';
import { putInGuild } from './services/guilds/prepared';
import { TestPlayer, testServer } from './testing';

/** `FORGED_ROUNDS=2000 TEST_SEED=7` is a long run with other values. */
const ROUNDS = Number(process.env.FORGED_ROUNDS ?? 12);
/** How many coins a diamond buys at most. */
const DIAMOND = 200;
/**
 * Besides small values these are the ends of the signed 32-bit range and the largest integer that
 * a double holds exactly.
 */
const NUMBERS = [0, 1, 2, 3, 5, 100, -1, -2, 2 ** 31 - 1, -(2 ** 31), 2 ** 53 - 1];
/**
 * Names such as `__proto__` test tables that are keyed by a player's text. The last word is 9,000
 * bytes long in UTF-8.
 */
const WORDS = ['', '0', '1', '-1', '1e308', 'NaN', '__proto__', 'constructor', '../x', '<b>', '长'.repeat(3000)];
const SHAPES = [null, true, 0.5, [], [-1, 1e308], [null], {}, { length: 1e9 }, '[]', '{}'];

/** Makes up requests: with fields that are missing, huge, negative, or name what is somebody else's. */
class Forger {
  private readonly dice = new Dice('forger', process.env.TEST_SEED ?? 1);

  /**
   * Ids that the forger puts into its fields, as texts and, where they read as safe integers, also
   * as numbers.
   */
  constructor(private readonly foreign: readonly string[]) {}

  /** Fits any class: each field comes as a number, and as a text or message. The decoder takes the one that it expects. */
  message(opcode: number, depth = 0): object {
    const { dice } = this;
    // A tag is the field's number times 8, plus the wire type: field 3 is 24 as an integer and 26
    // as a text or message. Either half may be missing. Messages nest at most two deep, as `depth`
    // stops at 2.
    const fields = Array.from({ length: 8 }, (_, at) => ({
      tag: 8 * (at + 1),
      number: dice.chance(3 / 4)
        ? dice.pick([...NUMBERS, ...this.foreign.map(Number).filter(Number.isSafeInteger)])
        : undefined,
      inner: dice.chance(1 / 4)
        ? undefined
        : depth < 2 && dice.chance(1 / 5)
          ? this.message(0, depth + 1)
          : this.word(),
    }));
    // A new class for each message, because encoding goes through the class. Its static `write`
    // reads the fields drawn above and ignores the instance.
    class Forged extends message({}) {
      static readonly N = { OpCode: opcode };

      static override write(to: Writer): void {
        for (const { tag, number, inner } of fields) {
          if (number !== undefined) to.integer(tag, number);
          if (typeof inner === 'string') to.string(tag + 2, inner);
          else if (inner) to.message(tag + 2, inner.constructor as MessageClass<object>, inner);
        }
      }
    }
    return new Forged();
  }

  /** A query or a body that has a value for whatever name the server asks for. */
  fields(info: Uint8Array): Fields {
    // These two names keep fixed values, so that the forged message itself arrives in `info`.
    const values = new Map<string, unknown>([
      ['info', toBase64(info)],
      ['encryptKeyVersion', 0],
    ]);
    // Must be taken before `get` is replaced, or the new one would call itself without end.
    const kept = values.get.bind(values);
    // Values are made when a name is first asked for, so the forger need not know any handler's
    // fields. The value is then stored, undefined included, and a second look at the same name
    // gives the same answer.
    values.get = (name) => {
      if (!values.has(name))
        values.set(name, this.dice.pick([undefined, this.word(), this.dice.pick(NUMBERS), this.dice.pick(SHAPES)]));
      return kept(name);
    };
    return new Fields(values);
  }

  /**
   * Half of the words are ids from `foreign`, half are awkward texts.
   */
  private word(): string {
    return this.dice.pick(this.dice.chance(1 / 2) ? this.foreign : WORDS);
  }
}

/** A server on which every activity is open, and all requests that it answers. */
async function openServer(log: (line: string) => void) {
  // The spies have to be in place before the server is made, since features register their
  // handlers while it is built. They only listen: the real methods still run.
  const [routes, framed, alone, socketed] = [
    vi.spyOn(Routes.prototype, 'open'),
    vi.spyOn(Messages.prototype, 'on'),
    vi.spyOn(Messages.prototype, 'at'),
    vi.spyOn(Sockets.prototype, 'on'),
  ];
  const activities = vi.spyOn(Calendar.prototype, 'add');
  onTestFinished(() => void vi.restoreAllMocks());
  const server = await testServer({ calendar: true, log });
  // The first argument of each `Calendar.add` is the name under which that activity can be turned
  // on.
  server.extras.turnOn(activities.mock.calls.map(([name]) => name));
  // Plain routes have no opcode. The messages are sent by POST, either to the shared path of their
  // group or to one of their own.
  const requests: [method: string, path: string, opcode?: number][] = [
    ...routes.mock.calls.map(([method, path]): [string, string] => [method, path]),
    ...framed.mock.calls.map(([to, { N }]): [string, string, number] => ['POST', messagePaths[to], N.OpCode]),
    ...alone.mock.calls.map(([path, { N }]): [string, string, number] => ['POST', path, N.OpCode]),
  ];
  return { server, requests, packets: socketed.mock.calls.map(([route, { N }]) => ({ route, opcode: N.OpCode })) };
}

async function connectionOf({ server, token, uid }: TestPlayer, route: Route): Promise<Connection> {
  // An open connection is used again. Otherwise a real socket is opened, and its opening awaited,
  // before the server's side of it is looked up.
  if (server.sockets.of(route, uid).length === 0) {
    const socket = new WebSocket(
      `${server.address.replace('http', 'ws')}/gateway/${route === 'world' ? 'ws' : `ws_${route}`}?token=${token}`,
    );
    onTestFinished(() => socket.terminate());
    await once(socket, 'open');
  }
  return server.sockets.of(route, uid)[0]!;
}

/** What only the player may change. */
function belongings({ wallet, costumes, blocks, players, guilds }: GameServer, uid: string) {
  // Requires a guild, so it may be called only after `putInGuild`. Of the members only the
  // player's own entry is compared.
  const { id, name, members } = guilds.of(uid)!;
  const job = members.find((member) => member.uid === uid);
  return {
    goods: wallet.of(uid),
    costumes: costumes.of(uid),
    blocks: blocks.of(uid),
    player: players.get(uid),
    id,
    name,
    job,
  };
}

test('no forged request or message breaks a handler, touches another player or prints goods', {
  timeout: 20_000 * ROUNDS,
}, async () => {
  const faults = new Map<string, string>();
  // Names the request in progress. Lines in the log do not say which request caused them, so
  // `blame` files them under this name.
  let asked = '';
  const blame = (stack = '') => faults.set(asked, stack.split('\n').slice(0, 3).join('\n').slice(0, 500));
  // Faults that the server catches and logs are found here. A refusal is a proper answer and does
  // not count.
  const { server, requests, packets } = await openServer(
    (line) => /failed/.test(line) && !/Refusal/.test(line) && blame(line),
  );
  const victim = await TestPlayer.enter(server, 'victim123456');
  const player = await TestPlayer.enter(server, 'forger123456');
  for (const { uid } of [victim, player]) {
    server.furnish(uid);
    server.wallet.grant(uid, [coins(50_000), diamonds(500)]);
    putInGuild(server, uid, { job: 'chief' });
  }
  // Taken after furnishing and the grants, so any later difference comes from the rounds.
  const before = belongings(server, victim.uid);
  const { fid, friendNumber } = server.town.profile(victim.uid)!;
  // The forger's own uid is among the ids, for requests in which players name themselves.
  const forger = new Forger([victim.uid, fid, friendNumber, before.id, player.uid, server.town.residents[0]!.uid]);
  // Diamonds weigh 200, so that exchanging them for coins is no gain: 10 diamonds and 2,000 coins
  // are worth the same. The grants above alone come to 50,000 + 500 × 200 = 150,000.
  const wealth = () =>
    Object.entries(server.wallet.of(player.uid)).reduce(
      (sum, [id, count]) => sum + count * (Number(id) === ItemId.Diamond ? DIAMOND : 1),
      0,
    );
  const attempt = (what: string, send: () => unknown): void => {
    asked = what;
    const had = wealth();
    try {
      send();
    } catch (error) {
      if (!(error instanceof Refusal)) blame((error as Error).stack);
    }
    // The margin leaves room for an ordinary reward. Only a larger jump within a single request is
    // a fault.
    if (wealth() > had + 10_000) blame('It prints goods.');
    // Catches fractions, NaN and debts, which the sum could hide.
    if (Object.values(server.wallet.of(player.uid)).some((count) => !Number.isInteger(count) || count < 0))
      blame('It spoils a count.');
  };

  for (let round = 0; round < ROUNDS; round++) {
    // Some requests end the session, or leave the guild.
    for (const [method, path, opcode] of requests) {
      // The new session is copied into the same object, because `player` is a constant that
      // `wealth` also reads.
      if (!server.players.session(player.token)) Object.assign(player, await TestPlayer.enter(server, 'forger123456'));
      const forged = forger.message(opcode ?? 0);
      // A message with an opcode is packed as a post, while a plain route gets the bare bytes.
      const info = opcode ? packPost(forged) : (forged.constructor as MessageClass<object>).encode(forged);
      // Query and body carry the same message, but their other fields are made up separately.
      const call = { query: forger.fields(info), body: forger.fields(info), token: player.token, build: 1069 };
      attempt(`${method} ${path} ${opcode ?? ''}`, () => server.routes.find(method, path)!(call));
    }
    // A forged request may have left the guild, and the packets below should meet a member again.
    if (!server.guilds.of(player.uid)) putInGuild(server, player.uid, { job: 'chief' });
    for (const { route, opcode } of packets) {
      // Looked up for each packet, since the one before may have closed the connection.
      const [connection, forged] = [await connectionOf(player, route), forger.message(opcode)];
      const body = (forged.constructor as MessageClass<object>).encode(forged);
      attempt(`${route} ${opcode}`, () => connection && server.sockets.received({ opcode, body } as never, connection));
    }
    // Moves the clock by an hour in all, however many rounds there are: 5 minutes each for 12
    // rounds. It goes through `attempt`, so faults of timed work are caught too.
    attempt('time', () => server.clock.advance(HOUR / ROUNDS));
  }

  // Compared as an object, so that a failure prints each faulty request with its stack.
  expect(Object.fromEntries(faults)).toEqual({});
  expect(belongings(server, victim.uid)).toEqual(before);
  // A forged `__proto__` must not have left a key on the prototype that all objects share.
  expect(Object.keys(Object.prototype)).toEqual([]);
});
