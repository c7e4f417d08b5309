import { isPlatform, Platform } from '#core/environment/platform-utils';
import { Align, DESIGN, Node, stage } from '#engine';
import { TtSdk } from '#host/douyin/tt-sdk';
import { EActEntranceContainerType } from '#live/act/act-config';
import { ActEntranceLoader } from '#live/entrance/act-entrance-loader';
import { Slot, slot } from '#live/entrance/slot';
import { Place } from '#ui/place';

const { TopLeft, TopRight, BottomLeft, BottomRight, BottomCenter } = EActEntranceContainerType;

/** How far the slots stay from the screen's sides, and from its lower edge, where the hall's own controls are. */
const SIDE = 8;
const FLOOR = 274;

/** The five slots around the hall's own controls. Entrances of activities and buttons of other features share them. */
const slots = [
  { at: 'hall/top-left', cType: TopLeft, from: 'top-left', edges: { left: SIDE, top: 196 } },
  // Above this slot, the host app has a button of its own.
  { at: 'hall/top-right', cType: TopRight, from: 'top-right', edges: { right: SIDE, top: 100 } },
  { at: 'hall/bottom-left', cType: BottomLeft, from: 'bottom-left', edges: { left: SIDE, top: 560 } },
  { at: 'hall/bottom-right', cType: BottomRight, from: 'bottom-right', edges: { right: SIDE, top: 560 } },
  { at: 'hall/bottom', cType: BottomCenter, from: 'centre', edges: {} },
] as const;

/** Alipay has a bar of its own along the top. */
const ALIPAY_TOP = 130;

/** Where a slot lies in the app that the game runs in. */
function inThisApp(edges: { left?: number; right?: number; top?: number }) {
  const { right, top } = edges;
  if (top && isPlatform(Platform.alipay)) return { ...edges, top: Math.max(top, ALIPAY_TOP) };
  // On an iPad, Douyin's right edge can't be trusted. There the slots stay where the design has them.
  if (right && TtSdk.isTTIpad()) return { ...edges, right: right + (stage.visible.width - DESIGN.width) / 2 };
  return edges;
}

/** Adds the slots, and above them a layer for things that fly into them. */
export function corners(parent: Node): void {
  const entranceContainer = slots.map(({ at, cType, from, edges }) => {
    const cNode = slot(parent, from, { name: at.slice('hall/'.length) });
    cNode.add(Align, { to: 'screen', bottom: FLOOR, ...inThisApp(edges) });
    cNode.add(Place<typeof at>, { at });
    return { cType, cNode };
  });
  for (const side of ['left', 'right']) {
    const upper = parent.find(`top-${side}`)!.get(Slot)!;
    upper.yieldsTo = parent.find(`bottom-${side}`);
    // The game's name takes the place of the first entrance in the inner columns.
    upper.innerSkip = 1;
  }
  const flyContainer = parent.addChild(new Node('flyItemContainer'));
  parent.add(ActEntranceLoader, { entranceContainer, flyContainer });
}
