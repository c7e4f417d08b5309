import { Align, Node } from '#engine';
import { EActEntranceContainerType } from '#live/act/act-config';
import { ActEntranceLoader } from '#live/entrance/act-entrance-loader';
import { slot } from '#live/entrance/slot';
import { Place } from '#ui/place';

const { TopLeft, TopRight, BottomLeft, BottomRight, BottomCenter } = EActEntranceContainerType;

/** The five slots around the hall's own controls. Entrances of activities and buttons of other features share them. */
const slots = [
  { at: 'hall/top-left', cType: TopLeft, from: 'top-left', edges: { left: 0, top: 190, bottom: 380 } },
  { at: 'hall/top-right', cType: TopRight, from: 'top-right', edges: { right: 0, top: 110, bottom: 335 } },
  { at: 'hall/bottom-left', cType: BottomLeft, from: 'bottom-left', edges: { left: 0, bottom: 30 }, height: 300 },
  { at: 'hall/bottom-right', cType: BottomRight, from: 'bottom-right', edges: { right: 0, bottom: 30 }, height: 300 },
  { at: 'hall/bottom', cType: BottomCenter, from: 'centre', edges: { bottom: 345 } },
] as const;

/** Adds the slots, and above them the layer for what flies into them. */
export function corners(parent: Node): void {
  const entranceContainer = slots.map(({ at, cType, from, edges, ...size }) => {
    const cNode = slot(parent, from, { name: at.slice('hall/'.length), ...size });
    cNode.add(Align, { to: 'screen', ...edges });
    cNode.add(Place<typeof at>, { at });
    return { cType, cNode };
  });
  const flyContainer = parent.addChild(new Node('flyItemContainer'));
  parent.add(ActEntranceLoader, { entranceContainer, flyContainer });
}
