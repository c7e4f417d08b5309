import { journey, type Player } from './journey';

async function enters(player: Player): Promise<void> {
  await player.taps('开始游戏');
  await player.taps('我同意');
  await player.sees('main-layer/hall');
}

journey('what a player chose in the hall is so the next time', async (player) => {
  await enters(player);
  await player.taps('menu');
  await player.taps('night');
  await player.sees('night/toggle/on');
  await player.taps('panel/close');
  await player.returns();
  await player.taps('menu');
  await player.sees('night/toggle/on');
});

journey(
  'news come once, before anything else',
  async (player) => {
    await enters(player);
    await player.sees('云朵排好了队');
    await player.taps('panel/close');
    await player.taps('menu');
    await player.returns();
    await player.sees('main-layer/hall');
    // Nothing lies over it.
    await player.waits(3);
    await player.taps('menu');
  },
  { '/datas_test/notice_v2.json': { body: { id: 2, status: 1, report: { beta: 1 }, zh: ['云朵排好了队'] } } },
);
