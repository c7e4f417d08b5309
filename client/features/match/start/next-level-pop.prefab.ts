import { Node, prefab } from '#engine';
import { ribbon, text, veil } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { NextLevelPop } from './next-level-pop';

export default prefab(() => {
  const node = new Node('next-level-pop');
  const maskNode = veil(node);
  const fainNode = node.addChild(new Node('banner'));
  const { label: equipment } = ribbon(fainNode, '', {
    paint: 'sun',
    style: { ...texts.sign, outline: { colour: colours.white, width: 12 } },
    width: 700,
    height: 150,
    y: 40,
  });
  const joinAfterClearance = text(fainNode, '', texts.bare, { y: -80 });
  node.add(NextLevelPop, { maskNode, fainNode, equipment, joinAfterClearance });
  return node;
});
