import { Component, Node, type Point } from '#engine';
import type { UserActiveData } from '#messages/world';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { picture } from '#ui/kit';

/** How far above a mibo's feet its player's face is. */
const RISE = 275;
/** Without a flag the face hangs so much lower. */
const FLAG_HEIGHT = 84;

/** The faces of the other players on a tile, each above their mibo and its flag. */
export class TileHeads extends Component {
  /** That of the whole map. */
  atlas!: HeadAtlasDialogBase;
  private readonly portraits = new Map<string, Node>();

  setHead(place: Point, { uid, icon }: UserActiveData, hasFlag: boolean): void {
    if (!this.portraits.has(uid)) {
      // Default heads draw together, above those from the atlas.
      const node = this.node.addChild(new Node({ name: 'headPortrait', zIndex: icon ? 0 : 1 }));
      const balloon = node.addChild(new Node('balloon'));
      picture(balloon, 'mibo-move/balloon-tail', { y: -32 });
      this.atlas.setAvatar(avatar(balloon, 58), icon);
      this.portraits.set(uid, node);
    }
    this.portraits.get(uid)!.children[0]!.y = hasFlag ? -10 : -FLAG_HEIGHT;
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
