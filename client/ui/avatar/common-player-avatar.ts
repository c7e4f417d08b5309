import { Component, type Node } from '#engine';
import { setAvatar } from '#ui/atlas/set-avatar';
import { showDefaultHead } from './default-head';
import type { HeadAtlasDialogBase } from './head-atlas-dialog-base';

/** A player's face in one of two frames, with a mark on the player's own. */
export class CommonPlayerAvatar extends Component {
  /** The nodes that can show the face, each with its frame below it in the tree. */
  avatarNodeArray: Node[] = [];
  selfTipNode!: Node;

  /** `index` chooses the frame. A single face needs no atlas. */
  init(url: string, index = 0, isSelf = false, headAtlas?: HeadAtlasDialogBase | null): void {
    for (const [place, frame] of this.avatarNodeArray.entries()) frame.active = place === index;
    this.selfTipNode.active = isSelf;
    const face = this.avatarNodeArray[index]!;
    if (headAtlas) headAtlas.setAvatar(face, url);
    else showDefaultHead(face, () => url && void setAvatar(face, url));
  }
}
