/*
 * Sets up named scenes of the race, each made of game options and a play that leads the running
 * game to the wanted view. Small plays such as opened, finished and awards are combined into
 * longer ones, so a scene mostly states its crews and its moment. The plays share the data
 * manager's single instance, through which the theme is chosen.
 */
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { Node } from '#engine';
import { pass } from '#engine/testing';
import { type GameOptions, type RunningGame, scene } from '#testing';
import { carParts } from './boat/boat-body';
import { DragonBoatItemPlanetBoatBody } from './boat/car';
import { vehicleParts } from './boat/race-vehicle';
import { DragonBoatFullTipPop, DragonBoatRankPop, DragonBoatWelcomePop, EDragonBoatTheme } from './dialogs';
import { DragonBoatDataMgr } from './dragon-boat-data-mgr';
import { fakeRoom } from './room/fake-room';
import { DragonBoatRaceData } from './room/race-data';
import { announced, raceWays, racing } from './testing';

const race = DragonBoatDataMgr.instance;
const usual = racing(12, 12, 9);
/**
 * Takes the other options from racing(12, 12, 9) but replaces its before: the server gets the
 * single crew of racing(20), and then the winner's extra is turned on.
 */
const winner: GameOptions = {
  ...usual,
  before(server, uid) {
    racing(20).before(server, uid);
    server.extras.turnOn(['dragon-boat-winner']);
  },
};

type Play = (game: RunningGame) => Promise<void>;

/**
 * The theme must be set before the play starts, because the dialogs take their paths from the
 * manager when they open. Nothing here sets it back.
 */
const inCars =
  (play: Play): Play =>
  (game) => {
    race.theme = EDragonBoatTheme.car;
    return play(game);
  };

const opened: Play = (game) => raceWays(game).opens();

const finished: Play = async (game) => {
  const { opens, skips } = raceWays(game);
  await opens();
  await skips();
};

/**
 * Without steps the dialog stays as it opened. The path is read when the play runs, not when the
 * table below is built, so a theme set by inCars counts.
 */
const awards =
  (...steps: string[]): Play =>
  async ({ open, taps }) => {
    await open(race.resConfig.DragonBoatAwardPop);
    for (const step of steps) await taps(step);
  };

/**
 * The wake-up has to come before the race opens, and the skip inside finished comes last.
 */
const settled: Play = async (game) => {
  await raceWays(game).wakes();
  await finished(game);
};

export default {
  entrance: scene(usual, ({ sees }) => sees('骏马飞驰')),
  preview: scene(announced, ({ taps }) => taps('骏马飞驰')),
  rules: scene(announced, ({ does }) => does('骏马飞驰', '规则详情')),
  welcome: scene(usual, ({ open }) => open(DragonBoatWelcomePop)),
  full: scene(({ open }) => open(DragonBoatFullTipPop)),
  invitation: scene(usual, ({ open }) => open(ResConfig.nothingPop, { gameType: GAMETYPE.GAMEDAILY })),
  start: scene({ ...usual, after: 9.4 }, opened),
  racing: scene({ ...racing(20, 20, 20), after: 2.2 }, async (game) => {
    await raceWays(game).opens();
    await raceWays(game).reaches('match');
  }),
  crews: scene({ ...racing(5, 4, 1), after: 6.4 }, opened),
  finish: scene({ ...racing(3, 9, 4), after: 2 }, finished),
  markers: scene({ ...usual, after: 1.5 }, settled),
  'first-voucher': scene({ ...usual, after: 5 }, settled),
  paid: scene({ ...usual, after: 5 }, async (game) => {
    await settled(game);
    await game.taps('confirm');
  }),
  rank: scene(racing(20, 12, 9), ({ open }) => open(DragonBoatRankPop)),
  awards: scene({ ...usual, after: 1 }, awards()),
  'awards-won': scene({ ...winner, after: 1 }, awards()),
  vouchers: scene({ ...racing(4), after: 3 }, awards('星球奖励')),
  unveiling: scene({ ...winner, after: 3 }, awards('星球奖励')),
  cars: scene({ ...racing(20, 12, 5), after: 6.4 }, inCars(opened)),
  'small-cars': scene({ ...racing(4, 1), after: 6.4 }, inCars(opened)),
  'car-awards': scene({ ...usual, after: 1 }, inCars(awards())),
  'car-vouchers': scene({ ...usual, after: 3 }, inCars(awards('星球奖励'))),
  'made-up': scene({ ...usual, after: 1.5 }, (game) => {
    // The flag is static and has to be set before finished opens the race.
    DragonBoatRaceData.isFakeInfo = true;
    return finished(game);
  }),
  'cardless-car': scene({ ...usual, after: 3 }, async (game) => {
    await awards()(game);
    (await game.sees('self-panel')).active = false;
    const node = (await game.sees('board')).addChild(new Node({ name: 'boat', scale: 0.7 }));
    // The factory returns a car and nothing else, so the boat has to work without a rank card. It
    // stands on the board of the award dialog, whose own panel is hidden first.
    const parts = vehicleParts(node, () => ({ car: carParts(node) }));
    const boat = node.add(DragonBoatItemPlanetBoatBody, parts);
    boat.initBoat(fakeRoom().boats[0]);
    await pass(1);
  }),
};
