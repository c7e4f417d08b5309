import { Platform } from '#core/environment/platform-utils';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { entersIn } from '#live/testing';
import { type RunningGame, scene } from '#testing';
import { SharePage } from './share/share-node-pop';

const inDouyin = (play: (game: RunningGame) => Promise<unknown>, after?: number) =>
  scene({ after }, async (game) => {
    await entersIn(game, Platform.tt);
    await play(game);
  });

export default {
  menu: inDouyin(({ taps }) => taps('menu')),
  sidebar: inDouyin(({ open }) => open(ResConfig.ttSidebarPop)),
  feed: inDouyin(({ taps }) => taps('订阅有礼')),
  follow: inDouyin(({ taps }) => taps('关注有礼')),
  'friend-coin': inDouyin(({ open }) => open(ResConfig.ttFriendCoin)),
  'record-tip': inDouyin(({ open }) => open(ResConfig.ttRecordTipPop)),
  record: inDouyin(({ open }) => open(ResConfig.ttRecordPop, { status: 1 })),
  'share-film': inDouyin(({ open }) => open(ResConfig.shareNodePop, { type: SharePage.video })),
  share: scene(({ open }) => open(ResConfig.shareNodePop, { type: SharePage.link })),
  lost: inDouyin(({ open }) => open(ResConfig.failPop, { gameType: GAMETYPE.GAMEDAILY, failType: 2 }), 4),
};
