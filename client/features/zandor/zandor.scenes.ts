/*
 * Drives a running test game into named states of the block game and its dialogs. Some scenes play
 * on the board as dealt, some lay out a board of their own first, and others open a dialog
 * directly with data given here. The order matters: the game must be in play before `lay` sets
 * tiles, and the tiles must lie before a tap or press can name one.
 */
import { ResConfig } from '#core/res-config';
import { press } from '#engine/onlooker';
import { pass, touches } from '#engine/testing';
import { ItemType } from '#schema/items';
import { type RunningGame, scene } from '#testing';
import { EPlanetCpsType } from '../planet/planet.api';
import { followsHint, lay, opensZandor, playsZandor } from './testing';

async function midGame(game: RunningGame) {
  const controller = await playsZandor(game);
  // Awaited one by one, so each hint is followed on the board that the pair before it left.
  for (let pairs = 0; pairs < 14; pairs++) await followsHint(game);
  return controller;
}

/** Lays these rows, and taps the first tile of the top row. */
async function lastPair(game: RunningGame, ...rows: string[]): Promise<void> {
  await playsZandor(game);
  lay(game, ...rows);
  // Tile numbers start at 1 in the bottom row and go up by ten a row, while the strings run from
  // the top down. With three rows the top one begins at 21, and a single row begins at 1.
  await game.taps(`tile-${(rows.length - 1) * 10 + 1}`);
}

/** No move is left when the top pair is gone. */
const STUCK = ['11', '2323232323', '4545454545'];

const block = { ItemId: 30002, ItemType: ItemType.block, ItemCount: 1 };

export default {
  start: scene({ after: 2 }, opensZandor),
  tutorial: scene({ after: 1 }, async (game) => {
    await playsZandor(game, { isBeginner: true });
    await game.taps('tile-31');
  }),
  hesitating: scene({ after: 1.2 }, async (game) => {
    const { view, rules } = await playsZandor(game);
    void view.showClickGuide(rules.getOneBlockIdAll(9));
  }),
  sliding: scene({ after: 0.1 }, async (game) => {
    await playsZandor(game);
    lay(game, '12.4..78.9', '3.5....6.1', '..9..2..43', '.....815.7', '76.3......', '2..1.4.568');
    // Tile 28 is the eighth place of the third row from the bottom, here a 5. An 8 and a 1 stand
    // directly to its left, with five free places beyond them. The finger moves 130 to the left
    // and the scene sends no lift, so the slide is still under way at its end.
    const { x, y } = press('tile-28');
    for (const step of [25, 50, 80, 110, 130]) {
      touches.move(1, { x: x - step, y });
      await pass(0.06);
    }
  }),
  choice: scene({ after: 0.3 }, (game) => lastPair(game, '1..1', '..45', '1.23')),
  shuffle: scene({ after: 0.6 }, async (game) => {
    const { view } = await midGame(game);
    view.randomProp.addCount();
    await game.sees('red-dot');
    await game.taps('洗牌');
  }),
  prop: scene(async (game) => {
    await playsZandor(game);
    await game.taps('提示');
  }),
  revive: scene({ after: 2 }, (game) => lastPair(game, ...STUCK)),
  fail: scene({ after: 2 }, async (game) => {
    await lastPair(game, ...STUCK);
    await game.taps('放弃');
  }),
  'give-up': scene(({ open }) => open(ResConfig.zandorEndPop, { canRevive: true })),
  parcel: scene({ after: 1.6 }, ({ open }) => open(ResConfig.zandorWinPop, { clearanceTime: 247, reward: [block] })),
  win: scene({ after: 2 }, async (game) => {
    await lastPair(game, '1..1');
    await game.taps('confirm');
  }),
  postcard: scene({ after: 1 }, async (game) => {
    await lastPair(game, '1..1');
    await game.taps('confirm');
    await game.taps('预览壁纸');
  }),
  promotion: scene(({ open }) => open(ResConfig.zandorCpsPop, { type: EPlanetCpsType.fennix })),
};
