/*
 * Brings a running game to one named state of a match for each entry of the default export. The
 * entries build on helpers from ./testing that begin a game, fill the row or win, and then tap,
 * wait for a text or open a dialog through the game handle. Settings that a state depends on are
 * stored before the helper runs.
 */
import { SetupKey, setSetup } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { pass, until } from '#engine/testing';
import { planWin } from '#rules/testing';
import { type RunningGame, scene } from '#testing';
import { readMap } from '../../../server/services/day-levels';
import { aCostume } from '../../../server/services/gifts';
import { GameBoard } from './board/game-board';
import { GameParty } from './party/game-party';
import { GoldBlockLayer } from './special/gold-block-layer';
import { beginsGame, days, facesLevelTwo, fillsRow, gameOnServer, reachesLevelTwo, takes, wins } from './testing';

/** Begins a game, and does something on its first level. */
const inGame = (then: (game: RunningGame) => unknown) =>
  scene(async (game) => {
    await beginsGame(game);
    await then(game);
  });

async function leavesParty(game: RunningGame): Promise<void> {
  await wins(game);
  // Spelled exactly as gameParty labels its skip button, which appears five seconds after the
  // guests begin to gather.
  const leave = `- ${I18n.instance.trans('party_skip')} -`;
  await game.sees(leave);
  // The button bounces in, so the tap comes a second after its text is seen.
  await pass(1);
  await game.taps(leave);
}

export default {
  start: scene(({ taps }) => taps('begin')),
  'first-level': scene(beginsGame),
  'next-level': scene({ after: 2 }, reachesLevelTwo),
  'second-level': scene((game) => fillsRow(game, 5)),

  triple: scene({ after: 0.2 }, async (game) => {
    await facesLevelTwo(game);
    const { map, mapSeed } = gameOnServer(game);
    let hasCrushed = false;
    // Listens before the first block is taken, so that no crush is missed.
    game.shown(GameBoard).events.on('crushed', () => {
      hasCrushed = true;
    });
    for (const block of planWin(readMap(map), mapSeed)) {
      if (hasCrushed) break;
      await takes(game, [block]);
      // Steps frame by frame, for 40 frames or two thirds of a second at most, so the scene stops
      // within a frame of the crush. A block that crushes nothing uses up the frames, and the next
      // one is taken.
      for (let frame = 0; frame < 40 && !hasCrushed; frame++) await pass(1 / 60);
    }
  }),

  night: scene(async (game) => {
    await setSetup(SetupKey.NightMode, true);
    await fillsRow(game, 5);
  }),
  'prop-offer': inGame(({ taps }) => taps('移出')),
  'prop-owned': inGame(async ({ taps }) => {
    await taps('洗牌');
    await taps('claim');
  }),
  settings: inGame(({ taps }) => taps('game-ui/settings')),

  'give-up': inGame(async ({ taps }) => {
    await taps('game-ui/settings');
    await taps('放弃挑战');
  }),
  relive: scene(async (game) => {
    await fillsRow(game);
    await game.sees(I18n.instance.trans('prop_resurrection'));
  }),
  fail: scene({ furnished: false }, async (game) => {
    await fillsRow(game);
    await game.taps('refuse');
  }),
  'fail-with-card': scene(async (game) => {
    await fillsRow(game);
    await game.taps('refuse');
    await game.sees(I18n.instance.trans('to_challenge'));
    await pass(1);
    await game.taps('board/ad-card');
  }),
  offline: inGame(({ open }) => open(ResConfig.abnormalPop, { type: 2 })),
  abnormal: inGame(({ open }) => open(ResConfig.abnormalPop, { type: 1, errCode: 10012 })),

  party: scene({ after: 8 }, wins),
  'costume-arrives': scene({ after: 1 }, async (game) => {
    await wins(game);
    // GameParty shows the UFO only when a prize is set and all guests have reached their places.
    // It then flies for one second to the middle.
    await until(() => game.shown(GameParty).ufo.node.active);
  }),
  'big-circle': scene(
    { after: 14, give: Array.from({ length: 300 }, (_, index) => aCostume(index + 21)) },
    async (game) => {
      // Set before the win, because the party reads the setting when it makes its guests.
      // Otherwise it would stop at 168 of the 300 costumes given here.
      await setSetup(SetupKey.BigMibo, true);
      await wins(game);
    },
  ),
  stampede: scene({ after: 1 }, async (game) => {
    await beginsGame(game);
    await game.open(ResConfig.chessboardInputBlock);
  }),
  exit: inGame(({ open }) => open(ResConfig.exitPop)),
  'ask-help': inGame(({ open }) => open(ResConfig.dialogRskHelp)),
  prize: scene(async (game) => {
    await leavesParty(game);
    await game.sees('topic-new-pop/confirm');
  }),
  win: scene(async (game) => {
    await leavesParty(game);
    await game.taps('topic-new-pop/confirm');
  }),
  cheer: inGame(({ open }) => open(ResConfig.challengeSucPop)),
  share: inGame(({ open }) => open(ResConfig.challengeSuccShare)),

  coins: scene(days.coins, facesLevelTwo),
  'colours-help': scene(days.colours, async (game) => {
    await reachesLevelTwo(game, { isNew: true });
    await game.sees('block-change-help-pop');
  }),
  'gold-help': scene(days.gold, async (game) => {
    await reachesLevelTwo(game, { isNew: true });
    await game.sees('gold-block-help-pop');
    await game.sees('close');
  }),
  ufo: scene({ ...days.gold, after: 4 }, async (game) => {
    await facesLevelTwo(game);
    const { map, mapSeed } = gameOnServer(game);
    for (const block of planWin(readMap(map), mapSeed, { withUfo: true })) {
      // Looks at the lock before each block, so the rest of the plan stays untaken once the gold
      // layer's lock is active.
      if (game.shown(GoldBlockLayer).lock.active) break;
      await takes(game, [block]);
    }
  }),
};
