/*
 * Sets up the lobby and its dialogs in the states worth looking at, one scene for each. Most
 * scenes first call `visit`, which prepares a guild on the test server and brings the player in,
 * and then add taps, messages or dialogs. The guild has to be complete before the player enters,
 * because the lobby is built from what the server holds then.
 */
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { type RunningGame, scene } from '#testing';
import { GuideHandManager } from '#ui/guide/guide-hand-manager';
import { SetupType } from '../../hall/hall.api';
import { PlanetLobbyChat } from './planet-lobby-chat';
import { arrives, entersLobby, joinsGuild, type Visit } from './testing';

/**
 * Joins a guild of 20 unless `how` says otherwise, since its fields are spread last. A newcomer
 * comes in through `arrives`, others through `entersLobby`. The guild is returned for scenes that
 * go on to change it or let members speak.
 */
async function visit(game: RunningGame, how: Visit = {}, level = 1) {
  const guild = joinsGuild(game, { size: 20, name: '棉花糖研究所分部', ...how });
  game.server.guilds.change(guild.id, (kept) => Object.assign(kept, { level, exp: 240 }));
  await (how.isNew ? arrives(game) : entersLobby(game));
  return guild;
}

export default {
  chief: scene({ activities: ['star-fleet'] }, async (game) => {
    GuideHandManager.instance.setGuideCurrentIndex('planetDressUp_planetInfoBtn');
    await visit(game, { job: 'chief', size: 14, applicants: 2 });
  }),
  twenty: scene({ after: 0.7 }, async (game) => {
    const { members } = await visit(game);
    const lines = ['早上好呀', '今天第二关好难，差三块就过了，谁来教教我', '喝茶喝茶'];
    // The speakers are members 0, 4 and 8, so the three bubbles don't belong to neighbours in the
    // list.
    for (const [index, line] of lines.entries()) game.shown(PlanetLobbyChat).say(members[index * 4]!.uid, line);
  }),
  walking: scene({ after: 0.25 }, async (game) => {
    await visit(game, { size: 3 });
    await game.taps('table-4');
  }),
  welcome: scene({ after: 4.4 }, (game) => visit(game, { isNew: true })),
  guide: scene(({ open }) => open(ResConfig.planetGuidePop)),
  chest: scene({ after: 1.2 }, (game) => visit(game, { hasChest: true })),
  'chest-opens': scene({ after: 1 }, async (game) => {
    await visit(game, { hasChest: true });
    await game.taps('content/chest');
  }),
  hint: scene(async (game) => {
    // The experience comes after the visit, so it reaches a lobby that is already open and not its
    // first snapshot.
    game.server.guilds.addExperience((await visit(game)).id, 200);
    await game.sees('奖励发放');
    await pass(2);
    await game.taps('confirm');
    await pass(4);
  }),
  'level-up': scene({ after: 4.5 }, async (game) => {
    await visit(game, {}, 7);
    await game.open(ResConfig.planetUpLevelPop);
  }),
  levels: scene(async (game) => {
    await visit(game, {}, 7);
    await game.open(ResConfig.planetHelpPop);
  }),
  settings: scene(({ open }) => open(ResConfig.setupPop, { setupType: SetupType.Planet })),
};
