/*
 * Lays out the gift dialog for a new costume: a mibo on an enlarged stage with three labels below
 * it. The labels start empty because `TopicNewPop.init` fills them for each kind of data.
 */
import { Node, prefab } from '#engine';
import { richText, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { GIFT_ATLAS, gift } from '#ui/reward/gift-views';
import { texts } from '#ui/theme';
import { TopicNewPop } from './topic-new-pop';

export default prefab(() => {
  const { node, title, ...parts } = gift('topic-new-pop', '装扮');
  const stage = node.addChild(new Node({ name: 'stage', y: -80, scale: 1.3 }));
  const mibo = miboFigure(stage);
  const nameLabel = text(node, '', texts.title, { name: 'name', y: -150 });
  const descLabel = richText(node, '', texts.bare, { name: 'desc', y: -215, width: 620, wrap: true });
  const lineLabel = text(node, '', texts.bare, { name: 'line', y: -270 });
  // `parts` passes the rest of the gift frame on to the component's fields of the same names.
  node.add(TopicNewPop, { ...parts, titleLabel: title, mibo, nameLabel, descLabel, lineLabel });
  return node;
}, GIFT_ATLAS);
