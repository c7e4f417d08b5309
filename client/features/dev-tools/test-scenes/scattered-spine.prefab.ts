/*
 * Builds a test scene with one mibo on a slightly shrunken tower node, where the test component
 * later stacks the copies it makes of that mibo.
 */
import { Node, prefab } from '#engine';
import { testScene } from '#live/test-scenes/test-scene-base';
import { miboFigure } from '#ui/mascot/figure';
import { ScatteredSpineSetterTest } from './scattered-spine-setter-test';
import { SpinePreviewMode } from './spine-preview-mode';

export default prefab(() => {
  const { node, content } = testScene('scattered-spine');
  const tower = content.addChild(new Node({ name: 'tower', y: -500, scale: 0.88 }));
  tower.add(SpinePreviewMode);
  tower.add(ScatteredSpineSetterTest, { miboSp: miboFigure(tower, { scale: 0.65 }) });
  return node;
});
