/*
 * Shows four other skeletons in a grid, four to a row. Data with several skins is unfolded into
 * one figure for each skin but the first, playing its first animation; data with a single skin
 * gives one figure for each animation.
 */
import { assets, Node, prefab, Skeleton, SkeletonData } from '#engine';

const all = await Promise.all(
  ['mibo/DJ1', 'mibo/Mibo01', 'mibo/Mibo02', 'mibo/Dead1'].map((path) => assets.load(path, SkeletonData)),
);

/** Figures beside the mascot itself, with all of their skins or all of their movements. */
export default prefab(() => {
  const sheet = new Node('others');
  const shown = all.flatMap((data) =>
    data.skinNames.length > 1
      ? data.skinNames.slice(1).map((skin) => ({ data, skin, play: data.animationNames[0]! }))
      : data.animationNames.map((play) => ({ data, skin: 'default', play })),
  );
  shown.forEach(({ data, skin, play }, index) => {
    // Taking off 1.5 centres the four columns around 0, at −273, −91, 91 and 273.
    const place = { x: ((index % 4) - 1.5) * 182, y: 440 - Math.floor(index / 4) * 210, scale: 0.68 };
    sheet.addChild(new Node(place)).add(Skeleton, { data, skin }).play(play, 0);
  });
  return sheet;
});
