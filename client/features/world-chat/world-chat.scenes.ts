/*
 * Sets up the world chat's states for viewing: its entry, a talk with a long-named player from far
 * away, and a list filled by paging up.
 */
import { pass } from '#engine/testing';
import { EChatChannelT } from '#messages/chat';
import { scene } from '#testing';
import { popConfig } from './world-chat-main-btn';
import { WorldChatView } from './world-chat-view';

export default {
  entry: scene(({ sees }) => sees('世界聊天')),
  night: scene({ after: 0.5 }, async ({ open, types, taps, server }) => {
    await open(popConfig.main);
    const far = server.town.script({ nickName: '名字很长很长的咪波', area: '652801', gender: 2 });
    server.chat.say(EChatChannelT.World, far.uid, '从很远的地方来看大家，这里的星星和我们那里的一样亮');
    await types('input/field', '大家好，我是新来的');
    await taps('发送');
  }),
  full: scene({ after: 0.5 }, async ({ open, shown, drags }) => {
    await open(popConfig.main);
    // Each round goes to the top and drags there to ask for an older page, then gives its groups
    // time to appear.
    for (let page = 0; page < 4; page++) {
      shown(WorldChatView).view.scroll.scrollToTop();
      await drags('world/list', 0, -200);
      await pass(1.5);
    }
    shown(WorldChatView).view.scroll.scrollToTop();
  }),
};
