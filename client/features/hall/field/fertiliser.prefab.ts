import { assets, Node, prefab, Sprite } from '#engine';

/** A sack of fertiliser. In the edition for Alipay's farm, such sacks lie on the meadow in place of the grass. */
export default prefab(
  () => new Node('feiliao').add(Sprite, { picture: assets.picture('field/fertiliser') }).node,
  'flock',
);
