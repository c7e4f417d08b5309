/*
 * Sets up the states in which the host gifts can be looked at, each under a name. Most start by
 * entering the game as one platform, then open a dialog directly or tap their way to it. The end
 * dialogs are reached by a staged loss or a played win.
 */
import { Platform } from '#core/environment/platform-utils';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { entersIn } from '#live/testing';
import { type RunningGame, scene } from '#testing';
import { wins } from '../match/testing';
import { SharePage } from './share/share-node-pop';

const inDouyin = (play: (game: RunningGame) => Promise<unknown>, after?: number) =>
  scene({ after }, async (game) => {
    // The platform has to be entered first, since entrances and dialogs choose their content by
    // it.
    await entersIn(game, Platform.tt);
    await play(game);
  });

/**
 * Skips the celebration and closes what follows it. `answers` are extra taps in between, for
 * dialogs that only some platforms show, such as the share offer in WeChat.
 */
async function celebrates(game: RunningGame, ...answers: string[]): Promise<void> {
  await wins(game);
  await game.sees('- 点击跳过 -');
  await pass(1);
  for (const each of ['- 点击跳过 -', ...answers, 'topic-new-pop/confirm']) await game.taps(each);
}

const inWeChat = (play: (game: RunningGame) => Promise<unknown>) =>
  scene({ after: 4 }, async (game) => {
    await entersIn(game, Platform.wx);
    await play(game);
  });

/**
 * Opens the fail dialog directly, without playing a match.
 */
const loses = ({ open }: RunningGame) => open(ResConfig.failPop, { gameType: GAMETYPE.GAMEDAILY, failType: 2 });

export default {
  hall: inDouyin(({ sees }) => sees('订阅有礼')),
  menu: inDouyin(({ taps }) => taps('menu')),
  sidebar: inDouyin(({ open }) => open(ResConfig.ttSidebarPop)),
  feed: inDouyin(({ taps }) => taps('订阅有礼')),
  follow: inDouyin(({ taps }) => taps('关注有礼')),
  'friend-coin': inDouyin(({ open }) => open(ResConfig.ttFriendCoin)),
  'record-tip': inDouyin(({ open }) => open(ResConfig.ttRecordTipPop)),
  record: inDouyin(({ open }) => open(ResConfig.ttRecordPop, { status: 1 })),
  'share-film': inDouyin(({ open }) => open(ResConfig.shareNodePop, { type: SharePage.video })),
  share: scene(({ open }) => open(ResConfig.shareNodePop, { type: SharePage.link })),
  lost: inDouyin(loses, 4),
  won: inDouyin(celebrates, 4),
  'lost-in-wechat': inWeChat(loses),
  'won-in-wechat': inWeChat((game) => celebrates(game, '不，谢谢')),
};
