/*
 * Opens the guide on a real entrance and ends it in three ways, checking the result of each.
 */
import { expect, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { EActEntranceContainerType } from '#live/act/act-config';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { dummyAct } from '#live/testing';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';

const { open, taps, shown, isSeen } = await playing({ plugIns: [dummyAct(0, EActEntranceContainerType.TopRight)] });

// The number is how often the callback should run. Waiting 3.3 seconds just outlasts the guide's
// own 3.2.
test.each([
  ['a tap on the copy, which does what it offers', () => taps('pop/btn'), 1],
  ['a tap beside it', () => taps('btn-guide-pop/veil'), 0],
  ['waiting', () => pass(3.3), 0],
])('the guide ends with %s, and leaves the entrance as it was', async (_, act, clicks) => {
  await pass(1.5);
  const btnNode = shown(ActEntranceComp).node;
  const clickEvent = vi.fn();
  await open(ResConfig.btnPop, { btnNode, clickEvent, tipText: '快去参与新活动吧！', tipPosition: { x: -550, y: 0 } });
  expect(isSeen('快去参与新活动吧！')).toBe(true);
  await act();
  // No dialog may remain, and the entrance must still be valid, since the guide shows a clone of
  // it.
  expect([clickEvent.mock.calls.length, PopManagerNew.instance.hasAnyPop(), btnNode.isValid]).toEqual([
    clicks,
    false,
    true,
  ]);
});
