/*
 * Defines scenes that bring up the rally's dialogs in a running test game. Most go through
 * `onGround`, which prepares the server, enters the rally, acts as the player would and lets some
 * time pass. `busy` and `bowl` are two such preparations, and `asItIs` leaves the server alone.
 * The welcome and preheat notices are opened directly, without entering a ground.
 */
import { assets } from '#engine';
import { pass } from '#engine/testing';
import { type RunningGame, scene } from '#testing';
import { INGOT_ICON } from '../ground/parts/pictures';
import { entersRally, rallyPlayer, rigOf } from '../ground/testing';
import { resConfig } from '../rally-res';
import { fillsLog, opensTrack } from './testing';

/** A scene on the player's ground. `arrange` sets up the server first. */
const onGround = (arrange: (game: RunningGame) => void, act: (game: RunningGame) => Promise<unknown>) =>
  scene({ ...rallyPlayer, after: 0 }, async (game) => {
    // Comes before the rally is entered, so that the ground is already in this state when the
    // client first asks for it.
    arrange(game);
    await entersRally(game);
    await act(game);
    await pass(1.2);
  });

const asItIs = (): void => {};

/**
 * Spreads pulls by the player and a rival over several grounds, so the scenes for giving up,
 * workers and givers have something to list.
 */
function busy(game: RunningGame): void {
  const { uid } = game;
  const { rig, mates, rivals } = rigOf(game);
  rig.pull(uid, uid, 0, 3);
  rig.pull(rivals[0]!, uid, 0, 1);
  rig.cheer(mates[0]!, uid, uid, 0);
  // The four givers feed 1, 3, 5 and 2 mushrooms, so the order of giving differs from the order by
  // amount and the ranking has to sort.
  for (const [index, giver] of [uid, ...mates.slice(0, 3)].entries()) rig.feed(giver, uid, 1 + ((index * 2) % 5));
  rig.lay(rivals[1]!, 1, 3);
  rig.pull(uid, rivals[1]!, 1, 2);
  rig.pull(rivals[1]!, rivals[1]!, 1, 4);
  rig.lay(mates[1]!, 4, 2);
  rig.pull(uid, mates[1]!, 4, 1);
}

/**
 * Fills track 2 of the player's own ground with many pullers, for the track dialog.
 */
function bowl(game: RunningGame): void {
  const { uid } = game;
  const { rig, mates, rivals } = rigOf(game);
  rig.pull(uid, uid, 0, 2);
  for (const idx of [1, 3]) rig.lay(uid, idx, 0);
  rig.lay(uid, 2, 6, { currPoint: 0 });
  for (const [place, each] of [uid, ...mates.slice(0, 2), ...rivals.slice(0, 3)].entries()) {
    // Six players pull with a last argument of 5 to 10: the player with 5, two mates with 6 and 7,
    // three rivals with 8 to 10.
    rig.pull(each, uid, 2, 5 + place);
  }
  rig.feed(uid, uid, 12);
}

export default {
  welcome: scene(({ open }) => open(resConfig.welcomePop, {})),
  preheat: scene({ activities: ['rally'] }, ({ open }) => open(resConfig.preheatPop)),
  track: onGround(asItIs, async (game) => {
    await opensTrack(game, 2);
    await game.does('add-btn', 'add-btn');
  }),
  bowl: onGround(bowl, (game) => opensTrack(game, 2)),
  'give-up': onGround(busy, async (game) => {
    await opensTrack(game, 0);
    await game.taps('放弃');
  }),
  workers: onGround(busy, ({ taps }) => taps('mibos-btn')),
  refresh: onGround(asItIs, ({ taps }) => taps('refresh-btn')),
  mushrooms: onGround(asItIs, ({ does }) => does('power-btn', 'plus', 'plus')),
  room: onGround(asItIs, ({ taps }) => taps('rob-btn')),
  log: onGround(
    (game) => fillsLog(game, 8),
    ({ taps }) => taps('msg-btn'),
  ),
  gifts: onGround(asItIs, ({ does }) => does('msg-btn', '星球消息')),
  members: onGround(asItIs, ({ taps }) => taps('rank-btn')),
  guilds: onGround(asItIs, ({ does }) => does('rank-btn', '星球排行')),
  givers: onGround(busy, ({ taps }) => taps('move/mushrooms')),
  rewards: onGround(asItIs, ({ taps }) => taps('exchange-btn')),
  'last-rewards': onGround(
    (game) => rigOf(game).rig.rally.accounts.credit(game.uid, 4000),
    ({ taps }) => taps('exchange-btn'),
  ),
  ingots: onGround(asItIs, async ({ open }) => {
    await open(resConfig.itemNewPop, { item_name: '元宝', item_count: 50, sp: assets.picture(INGOT_ICON) });
    await pass(1);
  }),
};
