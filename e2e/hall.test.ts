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
  {
    failures: {
      '/datas_test/notice_v2.json': { body: { id: 2, status: 1, report: { beta: 1 }, zh: ['云朵排好了队'] } },
    },
  },
);

journey('a player who gives a game up is back in the hall, and may try again', async (player) => {
  await enters(player);
  await player.taps('begin');
  await player.taps('开始!');
  await player.sees('block-area');
  await player.waits(5);
  await player.taps('game-ui/settings');
  await player.taps('放弃挑战');
  await player.sees('lose-love-pop');
  await player.taps('放弃挑战');
  await player.sees('main-layer/hall');
  await player.sees('再次挑战');
});
