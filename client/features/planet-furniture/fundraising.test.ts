/*
 * Plays donations against a running game and its server. A test furnishes a home, taps as the
 * player would, and compares the server's balance, the statue's label, the visible texts and the
 * toasts. The game is shared, so tests that touch it set up their own stay first, and opensBox
 * brings the coins to a known number. Tests about the moment between a tap and its answer call
 * taps directly, since presses lets two seconds go by.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { use } from '#core/feature';
import { Sprite } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { Donation, PS2C_PlanetDressUpDonateAck } from '#messages/planet-furniture';
import { NO_ANSWER } from '#net/ask';
import { ItemId } from '#schema/items';
import { HOUR, SECOND } from '#schema/times';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { timeOf } from '../../../server/frame/days';
import { coins } from '../../../server/services/gifts';
import { hangFiles, loseFiles } from '../../testing/hold-files';
import { entersLobby } from '../planet/lobby/testing';
import { Planet, PlanetLobbyQueue } from '../planet/planet.api';
import { PlanetDonationRank } from './rank/planet-donation-rank';
import { PlanetLobbyDressupFundraising } from './statue/planet-lobby-dressup-fundraising';
import { coinsFor, donorsSince } from './statue/replay';
import { entersFurnished, gives, joinsFurnished, ROUTE, type Stay, tapsInVain } from './testing';

const game = await playing();
const { server, uid, taps, sees, isSeen, shown, texts, toasts } = game;

const guild = () => server.guilds.of(uid)!;
/**
 * Reads the members at the time of the call, so tests that remove someone must pick their members
 * before.
 */
const others = () => guild().members.flatMap((member) => (member.uid === uid ? [] : member.uid));
const owned = () => server.wallet.count(uid, ItemId.PlanetCoin);
const statue = () => shown(PlanetLobbyDressupFundraising);
const nameOf = (id: number) => use(Planet)!.getFurnitureCfg(id)!.name;

async function opensBox(stay: Stay = {}, held = 5000): Promise<void> {
  // Paying away whatever the player owns first makes the balance exactly the given number, so that
  // tests can expect absolute sums.
  server.wallet.pay(uid, coins(owned()));
  server.wallet.grant(uid, [coins(held)]);
  await entersFurnished(game, stay);
  await taps('donation-box');
  await sees('捐一次');
  await pass(1);
}

async function presses(words: string): Promise<void> {
  await taps(words);
  await pass(2);
}

/** All numbers that the gauge shows within some seconds. */
async function gaugeReads(seconds: number): Promise<number[]> {
  const read: number[] = [];
  for (let time = 0; time < seconds; time += 0.05) {
    await pass(0.05);
    // Parsing stops at the slash, so '1200/100000' is read as 1200.
    read.push(Number.parseInt(statue().label.text, 10));
  }
  return read;
}

async function queueIsFree(): Promise<void> {
  // The probe calls done as soon as it starts, so it doesn't block the queue itself. That it
  // starts at all shows that the animations pushed before it have ended.
  const startCb = vi.fn((done: () => void) => done());
  use(PlanetLobbyQueue)!.pushAni({ key: 'probe', target: statue(), startCb });
  await until(() => expect(startCb).toHaveBeenCalled());
}

test('unseen gifts are added up by donor, in the order of their first gifts, and the coins are worth the sum', () => {
  const gifts = [
    ['b', 2000, 12],
    ['a', 200, 14],
    ['c', 200, 10],
    ['a', 200, 11],
  ] as const;
  const donations = gifts.map(([userId, donation, donateTime]) => new Donation({ userId, donation, donateTime }));
  // A gift at the very second of the limit counts as seen, so c's gift at 10 is left out. The
  // first gift of a comes at 11 and that of b at 12, which puts a first although the list begins
  // with b.
  expect(donorsSince(donations, 10)).toEqual([
    { userId: 'a', amount: 400 },
    { userId: 'b', amount: 2000 },
  ]);
  // The last coin takes up the rounding: five coins of 101 make 505, and 96 more make 601.
  expect([400, 2000, 601].map(coinsFor)).toEqual([
    Array(5).fill(80),
    Array(10).fill(200),
    [101, 101, 101, 101, 101, 96],
  ]);
});

test('the statue welcomes once, lets a newcomer wait a day, and takes no gifts after the last piece', async () => {
  joinsFurnished(game, { guided: 509 });
  // That is twelve hours ago, half of the day that a newcomer has to wait.
  server.guilds.changeMember(uid, { joined: server.clock.seconds - 43_200 });
  await entersLobby(game);
  await presses('donation-box');
  // The welcome is open after two seconds, but its button isn't there yet.
  expect([isSeen('星球募捐'), isSeen('我知道了')]).toEqual([true, false]);
  await presses('我知道了');
  await presses('donation-box');
  expect(toasts).toEqual(['加入星球1天后才可进行募捐哦～']);

  await game.backToHall();
  // The full home is entered anew, because the statue's label and its answer to a tap both depend
  // on it.
  await entersFurnished(game, { isFull: true });
  await presses('donation-box');
  expect([toasts, statue().label.text]).toEqual([['星球装扮已满，敬请期待'], '敬请期待']);
});

test('gifts are paid and counted up to the daily limit', async () => {
  await opensBox({ raised: 1000 });
  await presses('捐一次');
  expect(texts()).toEqual(expect.arrayContaining(['1200/100000', '98800', '捐一次']));
  // One gift is already made, so ten more would be the eleventh. The whole bundle is refused, and
  // nothing of it is paid.
  await presses('捐十次');
  // Nine of these succeed and the tenth meets the daily limit. With the first gift that makes ten
  // gifts of 200, which take the coins from 5000 to 3000 and the gauge from 1000 to 3000.
  for (let count = 1; count <= 10; count++) await presses('捐一次');
  expect(toasts.filter((words) => words !== '募捐成功！')).toEqual(['每日最多可捐献十次哦～', '今日已达捐献上限！']);
  expect([owned(), statue().label.text]).toEqual([3000, '3000/100000']);
});

test('players who leave before their gift is answered see that it was paid', async () => {
  await opensBox();
  server.failures.set({ [ROUTE]: { socket: 'delay', delay: SECOND, times: 1 } });
  await taps('捐一次');
  // The page closes while the answer is still a second away, so the new balance must reach the
  // item data without the page's help.
  PopManagerNew.instance.closeAll();
  await pass(3);
  expect([owned(), ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)]).toEqual([4800, 4800]);
});

test("a gift shows on the page even if the player's coins can't be fetched", async () => {
  await opensBox({ raised: 1000 });
  // Just one request for the balance fails. The gauge and the missing sum, 100,000 - 1200 =
  // 98,800, must come from the donation itself.
  server.failures.set({ '/mibo/v1/game/planet/get_planet_coin': { status: 500, times: 1 } });
  await presses('捐一次');
  await pass(1);
  expect(texts()).toEqual(expect.arrayContaining(['1200/100000', '98800', '捐一次']));
});

test('a player with too few coins is offered more, and gives nothing', async () => {
  await opensBox({}, 300);
  await presses('捐十次');
  // Ten gifts would cost 2000. The shop for coins opens in place of a toast, and the 300 coins
  // stay.
  expect([owned(), toasts, isSeen('dialog-planet-coin-shop')]).toEqual([300, [], true]);
});

test("another member's gift doesn't unlock the buttons while the player's own is on its way", async () => {
  await opensBox();
  // The player's gift needs three seconds to reach the server, so the other member's gift is
  // announced in between.
  server.failures.set({ [ROUTE]: { socket: 'delay', way: 'up', delay: 3 * SECOND } });
  await taps('give-200');
  gives(game, others()[0]!, 200);
  await pass(1.5);
  // This tap comes after 1.5 seconds, when the player's own gift is still on its way, and must
  // have no effect. If it counted, the balance would end at 4600.
  await taps('give-200');
  await pass(10);
  expect([owned(), toasts]).toEqual([4800, ['募捐成功！']]);
});

test("after a lost answer the buttons work again, and the page shows the server's numbers", async () => {
  await opensBox();
  await tapsInVain(game, '捐十次', 'answer');
  // The server did take the 2000 coins, so 98,000 are missing although the player never got the
  // answer.
  expect(texts()).toContain('98000');
  await presses('捐一次');
  expect([owned(), toasts, statue().label.text]).toEqual([3000, [NO_ANSWER, '今日已达捐献上限！'], '2000/100000']);
});

test('a refusal ends the wait for the answer also when it names no donor', async () => {
  await opensBox();
  server.failures.set({ [ROUTE]: { socket: 'drop', way: 'up', times: 1 } });
  await taps('捐一次');
  const code = PS2C_PlanetDressUpDonateAck.AckCode.CoolingPeriod;
  // This refusal carries a code and no donor, so the page can't recognise it as its own by the
  // player's id.
  server.lobbies.push(guild().id, new PS2C_PlanetDressUpDonateAck({ code }));
  await pass(1);
  expect([isSeen('捐一次'), toasts]).toEqual([true, ['募捐失败！加入星球时间不足']]);
});

test('a page that is open over midnight lets the player give again', async () => {
  // Leaves half an hour until midnight. The difference of times is divided by HOUR because sleeps
  // counts in hours.
  await game.sleeps((timeOf(server.clock.dayNumber + 1) - server.clock.now) / HOUR - 0.5);
  await opensBox();
  await presses('捐十次');
  await game.sleeps(1);
  await pass(5);
  await presses('捐一次');
  // Ten gifts before midnight and one after it cost 2200 of the 5000 coins.
  expect([owned(), toasts]).toEqual([2800, ['募捐成功！', '募捐成功！']]);
});

test('the gift that fills the box shows its piece, which then flies to the chief', async () => {
  await opensBox({ raised: 98_800 });
  await taps('捐十次');
  await sees('获得家具');
  // The newest piece stands last among those owned.
  expect(texts()).toContain(nameOf(server.homes.of(guild().id).owned.at(-1)!.id));
  await taps('confirm');
  // The sprite may not exist at first, in which case this throws and until tries again.
  await until(() => expect(statue().flyLayer.getBelow(Sprite)!.picture).not.toBeNull());
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  await queueIsFree();
  // 98,800 and 2000 make 100,800. The piece costs 100,000, and the rest stays in the box.
  expect(statue().label.text).toBe('800/100000');
});

test('the gauge never shows less than 0 or more than the server has, whatever comes while coins fly', async () => {
  await entersFurnished(game, { raised: 99_000 });
  gives(game, others()[0]!, 2000);
  await answers();
  // The gift brings the box to 101,000, so the gauge starts again from 0 and climbs to 1000. The
  // next gift arrives after 1.2 seconds, while coins are still flying, and raises the goal to
  // 1200.
  const first = await gaugeReads(1.2);
  gives(game, others()[1]!, 200);
  const second = await gaugeReads(4);
  expect([Math.min(...first), Math.max(...first, ...second), second.at(-1)]).toEqual([0, 1200, 1200]);
});

test('players who were away see gifts and pieces once, one after the other, even if a donor has left', async () => {
  const { id } = joinsFurnished(game, { raised: 97_000 });
  const [stays, leaves] = others();
  await game.sleeps(1);
  gives(game, leaves!, 2000);
  gives(game, stays!, 2000);
  // The donor is gone before the player comes in, so the replay can't count on finding every donor
  // among the members.
  server.guilds.remove(leaves!);
  const homes = server.homes;
  homes.add(id, 10012, server.clock.seconds + 1);
  // One piece is paid for by the gifts, since 97,000 + 4000 = 101,000, and the other is the one
  // added by hand.
  const pieces = homes.of(id).owned.slice(-2);
  await game.sleeps(1);
  await taps('main/guild');
  await sees('gifts/coin');
  for (const piece of pieces) {
    await sees(nameOf(piece.id));
    await taps('confirm');
  }
  await queueIsFree();
  expect([statue().label.text, use(Planet)!.isFurnitureUnseen(10012)]).toEqual(['1000/100000', true]);

  await taps('back_btn');
  await entersLobby(game);
  // A second replay would move the gauge or open a dialog. A set with the single value 1000 shows
  // that it stood still for three seconds.
  expect([new Set(await gaugeReads(3)), PopManagerNew.instance.hasAnyPop()]).toEqual([new Set([1000]), false]);
});

test.each([
  ["doesn't load", loseFiles],
  ['hangs on the way', hangFiles],
])("an icon that %s doesn't hold up the rest", async (_, troubles) => {
  await opensBox({ raised: 99_800 });
  // The hook needs a function, also when the helper returns nothing to undo.
  onTestFinished(troubles(/planet-furniture-icons/) ?? (() => {}));
  await presses('捐一次');
  const name = nameOf(server.homes.of(guild().id).owned.at(-1)!.id);
  // When the icon can't be shown, a toast names the piece and the dialog is gone, so the
  // animations behind it can go on.
  await until(() => expect([toasts.at(-1), PopManagerNew.instance.hasAnyPop()]).toEqual([`获得家具${name}!`, false]));
  await queueIsFree();
});

test('the rankings list all members, the most generous first, and equals in the order of joining', async () => {
  await opensBox({ size: 3 });
  const [first, second] = others();
  const names = [second!, uid, first!].map((id) => server.cards.of(id)!.name);
  const listed = () => texts(shown(PlanetDonationRank).list.node);
  // The player and the first of the others have given nothing. Having joined 5.5 days ago puts the
  // player ahead of that member, and is shown as 6 days.
  server.guilds.changeMember(uid, { joined: server.clock.seconds - 5.5 * 86_400 });
  await game.backToHall();
  await entersLobby(game);
  gives(game, second!, 2000);
  for (const each of ['donation-box', '捐赠排行']) await presses(each);
  expect(listed().filter((words) => names.includes(words))).toEqual(names);
  expect(listed()).toEqual(expect.arrayContaining(['捐献：', '2000']));
  expect(texts(shown(PlanetDonationRank).ownRow.node)).toEqual(expect.arrayContaining(['2', '加入星球6天', '0']));

  const total = `${server.guilds.contributions.of(guild(), 'total')[0]!.amount}`;
  for (const each of ['close', 'close', '星球信息', '贡献排行', '总排行']) await presses(each);
  expect(listed()).toEqual(expect.arrayContaining(['贡献：', total]));
  // Without members the request for the weekly ranking fails. The list then keeps the rows of the
  // total ranking.
  server.guilds.change(guild().id, (kept) => kept.members.splice(0));
  await presses('周排行');
  expect([toasts, listed().includes(total)]).toEqual([['获取排行榜信息失败'], true]);
});
