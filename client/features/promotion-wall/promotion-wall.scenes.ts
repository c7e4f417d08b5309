import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { entersIn } from '#live/testing';
import { scene } from '#testing';
import { openDialog } from '#ui/dialog';
import { loadWall } from './wall-list';

export default {
  wall: scene(async (game) => {
    await entersIn(game, Platform.wx);
    await game.taps('更多好玩');
  }),
  flight: scene({ after: 0.4 }, async (game) => {
    await entersIn(game, Platform.wx);
    const [nodeBtnPlay, { list }] = [await game.sees('更多好玩'), (await loadWall())!];
    openDialog(ResConfig.playPlayFly, { nodeBtnPlay, itemData: list![0] });
  }),
};
