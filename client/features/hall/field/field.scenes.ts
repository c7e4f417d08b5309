/*
 * Names the states in which the meadow is shown, by preparing the server or its failures
 * beforehand and then moving the game to a page or a scroll position.
 */
import { playInApp } from '#host/native/testing/play-in-app';
import { scene } from '#testing';
import { home, kings, scrolls, travels } from './testing';

export default {
  provinces: scene({ after: 2 }, (game) => scrolls(game, 1000)),
  province: scene({ before: home('330106', 2), after: 2 }, (game) => travels(game, 1)),
  city: scene({ before: home('330106', 1), after: 2 }, async (game) => {
    // Pages count from 0 for the country, so 2 is the city's page.
    await travels(game, 2);
    await scrolls(game, 1500);
  }),
  'in-the-app': scene({ before: home('330106', 2), after: 2 }, async (game) => {
    playInApp('ios');
    await game.backToHall();
    await travels(game, 1);
  }),
  'without-pen': scene({ before: (server) => server.switches.force({ home_page_my_mibo: false }), after: 2 }),
  kings: scene({ failures: kings('棉花糖星', '早睡早起联盟', '', '咪波小队', '第二关研究所'), after: 2 }),
  failed: scene({ failures: { '/mibo/v1/game/rank_info_byte_new': { code: 10001 } }, after: 4 }),
};
