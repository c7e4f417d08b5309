/*
 * Prepares chat screens with sample talk: private chats with a friend, a guild chat of plain
 * texts, and one with an invitation and card requests. Each scene fills the test server first and
 * opens the dialog afterwards, so the talk is already there when the client asks for it.
 */
import { ResConfig } from '#core/res-config';
import { EJob } from '#messages/planet';
import { scene } from '#testing';
import { ChatSubType } from './chat.api';
import { opensGuildChat, penFriend, talkInGuild } from './testing';

export default {
  private: scene(async ({ server, uid, open, types }) => {
    const friend = penFriend(server, uid, { nickName: '爱吃草莓的阿花' });
    friend.writes('在吗在吗', '今天的第二关你过了没有？我试了二十次，每次都只差三块，头上的小芽都要愁白了');
    friend.gets('刚过！');
    friend.gets('先把两边的牌堆清掉，洗牌留到最后再用 😀');
    friend.writes('好，我再去试试');
    await open(ResConfig.dialogFriendPrivate, friend.card);
    // Leaves a draft in the input field; no step here sends it.
    await types('input/field', '加油，等你的好消息');
  }),
  blank: scene(({ server, uid, open }) => open(ResConfig.dialogFriendPrivate, penFriend(server, uid).card)),
  guild: scene(async (game) => {
    const [chief, admin, other] = talkInGuild(game);
    const { guildChat, guilds } = game.server;
    guilds.setJob(admin!, EJob.Admin);
    guildChat.say(chief!, '今天的宝箱都开了吗？');
    // The newcomer joins between the question and the welcome, so the order of these calls
    // matters.
    guilds.add(guilds.of(game.uid)!.id, game.server.town.script({ nickName: '小汤圆' }).uid);
    guildChat.say(admin!, '欢迎欢迎，茶刚泡好，点心在桌上，有不懂的尽管问');
    guildChat.say(other!, '撒花');
    guildChat.say(game.uid, '欢迎新伙伴！');
    await opensGuildChat(game);
  }),
  links: scene(
    { activities: ['cards'], before: ({ switches }) => switches.force({ planet_offer_open: true }) },
    async (game) => {
      const [chief, other] = talkInGuild(game);
      const { guildChat } = game.server;
      guildChat.say(chief!, '7001', ChatSubType.MahjongInvite);
      // `say` returns the request that `answer` needs. This one is answered by the chief, while
      // the next one stays open, so both states are on screen.
      guildChat.answer(guildChat.say(other!, '150105', ChatSubType.CardAsk)!, chief!);
      guildChat.say(chief!, '150111', ChatSubType.CardAsk);
      await opensGuildChat(game);
    },
  ),
};
