import {
  EChatChannelT,
  EChatMsgT,
  GetHistoryChatMsg,
  GetHistoryChatMsgAck,
  SeenMsg,
  SendChatMsg,
  SendChatMsgAck,
} from '#messages/chat';
import { chatLengths } from '#schema/chat';
import { SECOND } from '#schema/times';
import { Dice } from '../../frame/dice';
import { Manners } from '../../services/chat/conversations';
import { phrases, smallTalk } from '../../services/chat/small-talk';
import type { Feature } from '../../services/feature';
import type { Guild } from '../../services/guilds/guild';

const { Planet } = EChatChannelT;
const answerTo = smallTalk('guild-answers');
const greetings = phrases('guild-greetings');

/** Members write to their guild. Its residents greet newcomers, and answer now and then. */
export const guildTalk: Feature = (services) => {
  const { sockets, timers, clock, town, guilds, guildChat } = services;
  const manners = new Manners(services, chatLengths.planet);

  /** What a resident is going to say about a line. If one of the two is gone by then, nothing is said. */
  const remarks = timers.lasting(
    'chat/guild',
    (resident, { id, about, text }: { id: string; about: number; text: string }) => {
      const isThere = guilds.of(resident)?.id === id && guildChat.of(id).some(({ sendTime }) => sendTime === about);
      if (isThere) guildChat.say(resident, text);
    },
  );

  /** The residents of a guild who may speak to somebody, beginning with a random one. */
  function speakers({ members }: Guild, to: string, dice: Dice): string[] {
    const all = members
      .map(({ uid }) => uid)
      .filter((uid) => uid !== to && town.profile(uid)?.isResident && town.habit(uid, 'answers', '', () => true));
    const first = dice.between(0, all.length - 1);
    return [...all.slice(first), ...all.slice(0, first)];
  }

  guilds.on('join', (guild, newcomer) => {
    if (guild.members.every(({ uid }) => town.profile(uid)?.isResident)) return;
    const dice = new Dice('greeting', guild.id, newcomer);
    const about = guildChat.of(guild.id).at(-1)!.sendTime;
    const first = dice.between(0, greetings.length - 1);
    // They speak after the lobby's welcome.
    for (const [turn, resident] of speakers(guild, newcomer, dice).slice(0, 2).entries()) {
      const text = greetings[(first + turn * 5) % greetings.length]!;
      remarks.after((12 + 8 * turn + dice.between(0, 5)) * SECOND, resident, { id: guild.id, about, text });
    }
  });

  /** A player's first words are always answered. */
  function answer(guild: Guild, uid: string, content: string, about: number): void {
    const dice = new Dice('guild answer', uid, clock.now);
    const [resident] = speakers(guild, uid, dice);
    const texts = guildChat.of(guild.id).filter(({ from, msgType }) => from === uid && msgType === EChatMsgT.TextMsg);
    if (!resident || (texts.length > 1 && !dice.chance(2 / 3))) return;
    remarks.after(dice.between(5, 15) * SECOND, resident, {
      id: guild.id,
      about,
      text: answerTo(content, dice),
    });
  }

  sockets.on('chat', SendChatMsg, ({ chatType, msgType, content }, { uid }) => {
    const { AckCode } = SendChatMsgAck;
    const guild = chatType === Planet ? guilds.of(uid) : undefined;
    if (!guild) return new SendChatMsgAck({ code: AckCode.NoPermission });
    // Only the server writes links and news.
    const objection = msgType === EChatMsgT.TextMsg ? manners.check(uid, content) : 'Fail';
    if (objection) return new SendChatMsgAck({ code: AckCode[objection] });
    // The writer gets the text by the channel, as all members do.
    return answer(guild, uid, content, guildChat.say(uid, content)!.sendTime);
  });

  sockets.on('chat', GetHistoryChatMsg, ({ chatType, sendTime }, { uid }) => {
    const { Success, Fail } = GetHistoryChatMsgAck.AckCode;
    const guild = chatType === Planet ? guilds.of(uid) : undefined;
    return new GetHistoryChatMsgAck({
      code: guild ? Success : Fail,
      chatType,
      msgs: guild && guildChat.page(guild, uid, sendTime),
    });
  });

  sockets.on(
    'chat',
    SeenMsg,
    ({ chatType, seenTime }, { uid }) => chatType === Planet && guildChat.markSeen(uid, seenTime),
  );
};
