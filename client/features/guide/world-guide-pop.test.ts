/*
 * Opens the guide in a running game that all tests share, and checks how each kind ends. The table
 * covers kinds that wait for a tap, while the other tests advance the time with `pass` to follow
 * the menu's hint and the world's flight. Their checks build on each other, since each `pass` adds
 * to the time already gone.
 */
import { expect, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { GuideType } from './guide.api';
import { WorldGuidePop } from './world-guide-pop';

const { open, shown, taps, sees, isSeen, machine } = await playing();
const isOpen = () => PopManagerNew.instance.isPopExist(ResConfig.worldGuidePop);

// The columns are the kind, the button to tap, whether the veil is visible, and how often the
// guide calls back.
test.each([
  ['collectEntrance', 'entrance', true, 0],
  ['block', '砖块', true, 1],
  ['block', '我知道了', true, 0],
  ['menu', 'menu-copy', true, 1],
  ['menu', '我知道了', true, 0],
  ['batchCollection', '批量收藏', true, 1],
  ['batchCollection', '手动排序', true, 1],
  ['batchCollection', '我知道了', true, 0],
  ['showCollection', '显示收藏', false, 1],
  ['showCollection', 'close', false, 0],
] as const)('%s ends with %s', async (kind, button, isVeiled, calls) => {
  // Each call notes whether the guide is still open, so one array proves both count and order:
  // `[true]` after an action, `[]` after a mere closing.
  const wasOpen: boolean[] = [];
  const callBack = () => wasOpen.push(isOpen());
  await open(ResConfig.worldGuidePop, { type: GuideType[kind], btnNode: await sees('menu'), callBack });
  expect(shown(WorldGuidePop).mask.active).toBe(isVeiled);
  await taps(button);
  expect([wasOpen, isOpen()]).toEqual([Array(calls).fill(true), false]);
});

test('the copy of the menu lies over the real one, also after a resize, and can be closed a second later', async () => {
  const btnNode = await sees('menu');
  await open(ResConfig.worldGuidePop, { type: GuideType.menu, btnNode });
  const middle = { x: 0, y: 0 };
  // The two buttons have different parents, so only their places in the world can be compared.
  const isOverIt = () => expect(shown(WorldGuidePop).menuBtn.toWorld(middle)).toEqual(btnNode.toWorld(middle));
  isOverIt();
  machine.size.height += 200;
  machine.events.resize();
  isOverIt();
  await pass(0.8);
  expect(isSeen('我知道了')).toBe(false);
  // Together 1.1 seconds have gone by. The wait of one second is over, and the fade of half a
  // second has only begun.
  await pass(0.3);
  expect(isSeen('我知道了')).toBe(true);
});

test('the world flies into its button, calls back once when it lands, and the guide closes', async () => {
  const [btnNode, callBack] = [await sees('collect'), vi.fn()];
  await open(ResConfig.worldGuidePop, { type: GuideType.worldBtn, btnNode, callBack });
  // The flight takes 0.1 + 0.1 + 0.1 + 0.5 + 0.5 = 1.3 seconds, so at 1.1 the world is still on
  // its curve, and 0.2 later it lands.
  await pass(1.1);
  expect([callBack.mock.calls.length, shown(WorldGuidePop).mask.active]).toEqual([0, false]);
  await pass(0.2);
  expect([callBack.mock.calls.length, isOpen(), btnNode.scale > 1]).toEqual([1, false, true]);
  await pass(0.2);
  expect(btnNode.scale).toBe(1);
});
