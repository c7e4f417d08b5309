/*
 * Fills a town with eight flocks of 36 players, each player in a different costume, then scrolls
 * down a tall screen and compares the costumes in view with the ranking's list at every stop.
 */
import { expect, test } from 'vitest';
import { use } from '#core/feature';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { Mibo } from '#ui/mascot/mibo';
import { readTable } from '../../../../server/frame/tables';
import { homes } from '../../../../server/services/areas';
import { Costume } from '../../costume/costume.api';
import { arrives, scrolls } from './testing';

const FLOCK = 36;
/** The last costumes, because they are the most elaborate. */
const worn = readTable<{ id: number }>('data/gd_skin_list')
  .map(({ id }) => id)
  .slice(-8 * FLOCK);

const game = await playing({
  // A phone has room for three flocks at most.
  screen: { width: 750, height: 2100 },
  before({ town, clock }) {
    // The map keeps one area code for each province. Players 0 to 35 go to the first province, 36
    // to 71 to the second, and so on, so at least eight provinces are needed.
    const provinces = [...new Map(homes().map(({ provinceCode, adCode }) => [provinceCode, adCode])).values()];
    town.empty();
    for (const [index, skin] of worn.entries()) {
      const habits = { game: { time: clock.now, percent: 100, fail: 0 } };
      town.script({ skin, area: provinces[Math.floor(index / FLOCK)]!, habits });
    }
  },
});

test('four flocks in 144 different costumes all wear their own, also after others have filled the sheet', async () => {
  const { flocks, where } = await arrives(game);
  const listed = where.entries!.flatMap(({ list }) => list.map(({ skin }) => use(Costume)!.getSkinName(skin)));
  const counts: number[] = [];
  for (let y = 0; y < 4500; y += 325) {
    await scrolls(game, y);
    await pass(0.3);
    const mibos = flocks.layers.figures.getAllBelow(Mibo);
    const skins = mibos.map(({ spine }) => (spine.enabled ? spine.skin : 'nothing')).sort();
    // The mibos in view must match an unbroken run of the list. An undressed one counts as
    // 'nothing', whose index -1 makes the slice empty, so the comparison fails.
    const first = Math.min(...skins.map((skin) => listed.indexOf(skin!)));
    expect(skins).toEqual(listed.slice(first, first + mibos.length).sort());
    counts.push(skins.length);
  }
  expect([new Set(listed).size, Math.max(...counts)]).toEqual([8 * FLOCK, 4 * FLOCK]);
});
