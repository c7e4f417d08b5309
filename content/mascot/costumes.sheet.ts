/*
 * Lines up the skins of the skeleton in rows of eight, each mibo in the same movement with its
 * name below it.
 */
import { assets, Label, Node, prefab, Skeleton, SkeletonData } from '#engine';

const data = await assets.load('mibo/dynamicAtlasSpine/Mibos', SkeletonData);

/** Every costume, as it stands in a crowd. */
export default prefab(() => {
  const sheet = new Node('costumes');
  const across = 8;
  // The first skin is the default one, which holds only the shared parts.
  data.skinNames.slice(1).forEach((skin, index) => {
    const x = ((index % across) - (across - 1) / 2) * 92;
    const y = 560 - Math.floor(index / across) * 146;
    const mibo = sheet.addChild(new Node({ name: skin, x, y: y - 60, scale: 0.42 }));
    mibo.add(Skeleton, { data, skin }).play('Jump4', 0);
    sheet.addChild(new Node({ x, y: y - 78 })).add(Label, { text: skin.slice(skin.indexOf('/') + 1), size: 16 });
  });
  return sheet;
});
