/*
 * Plays three clients against a real server in simulated time while seeded dice pick connection
 * failures and the server goes down now and then. Both sides send the numbers 0, 1, 2 and so on,
 * and a receiver notes a number that isn't the next one. After a greeting the client tells how
 * many it has heard, the server answers with its own count, and both go on from there. The run is
 * played twice with one seed, and both must tell the same statuses at the same times.
 */
import { expect, test, vi } from 'vitest';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { assets, clock, timers } from '#engine';
import { answers, clearStage, headless, pass, tap, watchSockets } from '#engine/testing';
import { GetHistoryChatMsg as From, JoinChatTypeAck as FromAck, SendChatMsg } from '#messages/chat';
import { LoginSuccessAck } from '#messages/gateway';
import type { NetCloseCode } from '#net/socket/net-consts';
import { rnd } from '#rules/random-util';
import { XorShift } from '#rules/xor-shift';
import { MINUTE, SECOND } from '#schema/times';
import { PopManagerNew } from '#ui/dialog';
import { dialogLayer } from '#ui/testing';
import type { Failure } from '../../../server/frame/failures';
import { type GameServer, startServer } from '../../../server/server';
import type { Feature } from '../../../server/services/feature';
import { TestPlayer, testFolder } from '../../../server/testing';
import { DialogConfirmTip } from '../confirm/dialog-confirm-tip';
import confirmTip from '../confirm/dialog-confirm-tip.prefab';
import loading from '../loading/game-loading.prefab';
import { NetDataMgrBase, socketUrl } from './net-data-mgr-base';

/** The long run: `CHAOS_MINUTES=60 CHAOS_SEED=7 npx vitest run chaos`. */
const MINUTES = Number(process.env.CHAOS_MINUTES ?? 4);
const SEED = Number(process.env.CHAOS_SEED ?? 1);
/** How many messages each client sends and gets. They fall due evenly, so after an outage hundreds come at once. */
const MESSAGES = Math.round((20_000 * MINUTES) / 60);
const ROUTE = '/gateway/ws_planet';

const machine = headless();
await assets.open('content/resources.json');
await I18n.instance.init();
assets.prefabs = {
  [ResConfig.gameLoading.path]: async () => ({ default: loading }),
  [ResConfig.confirmTipPop.path]: async () => ({ default: confirmTip }),
};
for (const level of ['Warn', 'Error'] as const) vi.spyOn(Log, level).mockImplementation(() => {});

let server: GameServer;
/**
 * The date on which the run began. `due` and the times in each `story` count from it.
 */
let start = 0;
/** Every message that came out of order. Client and server ask where to go on only after a greeting, and never else. */
let disorder: string[] = [];
/**
 * The server is looked up at each call, because a restart puts a new one in its place.
 */
const traffic = watchSockets(() => server.gateway.traffic());
// The server is started with a stopped clock, so this is what moves its time: each frame adds the
// milliseconds from the frame's rounded start to the current date.
clock.on('beforeUpdate', (seconds) => server.clock.advance(machine.date() - Math.round(machine.time - seconds * 1000)));

/**
 * How many messages should have left each side by now. In a run of 4 minutes `MESSAGES` is 1333,
 * so after one minute this gives floor(333.25) = 333.
 */
const due = () => Math.min(MESSAGES, Math.floor(((machine.date() - start) / (MINUTES * MINUTE)) * MESSAGES));
const numbered = (number: number) => new SendChatMsg({ content: `${number}` });

const counting: Feature = ({ sockets, store, timers }) => {
  // Kept in the store and not in a variable, so that the counts outlive a restart on the same data
  // folder.
  const heard = store.table<number>('heard');
  sockets.on('planet', From, ({ sendTime: from }, connection) => {
    // Belongs to this one greeting: it begins at the count the client has named, so what got lost
    // on an earlier connection is sent again.
    let sent = from;
    timers.every(0.5 * SECOND, connection, () => {
      while (sent < due()) connection.send(numbered(sent++));
    });
    return new FromAck({ seenTime: heard.get(connection.uid) ?? 0 });
  });
  sockets.on('planet', SendChatMsg, ({ content }, { uid }) => {
    // The count before this message is the number it must carry. After 0 to 4 the count is 5, so a
    // repeated 4 or an early 6 is noted as disorder.
    const count = heard.update(uid, (before = 0) => before + 1);
    if (content !== `${count - 1}`) disorder.push(`${content} of ${uid} in place of ${count - 1}`);
  });
};

class Counter extends NetDataMgrBase {
  /** Each status with its time. */
  readonly story: string[] = [];
  /**
   * Also the number expected next. It stays through reconnects, as the server is asked to go on
   * from here.
   */
  heard = 0;
  /** The three clients share one screen, so they take turns with the question. */
  question?: () => void;
  /**
   * The next number to send, or undefined while the server hasn't yet said how many it has heard.
   * `sendDue` does nothing until then.
   */
  private sent?: number;
  protected override _defaultWs = socketUrl('/ws_planet');

  constructor(
    readonly uid: string,
    readonly token: string,
  ) {
    super();
    this._netStatusChangeCbs.push((status) => {
      this.story.push(`${machine.date() - start} ${status}`);
      this.sent = undefined;
    });
  }

  override async getToken(): Promise<string> {
    return this.token;
  }

  sendDue(): void {
    // Nobody waits for these sends. What gets lost is sent again once `seenTime` has set `sent`
    // back.
    while (this.sent !== undefined && this.sent < due()) void this._net!.sendMsg(numbered(this.sent++));
  }

  protected override registerNetMsg(): void {
    const net = this._net!;
    net.setStatusChangeCB(this.onNetStatusChange);
    net.onMsg(this, () => net.sendMsg(new From({ sendTime: this.heard })), LoginSuccessAck);
    net.onMsg(this, ({ seenTime }) => Object.assign(this, { sent: seenTime }), FromAck);
    net.onMsg(this, this.hear, SendChatMsg);
  }

  protected override showKick(code: NetCloseCode): void {
    // Put off until `play` calls it, which handles one client's question per step.
    this.question = () => super.showKick(code);
  }

  private hear({ content }: SendChatMsg): void {
    if (content !== `${this.heard}`) disorder.push(`${content} for ${this.uid} in place of ${this.heard}`);
    this.heard++;
  }
}

const mishaps: Failure[] = [
  { socket: 'cut' },
  { socket: 'silent' },
  { socket: 'refuse', times: 3 },
  { socket: 'close', code: 4000 },
  { socket: 'drop', times: 2 },
  { socket: 'delay', delay: 4 * SECOND, times: 2 },
  ...(['drop', 'swap', 'repeat', 'delay'] as const).flatMap((socket): Failure[] => [
    { socket, delay: 0.7 * SECOND },
    { socket, delay: 0.7 * SECOND, times: 5 },
    { socket, delay: 0.7 * SECOND, way: 'up' },
  ]),
];

async function chaos(seed: number): Promise<string[][]> {
  const dice = new XorShift([seed, 2, 3, 4]);
  const data = testFolder();
  // Each start gets the same data folder and the client's current date, so a restarted server goes
  // on where the last one stopped.
  const serve = (port?: number) =>
    startServer({ port, data, features: [counting], clock: { time: machine.date(), stopped: true } });
  machine.time = Date.parse('2026-01-05T10:00');
  start = machine.date();
  disorder = [];
  server = await serve();
  machine.origin = server.address;
  const layer = dialogLayer();
  const clients: Counter[] = [];
  for (const name of ['ann', 'bob', 'cat']) {
    const { uid, token } = await TestPlayer.enter(server, name);
    clients.push(new Counter(uid, token));
  }
  for (const client of clients) await client.initNet(client.token);

  async function play(seconds: number): Promise<void> {
    // Steps of half a second. A question takes another half second, so a call can last longer than
    // `seconds`.
    for (let left = seconds * 2; left > 0; left--) {
      for (const client of clients) client.sendDue();
      await answers();
      await pass(0.5);
      const asked = clients.find(({ question }) => question);
      if (!asked) continue;
      asked.question!();
      asked.question = undefined;
      // The loading dialog of the other clients would take the tap.
      await pass(0.5);
      PopManagerNew.instance.close(ResConfig.gameLoading);
      tap(layer.getBelow(DialogConfirmTip)!.ok.node);
    }
  }

  for (let restarts = 0; due() < MESSAGES; await play(rnd(dice, 1, 6))) {
    // With 1333 messages the step is 666.5, so the server restarts once 333.25 and once 999.75 are
    // passed. The next mark, 1666.25, is beyond the end.
    if (due() > (restarts + 0.5) * Math.min(MESSAGES / 2, 3000)) {
      await server.close();
      // Every other time the server is away for longer than the clients try.
      await play(restarts++ % 2 ? 35 : 4);
      // The same port again, since the clients go on trying the old address.
      server = await serve(Number(new URL(machine.origin).port));
    }
    const { uid } = clients[rnd(dice, clients.length - 1)]!;
    // A mishap's own `times` comes later in the object and wins over the 1.
    server.failures.set({ [`${ROUTE} ${uid}`]: { times: 1, ...mishaps[rnd(dice, mishaps.length - 1)] } });
    await answers();
  }
  // Only the next greeting shows that the last messages of a connection are missing.
  server.failures.set({ [ROUTE]: { socket: 'cut' } });
  // Emptied at once, so that the new attempts get through.
  server.failures.set({});
  await play(40);

  expect(disorder).toEqual([]);
  const heardByServer = clients.map(({ uid }) => server.store.table('heard').get(uid));
  // Three counts by the clients and three by the server. Both directions carry the same number of
  // messages.
  expect([...clients.map(({ heard }) => heard), ...heardByServer]).toEqual(Array(6).fill(MESSAGES));
  for (const client of clients) client.closeNet();
  await answers();
  // Once the clients have closed, no socket, connection, timer or dialog may remain.
  expect([traffic.size, server.sockets.of('planet'), timers.size, layer.children]).toEqual([0, [], 0, []]);
  await server.close();
  clearStage();
  return clients.map(({ story }) => story);
}

test(
  'through every kind of failure each message comes once and in order, and a seed repeats the run',
  async () => {
    const stories = await chaos(SEED);
    // A line such as "1500 3" holds the time and the status, and the second part is taken.
    const statuses = new Set(stories.flat().map((line) => line.split(' ')[1]));
    // Connecting, connected, dropped, timed out, closed by the server, a frame lost.
    expect([...statuses].sort().join('')).toBe('123579');
    expect(await chaos(SEED)).toEqual(stories);
  },
  MINUTES * MINUTE,
);
