/*
 * Tests the invitation and the level banner in one running game, whose saved items and choices
 * carry over from test to test. A listener collects the arguments of each `BEGINGAME` in `told`,
 * so the tests can check what a tap on the start button sends.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { events, stage } from '#engine';
import { run, tap } from '#engine/testing';
import { ItemId } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { NextLevelPop } from './next-level-pop';
import { NothingPop } from './nothing-pop';

const game = await playing();

const told: unknown[] = [];
events.on(EMITKEY.BEGINGAME, (...game) => void told.push(game));
beforeEach(() => {
  // Emptied in place, because the listener above keeps writing to this same array.
  told.length = 0;
  // The tests react to the start button, in place of the hall.
  stage.root.find('game/main-layer')!.destroy();
});

async function open(): Promise<NothingPop> {
  await game.open(ResConfig.nothingPop);
  return game.shown(NothingPop);
}

test('an ad card makes a start stronger, and the choice is kept', async () => {
  ItemDataManager.instance.addItem({ itemId: ItemId.AdCard, itemCount: 2 });
  const dialog = await open();
  expect([dialog.guide.active, dialog.adCard.state]).toEqual([true, 0]);
  tap(dialog.adCard.node);
  // Longer than the slide of 0.2 seconds, so the banners are at rest.
  run(0.5);
  expect([dialog.normal.y, dialog.strong.y]).toEqual([dialog.normal.height, 0]);
  PopManagerNew.instance.closeAll();

  // The chosen state outlives the dialog, and the hand stays away because it was noted as seen.
  const next = await open();
  expect([next.guide.active, next.adCard.state, next.strong.y]).toEqual([false, 1, 0]);
  tap(next.goBtn.node);
  // Without cards the next start goes back to state 0.
  ItemDataManager.instance.addItem({ itemId: ItemId.AdCard, itemCount: -2 });
  tap((await open()).goBtn.node);
  expect(told).toEqual([
    [3, 1],
    [3, 0],
  ]);
});

test('abroad the banner leaves out a title that has no translation', async () => {
  // `de` isn't Chinese and the title has no translation, so the general line takes its place.
  const language = vi.spyOn(I18n.instance, 'langCode', 'get').mockReturnValue('de');
  await game.open(ResConfig.nextLevelPop, { title: '甜甜圈圈' });
  expect(game.shown(NextLevelPop).equipment.text).toBe('难度飙升');
  language.mockRestore();
});

test('the banner of a level passes by itself', async () => {
  await game.open(ResConfig.nextLevelPop, { title: '甜甜圈圈' });
  const banner = game.shown(NextLevelPop);
  expect([banner.equipment.text, banner.joinAfterClearance.text]).toEqual(['甜甜圈圈', '通关后将排入咪波群']);
  // Nothing is tapped here: the banner's own tween closes the dialog at its end.
  run(2.6);
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
});

test('an invitation that is open at midnight changes to the new day', async () => {
  const { titleLabel } = await open();
  expect(titleLabel.text).toBe('- 1月5日 -');
  await game.sleeps(24);
  // Reaches the open dialog through its listener, which renews the title without a second `init`.
  OnDayPassedEvent.emit();
  expect(titleLabel.text).toBe('- 1月6日 -');
});
