/*
 * Carries requests for cards through the guild chat. An ask is a chat line whose content is the
 * card's id, and its sender and send time together identify it afterwards. Players' answers and
 * the delayed ones of residents run through the same function, which finds that line, has the gift
 * decided and then marks the line as answered. Twice a day residents ask too, in guilds that have
 * players.
 */
import {
  CS2C_PlanetChatAskForCard_Ack as AskAck,
  C2CS_PlanetChatAskForCard,
  C2CS_PlanetChatToSendCard,
  CS2C_PlanetChatToSendCard_Ack as GiveAck,
} from '#messages/chat';
import { ChatSubType } from '#schema/chat';
import { MINUTE, SECOND } from '#schema/times';
import { dayOf, timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import type { Guild } from '../../services/guilds/guild';
import { answerAsk } from './asks';
import type { Collection } from './collection';
import { partyOf } from './gift-boxes';
import { cardOf } from './seasons';

/** When residents ask, as parts of the day. */
const ASKING_TIMES = [11 / 24, 19 / 24];

/** Members ask their guild for cards, and give them. Its residents do both. */
export function serveGuildAsks(collection: Collection): void {
  const { sockets, store, clock, timers, town, players, cards, guilds, guildChat, seasons, albums } = collection;
  const lastAsks = store.table<number>('cardChatAsks');
  const fourStarAsks = store.table<number>('cardFourStarAsks');

  const residentsOf = (guild: Guild | undefined, habit: string): string[] =>
    (guild?.members ?? []).flatMap(({ uid }) =>
      !players.has(uid) && town.habit(uid, habit, '', () => true) ? uid : [],
    );

  function give(giver: string, from: string, time: number): ReturnType<typeof answerAsk> {
    const guild = guilds.of(giver);
    if (!guild) return 'Fail';
    // If no line matches, answerAsk gets undefined in its place and decides the result, and no
    // line is marked.
    const line = guildChat
      .of(guild.id)
      .find((each) => each.subType === ChatSubType.CardAsk && each.sendTime === time && each.from === from);
    const result = answerAsk(collection, line && { from, time, cardId: Number(line.content), giver: line.to }, giver);
    if (line && result === 'Success') guildChat.answer(line, giver);
    return result;
  }

  // Givers are looked up when the timer fires, so they come from the guild that the asker is in by
  // then.
  const residentGives = timers.lasting('cards/answer', (_, { uid, time }: { uid: string; time: number }) => {
    const givers = residentsOf(guilds.of(uid), 'givesCards');
    const giver = givers.length > 0 && new Dice('card giver', uid, time).pick(givers);
    // Without this the player who asked wouldn't learn that the card waits in the gift box.
    if (giver && give(giver, uid, time) === 'Success') guildChat.say(giver, '卡牌送你啦，去礼物箱看看');
  });

  /** Residents give a card of four stars every second time, and never one of five. */
  function isAnswered(uid: string, stars: number): boolean {
    // Call this once for each ask: for four stars the call itself moves the player's count, on
    // which the next answer depends.
    return stars === 4 ? fourStarAsks.update(uid, (count = 0) => count + 1) % 2 === 0 : stars < 4;
  }

  sockets.on('chat', C2CS_PlanetChatAskForCard, ({ cardId }, { uid }) => {
    const { AckCode } = AskAck;
    const season = seasons.current;
    if (!season) return new AskAck({ code: AckCode.NoActivity });
    if (!guilds.of(uid)) return new AskAck({ code: AckCode.Fail });
    if (!seasons.isCurrentCard(cardId)) return new AskAck({ code: AckCode.InvalidCard });
    if (albums.lacking(uid, season.cards).length === 0) return new AskAck({ code: AckCode.ShareCountLimit });
    // Someone who never asked counts from 0 and passes. After an ask at 10:00:00 the next is
    // refused at 10:00:59 and taken at 10:01:00. Refused asks return before the time is stored, so
    // they don't prolong the wait.
    if (clock.now - (lastAsks.get(uid) ?? 0) < MINUTE) return new AskAck({ code: AckCode.ChatTooFast });
    lastAsks.set(uid, clock.now);
    const time = guildChat.say(uid, `${cardId}`, ChatSubType.CardAsk)!.sendTime;
    const pause = new Dice('card answer', uid, time).between(20, 110) * SECOND;
    if (isAnswered(uid, cardOf(cardId)!.cardStar)) residentGives.after(pause, `${time}`, { uid, time });
    return new AskAck({ code: AckCode.Success });
  });

  sockets.on('chat', C2CS_PlanetChatToSendCard, ({ fromUid, sendTime }, { uid }) => {
    const result = give(uid, fromUid, sendTime);
    const userInfo = result === 'Success' ? partyOf(cards.of(fromUid)) : undefined;
    return new GiveAck({ code: GiveAck.AckCode[result], userInfo });
  });

  // Looks through the times of today and tomorrow in order. From hour 12 the next is hour 19 of
  // today; from hour 19 exactly it is hour 11 of tomorrow, because an equal time doesn't count.
  // Tomorrow's times ensure that one is found.
  const nextAsking = (after: number): number =>
    [0, 1]
      .flatMap((days) => ASKING_TIMES.map((part) => timeOf(dayOf(after) + days + part)))
      .find((time) => time > after)!;

  timers.regular('cards/residents ask', nextAsking, (time) => {
    const season = seasons.current;
    // What was missed on earlier days, while the server was down, isn't made up for.
    if (!season || dayOf(time) !== clock.dayNumber) return;
    for (const guild of guilds.touched()) {
      const readers = guild.members.filter(({ uid }) => players.has(uid));
      const askers = residentsOf(guild, 'asksForCards');
      if (readers.length === 0 || askers.length === 0) continue;
      // If possible, they ask for a card that a player can spare.
      const spare = season.cards.filter(({ cardId }) => readers.some(({ uid }) => albums.count(uid, cardId) > 1));
      const dice = new Dice('card ask', guild.id, time);
      // The whole season serves when no player in the guild has two of any card.
      const { cardId } = dice.pick(spare.length > 0 ? spare : season.cards);
      guildChat.say(dice.pick(askers), `${cardId}`, ChatSubType.CardAsk);
    }
  });
}
