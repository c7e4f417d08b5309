/*
 * Builds the two trays below the pool and connects them to their components. `tray` makes the
 * frame both have in common and leaves its contents to `fillFace`; `rainbowTray` and `propBar`
 * then add the component that fits the prop. `StackCardProp` gets both components and a container
 * for cards.
 */
import { Node } from '#engine';
import { NotAdIcon } from '#ui/ad-marks';
import { UiButton } from '#ui/dialog';
import { caption, icon, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { StackCardProp } from './stack-card-prop';
import { StackCardPropDealCard } from './stack-card-prop-deal-card';
import { StackCardPropRevocationCard } from './stack-card-prop-revocation-card';

const size = { width: 147, height: 126 };
/** The y of the middle of a tray's face. */
const FACE = 5;

/** `fillFace` adds what lies in the tray. */
function tray<Face>(parent: Node, name: string, words: string, x: number, fillFace: (box: Node) => Face) {
  // Inactive until `init` of the prop's component finds a count or a refill for the level.
  const node = parent.addChild(new Node({ name, x, y: -540, active: false }));
  const animBoxNode = node.addChild(new Node('box'));
  const body = animBoxNode.addChild(new Node('body'));
  const bgNode = picture(body, 'stack-card/tray', size).node;
  // Called between the background and the cover, so the contents come after the one and before the
  // other among the children of `body`. What it returns is passed on with its own type.
  const face = fillFace(body);
  const maskNode = picture(body, 'stack-card/tray-cover', { name: 'used-up', ...size, opacity: 120 }).node;
  const numNode = picture(body, 'stack-card/badge', { name: 'badge', x: 64, y: 54 }).node;
  const propLabel = text(numNode, '', texts.label);
  const addNode = icon(numNode, 'plus', 38, { name: 'plus' }).node;
  caption(node, words, { y: -78 });
  // The touch area is a separate node, and pressing it animates `body`. The caption hangs on
  // `node` and so keeps still.
  const control = (name: string) => node.addChild(new Node({ name, ...size })).add(UiButton, { animationNode: body });
  // The order counts: `add` is created after `use` and so lies over it while a refill is offered.
  const parts = { btn: control('use'), addBtn: control('add'), maskNode, numNode, propLabel, addNode };
  return { node, parts, animBoxNode, bgNode, face };
}

function rainbowTray(parent: Node): StackCardPropDealCard {
  const { node, parts, animBoxNode, bgNode, face } = tray(parent, 'deal', '彩虹泳圈', -238, (body) => {
    const bgNode2 = picture(body, 'stack-card/tray-video', size).node;
    const adMaskNode = body.addChild(new Node({ name: 'video', y: FACE }));
    picture(adMaskNode, 'stack-card/rainbow', { x: -16, y: 4 });
    adMaskNode.addChild(new Node({ name: 'sign', x: 28, y: -18, width: 60, height: 60 })).add(NotAdIcon);
    // These names have to match the fields of `StackCardPropDealCard`, since the result is spread
    // into it below.
    return { bgNode2, adMaskNode, propContainer: body.addChild(new Node({ name: 'stack', y: FACE })) };
  });
  return node.add(StackCardPropDealCard, { ...parts, ...face, animBoxNode, bgNode });
}

export function propBar(parent: Node): StackCardProp {
  const node = parent.addChild(new Node('props'));
  const deal = rainbowTray(node);
  const shuffle = tray(node, 'shuffle', '打乱道具', 238, (body) => icon(body, 'shuffle', 84, { y: FACE }));
  // The shuffle tray's face is a plain icon that doesn't change, so only the common parts are
  // handed over.
  const revocation = shuffle.node.add(StackCardPropRevocationCard, shuffle.parts);
  return node.add(StackCardProp, { deal, revocation, cardContainer: node.addChild(new Node('cards')) });
}
