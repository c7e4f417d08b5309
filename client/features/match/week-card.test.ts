/*
 * Plays one story from a quit video to a paid week card. The relive isn't granted, the card is
 * bought in the hall, and a prop asked for afterwards is granted without a video.
 */
import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { PropType } from '#rules/operation';
import { EReturnType } from '#schema/returning';
import { playing } from '#testing';
import { earnRelive } from './fail/earn-relive';
import { freeCallBackFunc } from './props/earn-prop';

const { taps, sees, isSeen, toasts, backToHall } = await playing({
  controls: true,
  // The return is begun and its welcome taken before play starts, so that the welcome doesn't
  // stand in the way of the steps below.
  before({ returners }, uid) {
    returners.begin(uid, EReturnType.Advert30);
    returners.takeWelcome(uid);
  },
});

test('a player whom an advertisement brought back is offered the week card after quitting a video', async () => {
  const app = playIn(Platform.vivo);
  const grant = vi.fn();
  app.videos.push('quit', 'quit');
  earnRelive(grant);
  await taps('offer/close');
  await backToHall();
  for (const each of ['周卡/body', 'offer/pay']) await taps(each);
  await sees('周卡生效中');
  await taps('offer/close');
  await pass(2);
  // Buying the card doesn't make up for the relive that was lost with the quit video.
  expect([grant.mock.calls.length, isSeen('周卡')]).toEqual([0, false]);

  // The grant is called within this call: its count goes from 0 to 1 with no time passing in
  // between.
  freeCallBackFunc(PropType.random, grant);
  expect([grant.mock.calls.length, toasts.at(-1)]).toEqual([1, '免广告特权生效！']);
});
