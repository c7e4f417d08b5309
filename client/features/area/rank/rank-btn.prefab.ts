import { earlyPrefab, Node } from '#engine';
import { iconButton } from '#ui/kit';
import { RankBtn } from './rank-btn';

export default earlyPrefab(() => {
  const { node, button } = iconButton(new Node(), 'rank', '排行', { name: 'rank' });
  node.removeFromParent();
  return node.add(RankBtn, { rankBtn: button }).node;
});
