/*
 * Builds the node tree of one track and puts the component that runs it on the track's root node.
 * The light strip hangs directly from that root, while the two camps, the item with its bubble and
 * the clock share one inner node. The finished parts go to `MiboRallyBattleItem` in a single call
 * at the end, so each of them has to exist by then. `fitItem` is handed over as a function,
 * because its layout depends on whether the item is a grand prize.
 */
import { Animator, assets, Node, Sprite } from '#engine';
import { UiButton } from '#ui/button/ui-button';
import { picture } from '#ui/kit';
import { bubbleDecoration, itemBubble } from '../parts/mibo-rally-bubble-decoration';
import { image } from '../parts/pictures';
import { BattleItemCampBase } from './battle-item-camp-base';
import { DirectionLights } from './direction-lights';
import { MiboRallyBattleItem } from './mibo-rally-battle-item';
import { itemClips, trackClips } from './track-clips';
import { trackClock } from './track-clock';
import { trackDistance, xOfTrack } from './track-measures';

/**
 * The node starts inactive and its picture starts at opacity 0, so waking the node is not enough
 * to show the light: the opacity has to rise as well.
 */
function lightStrip(parent: Node): DirectionLights {
  const node = parent.addChild(new Node({ name: 'lights', anchorY: 0, active: false }));
  const moveArrowTipNode = picture(node, image('light'), { name: 'light', y: 10.5, opacity: 0 }).node;
  // A single layer would be too faint on the soil.
  picture(moveArrowTipNode, image('light'));
  return node.add(DirectionLights, { moveArrowTipNode });
}

/** A track, seen from its lower end. */
export function track(parent: Node, idx: number): MiboRallyBattleItem {
  const node = parent.addChild(new Node({ name: `track-${idx}`, x: xOfTrack(idx), width: trackDistance, anchorY: 0 }));
  const lights = lightStrip(node);
  const moveNode = node.addChild(new Node('move-node-list'));
  const side = (name: string) => moveNode.addChild(new Node(name)).add(BattleItemCampBase);
  const [battleItemCampD, battleItemCampA] = [side('defend'), side('attack')];

  const item = moveNode.addChild(new Node({ name: 'item', width: 108, height: 108 }));
  picture(item, image('clods'), { name: 'item-ani-pic-1' });
  picture(item, image('rays'), { name: 'item-ani-pic-2' });
  const bubble = itemBubble(item).get(Sprite)!;
  bubble.autoSize = true;
  const sprite = (name: string) => item.addChild(new Node(name)).add(Sprite);
  const [idleItemSprite, battleItemSprite] = [sprite('item-pic'), sprite('item-pic-big')];
  const decoration = bubbleDecoration(item);
  const clock = trackClock(moveNode);

  return node.add(MiboRallyBattleItem, {
    moveNode,
    lights,
    clock,
    battleItemCampA,
    battleItemCampD,
    idleItemSprite,
    battleItemSprite,
    bubbleDecoration: decoration,
    itemAniComp: item.add(Animator, { clips: itemClips }),
    mainAniComp: node.add(Animator, { clips: trackClips }),
    itemBtn: node.add(UiButton, { defaultAnim: false }),
    // Bubble and clock change together, since the clock's place depends on the bubble's size: `y`
    // is -42 with the usual bubble and -112 with the big one.
    fitItem: (isGrandPrize) => {
      bubble.picture = assets.picture(image(isGrandPrize ? 'bubble-big' : 'bubble'));
      clock.node.y = isGrandPrize ? -112 : -42;
    },
  });
}
