/*
 * Collects journeys through the hall: settings that last, news, giving a game up, two players on
 * one server, and the layout in a wide window. Several of them reload the page with returns, since
 * only then it shows whether a choice was stored. In the last one the real text field of the page
 * must follow the canvas when the window changes.
 */
import { expect } from 'vitest';
import type { Box } from '#engine';
import { journey } from './journey';

journey('the hall keeps what a player chose until the next time', async (player) => {
  await player.enters();
  await player.taps('menu');
  await player.taps('设置');
  await player.taps('night');
  // The switch must be seen on before the reload, or the test would not know which of the two lost
  // it.
  await player.sees('night/toggle/on');
  await player.taps('panel/close');
  await player.returns();
  await player.taps('menu');
  await player.taps('设置');
  await player.sees('night/toggle/on');
});

journey(
  'news are shown once, before anything else',
  async (player) => {
    await player.enters();
    await player.sees('云朵排好了队');
    await player.taps('panel/close');
    await player.taps('menu');
    await player.returns();
    await player.sees('main-layer/hall');
    // No dialog covers the menu.
    await player.waits(3);
    // A dialog above the hall would catch this tap, so the tap itself proves that the news stay
    // away on the second visit.
    await player.taps('menu');
  },
  {
    failures: {
      '/datas_test/notice_v2.json': { body: { id: 2, status: 1, report: { beta: 1 }, zh: ['云朵排好了队'] } },
    },
  },
);

journey('a player who gives a game up is back in the hall, and may try again', async (player) => {
  await player.enters();
  await player.taps('begin');
  await player.taps('开始!');
  await player.sees('block-area');
  await player.waits(5);
  await player.taps('game-ui/settings');
  // Giving up is asked for twice: in the settings, then in the dialog that they open.
  await player.taps('放弃挑战');
  await player.sees('lose-love-pop');
  await player.taps('放弃挑战');
  await player.sees('main-layer/hall');
  await player.sees('再次挑战');
});

journey(
  'two players on one server keep their own settings, also after its restart',
  async (player, join) => {
    const other = await join();
    // Both log in at the same time, and must still get accounts of their own.
    await Promise.all([player.enters(), other.enters()]);
    expect(await other.uid()).not.toBe(await player.uid());
    await player.taps('menu');
    await player.taps('设置');
    await player.taps('night');
    // The setting needs a moment to reach the server. Restarting at once could lose it.
    await player.waits(1);
    await player.server.restart();
    for (const each of [player, other]) {
      await each.returns();
      await each.taps('menu');
      await each.taps('设置');
      await each.waits(1);
    }
    // Only the first player switched night on. The second value shows that the setting didn't leak
    // to the other account.
    expect([await player.isSeen('night/toggle/on'), await other.isSeen('night/toggle/on')]).toEqual([true, false]);
  },
  { failures: {}, emptyMeadow: false },
);

journey('a wide window has the game in its middle, and mouse and text field fit it there', async (player) => {
  await player.enters();
  await player.waits(1);
  // A window wider than 9:16 limits the game by its height: 900 × 9 / 16 is about 506, and (1440 -
  // 506) / 2 = 467 remains on each side.
  expect(await player.resizes(1440, 900)).toEqual({ x: 467, y: 0, width: 506, height: 900 });
  expect([await player.points(514, 60), await player.points(720, 30)]).toEqual(['pointer', 'auto']);
  // This window is narrower than 9:16, so the game fills it.
  expect(await player.resizes(390, 844)).toEqual({ x: 0, y: 0, width: 390, height: 844 });
  // The same spot as before, in the smaller game: 514 - 467 = 47 from its left edge, times 390 /
  // 506, gives 36. Likewise 60 becomes 46.
  expect(await player.points(36, 46)).toBe('pointer');
  for (const each of ['menu', '兑换码', 'ticket/input']) await player.taps(each);
  // Gives the middle of the text field as a share of the game's width. This number must not depend
  // on the size or place of the game.
  const middle = async (): Promise<number> => {
    const [field, game] = await Promise.all(
      ['input', 'canvas'].map((each) => player.page.locator(each).boundingBox() as Promise<Box>),
    );
    return (field!.x + field!.width / 2 - game!.x) / game!.width;
  };
  const before = await middle();
  await player.resizes(1440, 900);
  expect(await middle()).toBeCloseTo(before);
});
