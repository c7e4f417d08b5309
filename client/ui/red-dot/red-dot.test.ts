/*
 * Checks how counts travel from a place in the red-dot tree to the places above it, and how a dot
 * on the stage follows them. Places are named by path or by their node in the tree, and both reach
 * the same count. The manager is one shared instance, so counts are set to 0 before each test and
 * listeners are taken off again.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Label, Node } from '#engine';
import { clearStage, headless, run, stage } from '#engine/testing';
import { RedDotManager } from './red-dot-manager';
import { RedDotTreeRoot } from './red-dot-tree';
import { RedDotUi } from './red-dot-ui';

headless();
const dots = RedDotManager.instance;
const { menu } = RedDotTreeRoot.game;

beforeEach(() => {
  clearStage();
  // `menu.notice` isn't in this list, so the test that fills it has to empty it itself.
  for (const place of [menu.mail.info, menu.mail.mail, menu.mail, menu, RedDotTreeRoot.game]) {
    dots.setRedDotCount(place, 0);
  }
});

test('what is new counts for all places that lead to it, the outermost first', () => {
  const heard: string[] = [];
  const game = (count: number) => heard.push(`game ${count}`);
  const mail = (count: number) => heard.push(`mail ${count}`);
  dots.register('game', game);
  dots.register('game,menu,mail', mail);
  dots.setRedDotCount('game,menu,mail,info', 2);
  dots.addRedDotCount(menu.mail.mail, 1);
  dots.setRedDotCount(menu.mail.info, 0);
  // Setting `info` back to 0 takes away only its own 2, so the 1 of `mail.mail` stays.
  expect(heard).toEqual(['game 2', 'mail 2', 'game 3', 'mail 3', 'game 1', 'mail 1']);
  dots.unRegister('game', game);
  dots.unRegister('game,menu,mail', mail);
});

test('no count falls below 0 when a parent was emptied first', () => {
  dots.setRedDotCount(menu.notice, 1);
  dots.setRedDotCount(menu.mail.info, 3);
  // The menu held 1 + 3 = 4 and loses the 3 of its mail. `info` still has its 3, and clearing it
  // next must not take the menu from 1 to -2.
  dots.setRedDotCount(menu.mail, 0);
  expect(dots.getRedDotCount(menu)).toBe(1);
  dots.setRedDotCount(menu.mail.info, 0);
  expect([menu.mail, menu].map((place) => dots.getRedDotCount(place))).toEqual([0, 0]);
  dots.setRedDotCount(menu.notice, 0);
});

test('a place that the tree lacks counts nothing', () => {
  const complain = vi.spyOn(console, 'error');
  dots.setRedDotCount({}, 1);
  expect(dots.getRedDotCount({})).toBe(0);
  expect(complain).toHaveBeenCalledOnce();
  complain.mockRestore();
});

test('a dot hides while nothing is new, and comes back', () => {
  const node = new Node();
  const dot = node.add(RedDotUi, { path: 'game,menu,mail', showAnimationType: 'throb' });
  dot.textLabel = node.addChild(new Node()).add(Label);
  stage.root.addChild(node);
  run(0.1);
  expect(node.active).toBe(false);
  // The node is inactive by now, but its listener stays registered and wakes it.
  dots.setRedDotCount('game,menu,mail,info', 12);
  expect([node.active, dot.textLabel.text]).toEqual([true, '12']);
  run(0.1);
  expect(node.scale).toBeCloseTo(1.4, 1);
  // Two beats take 0.4 seconds and a rest of 2 follows, so at 0.6 the node has its own size.
  run(0.5);
  expect(node.scale).toBe(1);
  node.destroy();
  dots.setRedDotCount('game,menu,mail,info', 0);
});
