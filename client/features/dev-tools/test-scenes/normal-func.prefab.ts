/*
 * Builds a test scene that points the reader to the console, and hands the scene's component the
 * `TestNode` whose trial it will run.
 */
import { Node, prefab } from '#engine';
import { testScene } from '#live/test-scenes/test-scene-base';
import { caption } from '#ui/kit';
import { NormalFuncTestScene } from './normal-func-test-scene';
import { TestNode } from './test-node';

export default prefab(() => {
  const { node, content } = testScene('normal-func');
  caption(content, '结果请看控制台');
  const testNode = content.addChild(new Node({ name: 'test-node', y: -440 })).add(TestNode);
  return node.add(NormalFuncTestScene, { testNode }).node;
});
