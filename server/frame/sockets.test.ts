/*
 * Tests the gateway from outside, with real sockets against a server that is started anew for each
 * test. The tests cover the greeting, the heartbeat's answer, and how a socket ends: with a close
 * code after a damaged frame or an unknown token, or with an HTTP status where no route exists.
 */
import { once } from 'node:events';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { ChatConnectSuccess, HeartBeatReqInfo, PlanetChatHeartBeat } from '#messages/gateway';
import { packSocket, readPush } from '#schema/frame';
import { type GameServer, startServer } from '../server';
import { TestPlayer } from '../testing';

let server: GameServer;
beforeEach(async () => {
  server = await startServer();
});
afterEach(() => server.close());

function connect(route: string, token: string): WebSocket {
  const url = `${server.address.replace('http', 'ws')}/gateway/${route}?token=${token}&login_type=0&bn=1069`;
  return new WebSocket(url);
}
/**
 * Listens only from the call on: a message that comes while nobody waits is lost.
 */
const hear = async (socket: WebSocket) => readPush(new Uint8Array((await once(socket, 'message'))[0]));

test('a socket is greeted, hears its heartbeats, and ends with a damaged frame', async () => {
  const socket = connect('ws_chat', (await TestPlayer.enter(server)).token);
  expect(await hear(socket)).toMatchObject({ opcode: ChatConnectSuccess.N.OpCode, sequence: 0 });
  socket.send(packSocket(new PlanetChatHeartBeat(), 0));
  socket.send(packSocket(new HeartBeatReqInfo(), 0));
  expect(await hear(socket)).toEqual({ opcode: 1002, body: new Uint8Array() });
  const frame = packSocket(new HeartBeatReqInfo(), 0);
  frame[3] = 1;
  socket.send(frame);
  expect((await once(socket, 'close'))[0]).toBe(1007);
});

test('without a session a socket is kicked, so that it does not come back by itself', async () => {
  // The handshake succeeds even here, since a close code can only travel over an open socket.
  expect((await once(connect('ws', 'nobody'), 'close'))[0]).toBe(4001);
});

test('there are no sockets elsewhere', async () => {
  const [error] = await once(connect('other', 'nobody'), 'error').catch((error) => [error]);
  expect(error.message).toContain('404');
});
