import type { Label, Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { ways } from '../pieces';
import { type FurnitureDescData, furniturePicture } from '../planet-furniture.api';

/** The largest size of a piece's picture. */
const SIZE = 280;

/** A piece of furniture, and how a guild comes by it. */
export class DialogFurnitureDescPop extends UiDialogCloseable<FurnitureDescData> {
  nameLabel!: Label;
  wayLabel!: Label;
  pictureNode!: Node;

  override async init({ info, sfSetter }: FurnitureDescData): Promise<void> {
    const { pictureNode } = this;
    this.nameLabel.text = info.name;
    this.wayLabel.text = ways[info.obtainType] ?? '';
    await this.wait(sfSetter.setNodeSpriteFrame(pictureNode, furniturePicture(info.res)));
    pictureNode.scale = SIZE / Math.max(pictureNode.width, pictureNode.height, 1);
  }
}
