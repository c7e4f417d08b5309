/*
 * Checks a prop's flight first on the bare component, then through the dialog that carries it. The
 * component must choose the right picture, end on its button and remove itself. The dialog must
 * call back once and be gone, whatever happens to the button or the dialog on the way.
 */
import { expect, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { assets, Node, Picture, Sprite, stage } from '#engine';
import { pass } from '#engine/testing';
import { PlanetGameType } from '#messages/planet-game';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { propPrefab } from './prop-prefab';

const { open } = await playing({ hall: false });
const { propFlyPop } = ResConfig;
const target = (): Node => stage.root.addChild(new Node({ x: 100, y: 200 }));

// Without a game the match's pictures count. Where a game or number has no picture, the flight
// goes on without one.
test.each([
  [undefined, 1, 'remove'],
  [undefined, 3, 'random'],
  [PlanetGameType.Zandor, 1, 'random'],
  [PlanetGameType.Zandor, 0, 'cue'],
  [PlanetGameType.Zandor, 2, null],
  [PlanetGameType.Fennix, 1, null],
])('in game %s prop %i flies to its button as %s', async (gameType, type, name) => {
  const prop = propPrefab(stage.root, { x: 400, y: 600 });
  const arrived = vi.fn();
  prop.showWithType(type, target(), arrived, gameType);
  // The steps add up to 0.7 seconds: 0.2 of jumping and waiting, 0.3 of rocking, 0.2 of flying. So
  // the prop is still on its way here and arrives with the next 0.05.
  await pass(0.65);
  expect(prop.propImage.get(Sprite)?.picture ?? null).toBe(name && assets.find(`rewardIcon/prop_${name}`, Picture));
  expect(arrived).not.toHaveBeenCalled();
  await pass(0.05);
  expect([prop.isValid, prop.node.x, prop.node.y, arrived.mock.calls.length]).toEqual([false, 100, 200, 1]);
});

test.each<[string, (targetNode: Node) => unknown]>([
  ['arrives', () => {}],
  ['loses its button', (targetNode) => targetNode.destroy()],
  ['is closed from outside', () => PopManagerNew.instance.closeAll()],
  ['is followed by another', (targetNode) => open(propFlyPop, { itemType: 2, targetNode })],
])('a prop whose dialog %s is given once', async (_, meddle) => {
  const cb = vi.fn();
  const targetNode = target();
  await open(propFlyPop, { itemType: 1, targetNode, cb });
  expect(cb).not.toHaveBeenCalled();
  await meddle(targetNode);
  await pass(2);
  expect([cb.mock.calls.length, PopManagerNew.instance.hasAnyPop()]).toEqual([1, false]);
});

test('a prop without a button is given at once', async () => {
  const cb = vi.fn();
  const targetNode = target();
  // Destroyed before the dialog opens, so there is no flight to wait for, and the check follows
  // without letting time pass.
  targetNode.destroy();
  await open(propFlyPop, { itemType: 1, targetNode, cb });
  expect([cb.mock.calls.length, PopManagerNew.instance.hasAnyPop()]).toEqual([1, false]);
});
