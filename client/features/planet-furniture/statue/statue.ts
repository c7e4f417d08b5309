import { Node, Sprite } from '#engine';
import { UiButton } from '#ui/dialog';
import { guideHand } from '#ui/guide/guide-hand-ui';
import { caption, picture } from '#ui/kit';
import type { Lobby } from '../guild';
import type { PlanetLobbyDressup } from '../lobby/planet-lobby-dressup';
import { PlanetLobbyDressupFundraising } from './planet-lobby-dressup-fundraising';

/** How high the jar's mouth lies. */
const MOUTH = 84;

/** A stone mibo that hugs the guild's jar, on the round place of the garden. */
export function statue({ donationNode, garden, state }: Lobby, dressup: PlanetLobbyDressup): void {
  const node = new Node('fundraising');
  const body = node.addChild(new Node({ name: 'donation-box', width: 170, height: 220, y: 60 }));
  const icon = body.addChild(new Node({ name: 'icon', y: -60 }));
  picture(icon, 'planet-dressup/statue', { anchorY: 0, y: -24 });
  // Mirrored, so that the needle goes from left to right, and turned, so that it is upright half-way.
  const dial = icon.addChild(new Node({ name: 'dial', y: 28, scaleX: -1 })).addChild(new Node({ angle: 40 }));
  const needle = picture(dial, 'planet-dressup/needle', { name: 'needle', anchorY: 0.2, angle: -80 }).node;
  const { label } = caption(body, '', { y: -92 });
  const { x, y } = donationNode.parent!;
  // In front of everything in the garden.
  const flyLayer = garden.addChild(new Node({ name: 'gifts', x, y: y + MOUTH, zIndex: 2000 }));
  const flySprite = flyLayer
    .addChild(new Node({ name: 'flying-piece', width: 120, height: 120 }))
    .add(Sprite, { autoSize: false });
  guideHand(node, 'fundRaising_fundRaisingBtn', { x: 44, y: 70, angle: 30 });
  node.add(PlanetLobbyDressupFundraising, {
    state,
    dressup,
    button: body.add(UiButton),
    icon,
    needle,
    label,
    flyLayer,
    flySprite,
  });
  donationNode.addChild(node);
}
