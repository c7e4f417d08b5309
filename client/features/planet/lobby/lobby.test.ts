/*
 * Plays the lobby from the outside: the tests tap and read the screen as a player would, change
 * the guild directly on the test server, and compare the two. All of them share one running game.
 * Usually `seated` puts the members on known seats, `entersLobby` or `arrives` opens the lobby,
 * and `expectAsOnServer` checks at the end that the screen has caught up. Time is moved on with
 * `pass`, so the seconds in a test are tied to the delays of the lobby.
 */
import { expect, test } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { Component, stage } from '#engine';
import { pass, until } from '#engine/testing';
import { EChatChannelT, SendChatMsgAck } from '#messages/chat';
import { EJob } from '#messages/planet';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { CostumeKeeper } from '#ui/reward/keepers';
import { move } from '../../../../server/features/planet/lobby';
import { expel } from '../../../../server/features/planet/members';
import { memberOf } from '../../../../server/services/guilds/guild';
import { freeResidents } from '../../../../server/services/guilds/prepared';
import { holdFiles } from '../../../testing/hold-files';
import { ChatMsgUpdateEvent } from '../../chat/chat.api';
import { Planet, PlanetLobbyQueue } from '../planet.api';
import { seatAt } from '../room/seats';
import { PlanetLobbyMemberItem } from './planet-lobby-member-item';
import { PlanetLobbyState } from './planet-lobby-state';
import { arrives, entersLobby, joinsGuild, type Visit } from './testing';

const game = await playing();
const { server, uid, taps, sees, isSeen, shown, texts, toasts } = game;

const ROUTE = '/gateway/ws_planet';
const state = () => shown(PlanetLobbyState);
const guild = () => server.guilds.of(uid)!;
const others = () => guild().members.flatMap((member) => (member.uid === uid ? [] : member.uid));
const ownTable = () => memberOf(guild(), uid)!.table;
const placeOf = (id: string) => {
  // Rounded, because a mibo's place after a walk need not be a whole number, while the tests
  // compare it exactly.
  const { x, y } = state().memberMap.get(id)!.node;
  return { x: Math.round(x), y: Math.round(y) };
};

/** The player sits first at table 1, and the others fill table 2 and then 3. */
function seated(visit: Visit): void {
  joinsGuild(game, visit);
  server.guilds.changeMember(uid, { table: 1, seat: 1 });
  // In a guild of twelve, the others 0 to 5 fill table 2, and 6 to 10 take the seats 1 to 5 of
  // table 3. One seat is then left there, on which the test of the full table relies.
  for (const [at, other] of others().entries()) {
    server.guilds.changeMember(other, { table: 2 + Math.floor(at / 6), seat: 1 + (at % 6) });
  }
}

/** Each member has one mibo, on the seat that the server has for them. */
function expectAsOnServer(): void {
  const { members } = guild();
  expect(stage.root.getAllBelow(PlanetLobbyMemberItem)).toHaveLength(members.length);
  expect(members.map((member) => placeOf(member.uid))).toEqual(members.map(({ table, seat }) => seatAt(table, seat)));
  expect(texts()).toContain(`(${members.length}/20)`);
}

/**
 * Gives the counts in a fixed order, the guild's own dots first and the chat's second, so `[3, 0]`
 * means three for the guild and none for the chat.
 */
const dots = () =>
  (['planetInfo', 'chat'] as const).map((name) => RedDotManager.instance.getRedDotCount(`game,planet,${name}`));

const bubbles = () => texts(state().node.find('bubbles')!);

/**
 * Breaks the connection once and waits until the lobby has recovered. The sign of that is a
 * different object for the player's own mibo, since the reconnected lobby makes a new one.
 */
async function drop(): Promise<void> {
  const before = state().ownMibo;
  server.failures.set({ [ROUTE]: { socket: 'cut', times: 1 } });
  await until(() => expect(state().ownMibo === before).toBe(false));
}

test("the player's mibo walks at once; the server hears only of the last table, a second after the walk", async () => {
  seated({ size: 8 });
  await entersLobby(game);
  await taps('table-3');
  await pass(0.2);
  await taps('table-4');
  await until(() => expect(placeOf(uid)).toEqual(seatAt(4, 1)));
  // These two waits enclose the delay: 0.8 seconds after the arrival the server still has table 1,
  // and at 1.2 it has table 4.
  await pass(0.8);
  expect(ownTable()).toBe(1);
  await pass(0.4);
  expect(ownTable()).toBe(4);
  expectAsOnServer();
});

test('a full table is refused at once; if it fills meanwhile, the server refuses and the mibo walks back', async () => {
  seated({ size: 12 });
  await entersLobby(game);
  await taps('table-2');
  expect([toasts, placeOf(uid)]).toEqual([['该桌已满'], seatAt(1, 1)]);
  await taps('table-3');
  // While the player is still walking, another member takes seat 6, the last free one at table 3.
  // The lobby let the walk begin, so this refusal has to come from the server.
  move(server, others()[0]!, { table: 3, seat: 6 });
  await pass(4);
  expect(toasts).toEqual(['该桌已满', '桌子已满']);
  expectAsOnServer();
});

test('the lobby shows who joins, moves, leaves or changes costume, and a tap on a mibo opens its card', async () => {
  seated({ size: 4 });
  await entersLobby(game);
  const [walker, leaver, dandy] = others() as [string, string, string];
  server.guilds.add(guild().id, freeResidents(server, 1, 'late')[0]!);
  move(server, walker, { table: 4, seat: 5 });
  expel(server, leaver);
  await pass(2);
  expectAsOnServer();

  server.costumes.change(uid, (wardrobe) => Object.assign(wardrobe, { worn: 7 }));
  await until(() => expect(state().ownMibo!.miboSpine.skinName).toBe(use(CostumeKeeper)!.getSkinName(7)));

  await taps(state().memberMap.get(dandy)!.touchZoonBtn.node);
  await sees(server.cards.of(dandy)!.name);
});

test.each([
  [EJob.Admin, '您的身份已发生变化'],
  [EJob.Chief, '您已成为球长'],
])('a member who got job %i while away is told once, at the next visit', async (job, words) => {
  seated({ size: 3 });
  server.guilds.setJob(uid, job);
  await entersLobby(game);
  // The reconnection brings the guild's data a second time. Still having one toast afterwards
  // shows that the news isn't repeated.
  await drop();
  expect(toasts).toEqual([words]);
});

test('a member in the lobby is told of a new job at once, and a former manager loses the red dots', async () => {
  seated({ size: 3, job: 'chief', applicants: 2 });
  await entersLobby(game);
  // Two applicants and this piece of unseen furniture make the three dots expected below.
  use(Planet)!.recordNoWatchFurniture(10_001);
  expect(dots()).toEqual([3, 0]);
  server.guilds.setJob(others()[0]!, EJob.Chief);
  await sees('您的身份已发生变化');
  expect([toasts.length, dots()]).toEqual([1, [0, 0]]);
  use(Planet)!.markFurnitureSeen(10_001);
});

test.each([
  [1, [], 0],
  [3, [140, 140], 2],
  [10, [140, 140, 140, 140, 140, 140, 300, 300, 300], 3],
])('a newcomer among %i is greeted from the rings %j by %i, then all sit down', async (size, rings, speakers) => {
  seated({ size, isNew: true, job: size === 1 ? 'chief' : 'member' });
  await arrives(game);
  await pass(4);
  // Distances from the newcomer in the middle, rounded to tens, so 143 counts as 140. The plain
  // `sort` below compares them as text, which gives the right order only while all have three
  // digits.
  const radii = others().map((other) => Math.round(Math.hypot(placeOf(other).x, placeOf(other).y) / 10) * 10);
  expect([placeOf(uid), radii.sort()]).toEqual([{ x: 0, y: 0 }, rings]);
  // Counts different texts, so two members with the same greeting would count as one.
  expect(new Set(bubbles()).size).toBe(speakers);
  // Tapped during the welcome, when it must have no effect: the player is still at table 1 at the
  // end.
  await taps('table-4');
  await pass(3.5);
  // By now the walk back to the tables has begun.
  if (size > 1) move(server, others()[0]!, { table: 4, seat: 2 });
  expect(isSeen('玩法选择')).toBe(false);
  await sees('欢迎来到小星球，和伙伴们一起游戏');
  await pass(1);
  expect(ownTable()).toBe(1);
  expectAsOnServer();
  await taps('panel/close');
});

test('a drop during the welcome ends it: the bars come, and everybody can move again', async () => {
  seated({ size: 8, isNew: true });
  await arrives(game);
  await pass(2);
  await drop();
  await taps('panel/close');
  // The same tap that is ignored during the welcome must work now, so the drop has to have ended
  // it.
  await taps('table-4');
  await pass(3);
  expect([ownTable(), isSeen('welcome-light'), isSeen('玩法选择')]).toEqual([4, false, true]);
  expectAsOnServer();
});

test('a guide that loads slowly is shown once, even if the line drops meanwhile', async () => {
  // Takes `resolve` out of the promise, so that the test itself decides when the guide's files
  // arrive.
  let arrive = () => {};
  const isHere = new Promise<void>((resolve) => (arrive = resolve));
  holdFiles(async (address) => /planet-guide/.test(address) && isHere);
  seated({ size: 1, isNew: true });
  await arrives(game);
  await until(() => PopManagerNew.instance.isPopExist(ResConfig.planetGuidePop));
  await drop();
  arrive();
  await taps('dialog-planet-guide/panel/close');
  // Leaves time for a second guide to turn up, in case the reconnection had asked for one as well.
  await pass(8);
  expect(isSeen('dialog-planet-guide')).toBe(false);
});

test('after a drop, and after a restart of the server, the lobby shows what has changed meanwhile', async () => {
  seated({ size: 19 });
  await entersLobby(game);
  // The settings stay open across the reconnection, and closing them further down proves that they
  // outlived it.
  await taps('set_btn');
  server.failures.set({ [ROUTE]: { socket: 'silent', times: 1 } });
  expel(server, others()[3]!);
  await drop();
  expectAsOnServer();
  await taps('panel/close');

  const before = state().ownMibo;
  await server.restart();
  await until(() => expect(state().ownMibo === before).toBe(false));
  expectAsOnServer();
});

test("players who don't reconnect or are removed land in the hall; a removal puts out the guild's dots", async () => {
  seated({ size: 3, job: 'admin', applicants: 1 });
  await entersLobby(game);
  server.failures.set({ [ROUTE]: { socket: 'close', code: 4001, times: 1 } });
  await taps('取消');
  await sees('main/guild');
  await pass(2);

  await entersLobby(game);
  server.guildChat.say(others()[0]!, '保重');
  // One applicant and one unread message give one dot each, so the zeros after the removal mean
  // that both kinds were put out.
  await until(() => expect(dots()).toEqual([1, 1]));
  expel(server, uid);
  await taps('确定');
  await sees('main/guild');
  expect([server.sockets.of('planet'), dots()]).toEqual([[], [0, 0]]);
});

test('what members write stands over their mibos for five seconds, unchanged and within the screen', async () => {
  seated({ size: 8 });
  await entersLobby(game);
  const [first, , , atTheEdge] = others() as [string, string, string, string];
  // The tags are part of what the member wrote and must appear as typed, not as bold text.
  const long = '<b>今天</b>的第二关好难，差三块就过了';
  for (const [speaker, words] of [
    [first, '一'],
    [first, '二'],
    [atTheEdge, long],
  ] as const)
    server.guildChat.say(speaker, words);
  await pass(1);
  expect(bubbles()).toEqual(['二', long]);
  const { x, width } = state().node.find(`bubbles/chat_bubble_${atTheEdge}/bg`)!.worldBox;
  // The speaker sits near the side, so the bubble is moved inwards: with a width of 360 its right
  // edge ends at 750, and its left edge at 390.
  expect([Math.round(x + width), Math.round(width)]).toEqual([750, 360]);
  await drop();
  await pass(1);
  // An answer without a new message doesn't repeat the last one.
  ChatMsgUpdateEvent.emit(SendChatMsgAck.AckCode.Success, EChatChannelT.Planet);
  expect(bubbles()).toEqual([]);

  server.guildChat.say(first, '三');
  await pass(5);
  expect(bubbles()).toEqual(['三']);
  // While this is set new messages get no bubble. The older one has had its time by the check, so
  // the list is empty.
  state().isDressUping = true;
  server.guildChat.say(first, '四');
  await pass(1);
  expect(bubbles()).toEqual([]);
});

test('the last five unseen messages are said again, and the back button marks them seen', async () => {
  seated({ size: 8 });
  await pass(1);
  // Seven others speak, numbered 0 to 6, so the last five are 2 to 6.
  for (const [at, speaker] of others().entries()) server.guildChat.say(speaker, `第${at}句`);
  await entersLobby(game);
  const said = new Set<string>();
  // Looks once a second, because a bubble is gone again after a few seconds. The set keeps the
  // order of first sight, so the comparison below checks the order as well.
  for (let second = 0; second < 26; second++) {
    for (const words of bubbles()) said.add(words);
    await pass(1);
  }
  expect([...said].filter((words) => words.startsWith('第'))).toEqual(['第2句', '第3句', '第4句', '第5句', '第6句']);

  await taps('back_btn');
  await sees('main/guild');
  await pass(2);
  await entersLobby(game);
  expect([bubbles(), isSeen('chat_btn/red-dot')]).toEqual([[], false]);
});

test('effects play in turn; a waiting one can be replaced, and one that throws or loses its target ends', async () => {
  seated({ size: 2 });
  await entersLobby(game);
  const played: string[] = [];
  const ends: (() => void)[] = [];
  const [stays, goes] = [0, 1].map(() => state().node.add(class extends Component {})) as [Component, Component];
  const push = (key: string, name: string, target = stays) =>
    use(PlanetLobbyQueue)!.pushAni({
      key,
      target,
      startCb: (done) => {
        played.push(name);
        ends.push(done);
        // Thrown after `done` was stored, so `ends[1]` belongs to this effect and `ends[2]` to
        // `later`.
        if (key === 'broken') throw new Error('broken');
      },
    });
  push('a', 'first', goes);
  push('b', 'replaced');
  push('c', 'orphan', goes);
  push('broken', 'broken');
  // Replaces the waiting `b` and goes to the back of the queue, which is why `later` is played
  // after `broken`.
  push('b', 'later');
  push('d', 'last');
  expect(played).toEqual(['first']);
  goes.destroy();
  // One call moves the queue on by three: `orphan` is skipped as its target is gone, `broken`
  // starts and ends by its error, and `later` starts and holds the queue.
  ends[0]!();
  expect(played).toEqual(['first', 'broken', 'later']);
  ends[2]!();
  expect(played.at(-1)).toBe('last');
});
