/*
 * Puts the guild's information dialogs into named states, each reached by joining a prepared guild
 * and tapping on from there, or by opening a dialog directly. The scenes with the group's code go
 * through `opensGroup`, the others with a guild through `opensInfo`.
 */
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { playIn } from '#host/testing';
import { EJob } from '#messages/planet';
import { type RunningGame, scene } from '#testing';
import { entersLobby, joinsGuild } from '../lobby/testing';
import { opensInfo } from './testing';

const chief = { job: 'chief', size: 20, applicants: 3, name: '棉花糖研究所分部' } as const;

/**
 * Switches to WeChat after the lobby has been entered but before the guild's dialog is opened, so
 * the dialog is built for that platform. Further steps are tapped in their order.
 */
async function opensGroup(game: RunningGame, ...steps: string[]): Promise<void> {
  joinsGuild(game, chief);
  await entersLobby(game);
  playIn(Platform.wx);
  await game.does('union_info_btn', ...steps);
}

export default {
  twenty: scene({ after: 1.5 }, opensGroup),
  few: scene({ after: 1 }, (game) => opensInfo(game, { size: 7, notice: '' })),
  members: scene(async (game) => {
    const { members } = await opensInfo(game, chief);
    // Indices 2 and 3 become administrators before the page opens, so the list shows that job too.
    for (const { uid } of members.slice(2, 4)) game.server.guilds.setJob(uid, EJob.Admin);
    await game.does('星球成员');
  }),
  console: scene((game) => opensInfo(game, { job: 'chief', size: 2 }, '星球成员', '球员')),
  applications: scene((game) => opensInfo(game, chief, '星球成员', '申请列表')),
  'auto-kick-out': scene((game) => opensInfo(game, chief, '星球成员', 'toggle')),
  settings: scene((game) => opensInfo(game, chief, '星球设置')),
  notice: scene((game) => opensInfo(game, chief, '星球设置', '编辑公告')),
  'read-only': scene((game) => opensInfo(game, {}, '星球设置')),
  'last-one': scene((game) => opensInfo(game, { job: 'chief', size: 1 }, '星球设置', 'quit')),
  'qr-code': scene((game) => opensGroup(game, 'qr-code')),
  'qr-upload': scene((game) => opensGroup(game, 'qr-code', '上传')),
  'qr-reveal': scene(({ open }) => open(ResConfig.groupQrcodeRevealPop)),
  'free-coins': scene(({ open }) => open(ResConfig.getGameCoinPop, {})),
};
