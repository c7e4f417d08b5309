/*
 * Builds a veil and above it a banner with a ribbon and a line of text, then hands these parts to
 * NextLevelPop. Both texts start empty and have to be filled later.
 */
import { Node, prefab } from '#engine';
import { ribbon, text, veil } from '#ui/kit';
import { texts } from '#ui/theme';
import { NextLevelPop } from './next-level-pop';

export default prefab(() => {
  const node = new Node('next-level-pop');
  const maskNode = veil(node);
  const fainNode = node.addChild(new Node('banner'));
  const { label: equipment } = ribbon(fainNode, '', {
    paint: 'white',
    style: { ...texts.sign, outline: null },
    width: 700,
    height: 150,
    y: 40,
  });
  const joinAfterClearance = text(fainNode, '', texts.bare, { y: -80 });
  node.add(NextLevelPop, { maskNode, fainNode, equipment, joinAfterClearance });
  return node;
});
