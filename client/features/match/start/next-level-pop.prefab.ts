/*
 * Builds the nodes of a banner that crosses the screen: a veil, and a tilted strip of cloth with a
 * pill below it. The texts start empty, because `NextLevelPop` fills them and picks one of the two
 * cloths in `init`.
 */
import { Node, prefab } from '#engine';
import { picture, text, veil } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { NextLevelPop } from './next-level-pop';

/** A strip of cloth with forked ends. */
export default prefab(() => {
  const node = new Node('next-level-pop');
  // Kept out of the banner's node, so that it fades in place while the banner moves.
  const maskNode = veil(node);
  const fainNode = node.addChild(new Node('banner'));
  const strip = fainNode.addChild(new Node({ name: 'strip', y: 50, angle: 4 }));
  const harder = picture(strip, 'match/banner-harder', { name: 'harder' }).node;
  const easier = picture(strip, 'match/banner-easier', { name: 'easier' }).node;
  const style = { ...texts.sign, size: 84, outline: { colour: colours.ink, width: 15 } };
  const equipment = text(strip, '', style, { y: 18, width: 400, height: 110, overflow: 'shrink' });
  const line = picture(fainNode, 'ui/pill', { name: 'pill', width: 440, y: -66 }).node;
  const joinAfterClearance = text(line, '', texts.line, { width: 400, height: 46, overflow: 'shrink' });
  node.add(NextLevelPop, { maskNode, fainNode, harder, easier, equipment, joinAfterClearance });
  return node;
}, 'match');
