import { assets, Node, type NodeFields, Sprite } from '#engine';

/** A picture in its own size, or in the one that the fields give. */
export function picture(parent: Node, path: string, fields?: NodeFields): Sprite {
  const image = assets.picture(path);
  const node = parent.addChild(new Node({ name: 'picture', width: image.width, height: image.height, ...fields }));
  return node.add(Sprite, { autoSize: false, picture: image });
}

/** One of the small pictures of things: "coin", "gift"… */
export function icon(parent: Node, name: string, size: number, fields?: NodeFields): Sprite {
  return picture(parent, `ui/icon-${name}`, { name: 'icon', width: size, height: size, ...fields });
}
