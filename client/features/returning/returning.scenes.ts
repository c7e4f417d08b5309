/*
 * Lists named views of the feature, from the first moments of the welcome to the prompts. Scenes
 * of the hall and of levels start from `welcomed`, so that the film doesn't play over them.
 */
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { EDrawMapType } from '#messages/activity';
import { type RunningGame, scene } from '#testing';
import { reachesSecondBoard, welcomed, winsDrawnLevel } from './testing';

const { EDrawMapTypeCountdown: FUSE, EDrawMapTypeRandom: HIDDEN } = EDrawMapType;

/** The welcome, this many seconds after its start. */
const film = (after: number) => scene({ with: ['returning'], after }, ({ sees }) => sees('回归奖励'));

/**
 * Needs a level that is drawn already, or the tap would open the lottery. It goes on to the second
 * board because the fuse isn't on the first.
 */
async function beginsLevel(game: RunningGame): Promise<void> {
  await game.taps('回归关卡');
  await reachesSecondBoard(game);
}

export default {
  lonely: film(0.2),
  greeting: film(4.4),
  flock: film(6.4),
  present: film(11.5),
  entrance: scene(welcomed(), ({ sees }) => sees('回归关卡')),
  machine: scene(welcomed(), ({ taps }) => taps('回归关卡')),
  drawn: scene({ ...welcomed(), after: 5 }, async ({ taps }) => {
    // Nothing is drawn yet, so this opens the lottery.
    await taps('回归关卡');
    await taps('抽取关卡');
  }),
  fuse: scene({ ...welcomed(FUSE), after: 14 }, beginsLevel),
  bang: scene({ ...welcomed(FUSE), after: 1.6 }, async (game) => {
    await beginsLevel(game);
    await pass(33);
  }),
  'hidden-faces': scene({ ...welcomed(HIDDEN), after: 5 }, beginsLevel),
  won: scene(welcomed(FUSE), async (game) => {
    await game.taps('回归关卡');
    await winsDrawnLevel(game);
  }),
  prompt: scene(({ open }) => open(ResConfig.dialogReflux)),
  'anniversary-prompt': scene(({ open }) => open(ResConfig.dialogRegression)),
};
