import { assets, Node, prefab, Skeleton, SkeletonData } from '#engine';

const grove = await assets.load('mibo-move/spine/Sence1', SkeletonData);

/** All that grows on tiles: a landform in each row, then dishes and winter gifts, then the trees of titles. */
export default prefab(() => {
  const sheet = new Node('grove');
  const plant = (x: number, y: number, scale: number) =>
    sheet.addChild(new Node({ x, y, scale })).add(Skeleton, { data: grove });
  grove.animationNames
    .filter((name) => name.startsWith('Standby') && name !== 'Standby100_1')
    .forEach((name, index) => {
      plant(((index % 9) - 4) * 82, 520 - Math.floor(index / 9) * 125, 0.62).play(name, 0);
    });
  for (let flower = 0; flower < 9; flower++) {
    const tree = plant(((flower % 5) - 2) * 146, -450 - Math.floor(flower / 5) * 190, 0.55);
    tree.skin = `Flower${flower}`;
    tree.play('Tree1', 0);
  }
  return sheet;
});
