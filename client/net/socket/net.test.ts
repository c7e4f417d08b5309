/*
 * Drives `Net` with its timers and frame handling on a headless machine, where the test moves the
 * clock by hand. Each socket that opens is a `Line`, which records what is sent and lets the test
 * play the server. `connector` and `connected` build a `Net` whose statuses and messages land in
 * arrays. `line()` gives the latest socket, so a test that needs an older one must keep it. Times
 * count from the start of each test.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { Log } from '#core/log';
import { player } from '#core/player/player';
import { type Closing, clock, type SocketEvents, timers } from '#engine';
import { headless, pass, run } from '#engine/testing';
import { QuitChatType } from '#messages/chat';
import { ChatConnectSuccess, HeartBeatAckInfo, PlanetChatHeartBeat } from '#messages/gateway';
import { UserCloseConnectNtfInfo as Note } from '#messages/world';
import { packPush, readSocket } from '#schema/frame';
import { ServerBackEvent } from '../doubt';
import { Net } from './net';
import { NetStatus } from './net-consts';

const { Connecting, Disconnect, Kicked, TimeOut, MessageLost, ServerClose, ServerFull } = NetStatus;
const machine = headless();

let start = 0;
/**
 * Rounded to hundredths, so that sums of steps such as 2.1 s can be compared exactly.
 */
const seconds = () => Math.round((clock.time - start) * 100) / 100;

/** A socket of the machine that does nothing by itself: the test says when it opens, fails and hears something. */
class Line {
  readonly madeAt = seconds();
  readonly sent: { at: number; opcode: number; sequence?: number }[] = [];
  closed?: { at: number; code: number };

  constructor(
    readonly address: string,
    readonly tells: SocketEvents,
  ) {}

  get beats(): number[] {
    return this.sent.filter(({ opcode }) => opcode === 1001).map(({ at }) => at);
  }

  send(frame: Uint8Array): void {
    this.sent.push({ at: seconds(), ...readSocket(frame)! });
  }

  close({ code }: Closing): void {
    // Keeps the first close only. No notice goes back to `Net`, which has to end the attempt
    // without one.
    this.closed ??= { at: seconds(), code };
  }

  /** Fails as in a browser, which tells an error first. */
  fails(code = 1006): void {
    // This alone ends the attempt, without a code. The close after it counts only if its code says
    // that the server has sent the client away.
    this.tells.error(new Error('refused'));
    this.drops(code);
  }

  drops(code = 1006): void {
    this.tells.close({ code, reason: '' });
  }

  /**
   * All answers carry number 0 and stand outside the order of the numbered frames, so each one
   * counts.
   */
  acks(): void {
    this.tells.message(packPush(new HeartBeatAckInfo(), 0));
  }

  /**
   * The message holds the full number, the frame only its low 8 bits: 257 travels with sequence 1,
   * but a handler would hear 257.
   */
  brings(...numbers: number[]): void {
    for (const number of numbers) this.tells.message(packPush(new Note({ closeType: number }), number & 255));
  }
}

let lines: Line[];
const line = () => lines.at(-1)!;
const upTo = (end: number, from = 0) => Array.from({ length: end - from }, (_, at) => from + at);

function connector() {
  const net = new Net();
  const statuses: NetStatus[] = [];
  const heard: number[] = [];
  net.init('ws://gate/ws', 'a+b');
  net.setStatusChangeCB((status) => statuses.push(status));
  net.onMsg(heard, ({ closeType }) => heard.push(closeType), Note);
  net.connect(1069);
  return { net, statuses, heard };
}

function connected() {
  const all = connector();
  line().tells.open();
  // Emptied in place, because the listener goes on pushing into this same array.
  all.statuses.length = 0;
  return all;
}

/** Lets time pass on a connection whose server answers its heartbeats. */
function live(time: number): void {
  for (let left = time; left > 0; left--) {
    // Heartbeats go out every 2 s, so about every second answer finds none waiting and leaves
    // `heardUntil` as it is.
    run(1);
    line().acks();
  }
}

beforeEach(() => {
  lines = [];
  start = clock.time;
  machine.openSocket = (address, events) => lines[lines.push(new Line(address, events)) - 1]!;
  for (const level of ['Warn', 'Error', 'Assert'] as const) vi.spyOn(Log, level).mockImplementation(() => {});
});
afterEach(() => {
  // The connectors of a finished test would otherwise go on retrying and add lines to the next
  // test.
  timers.clear();
  vi.restoreAllMocks();
});

test('everything is asked anew after a connection that ended before its last message was dealt with', () => {
  const asks: number[] = [];
  const ask = () => asks.push(seconds());
  ServerBackEvent.on(ask);
  // The rounds start at 0, 2, 5 and 11 s, and the event follows a doubtful end by 1 s. The first
  // two close at 0 and 3 s, before any heartbeat was answered. In the third, the answer at 7 s
  // covers the message sent at 5 s. The last message doesn't count as sent.
  for (const [wait, message] of [
    [0, new PlanetChatHeartBeat()],
    [1, new PlanetChatHeartBeat()],
    [4, new PlanetChatHeartBeat()],
    [0, new QuitChatType()],
  ] as const) {
    const { net } = connected();
    net.sendMsg(message);
    live(wait);
    net.close();
    run(2);
  }
  ServerBackEvent.off(ask);
  expect(asks).toEqual([1, 4]);
});

describe('the heartbeat', () => {
  // The limit of 4 s runs from the oldest heartbeat without an answer. In the last row that of 2 s
  // would end the line at 6 s, but the answer at 5 s cancels it; the next limit starts with the
  // heartbeat of 6 s and ends at 10 s. A delay is half the way there and back: 100 ms give 50.
  test.each([
    ['no answer', [], [2, 4], 6, 999],
    ['an answer after 100 ms each', [2.1, 4.1, 6.1, 8.1, 10.1], [2, 4, 6, 8, 10], undefined, 50],
    ['one answer at 5 s', [5], [2, 4, 6, 8], 10, 999],
  ])('with %s', (_, acks, beats, end, delay) => {
    connected();
    // Kept, because a line that times out at 6 s is followed by a new one at 7 s.
    const first = line();
    for (const at of [...acks, 10.5]) {
      run(at - seconds());
      if (at < 10.5) first.acks();
    }
    expect(first.beats).toEqual(beats);
    expect(first.closed).toEqual(end && { at: end, code: 3001 });
    expect(player.netDelay).toBe(delay);
  });

  test('a dead line is given up at once, and its late notice is no second drop', () => {
    const { statuses } = connected();
    run(6);
    expect(statuses).toEqual([Disconnect]);
    lines[0]!.drops(3001);
    run(1);
    // Taken for the new attempt, this code would leave the connector kicked.
    lines[0]!.drops(4001);
    expect([statuses, line().madeAt]).toEqual([[Disconnect, Connecting], 7]);
  });

  test('goes on when all other handlers are removed', () => {
    const { net, heard } = connected();
    // If the heartbeat's own handler went too, no answer would be heard and the line would close
    // after 6 s.
    net.offWithoutHearBeat();
    line().brings(0);
    live(20);
    expect([heard, line().closed]).toEqual([[], undefined]);
  });
});

describe('connecting', () => {
  // The second `connect` is ignored, as one is under way. The retry at 1 s still has type 0,
  // because no attempt has opened yet; the one at 3 s has type 1. Code 4001 ends the session, so
  // the last attempt is a first one again, and keeps the build number.
  test('the address tells token, build, and whether the connection takes the place of one that dropped', () => {
    const { net } = connector();
    net.connect();
    line().fails();
    run(1);
    line().tells.open();
    line().drops();
    run(2);
    line().drops(4001);
    net.connect();
    const query = (type: number) => `?token=a+b&login_type=${type}&bn=1069&misc_type=%7B%22isReliable%22%3Atrue%7D`;
    expect(lines.map(({ address }) => address)).toEqual([0, 0, 1, 0].map((type) => `ws://gate/ws${query(type)}`));
  });

  // The waits are 1, 2, 2, 3, 3, 4, 5 and 10 s. An attempt without an answer takes another 10 s
  // before it fails, so the second comes at 1 + 10 + 2 = 13 s.
  test.each([
    ['fail', () => line().fails(), [1, 3, 5, 8, 11, 15, 20, 30]],
    ['never answer', () => {}, [1, 13, 25, 38, 51, 65, 80, 100]],
  ])('eight attempts that %s follow a drop', (_, answer, times) => {
    const { net, statuses } = connected();
    line().drops();
    for (let left = 150; left > 0; left--) {
      run(1);
      if (line().madeAt === seconds()) answer();
    }
    expect(lines.slice(1).map(({ madeAt }) => madeAt)).toEqual(times);
    expect(statuses).toEqual([Disconnect, ...times.flatMap(() => [Connecting, Disconnect]), TimeOut]);
    net.resetConnect('ws://other', 'c');
    net.connect();
    line().fails();
    run(1);
    // The first line, eight retries, the new connection and its own retry make 11. That last one
    // comes only because the count was reset.
    expect([lines.length, line().address]).toEqual([11, expect.stringContaining('ws://other?token=c&')]);
  });

  test('a socket that cannot be made is a drop, and its error is logged without the token', async () => {
    machine.openSocket = (address) => {
      throw new Error(`${address} is invalid`);
    };
    const { statuses } = connector();
    // The failure reaches the connector through promises, so time has to pass with an `await`.
    await pass(1.5);
    expect(statuses).toEqual([Connecting, Disconnect, Connecting, Disconnect]);
    expect(`${vi.mocked(Log.Warn).mock.calls}`).toContain('token=***&');
  });

  // The retry at 1 s has used up the first wait, so a drop after 4 s gets the second, 2 s. Once
  // the connection has held for 10 s the count is back at 0, and the wait at 1 s.
  test.each([
    [4, 2],
    [10, 1],
  ])('after a connection that held for %i s the wait is %i s', (held, wait) => {
    connected();
    line().drops();
    run(1);
    line().tells.open();
    live(held);
    line().drops();
    run(5);
    expect(line().madeAt).toBe(1 + held + wait);
  });

  test.each([
    [4000, ServerClose],
    [4001, Kicked],
    [4002, ServerFull],
  ])("the server's code %i ends the connection, also after an error", (code, status) => {
    const [plain, late] = [connected(), connected()];
    lines[0]!.drops(code);
    lines[1]!.fails(code);
    // The error alone plans a retry after 1 s. The server's code must cancel it, or a third line
    // would appear.
    run(60);
    expect([plain.statuses, late.statuses, lines.length]).toEqual([[status], [Disconnect, status], 2]);
  });

  test('a connector that is closed while it connects closes its socket, and hears no more', () => {
    const { net, statuses } = connector();
    net.close();
    expect(line().closed).toEqual({ at: 0, code: 3002 });
    line().tells.open();
    line().fails();
    run(60);
    // The listener hears nothing of a close from its own side. An opening that still counted would
    // show as heartbeats in `sent`.
    expect([statuses, lines.length, line().sent]).toEqual([[Connecting], 1, []]);
  });

  test.each([
    ['closes', (net: Net) => net.close(), 1],
    ['connects', (net: Net) => net.connect(), 2],
  ])('a listener that %s at a drop has the last word', (_, act, count) => {
    const { net } = connected();
    net.setStatusChangeCB((status) => status === Disconnect && act(net));
    line().drops();
    // Less than the 10 s after which an unanswered attempt fails and brings a further line.
    run(9);
    expect(lines).toHaveLength(count);
  });

  test('two connectors keep their own times, numbers and handlers', () => {
    const one = connected();
    run(1);
    const other = connected();
    const [first, second] = lines;
    // Frame 1 waits for frame 0 of its own line. The 0 on the other line must not release it.
    first!.brings(1);
    second!.brings(0);
    for (let left = 10; left > 0; left--) {
      run(1);
      second!.acks();
      // Cancels the timers of this connector only: the other still beats at 9 and 11 s.
      if (seconds() === 8) one.net.close();
    }
    expect([first!.beats, first!.closed?.at, one.heard]).toEqual([[2, 4], 6, []]);
    expect([second!.beats, other.statuses, other.heard]).toEqual([[3, 5, 7, 9, 11], [], [0]]);
  });
});

describe('frames', () => {
  test('each opening numbers messages anew, except heartbeats; without a connection they are dropped', async () => {
    const { net } = connected();
    const send = () => net.sendMsg(new PlanetChatHeartBeat());
    await send();
    run(2);
    for (const _ of upTo(256)) await send();
    // The second 0 is the heartbeat of 2 s, which takes no number. The last 0 follows 255.
    expect(line().sent.map(({ sequence }) => sequence)).toEqual([0, 0, ...upTo(256, 1), 0]);
    line().drops();
    run(1);
    await send();
    line().tells.open();
    await send();
    expect(line().sent).toMatchObject([{ sequence: 0 }]);
  });

  // Sequences wrap after 255, so an old frame kept by mistake would be delivered in the next
  // round: a second 0 in place of 256. In the last row 256 and 257 would pass for the missing 0
  // and 1, so the line must be given up before they come.
  test.each([
    ['early frames wait', [1, 2, 0, 4], [0, 1, 2], false],
    ['a frame that comes twice is not taken for one of the next round', [0, 0, ...upTo(256, 1), 257], upTo(256), false],
    ['a frame that is 128 behind is dropped', [...upTo(128), 0, ...upTo(256, 128)], upTo(256), false],
    ['126 frames may wait', [...upTo(127, 1), 0], upTo(127), false],
    ['127 frames may not wait', [...upTo(128, 1), 0], [], true],
    ['a burst behind two gaps does not fill them', upTo(300, 2), [], true],
  ])('%s', (_, numbers, delivered, isLost) => {
    const { heard, statuses } = connected();
    line().brings(...numbers);
    expect([heard, statuses]).toEqual([delivered, isLost ? [MessageLost] : []]);
  });

  test.each([
    ['a second frame comes 3 s after the first', 3, [2], 3003],
    ['a second frame comes a little sooner', 2.95, [2], undefined],
    ['the missing frame comes, however late', 5, [0, 2], undefined],
  ])('a frame is missing, and %s', (_, wait, numbers, code) => {
    const { heard } = connected();
    line().brings(1);
    // No wait may reach 6 s, where the unanswered heartbeat would close the line.
    run(wait);
    line().brings(...numbers);
    expect(line().closed?.code).toBe(code);
    if (!code) return;
    run(1);
    line().tells.open();
    // Frames 1 and 2 of the old line must not follow this one, so the new connection needs an
    // empty order.
    line().brings(0);
    expect(heard).toEqual([0]);
  });

  test('broken frames, unknown messages and a handler that throws don’t hold up the others', () => {
    const report = vi.spyOn(analytics, 'reportTACommon');
    const { net, heard } = connected();
    const broken = vi.fn(() => {
      throw new Error('broken');
    });
    net.onMsg(null, broken, ChatConnectSuccess, true);
    for (const stump of [[3], [3, 1]]) line().tells.message(new Uint8Array(stump));
    line().brings(2);
    // Frame 0 releases all three. The handler is removed before its only call, so its error can't
    // keep it, and frame 1 finds none; frame 2 still arrives.
    for (const sequence of [1, 0]) line().tells.message(packPush(new ChatConnectSuccess(), sequence));
    expect([heard, broken.mock.calls.length]).toEqual([[2], 1]);
    expect(report.mock.calls).toEqual([0, 1].map((action) => ['world_net_err', { action }]));
  });

  test('a second handler replaces the first, is called on its caller, and goes with it', () => {
    const { net, heard } = connected();
    const second = vi.fn();
    net.onMsg(second, second, Note);
    net.offMsgByCaller(heard);
    line().brings(0);
    net.offMsgByCaller(second);
    line().brings(1);
    expect([heard, second.mock.contexts]).toEqual([[], [second]]);
  });
});

describe('a request', () => {
  const question = new PlanetChatHeartBeat();

  test('gets the next answer that fits, which the handler hears too', async () => {
    const { net, heard } = connected();
    const asked = [({ closeType }: Note) => closeType === 2, undefined, undefined].map((isAnswer) =>
      net.request(question, Note, { isAnswer }),
    );
    // Each answer serves one request, the oldest that it fits: the first request passes over 0 and
    // 1, which go to the other two.
    line().brings(0, 1);
    net.offMsg(Note);
    line().brings(2);
    expect((await Promise.all(asked)).map(({ closeType }) => closeType)).toEqual([2, 0, 1]);
    expect(heard).toEqual([0, 1]);
  });

  test('whose answer comes when nobody waits any more has everything asked anew', async () => {
    const { net } = connected();
    const asks = vi.fn();
    onTestFinished(ServerBackEvent.on(asks)!);
    // The timeout is expected here; unhandled, the rejection would fail the run.
    net.request(question, Note).catch(() => {});
    live(11);
    expect(asks).not.toHaveBeenCalled();
    for (const late of [0, 1]) {
      line().brings(late);
      // Gives the delayed event time to come. The second message is no late answer any more, so it
      // asks nothing.
      live(2);
    }
    expect(asks).toHaveBeenCalledOnce();
  });

  test.each([
    ['timeout', () => live(10)],
    ['dropped', () => line().drops()],
    ['closed', (net: Net) => net.close()],
  ])('fails as %s, and takes no later answer', async (reason, happen) => {
    const { net } = connected();
    const asked = net.request(question, Note);
    happen(net);
    await expect(asked).rejects.toMatchObject({ reason });
    const next = net.request(question, Note).catch((error) => error.reason);
    line().brings(0);
    // After a timeout the line is still open, and the frame answers the new request. In the other
    // cases that request fails before anything is sent.
    expect(await next).toEqual(reason === 'timeout' ? new Note({ closeType: 0 }) : 'offline');
  });

  test('that claims something fails as soon as the line drops, if the player has left', async () => {
    const { net } = connected();
    const failed = vi.fn();
    net.request(question, Note, { isClaim: true }).catch(({ reason }) => failed(reason));
    net.leave();
    line().drops();
    // Shorter than the 5 s that `leave` grants a claim, so the failure can only come from the
    // drop.
    await pass(1);
    expect(failed).toHaveBeenCalledWith('closed');
  });
});
