import type { MiboSpineAnimationName } from '#core/spine-action-config';
import { Component, type Label, type Node, stopTweens, tween } from '#engine';
import { writeName } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { HeadAtlasDialogBase } from './head-atlas-dialog-base';

export interface PlayerLook {
  /** The number of the costume. */
  skin: number;
  name: string;
  avatar: string;
}

/** A player as a figure: the mibo in their costume, their name on a plate, and their face. Any part may be missing. */
export class PlayerItemBase extends Component {
  miboSpine: ScatteredSpineSetter | null = null;
  miboAni: MiboSpineAnimationName = 'Jump2';
  headNode: Node | null = null;
  nicknameLabel: Label | null = null;
  nicknameBgNode: Node | null = null;
  /** How wide the name may be. */
  nameRoom = Number.POSITIVE_INFINITY;
  /** The room between the name and the plate's edge, on each side. */
  nicknameBgDistance = 8;
  /** The scales that parts had before they popped in for the first time. */
  private readonly fullScales = new Map<Node, number>();

  /** Gives the mibo, for animations that the owner plays itself. */
  getSpine(): ScatteredSpineSetter | null {
    return this.miboSpine;
  }

  init({ skin, name, avatar }: PlayerLook, headAtlas: HeadAtlasDialogBase): void {
    const { miboSpine, nicknameLabel, nicknameBgNode: plate, headNode } = this;
    miboSpine?.wear(skin, this.miboAni);
    if (nicknameLabel) {
      writeName(nicknameLabel, name, this.nameRoom);
      if (plate) plate.width = (nicknameLabel.node.width + 2 * this.nicknameBgDistance) / this.fullScale(plate);
    }
    if (headNode) headAtlas.setAvatar(headNode, avatar);
  }

  hideHead(): void {
    if (this.headNode) this.headNode.active = false;
  }

  showHead(): void {
    if (this.headNode) this.pop(this.headNode);
  }

  hideName(): void {
    for (const node of this.nameNodes) node.active = false;
  }

  showName(): void {
    for (const node of this.nameNodes) this.pop(node);
  }

  private get nameNodes(): Node[] {
    return [this.nicknameLabel?.node, this.nicknameBgNode].filter((node) => !!node);
  }

  private fullScale(node: Node): number {
    return this.fullScales.get(node) ?? node.scale;
  }

  private pop(node: Node): void {
    const scale = this.fullScale(node);
    this.fullScales.set(node, scale);
    stopTweens(node);
    node.active = true;
    node.scale = scale / 2;
    tween(node).to(0.5, { scale }, { easing: 'elasticOut' }).start();
  }
}
