/*
 * Drives a test server through real WebSockets. A chat text such as 'join:room echo:a' is a
 * script: puppet carries out each word on the connection, the groups or the store, so a test
 * decides from the client what the handler does. Notices of opening and closing end up in told.
 * Clients enter themselves in clients, and rest waits until the traffic counted by the server
 * agrees with what they sent and received, so that expectations see a settled state.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { JoinChatType, SendChatMsg } from '#messages/chat';
import { HeartBeatReqInfo } from '#messages/gateway';
import { packSocket, readPush } from '#schema/frame';
import { HOUR, SECOND } from '#schema/times';
import type { GameServer } from '../../server';
import type { Feature } from '../../services/feature';
import { TestPlayer, testServer } from '../../testing';
import type { Failure } from '../failures';
import type { Connection } from './connection';

let server: GameServer;
/** What the feature and the log were told. */
let told: string[];
let clients: Client[];

const say = (content: string) => new SendChatMsg({ content });

/** Does what a message says, word by word. */
const puppet: Feature = ({ sockets, store }) => {
  const marks = store.table<boolean>('marks');
  const deeds: Record<string, (connection: Connection, what: string) => void> = {
    echo: (connection, what) => connection.send(say(what)),
    join: (connection, group) => connection.join(group),
    leave: (connection, group) => connection.leave(group),
    all: (_, group) => sockets.pushToGroup(group, say('all')),
    others: (connection, group) => sockets.pushToGroup(group, say('others'), connection),
    push: ({ route }, uid) => sockets.push(route, uid, say('you')),
    mark: (_, key) => marks.set(key, true),
    close: (connection) => connection.close(),
  };
  for (const route of ['world', 'planet', 'chat'] as const) {
    sockets.onOpen(route, ({ routeId }) => told.push(`open${routeId}`));
    sockets.onClose(route, ({ routeId, groups }) => told.push(`close${routeId}${groups}`));
  }
  // 'echo:a close' becomes echo with 'a', then close with an empty text. All words of one message
  // run in one transaction, and an unknown word such as 'stumble' throws, since deeds holds no
  // function for it.
  const obey = ({ content }: SendChatMsg, connection: Connection) => {
    for (const [deed, what = ''] of content.split(' ').map((word) => word.split(':'))) deeds[deed!]!(connection, what);
  };
  sockets.on('world', SendChatMsg, obey);
  sockets.on('world', JoinChatType, () => say('answer'));
};

/** A bare socket, which keeps all frames that come. */
class Client {
  /**
   * push returns the new length, so the first client is '1'. The name goes along as line in the
   * address, and the server lists its traffic under it.
   */
  readonly name = `${clients.push(this)}`;
  readonly socket: WebSocket;
  readonly frames: { opcode: number; sequence?: number; body: Uint8Array }[] = [];
  closedWith?: number;
  error = '';
  private sent = 0;
  private sequence = 0;

  constructor(path: string, token: string, origin?: string) {
    const address = `${server.address.replace('http', 'ws')}/gateway/${path}?token=${token}&line=${this.name}`;
    this.socket = new WebSocket(address, { origin });
    this.socket.on('message', (data) => this.frames.push(readPush(new Uint8Array(data as Buffer))!));
    // A refused handshake is reported here, with the HTTP status in the message. Without a
    // listener the error event would be thrown.
    this.socket.on('error', ({ message }) => Object.assign(this, { error: message }));
    this.socket.on('close', (code) => Object.assign(this, { closedWith: code }));
  }

  get heard(): string[] {
    const own = this.frames.filter(({ opcode }) => opcode === SendChatMsg.N.OpCode);
    return own.map(({ body }) => SendChatMsg.decode(body).content);
  }

  /**
   * An open client is at rest when the server has read all it sent and it has received all the
   * server wrote. A closed one must also have gone from the server's traffic, so that both ends
   * are done. While connecting, a client is not at rest.
   */
  get isAtRest(): boolean {
    const far = server.gateway.traffic()[this.name];
    if (this.closedWith) return !far;
    return this.socket.readyState === WebSocket.OPEN && far?.read === this.sent && far.written === this.frames.length;
  }

  send(...frames: (Uint8Array | string)[]): Promise<void> {
    for (const frame of frames) this.socket.send(frame);
    this.sent += frames.length;
    return rest();
  }

  says(...texts: string[]): Promise<void> {
    return this.send(...texts.map((text) => packSocket(say(text), this.sequence++ & 255)));
  }

  beats(): Promise<void> {
    return this.send(packSocket(new HeartBeatReqInfo(), 0));
  }
}

/**
 * setImmediate gives the sockets a turn between two looks; awaiting resolved promises alone would
 * keep their events from coming.
 */
async function rest(): Promise<void> {
  while (!clients.every(({ isAtRest }) => isAtRest)) await new Promise(setImmediate);
}

const uids = { ann: '', bob: '' };
let tokens: Record<string, string>;

/**
 * A name without a token is sent as the token itself, which is how 'nobody' comes without a
 * session. A refused client is returned too, as a closed one can be at rest.
 */
async function connect(who = 'ann', path = 'ws', origin?: string): Promise<Client> {
  const client = new Client(path, tokens[who] ?? who, origin);
  await rest();
  return client;
}

async function settle(act: () => unknown): Promise<void> {
  await act();
  await rest();
}

function control(failures: Record<string, Failure>): Promise<Response> {
  const headers = { 'content-type': 'application/json' };
  return fetch(`${server.address}/controls/failures`, { method: 'PUT', headers, body: JSON.stringify(failures) });
}

const fail = (failure: Failure, path = '/gateway/ws') => settle(() => server.failures.set({ [path]: failure }));

beforeEach(async () => {
  told = [];
  clients = [];
  server = await testServer({ without: ['world'], features: [puppet], controls: true });
  tokens = {};
  for (const who of ['ann', 'bob'] as const) {
    ({ token: tokens[who], uid: uids[who] } = await TestPlayer.enter(server, `test-${who}`));
  }
});

describe('the way in', () => {
  test.each([
    ['ws_planet', [1424], 'open'],
    ['ws_chat/7', [1178], 'open7'],
  ])('%s greets, and answers heartbeats without numbering them', async (path, greeting, notice) => {
    const client = await connect('ann', path);
    await client.beats();
    expect(client.frames).toMatchObject([{ opcode: greeting[0], sequence: 0 }, { opcode: 1002 }]);
    expect(told).toEqual([notice]);
  });

  // 4001 is a close code sent after the handshake, so there is no HTTP status. The other two are
  // refused during the handshake, where ws reports 1006 and an error with the status. In no case
  // does a feature hear of the connection.
  test.each([
    ['without a session', 'nobody', 'ws', undefined, 4001, ''],
    ['on another path', 'ann', 'other', undefined, 1006, '404'],
    ['from a foreign page', 'ann', 'ws', 'https://elsewhere.example', 1006, '403'],
  ])('nobody comes in %s', async (_, who, path, origin, code, status) => {
    const { closedWith, error } = await connect(who, path, origin);
    expect([closedWith, error, told]).toEqual([code, expect.stringContaining(status), []]);
  });

  test.each(['ws', 'ws_planet'])('a second login on %s kicks the first, and features hear that first', async (path) => {
    const all = [
      await connect('ann', `${path}/1`),
      await connect('bob', `${path}/2`),
      await connect('ann', `${path}/3`),
    ];
    expect(all.map(({ closedWith }) => closedWith)).toEqual([4001, undefined, undefined]);
    expect(told).toEqual(['open1', 'open2', 'close1', 'open3']);
  });

  test('a fourth chat socket closes the one that has been silent longest', async () => {
    const all = [await connect('ann', 'ws_chat'), await connect('ann', 'ws_chat'), await connect('ann', 'ws_chat')];
    server.clock.advance(SECOND);
    // The beat makes the oldest socket the one heard last. The other two have been silent equally
    // long, and of these the older goes.
    await all[0]!.beats();
    await connect('ann', 'ws_chat');
    expect(all.map(({ closedWith }) => closedWith)).toEqual([undefined, 4001, undefined]);
  });

  test('a second handler or greeting is a mistake', () => {
    expect(() => server.sockets.on('world', SendChatMsg, () => {})).toThrow('Two features');
    expect(() => server.sockets.greet('chat', () => {})).toThrow('Two features');
  });
});

describe('messages', () => {
  test('are handled in order and numbered round and round, and what a handler returns is its answer', async () => {
    const client = await connect();
    // More than 256, so that the numbers wrap in both directions. The answer after 300 echoes is
    // the 301st frame and carries 300 & 255 = 44.
    const numbers = Array.from({ length: 300 }, (_, at) => at);
    await client.says(...numbers.map((number) => `echo:${number}`));
    await client.send(packSocket(new JoinChatType(), 300 & 255));
    expect(client.heard).toEqual([...numbers.map(String), 'answer']);
    expect(client.frames.at(-1)!.sequence).toBe(300 & 255);
  });

  test('pushes reach a player, a group, or a group without one connection', async () => {
    const [ann, bob] = [await connect(), await connect('bob')];
    await ann.says('join:room');
    // Only ann is in the room at the first 'all', and joining twice gives bob one copy of the
    // next. 'others' leaves out bob, who sends it, and after leaving he hears no more. Nobody has
    // the uid 9, so that push does nothing.
    await bob.says(`all:room join:room join:room others:room all:room leave:room all:room push:${uids.ann} push:9`);
    expect([ann.heard, bob.heard]).toEqual([['all', 'others', 'all', 'all', 'you'], ['all']]);
    await ann.says('echo:bye close');
    expect([ann.heard.at(-1), ann.closedWith, told.at(-1)]).toEqual(['bye', 4000, 'closeroom']);
    expect([server.sockets.members('room'), server.sockets.of('world', uids.ann)]).toEqual([[], []]);
  });

  test('a handler that throws keeps, sends, joins and closes nothing', async () => {
    const client = await connect();
    // The unknown word at the end undoes the whole first text. The second text shows it: its 'all'
    // finds the room empty, and only 'b' comes back.
    await client.says('mark:a echo:a join:room close stumble', 'all:room echo:b');
    expect([client.heard, client.closedWith, server.store.table('marks').size]).toEqual([['b'], undefined, 0]);
  });
});

describe('the end', () => {
  const flipped = packSocket(say('echo'), 0).map((byte, at) => (at === 5 ? ~byte : byte));
  // Keeps the N of SendChatMsg, so the frame finds its handler, but the body can't be decoded.
  // Sockets.received decodes outside its transaction, so this error reaches the caller and ends
  // the connection, while one in a handler is only logged.
  class Nonsense extends SendChatMsg {
    static override encode = () => new Uint8Array([255]);
  }

  test.each<[string, (client: Client) => unknown, number]>([
    ['the client leaves', ({ socket }) => socket.close(3002), 3002],
    ['the client vanishes', ({ socket }) => socket.terminate(), 1006],
    ['a damaged frame', (client) => client.send(flipped), 1007],
    ['a text', (client) => client.send('hello'), 1007],
    ['a damaged message', (client) => client.send(packSocket(new Nonsense(), 0)), 1007],
    ['a frame out of its turn', (client) => client.send(packSocket(say('echo'), 1), packSocket(say('echo'), 0)), 1007],
    ['90 s of silence', () => server.clock.advance(90 * SECOND), 1008],
    ['the server stops', () => server.close(), 1001],
    ['a cut on demand', () => fail({ socket: 'cut' }), 1006],
    ['a close through the controls', () => control({ '/gateway/ws': { socket: 'close', code: 4002 } }), 4002],
  ])('is told once: %s', async (_, happen, code) => {
    const client = await connect();
    // Belongs to the connection, so the end of the connection must cancel it before the hour is
    // over.
    const later = vi.fn();
    server.timers.after(HOUR, server.sockets.of('world')[0], later);
    await settle(() => happen(client));
    server.clock.advance(HOUR);
    expect([client.closedWith, client.heard, told]).toEqual([code, [], ['open', 'close']]);
    expect(later).not.toHaveBeenCalled();
  });

  test('comes to a client who keeps asking and never reads', async () => {
    const { socket } = await connect();
    // From here on the answers pile up at the server. Client.send would wait for them, so the loop
    // uses the socket itself and yields with setImmediate.
    socket.pause();
    const long = 'a'.repeat(1_000_000);
    for (let asked = 0; asked < 100 && !told.includes('close'); asked++) {
      socket.send(packSocket(say(`echo:${long}`), asked & 255));
      await new Promise(setImmediate);
    }
    expect(told).toEqual(['open', 'close']);
  });

  test('silence counts from the last frame, and setting the clock adds none', async () => {
    const client = await connect();
    server.clock.advance(60 * SECOND);
    await client.beats();
    server.clock.set({ time: server.clock.now + HOUR, stopped: true });
    // This is 149 s after opening but only 89 s after the beat, and the hour by which the clock
    // was set counts for nothing.
    await settle(() => server.clock.advance(89 * SECOND));
    expect(client.closedWith).toBeUndefined();
    await settle(() => server.clock.advance(SECOND));
    expect(client.closedWith).toBe(1008);
  });
});

describe('failures on demand', () => {
  // Each row has the failure, what ann has heard at once, what she has heard after 500 ms, and her
  // close code. Without 'way' it is the answers that suffer: two delayed ones let 'c' overtake
  // them, hence 'cab'. A frame repeated on its way up comes with a number already used, which ends
  // the connection with 1007 after one 'a'.
  test.each<[Failure, string, string, number?]>([
    [{ socket: 'drop', times: 1 }, 'bc', 'bc'],
    [{ socket: 'repeat', times: 1 }, 'aabc', 'aabc'],
    [{ socket: 'swap', times: 1 }, 'bac', 'bac'],
    [{ socket: 'delay', delay: 500, times: 2 }, 'c', 'cab'],
    [{ socket: 'delay', delay: 500, way: 'up' }, '', 'abc'],
    [{ socket: 'repeat', way: 'up' }, 'a', 'a', 1007],
  ])('%j', async (failure, atOnce, later, code) => {
    const [ann, bob] = [await connect(), await connect('bob')];
    await fail(failure, `/gateway/ws ${uids.ann}`);
    for (const client of [bob, ann]) await client.says('echo:a', 'echo:b', 'echo:c');
    expect([ann.heard.join(''), bob.heard.join('')]).toEqual([atOnce, 'abc']);
    await settle(() => server.clock.advance(0.5 * SECOND));
    expect([ann.heard.join(''), ann.closedWith]).toEqual([later, code]);
  });

  test('a route refuses as many sockets as the test asked for, and other routes refuse none', async () => {
    await fail({ socket: 'refuse', times: 1 });
    // The chat socket comes first, to show that it doesn't use up the one refusal.
    const all = [await connect('ann', 'ws_chat'), await connect(), await connect()];
    expect(all.map(({ error }) => error)).toEqual(['', expect.stringContaining('503'), '']);
  });

  test('a silent line lets nothing through, not even that the client has left', async () => {
    const ann = await connect();
    await fail({ socket: 'silent' });
    const bob = await connect('bob');
    for (const client of [ann, bob]) await client.beats();
    await settle(() => ann.socket.close());
    expect([ann.frames, bob.frames, bob.closedWith, told]).toEqual([[], [], undefined, ['open']]);
    server.clock.advance(90 * SECOND);
    expect(told).toEqual(['open', 'close']);
  });
});
