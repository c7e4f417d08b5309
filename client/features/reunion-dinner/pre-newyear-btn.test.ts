/*
 * Checks that the button appears only in WeChat, and follows one way to a ticket from the dialog's
 * options into the daily challenge.
 */
import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { saveDailyData } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { Node, prefab } from '#engine';
import { playIn } from '#host/testing';
import { sticker } from '#live/entrance/sticker';
import { guestOfHall } from '#live/testing';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { PreNewyearBtn, type TicketWays } from './pre-newyear-btn';

/** No view of the game has this button, so the test builds one. */
const button = prefab(
  () => {
    const { node, mainBtn } = sticker({ name: '年夜饭', picture: 'dinner-entrance/sign', paint: 'coral' });
    return node.add(PreNewyearBtn, { pareNewYearBtn: mainBtn }).node;
  },
  'act',
  'dinner-entrance',
);
const { isSeen, sees, taps, toasts, backToHall } = await playing({ plugIns: [guestOfHall(button)] });

test("only WeChat has the button, and its dialog leads into today's challenge until that is won", async () => {
  expect(isSeen('年夜饭')).toBe(false);
  playIn(Platform.wx);
  // The button reads the platform only in `onLoad`, so the hall must be built again after the
  // change.
  await backToHall();
  // An empty node stands in for the dialog once; the test then takes the callbacks from the
  // recorded call.
  const open = vi.spyOn(PopManagerNew.instance, 'open').mockReturnValueOnce(new Node());
  await taps('年夜饭');
  const [res, option] = open.mock.calls[0]!;
  expect(res).toBe(ResConfig.preNewYearmain);
  const ways = option!.showPopData as TicketWays;

  ways.planetGainCb();
  await sees('开始!');
  // With today's win saved, the same callback only shows the toast.
  saveDailyData(true);
  ways.planetGainCb();
  expect(toasts).toEqual(['通关获得奖券已达上限！']);
});
