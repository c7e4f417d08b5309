/*
 * Plays the card game from outside, with several players on one server whose clock stands still
 * until a test moves it. Players act through real messages and a chat socket, and mostly get the
 * name of the answer's code back, so that a failed test is readable. Cards, stars, guilds and
 * friendships are put in place directly, to reach a limit or a rare state without playing up to
 * it. Several tests restart the server or enter a player again under the same account, which leads
 * back to the same album.
 */
import { expect, test } from 'vitest';
import * as wire from '#messages/card';
import * as chat from '#messages/chat';
import type { Item } from '#messages/common';
import { ChatSubType } from '#schema/chat';
import { ItemId, ItemType } from '#schema/items';
import { DAY, HOUR, MINUTE } from '#schema/times';
import { timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import { TestSocket } from '../../frame/sockets/testing';
import type { GameServer } from '../../server';
import type { CardGain } from '../../services/card-drops';
import { putInGuild } from '../../services/guilds/prepared';
import { TestPlayer, testFolder, testServer } from '../../testing';
import { draw } from './draws';
import { holdCards, holdStars } from './prepared';
import { seasonOf } from './seasons';

const { NormalCardBox, AdvancedCardBox, RareCardBox, AnyCard, PlanetCoin } = ItemId;
const all = seasonOf(0).cards.map(({ cardId }) => cardId);
/** Cards of the first bag, with one, four and five stars. */
const [plain, gold, foil] = [all[0]!, all[6]!, all[8]!];
const copies = (cardId: number, count: number) => Array<number>(count).fill(cardId);
const ids = (items: readonly Item[]) => items.map((item) => item.ItemId);

/** The second day is the first of the first season. */
const inSeason = (data?: string) =>
  testServer({ activities: ['cards'], data, clock: { time: timeOf(2 + 10 / 24), stopped: true } });

/** A player with these cards. What they do gives the name of the answer's code. */
async function enter(server: GameServer, account: string, cards?: readonly number[]) {
  const player = await TestPlayer.enter(server, account);
  const { uid } = player;
  const echo = [new chat.QuitChatType(), chat.QuitChatTypeAck] as const;
  const socket = await TestSocket.open(server.address, 'chat', player.token, echo);
  if (cards) holdCards(server, uid, cards);
  // Finds the codes through the answer's own class, so it works for different messages. A numeric
  // enum also maps each number back to its name.
  const named = (ack: { code: number } | undefined) =>
    (ack!.constructor as unknown as { AckCode: string[] }).AckCode[ack!.code];
  const ask = <Ack>(message: object, Ack: Parameters<typeof player.ask<Ack>>[2]) => player.ask('card', message, Ack);
  const info = () => ask(new wire.C2LS_GetCardModuleInfo(), wire.LS2C_GetCardModuleInfoAck);
  const link = (cardId: number) =>
    ask(new wire.C2LS_ShareRequestForCard({ cardId }), wire.LS2C_ShareRequestForCard_Ack);
  const box = (boxId: number) => ask(new wire.C2LS_CardExchangeGiftBox({ boxId }), wire.LS2C_CardExchangeGiftBox_Ack);
  const bag = (bagId: number) =>
    ask(new wire.C2LS_ExchangeRewardByCardBagId({ bagId }), wire.LS2C_ExchangeRewardByCardBagIdAck);
  return {
    uid,
    named,
    info,
    link,
    box,
    bag,
    season: () => ask(new wire.C2LS_GetCardBagCollectReward(), wire.LS2C_GetCardBagCollectReward_Ack),
    cards: async () => (await info()).cardList.map(({ cardId }) => cardId),
    stars: async () =>
      (await ask(new wire.C2LS_CardExchangeGiftBoxInfo(), wire.LS2C_CardExchangeGiftBoxInfo_Ack)).starsNum,
    gifts: async () => (await ask(new wire.C2LS_GetCardGiftList(), wire.LS2C_GetCardGiftListAck)).giftList,
    // Friends are addressed by their `fid`, which the town's profile supplies for a uid.
    gives: async (cardId: number, to: { uid: string }) =>
      named(
        await ask(new wire.C2LS_SendCard({ cardId, fid: server.town.profile(to.uid)!.fid }), wire.LS2C_SendCardAck),
      ),
    claims: async (giftId: string) => named(await ask(new wire.C2LS_ReceiveCard({ giftId }), wire.LS2C_ReceiveCardAck)),
    follows: async (shareLinkUuid: string) =>
      named(await ask(new wire.C2LS_ShareToSendCard({ shareLinkUuid }), wire.LS2C_ShareToSendCard_Ack)),
    asksGuild: async (cardId: number) =>
      named(await socket.says(new chat.C2CS_PlanetChatAskForCard({ cardId }), chat.CS2C_PlanetChatAskForCard_Ack)),
    // An ask in the chat has no id here: its asker and the time of sending name it.
    answers: async ({ from: fromUid, sendTime }: { from: string; sendTime: number }) =>
      named(
        await socket.says(
          new chat.C2CS_PlanetChatToSendCard({ fromUid, sendTime }),
          chat.CS2C_PlanetChatToSendCard_Ack,
        ),
      ),
  };
}

/**
 * Works only for a player who is in a guild.
 */
const asksOf = (server: GameServer, uid: string) =>
  server.guildChat.of(server.guilds.of(uid)!.id).filter(({ subType }) => subType === ChatSubType.CardAsk);

test('boxes are listed first and their cards in the same order, each with a notice; out of season they are coins', async () => {
  const server = await inSeason();
  const ann = await enter(server, 'ann');
  const gains: CardGain[] = [];
  server.cardDrops.on((gain) => gains.push(gain));
  // A count of 2 opens two boxes, so three gains are told and three box items come before the five
  // cards.
  const items = server.wallet.grant(ann.uid, [{ id: RareCardBox }, { id: NormalCardBox, count: 2 }]);
  const drawn = gains.flatMap(({ cards }) => cards.map(({ cardId }) => cardId));
  expect(gains.map(({ box, cards }) => [box, cards.length])).toEqual([
    [RareCardBox, 3],
    [NormalCardBox, 1],
    [NormalCardBox, 1],
  ]);
  expect(ids(items)).toEqual([RareCardBox, NormalCardBox, NormalCardBox, ...drawn]);
  // The server lists cards by ascending id. `sort` compares as text, which gives the same order as
  // long as the ids have equally many digits. It also reorders `drawn` itself, so the check of the
  // original order has to come first.
  expect(await ann.cards()).toEqual(drawn.sort());
  expect(server.wallet.grant(ann.uid, [{ id: AnyCard }])).toMatchObject([{ ItemType: ItemType.Card, ItemCount: 1 }]);

  // Falls into the gap after the season: after 28 days the next one would be running.
  server.clock.advance(26 * DAY);
  expect(ids(server.wallet.grant(ann.uid, [{ id: RareCardBox }, { id: AnyCard }]))).toEqual([PlanetCoin, PlanetCoin]);
  expect(server.cardDrops.forWin(ann.uid, 'zandor')).toEqual([]);
  const info = await (await enter(server, 'ann')).info();
  // Six cards are the five from the boxes and the single one granted after them. They stay in the
  // album although no season runs.
  expect([ann.named(info), info.cardList.length, info.currentCardBagIds]).toEqual(['Success', 6, []]);
});

test.each([
  [1, [24, 16, 10, 4, 1]],
  [3, [8, 10, 12, 8, 2]],
])('in tier %i the stars fall as their weights say', (tier, weights) => {
  const dice = new Dice('weights', tier);
  const stars = Array.from({ length: 20_000 }, () => draw(seasonOf(0).cards, tier, dice).cardStar);
  const sum = weights.reduce((one, other) => one + other);
  // Place 0 stands for one star. In tier 1 the weights add up to 55, so one star should come in
  // 24/55 or about 44% of the draws. In tier 3 the sum is 40, and three stars get 12/40 or 30%.
  // The precision of 1.7 allows a difference of about 0.01.
  for (const [place, weight] of weights.entries())
    expect(stars.filter((each) => each === place + 1).length / stars.length).toBeCloseTo(weight / sum, 1.7);
});

test('each game drops its cards once a day, the daily one also when it is lost', async () => {
  const server = await inSeason();
  const { uid, info, cards } = await enter(server, 'ann');
  const plays = (percent: number) => {
    const reply = server.gameEnded.tell({ uid, kind: 'daily', won: percent === 100, percent });
    const { card_activity } = reply.activities_data as {
      card_activity: { card_progress_data: { status: number; card_ids: number[] }[] };
    };
    // Writes each step of the day's progress as its status and its number of cards, such as `2:1`.
    return card_activity.card_progress_data.map(({ status, card_ids }) => `${status}:${card_ids.length}`).join(' ');
  };
  // The first step is reached at 50 percent: its status is 2 in the game that earns it and 1 in
  // later ones, even after a worse game. Status 3 marks a step not reached yet. The full 100
  // percent brings the other two steps at once.
  expect([49, 50, 20, 100].map(plays)).toEqual(['3:0 3:0 3:0', '2:1 3:0 3:0', '1:1 3:0 3:0', '1:1 2:1 2:3']);
  const drops = () => ['world', 'zandor', 'zandor', 'fennix'].map((game) => ids(server.cardDrops.forWin(uid, game))[0]);
  // The second win in the same game brings nothing on the same day, and the last game drops no
  // cards at all.
  expect(drops()).toEqual([AdvancedCardBox, NormalCardBox, undefined, undefined]);
  expect(await info()).toMatchObject({ worldGameStatus: 1, zandorStatus: 1, stackCardStatus: 0 });
  // Five cards come from the daily steps and one from the normal box, which leaves three for the
  // advanced one.
  expect(await cards()).toHaveLength(9);
  server.clock.advance(DAY);
  // On the new day 70 percent is enough for the second step but not for the third, and the other
  // games drop again.
  expect([plays(70), drops()[1]]).toEqual(['2:1 2:1 3:0', NormalCardBox]);
});

test('duplicates earn the stars that buy a box, which holds a missing card and returns after 24 hours', async () => {
  const server = await inSeason();
  // With a single card lacking, the missing card in the box can only be this one.
  const { uid, box, stars, named } = await enter(
    server,
    'ann',
    all.filter((id) => id !== foil),
  );
  // The player has this card already, so each of the 12 copies earns its four stars: 48, just too
  // few for the first box.
  server.wallet.grant(uid, [{ id: gold, count: 12 }]);
  expect([await stars(), named(await box(1)), named(await box(4))]).toEqual([48, 'StarsNotEnough', 'InvalidBoxId']);
  holdStars(server, uid, 110);
  const bought = await box(1);
  // The box costs 50 of the 110 stars. The card in it was missing, so it earns none back, and the
  // remaining 60 pay for the second purchase below.
  expect([ids(bought.items), bought.starsNum]).toEqual([[NormalCardBox, foil], 60]);
  // One minute short of 24 hours the box is still away.
  server.clock.advance(DAY - MINUTE);
  expect(named(await box(1))).toBe('InCD');
  server.clock.advance(MINUTE);
  expect(named(await box(1))).toBe('Success');
});

test('players give friends up to five spare cards of the season a day; gifts outlive a restart', async () => {
  const data = testFolder();
  const server = await inSeason(data);
  // Nine spare cards to give, one card without a spare, and two copies from outside the season.
  const ann = await enter(server, 'ann', [...copies(plain, 9), gold, ...copies(150_001, 2)]);
  const bob = await enter(server, 'bob', [plain]);
  // The two are not friends yet.
  expect(await ann.gives(plain, bob)).toBe('Fail');
  server.friendships.begin(ann.uid, bob.uid);
  // The last copy of a card cannot be given, nor can a card from another season, and nobody can
  // give to themselves.
  expect([await ann.gives(gold, bob), await ann.gives(150_001, bob), await ann.gives(plain, ann)]).toEqual([
    'LessCard',
    'Fail',
    'Fail',
  ]);
  for (let count = 0; count < 4; count++) await ann.gives(plain, bob);
  // A gift by link counts towards the same five a day, so the next one is refused.
  expect(await ann.follows((await bob.link(plain)).shareLinkUuid)).toBe('Success');
  expect(await ann.gives(plain, bob)).toBe('SendCountLimit');
  await server.close();

  const again = await inSeason(data);
  again.clock.advance(DAY);
  const [giver, taker] = [await enter(again, 'ann'), await enter(again, 'bob')];
  // The sixth gift for the same receiver, one more than can be claimed in a day.
  await giver.gives(plain, taker);
  const gifts = (await taker.gifts()).map(({ giftId }) => giftId);
  const claims = [await giver.claims(gifts[0]!)];
  // Tries the first gift twice and then the others. The repeated claim does not use up the day's
  // limit, so four more succeed before the sixth gift is refused.
  for (const gift of [gifts[0]!, ...gifts]) claims.push(await taker.claims(gift));
  expect(claims).toEqual(['Fail', 'Success', 'AlreadyReceived', ...Array(4).fill('Success'), 'ReceiveCountLimit']);
  // One card of his own and five gifts. They are duplicates, but gifts earn no stars.
  expect([await taker.cards(), await taker.stars()]).toEqual([copies(plain, 6), 0]);
  // Of nine cards five were given on the first day and one on the second, which leaves three.
  expect(await giver.cards()).toEqual([150_001, 150_001, ...copies(plain, 3), gold]);
});

test('a gift box holds twenty waiting gifts', async () => {
  const server = await inSeason();
  const [ann, bob] = [await enter(server, 'ann', copies(plain, 30)), await enter(server, 'bob')];
  server.friendships.begin(ann.uid, bob.uid);
  for (let count = 1; count <= 20; count++) {
    await ann.gives(plain, bob);
    // Five gifts are allowed a day, so twenty take four days. None is claimed meanwhile, so they
    // pile up.
    if (count % 5 === 0) server.clock.advance(DAY);
  }
  // The refused gift costs nothing: 30 cards less 20 given leave 10.
  expect([await ann.gives(plain, bob), (await ann.cards()).length]).toEqual(['TargetLimit', 10]);
});

test('a link is answered once, within a day, and a player can make ten a day', async () => {
  const server = await inSeason();
  // Three copies for each player, so that spare cards are not what stops a gift.
  const two = copies(plain, 3);
  const [ann, bob, cid] = [
    await enter(server, 'ann', two),
    await enter(server, 'bob', two),
    await enter(server, 'cid', two),
  ];
  const links: string[] = [];
  for (let count = 0; count < 10; count++) links.push((await ann.link(plain)).shareLinkUuid);
  expect([await ann.link(plain), await bob.link(150_001)].map(ann.named)).toEqual(['ShareCountLimit', 'InvalidCard']);
  const [first = '', second = ''] = links;
  // The asker cannot answer her own link, and her attempt leaves it open for the next player.
  // After that the giver hears that it is repeated, and others that somebody was faster.
  const results = [
    await ann.follows(first),
    await bob.follows(first),
    await bob.follows(first),
    await cid.follows(first),
  ];
  expect(results).toEqual(['Fail', 'Success', 'Repeated', 'HaveSend']);
  // A link that is exactly one day old has expired, and an id that was never given out gets the
  // same answer.
  server.clock.advance(DAY);
  expect([await cid.follows(second), await cid.follows('made up')]).toEqual(['Expire', 'Expire']);
  expect([(await ann.gifts()).length, (await bob.cards()).length, await cid.cards()]).toEqual([1, 2, two]);
});

test('of two members who answer one ask, one gives; strangers give nothing', async () => {
  const server = await inSeason();
  const two = copies(foil, 2);
  const [ann, bob, cid] = [
    await enter(server, 'ann'),
    await enter(server, 'bob', two),
    await enter(server, 'cid', two),
  ];
  // Holds a spare of the card that will be asked for, so only the guild keeps him from giving it.
  const dan = await enter(server, 'dan', [...all, foil]);
  const { id } = putInGuild(server, ann.uid);
  for (const { uid } of [bob, cid]) putInGuild(server, uid, { id });
  // The first asker has no guild, the second card is not of this season, and the last ask follows
  // the one before it without a pause.
  const asks = [
    await dan.asksGuild(foil),
    await ann.asksGuild(150_001),
    await ann.asksGuild(foil),
    await ann.asksGuild(foil),
  ];
  expect(asks).toEqual(['Fail', 'InvalidCard', 'Success', 'ChatTooFast']);
  const [ask] = asksOf(server, ann.uid);
  // Puts him into a guild of his own, not that of the asker, so the ask cannot be found for him.
  putInGuild(server, dan.uid);
  expect([await dan.asksGuild(foil), await dan.answers(ask!)]).toEqual(['ShareCountLimit', 'Expire']);
  // Both answer at the same moment and either may win, so the results are sorted before they are
  // compared.
  const results = await Promise.all([bob.answers(ask!), cid.answers(ask!)]);
  expect(results.sort()).toEqual(['HaveSend', 'Success']);
  // Four cards less the one given: the loser of the race keeps both of his.
  expect([...(await bob.cards()), ...(await cid.cards())]).toHaveLength(3);
  expect([(await ann.gifts()).length, asksOf(server, ann.uid)[0]!.to]).toEqual([1, expect.any(String)]);
});

test('residents answer asks by their stars, ask twice a day, and as friends send a card a day', async () => {
  const server = await inSeason();
  // Two copies are enough to give one later and keep the last.
  const { uid } = await enter(server, 'ann', copies(gold, 2));
  const { members } = putInGuild(server, uid);
  for (const card of [plain, gold, gold, foil]) {
    await (await enter(server, 'ann')).asksGuild(card);
    // Keeps the next ask from being refused as too fast.
    server.clock.advance(2 * MINUTE);
  }
  expect(asksOf(server, uid).map(({ to }) => Boolean(to))).toEqual([true, false, true, false]);
  // The chat lines that mention the gift box match the two asks that were answered.
  const words = server.guildChat.of(server.guilds.of(uid)!.id).filter(({ content }) => content.includes('礼物箱'));
  expect(words).toHaveLength(2);
  server.clock.advance(12 * HOUR);
  const ann = await enter(server, 'ann');
  const theirs = asksOf(server, uid).filter(({ from }) => from !== uid);
  // The content of an ask is the id of the card as text.
  expect(theirs.map(({ content }) => Number(content))).toEqual([gold, gold]);
  expect([await ann.answers(theirs[0]!), await ann.cards()]).toEqual(['Success', [gold]]);

  server.friendships.begin(uid, members.find((member) => member.uid !== uid)!.uid);
  // Two gifts come from the answered asks and one from the new friend. Looking again on the same
  // day brings no other, and the next day adds the fourth.
  expect([(await ann.gifts()).length, (await ann.gifts()).length]).toEqual([3, 3]);
  server.clock.advance(DAY);
  expect(await ann.gifts()).toHaveLength(4);
});

test('full bags and a full season pay once; at its end gifts are booked, and unclaimed rewards mailed', async () => {
  const server = await inSeason();
  // Ann has the whole season and a spare of the card that Bob lacks. It belongs to the first bag,
  // so he can claim the second but not the first.
  const [ann, bob] = [
    await enter(server, 'ann', [...all, foil]),
    await enter(
      server,
      'bob',
      all.filter((id) => id !== foil),
    ),
  ];
  const costume = (await ann.info()).currentAllCollectRewardSkinId;
  expect([await bob.bag(12), await bob.season(), await bob.bag(13), await bob.bag(13)].map(bob.named)).toEqual([
    'CardNotFull',
    'Fail',
    'Success',
    'AlreadyExchanged',
  ]);
  // A repeated claim names the same costume again, but no coins are paid in its place.
  expect([ids((await ann.season()).items), ids((await ann.season()).items)]).toEqual([[costume], [costume]]);
  expect(server.wallet.count(ann.uid, PlanetCoin)).toBe(0);
  server.friendships.begin(ann.uid, bob.uid);
  // Bob does not claim this gift. The end of the season books it into his album, which completes
  // the season and makes the costume his.
  await ann.gives(foil, bob);
  // These stars belong to the run that ends, so the next one must show 0.
  holdStars(server, bob.uid, 99);

  server.clock.advance(28 * DAY);
  const mailed = (uid: string) => server.mail.of(uid).flatMap(({ attachments }) => ids(attachments));
  // Ann took her costume during the season, so only Bob gets one by mail.
  expect([ann.uid, bob.uid].map((uid) => mailed(uid).includes(costume))).toEqual([false, true]);
  const later = await enter(server, 'bob');
  expect(await later.info()).toMatchObject({ currentCardBagIds: [15, 16, 17], lastCardBagIds: [12, 13, 14] });
  expect([await later.cards(), await later.gifts(), await later.stars()]).toEqual([all, [], 0]);
  // A bag of the season before can still be claimed, here with the card that was booked at the
  // end.
  expect(later.named(await later.bag(12))).toBe('Success');
  expect([11, 12].map((number) => seasonOf(number).id)).toEqual([161, 105]);
});
