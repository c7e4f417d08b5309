/*
 * Builds the event's display for the hall as a tree of nodes, and passes the parts to
 * `SpringFortuneDisplayNode`, which moves them. The scenery is visible from the start, while the
 * bar and chest under `openNode` wait for the first stages.
 */
import { use } from '#core/feature';
import { Node, prefab } from '#engine';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/dialog';
import { fill, picture, tag, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { CardCollection } from '../../card/card.api';
import { CHEST, FIGURE, figure } from '../figures';
import { BAR, SpringFortuneDisplayNode } from './spring-fortune-display-node';

const IMAGE = 'spring-fortune/image';

export default prefab(() => {
  const node = new Node('spring-fortune');
  // Both sides use the same picture, mirrored by a `scaleX` of -1. With `anchorX` 0 each one grows
  // from its own x towards the middle once the display has moved it to the screen's edge.
  const [leftDecoration, rightDecoration] = [1, -1].map(
    (scaleX) => picture(node, `${IMAGE}/crackers`, { name: 'decoration', y: -390, anchorX: 0, scaleX }).node,
  );
  const bgNode = picture(node, `${IMAGE}/gate`, { name: 'bg', y: 88 }).node;
  text(bgNode, '集五福', texts.label, { y: 96 });
  const fortuneSpine = figure(node, FIGURE, { y: -2 });
  // Gives the figure a pose before any status or count is known. The 0 makes it repeat.
  fortuneSpine.play('idle_01', 0);

  const openNode = node.addChild(new Node({ name: 'open', y: -24, active: false }));
  const track = picture(openNode, `${IMAGE}/track`, { x: -16 }).node;
  // Anchored at the left end of the bar, at -179, so that a growing width fills it to the right,
  // up to 358.
  const progressFill = fill(track, colours.sun, { x: -BAR / 2, anchorX: 0, width: 0, height: 30 });
  // Added after the fill, so that it is drawn over the fill's edges.
  picture(track, `${IMAGE}/rim`);
  const progressLabel = text(track, '', texts.label);
  const cards = tag(openNode, '集福卡', 'sun', { x: -148, y: 38, angle: 6 });
  cards.node.add(UiButton).onClick(() => use(CardCollection)?.openSeason(), SECOND);
  const rewardNode = openNode.addChild(new Node({ name: 'reward', x: 176, y: 12 }));
  const bgLight = picture(rewardNode, `${IMAGE}/glow`, { name: 'light', width: 150, height: 150, active: false }).node;
  const rewardBtn = rewardNode.addChild(new Node({ name: 'chest', width: 90, height: 90 })).add(UiButton);
  const rewardBoxSpine = figure(rewardBtn.node, CHEST, { y: -34, scale: 0.34 });

  const flyContainer = node.addChild(new Node('flight'));
  // The inactive card serves as both the picture and the starting point of the cards that fly to
  // the chest.
  const flyNode = picture(flyContainer, `${IMAGE}/card`, { name: 'card', x: -70, y: -60, active: false }).node;
  const scenery = { bgNode, leftDecoration, rightDecoration, fortuneSpine, flyContainer, flyNode };
  const bar = { openNode, progressFill, progressLabel, rewardNode, rewardBtn, rewardBoxSpine, bgLight };
  // The names in `scenery` and `bar` must match the fields of the component, which are filled from
  // them.
  return node.add(SpringFortuneDisplayNode, { ...scenery, ...bar }).node;
}, 'spring-fortune');
