/*
 * Wins a costume, wears it, marks three others as favourites and sorts them, then checks that the
 * pen shows exactly these four. A restart of the server and a new page follow, and the same four,
 * their order and the read hints must still be there.
 */
import { expect } from 'vitest';
import { readTable } from '../server/frame/tables';
import { celebrates, wins } from './daily-game';
import { journey } from './journey';

journey(
  'a newcomer wears the costume of a won game, sorts favourites, and finds them in the pen after a restart',
  async (player) => {
    const taps = async (...steps: string[]) => {
      for (const step of steps) await player.taps(step);
    };
    const seesInPen = async (...ids: number[]) => {
      const rows = readTable<{ id: number; spGroup: string; spSkin: string }>('data/gd_skin_list');
      // The pen reports its animals as group and skin, so the ids are translated through the
      // costume table.
      const skins = rows.filter(({ id }) => ids.includes(id)).map(({ spGroup, spSkin }) => `${spGroup}/${spSkin}`);
      const inPen = async () => {
        await player.waits(0.2);
        return (await player.page.evaluate(() => window.tufflo.skinsIn('pen'))).sort();
      };
      // The pen changes with a delay, so poll asks until the lists agree. Both are sorted, as the
      // places in the pen don't matter.
      await expect.poll(inPen).toEqual(skins.sort());
    };
    await player.enters();
    await taps('begin', '开始!');
    await wins(player);
    await celebrates(player);
    const uid = await player.uid();
    // The newest costume is the last in the list, so this must be read before another one comes.
    const won = player.server.costumes.of(uid).owned.at(-1)!.id;

    await player.sees('collect/red-dot');
    await taps('collect', '我知道了');
    await player.sees('stand-1/show/new');
    await taps('stand-1/show', '装备');
    await player.sees('stand-1/show/worn');
    expect(player.server.costumes.of(uid).worn).toBe(won);

    // The third stand has costume 2, and the first of the next page costume 12.
    await taps('批量收藏', 'stand-3/star', 'next', 'stand-1/star');
    await player.types('search/input', '武生');
    await taps('search/go');
    await player.sees('1/1');
    await taps('stand-1/star', '保存');
    await player.sees('收藏的装扮都在这里哦');
    await taps('显示收藏', '手动排序', 'stand-1/show', 'stand-3/exchange');
    await player.sees('stand-1/show/plate');
    await taps('手动排序', 'pop/close');
    // `won` is there because it is worn, 2 and 12 were starred on the stands, and 9 by way of the
    // search.
    await seesInPen(won, 2, 12, 9);

    await player.server.restart();
    await player.returns();
    await player.sees('collect');
    await seesInPen(won, 2, 12, 9);
    expect(await player.isSeen('collect/red-dot')).toBe(false);
    await taps('collect');
    await player.sees('stand-1/show/worn');
    await player.waits(1.5);
    expect(await player.isSeen('我知道了')).toBe(false);
    await taps('显示收藏', 'stand-1/show');
    await player.sees('已收藏');
    // The text names 武生, the word searched for: the costume starred last has kept the first stand
    // it got by the exchange.
    await player.sees('在话题战 <color=#FF0000>书生vs武生</color> 中，通关后获得。');
  },
);
