/*
 * Runs `Scenes` on a headless machine, with two small scenes whose roots write to a shared list
 * when they load and when they are destroyed. The order of that list shows which scenes were built
 * and when each gave way. Stage, list and scenes are renewed before each test.
 */
import { beforeEach, expect, test } from 'vitest';
import { assets } from './assets/assets';
import { prefab } from './assets/prefab';
import { Component } from './component';
import { Node } from './node';
import { Scenes } from './scenes';
import { clearStage, headless, page, stage } from './testing';

const machine = headless();
const told: string[] = [];

class Teller extends Component {
  protected override onLoad(): void {
    told.push(`${this.node.name} begins`);
  }
  protected override onDestroy(): void {
    told.push(`${this.node.name} ends`);
  }
}

const scene = (name: string) => async () => ({
  default: prefab(() => {
    const root = new Node(name);
    root.add(Teller);
    return root;
  }),
});

let scenes: Scenes;
beforeEach(() => {
  clearStage();
  // Emptied after the stage, so whatever a `Teller` writes during the clearing is dropped too.
  told.length = 0;
  scenes = new Scenes();
  assets.prefabs = { 'scene/main': scene('main'), 'scene/game': scene('game') };
});

test('a scene takes the place of the last one, beneath all else on the stage', async () => {
  const toasts = stage.root.addChild(new Node('toasts'));
  await scenes.load('main');
  await scenes.load('game');
  await scenes.restart();
  // The old root is destroyed before the new one is built, even when a scene restarts.
  expect(told).toEqual(['main begins', 'main ends', 'game begins', 'game ends', 'game begins']);
  expect([scenes.current, stage.root.children]).toEqual(['game', [scenes.root, toasts]]);
});

test('of two scenes asked for at once the later one runs', async () => {
  // The second call raises the load count to 2, so the first, holding 1, lets its prefab go
  // without building it.
  await Promise.all([scenes.load('main'), scenes.load('game')]);
  expect(told).toEqual(['game begins']);
});

test('a scene fills the screen, also when that changes', async () => {
  await scenes.load('main');
  stage.resize({ width: 750, height: 1624 });
  page.emit('resize');
  const { x, y, width, height } = scenes.root!;
  // The anchor is in the middle, so the position is half the size: 750 / 2 = 375 and 1624 / 2 =
  // 812.
  expect([x, y, width, height]).toEqual([375, 812, 750, 1624]);
  stage.resize(machine.size);
});

test('a scene that is not in the table says where to add it', async () => {
  await expect(scenes.load('hall')).rejects.toThrow('name it in the file of its feature');
  expect(scenes.current).toBe('');
});

test('a preload tells how far it is', async () => {
  const steps: number[][] = [];
  await scenes.preload('main', (...step) => steps.push(step));
  // The code of the scene counts as one step. Without atlases, 0 of 0 becomes 1 of 1.
  expect(steps).toEqual([[1, 1]]);
});
