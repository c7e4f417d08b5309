/*
 * Checks how costumes are laid out on pages, searched and marked as favourites, with no page open
 * and no server. `owning` makes a fresh manager and pages for its caller, so the tests share
 * neither; its `favour` plays a later list from the server, and `leaf` reads a view from its first
 * page to its last.
 */
import { expect, test } from 'vitest';
import { I18n } from '#core/text/i18n';
import { assets } from '#engine';
import { headless } from '#engine/testing';
import { SkinListAck } from '#messages/costume';
import { SkinDataManager } from '../skin-data-manager';
import { FakeCollect } from './fake-collect';
import { cleanFilter, SkinCollectMode, SkinPages } from './skin-pages';

headless();
await assets.open('content/resources.json');
await I18n.instance.init();

const span = (from: number, to: number): number[] => Array.from({ length: to - from + 1 }, (_, at) => from + at);

/** A player who owns these costumes. `gained` has the times of those that were won. */
async function owning(ids: readonly number[], gained: Record<number, number> = {}) {
  const costumes = new SkinDataManager();
  await costumes.loadSkinCfg();
  costumes.setSeverSkinInfo(new SkinListAck({ skins: ids.map((ID) => ({ ID, CreatedAt: gained[ID] ?? 0 })) }));
  const pages = new SkinPages(costumes);
  pages.calculationPageInfo();
  /** Makes these costumes the favourites. */
  const favour = (favourites: number[]) => {
    const skins = favourites.map((ID, at) => ({ ID, IsCollect: 1, CollectOrder: at + 1 }));
    costumes.setSeverSkinInfo(new SkinListAck({ skins }));
    pages.collectPageInfo();
  };
  return { costumes, pages, favour };
}

/**
 * Moves the view's own page, so the last page is open afterwards. An empty view gives `[[]]`,
 * because maxPage is at least 1.
 */
function leaf(pages: SkinPages): (readonly number[])[] {
  return span(1, pages.maxPage).map((page) => {
    pages.setPage(page);
    return pages.shown;
  });
}

// The filler is 12 minus the remainder of the owned count. With an empty list the first costume
// still counts, so 11 locked ones follow; 12 owned leave no remainder and get a whole further
// page; 13 leave 1 and get 11, which skip the owned 15.
test.each([
  ['none that the server told of', [], [span(1, 12)]],
  ['twelve', span(1, 12), [span(1, 12), span(13, 24)]],
  ['thirteen', [...span(1, 12), 15], [span(1, 12), [15, 13, 14, ...span(16, 24)]]],
])('with %s, locked costumes fill the last page', async (_, ids, expected) => {
  expect(leaf((await owning(ids)).pages)).toEqual(expected);
});

test('a player who owns all costumes sees each once, and no further page', async () => {
  const { costumes, pages } = await owning([]);
  costumes.setSeverSkinInfo({ skins: costumes.unlockAllSkin() });
  pages.calculationPageInfo();
  const count = costumes.getMaxSkinLength() - 1;
  const shown = leaf(pages).flat();
  expect([shown.length, new Set(shown).size, costumes.getHaveCount()]).toEqual([count, count, count]);
  expect(pages.maxPage).toBe(Math.ceil(count / 12));
});

// 30 and 40 tie at 100 and keep the order of their numbers because the sort is stable. 1 and 5
// have time 0, and 2 is locked filler.
test('the newest costumes come first, and those of the same time by their numbers', async () => {
  const { pages } = await owning([40, 1, 30, 5, 20], { 40: 100, 30: 100, 20: 200 });
  expect(pages.shown.slice(0, 6)).toEqual([20, 30, 40, 1, 5, 2]);
});

// The characters must come in order, gaps allowed, and a repeated one needs a second match.
// Cleaning turns ' 书.*生 ' into '书生'.
test.each([
  ['生', [8, 9]],
  ['宇员', [7]],
  ['员宇', []],
  ['宇宇', []],
  [' 书.*生 ', [8]],
  ['神秘', []],
])('the search for "%s" finds %j of what is owned', async (text, found) => {
  const { costumes, pages } = await owning([7, 8, 9, 77777]);
  expect(pages.search(cleanFilter(text))).toEqual(found);
  expect([pages.shown, pages.maxPage]).toEqual([found, 1]);
  expect([costumes.getHaveSkinCount(), costumes.getHaveCount()]).toEqual([5, 4]);
});

test('when a page of favourites is gone the last one shows, and without favourites all costumes', async () => {
  const { pages, favour } = await owning(span(1, 30));
  favour(span(2, 14).reverse());
  pages.setPage(3);
  pages.currentMode = SkinCollectMode.collect;
  expect(leaf(pages)).toEqual([span(3, 14).reverse(), [2]]);
  // `leaf` left the favourites on page 2, and twelve of them fill just one page, so the view drops
  // to page 1. The other view still remembers page 3.
  favour(span(3, 14));
  expect([pages.currentPage, pages.maxPage, pages.shown.length]).toEqual([1, 1, 12]);
  favour([]);
  expect([pages.currentMode, pages.currentPage]).toEqual([SkinCollectMode.skin, 3]);
});

test('only what the player has changed is saved, also when the server tells of favourites late', async () => {
  const { costumes, favour } = await owning(span(1, 12));
  const marks = new FakeCollect(costumes);
  for (const id of [9, 4, 5, 5, 3]) marks.toggle(id);
  favour([2, 3, 6]);
  marks.toggle(6);
  // 5 was tapped twice and cancels out, and 3 proved to be a favourite already, so neither is a
  // change. 6 is to be removed, and 9 and 4 are added in the order of the taps.
  expect(marks.diffList).toEqual([6, 9, 4]);
  expect(span(2, 9).filter((id) => marks.has(id))).toEqual([2, 3, 4, 9]);
});
