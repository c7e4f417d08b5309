import { Component, Node } from '#engine';
import type { UserActiveData } from '#messages/world';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { picture } from '#ui/kit';
import type { MiboMoveMibo } from '../mibo/mibo-move-mibo';

/** How far above a mibo's feet its player's face is: over a flag or a bubble, and over the bare head. */
const RISE = { tall: 275, bare: 191 };

/** The faces of the other players on a tile. Each is above its mibo, and above the mibo's flag or words. */
export class TileHeads extends Component {
  /** The faces of the whole map share this atlas. */
  atlas!: HeadAtlasDialogBase;
  private readonly portraits = new Map<MiboMoveMibo, Node>();

  setHead(mibo: MiboMoveMibo, { icon }: UserActiveData): void {
    if (this.portraits.has(mibo)) return;
    // Default heads lie above those from the atlas, so that the ones of a kind are drawn together.
    const node = this.node.addChild(new Node({ name: 'headPortrait', zIndex: icon ? 0 : 1 }));
    picture(node, 'mibo-move/balloon-tail', { y: -32 });
    this.atlas.setAvatar(avatar(node, 58), icon);
    this.portraits.set(mibo, node);
  }

  remove(mibo: MiboMoveMibo): void {
    this.portraits.get(mibo)?.destroy();
    this.portraits.delete(mibo);
  }

  protected override onLateUpdate(): void {
    for (const [{ node, isTall }, portrait] of this.portraits) {
      portrait.setPosition(node.x, node.y + (isTall ? RISE.tall : RISE.bare));
    }
  }
}
