import { assets, Node, prefab, Sprite } from '#engine';

/** What lies on the meadow in place of grass, in the edition for Alipay's farm. */
export default prefab(
  () => new Node('feiliao').add(Sprite, { picture: assets.picture('field/fertiliser') }).node,
  'flock',
);
