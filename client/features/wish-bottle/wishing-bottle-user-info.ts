import { use } from '#core/feature';
import { AddressDataManager } from '#core/player/address-data-manager';
import { Component, Node, type NodeFields } from '#engine';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { type SenderLine, type SlipLook, senderLine } from '#ui/chat/sender-line';
import { colours } from '#ui/theme';
import { PersonalInfo } from '../personal-info/personal-info.api';

/** The slips with the area and the name. */
export const userSlips: SlipLook[] = [{ tint: colours.lilac, margin: 20 }, { margin: 36 }];

/** Shows who wrote something: a picture that opens the player's card, with area and name beside it. */
export class WishingBottleUserInfo extends Component {
  line!: SenderLine;
  private _uid = '';

  setUid(uid: string): this {
    this._uid = uid;
    return this;
  }

  setName(name: string): this {
    return this.write(1, name);
  }

  setArea(code: string): this {
    return this.write(0, AddressDataManager.instance.getAreaNameOfAdCode(code, 2, 10));
  }

  setAvatar(atlas: HeadAtlasDialogBase, url: string): this {
    atlas.setAvatar(this.line.head, url);
    return this;
  }

  setSide(right: boolean): this {
    const { line } = this;
    line.side = right ? 'right' : 'left';
    line.head.x = Math.abs(line.head.x) * (right ? 1 : -1);
    line.fitLayout();
    return this;
  }

  getLabelNodes(): Node[] {
    return this.line.slips.map(({ label }) => label.node);
  }

  getHeadNode(): Node {
    return this.line.head;
  }

  protected override onLoad(): void {
    this.line.onHeadTap(() => this._uid && use(PersonalInfo)?.showInfo({ uid: this._uid }));
  }

  private write(slip: number, words: string): this {
    this.line.slips[slip]!.label.text = words;
    this.line.fitLayout();
    return this;
  }
}

/** The owner of a bottle. The fields give the width, and the middle of the upper edge. */
export function ownerInfo(parent: Node, fields: NodeFields): WishingBottleUserInfo {
  const node = parent.addChild(new Node({ name: 'owner', anchorY: 1, ...fields }));
  return node.add(WishingBottleUserInfo, { line: senderLine(node, 'left', userSlips) });
}
