import { Component, Node, type NodeFields, type Point, tween } from '#engine';
import { SECOND } from '#schema/times';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { picture } from '#ui/kit';
import { crowdMibo } from '#ui/mascot/crowd-mibo';

/** The `zIndex` of each place in the rings. Members who stand lower on the screen are drawn in front. */
const zIndexList = [12, 17, 13, 8, 6, 7, 9, 14, 18, 19, 15, 10, 4, 2, 1, 3, 5, 11, 16, 20];
/** The rings around the first member, the outer one first. Angles are in degrees. */
const rings = [
  { first: 9, radius: 210, places: 13, angle: 310 },
  { first: 1, radius: 110, places: 8, angle: 292.5 },
];
const HEAD = { y: 95, size: 38, zIndex: 50 };

export function placeInRing(index: number): Point {
  const ring = rings.find(({ first }) => index >= first);
  if (!ring) return { x: 0, y: 0 };
  const angle = ((ring.angle + ((index - ring.first) * 360) / ring.places) * Math.PI) / 180;
  return { x: Math.trunc(ring.radius * Math.cos(angle)), y: Math.trunc(ring.radius * Math.sin(angle)) };
}

/** A guild's members, who hop in and dance in two rings around the first of them. */
export class MemberRing extends Component {
  heads!: HeadAtlasDialogBase;

  show<Member extends { avatar: string; skin: number }>(members: readonly Member[], onTap: (member: Member) => void) {
    this.node.destroyChildren();
    this.node.scale = members.length < 10 ? 1.1 : 0.95;
    let dressed = 0;
    const mibos = members.map((member, index) => {
      const place = placeInRing(index);
      const node = this.node.addChild(new Node({ name: 'member', ...place, scale: 0, zIndex: zIndexList[index] ?? 0 }));
      const zone = node.addChild(new Node({ name: 'clickNode', width: 110, height: 150, y: 75 }));
      zone.add(UiButton, { defaultAnim: false }).onClick(() => onTap(member), SECOND);
      // Faces without a picture come after the others, so that each kind is drawn in one go.
      const zIndex = HEAD.zIndex + Number(!member.avatar);
      this.heads.setAvatar(avatar(this.node, HEAD.size, { x: place.x, y: place.y + HEAD.y, zIndex }), member.avatar);
      tween(node).to(0.2, { scale: 0.7 }).start();
      tween(node).by(0.15, { y: 50 }).by(0.15, { y: -50 }).start();
      return crowdMibo(node.addChild(new Node({ name: 'mibo', scale: 0.5 })), 0.55);
    });
    for (const [index, mibo] of mibos.entries()) {
      mibo.wear(members[index]!.skin);
      // All mibos begin to dance when the last one is dressed, so that they keep in step.
      mibo.setSkin(mibo.skinName, () => {
        if (++dressed === mibos.length) for (const each of mibos) each.play('Jump4', 0);
      });
    }
  }
}

/** Where a signboard hangs in the window. */
export const BOARD_PLACE = { y: 276, scale: 0.92 };

/** A window of 630 × 740 onto a guild's planet, with the ring on it. It needs the atlas `planet-info`. */
export function memberRing(parent: Node, fields?: NodeFields): { window: Node; ring: MemberRing } {
  const window = picture(parent, 'planet-info/window', { name: 'window', ...fields }).node;
  const node = window.addChild(new Node({ name: 'ring', y: -146 }));
  return { window, ring: node.add(MemberRing, { heads: node.add(HeadAtlasDialogBase) }) };
}
