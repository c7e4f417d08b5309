import { Node, type NodeFields, type Picture, Sprite } from '#engine';

/** The place for the picture of a gift, which may have any shape. It keeps within `size` both ways. */
export function giftPicture(parent: Node, size: number, fields?: NodeFields): GiftPicture {
  const node = parent.addChild(new Node({ name: 'gift', ...fields }));
  const sprite = node.addChild(new Node('picture')).add(Sprite);
  return {
    node,
    show(picture) {
      sprite.picture = picture;
      sprite.node.scale = picture ? size / Math.max(picture.width, picture.height) : 1;
    },
  };
}

export interface GiftPicture {
  node: Node;
  show(picture: Picture | null): void;
}
