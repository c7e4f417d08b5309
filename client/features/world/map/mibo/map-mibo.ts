/*
 * Builds the node tree of a mibo in code and returns the component that drives it. The figure
 * comes before the title parts, which need its node. `MiboMoveMibo` is added last, because it
 * receives references to all the parts made before it.
 */
import { assets, Node, Particles } from '#engine';
import { UiButton } from '#ui/dialog';
import { miboFigure } from '#ui/mascot/figure';
import { colours } from '#ui/theme';
import { titleParts } from '../../effects/title-parts';
import { talkBubble } from '../talk-bubble';
import { MiboMoveMibo } from './mibo-move-mibo';

const ABOVE_ALL = 10;

/** A player's mibo, 145 tall, with its feet on the node's place. It wears nothing yet. Needs the atlas `world-titles`. */
export function mapMibo(): MiboMoveMibo {
  const node = new Node('mascot');
  // Inactive until `raiseDust` turns it on and restarts it. As it loops, it goes on until
  // `setSkin` hides it again.
  const runEff = node.addChild(new Node({ name: 'dust', y: 10, width: 50, zIndex: -3, active: false })).add(Particles, {
    picture: assets.picture('ui/star'),
    tints: [colours.white, colours.cream],
    count: 12,
    duration: 0.5,
    loop: true,
    life: 0.45,
    direction: [50, 130],
    speed: [20, 70],
    startSize: [22, 34],
    endSize: 6,
  });
  const mibo = miboFigure(node, { scale: 0.5 });
  const { worldFlag, ...parts } = titleParts(node, mibo.node);
  const { rainbowNode, footEff, northeastNode, treasureNode } = parts;
  // The flag gets the car's bare node, while the component keeps the `Spine` itself to play its
  // animations.
  worldFlag.bindNode({ rainbowNode, carNode: footEff.node, northeastNode, treasureNode });
  const btn = node
    .addChild(new Node({ name: 'body', y: 54, width: 96, height: 108 }))
    .add(UiButton, { defaultAnim: false, clickSound: false });
  // Made once and reused: `showTalk` fills in the words, and `endTalk` only hides it.
  const { node: tipNode, label: tipTxt } = talkBubble('', { name: 'talk', y: 155, zIndex: ABOVE_ALL, active: false });
  node.addChild(tipNode);
  // A factory, since `onDisable` destroys this bubble and `showNoHelpBubble` makes a new one when
  // next needed.
  const bubblePf = () => talkBubble('我不需要帮助', { zIndex: ABOVE_ALL }).node;
  return node.add(MiboMoveMibo, { ...parts, worldFlag, runEff, mibo, btn, tipNode, tipTxt, bubblePf });
}
