/*
 * Builds the test scene's node tree and hands the stage and the counter's node to its component.
 * The icon and label take the names that testFlyGold passes on as paths.
 */
import { prefab } from '#engine';
import { testScene } from '#live/test-scenes/test-scene-base';
import { counter } from '#ui/kit';
import { pavilion } from '../pavilion';
import { playingStage } from '../playing-stage-view';
import { MahjongPlayingTest } from './mahjong-playing-test';

export default prefab(() => {
  const { node, content } = testScene('mahjong-playing');
  pavilion(content);
  const { node: goldTip, icon, label } = counter(content, 'coin', '4000', { name: 'goldTip', x: -130, y: 616 });
  icon.node.name = 'goldIcon';
  label.node.name = 'amountTip';
  return node.add(MahjongPlayingTest, { playingStage: playingStage(content), goldTip }).node;
}, 'mahjong-table');
