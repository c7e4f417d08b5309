/*
 * Drives the loading dialog on a headless stage through the same calls as the game. Both tests
 * wait for the prefab before they move the clock with `run`, because the dialog can't be found
 * until it has loaded.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { assets, events, type Node, Prefab } from '#engine';
import { clearStage, headless, run } from '#engine/testing';
import { dialogLayer } from '#ui/testing';
import { GameLoading } from './game-loading';
import prefab from './game-loading.prefab';
import { hideLoading, showLoading } from './progress-hub';

headless();
await assets.open('content/resources.json');
await I18n.instance.init();
assets.prefabs[ResConfig.gameLoading.path] = async () => ({ default: prefab });

let layer: Node;
beforeEach(() => {
  layer = dialogLayer();
});
afterEach(clearStage);

test('only players who wait for long see that the game loads, and see it without a break', async () => {
  showLoading();
  await assets.load(ResConfig.gameLoading.path, Prefab);
  const { node, label } = layer.getBelow(GameLoading)!;
  run(0.45);
  expect(node.opacity).toBe(0);
  run(0.6);
  // By now 1.05 seconds have run, so the delay and the fade of half a second each are over. If
  // this call opened the dialog anew, its opacity would start at 0 again.
  showLoading();
  run(0.1);
  expect([node.opacity, label.text]).toEqual([255, '加载中，请稍候...']);
  hideLoading();
  hideLoading();
  expect(layer.children).toHaveLength(0);
});

test('anybody may end the waiting by an event', async () => {
  showLoading();
  await assets.load(ResConfig.gameLoading.path, Prefab);
  run(0.1);
  events.emit(EMITKEY.HideGameLoading);
  run(0.5);
  expect(layer.children).toHaveLength(0);
});
