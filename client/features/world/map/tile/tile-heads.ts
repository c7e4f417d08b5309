import { Component, Node, type Point } from '#engine';
import type { UserActiveData } from '#messages/world';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { picture } from '#ui/kit';

/** How far above a mibo's feet its player's face is. */
const RISE = 275;

/** The faces of the other players on a tile, each above their mibo and its flag. */
export class TileHeads extends Component {
  /** That of the whole map. */
  atlas!: HeadAtlasDialogBase;
  private readonly portraits = new Map<string, Node>();

  setHead(place: Point, { uid, icon }: UserActiveData): void {
    if (!this.portraits.has(uid)) {
      // Default heads draw together, above those from the atlas.
      const node = this.node.addChild(new Node({ name: 'headPortrait', zIndex: icon ? 0 : 1 }));
      picture(node, 'mibo-move/balloon-tail', { y: -34 });
      this.atlas.setAvatar(avatar(node, 62), icon);
      this.portraits.set(uid, node);
    }
    this.move(uid, place);
  }

  move(uid: string, { x, y }: Point): void {
    this.portraits.get(uid)?.setPosition(x, y + RISE);
  }

  remove(uid: string): void {
    this.portraits.get(uid)?.destroy();
    this.portraits.delete(uid);
  }
}
