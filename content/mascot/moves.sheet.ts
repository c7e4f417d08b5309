/*
 * Lays out frozen moments of each animation in two columns, with the animation's name above its
 * strip. The skeleton data and the costumes' pictures are awaited at module level, so they are
 * there before the prefab's function builds its nodes.
 */
import { assets, Label, Node, Picture, prefab, Skeleton } from '#engine';
import { MASCOT, pathOfPage, singles } from '#ui/mascot/wardrobe';

const data = await assets.hold(MASCOT, singles.mascot);
/** A costume for each animation, from all over the table. */
const costumes = data.skinNames.filter((_, index) => index % 11 === 1);
await Promise.all(
  costumes.map((skin) => assets.hold(pathOfPage(data.skin(skin)!.attachments[0]!.region.page), Picture)),
);
const FRAMES = 8;

/** A strip of moments of every animation. */
export default prefab(() => {
  const sheet = new Node('moves');
  const rows = Math.ceil(data.animationNames.length / 2);
  data.animationNames.forEach((name, index) => {
    const left = index < rows ? -368 : 8;
    const y = 610 - (index % rows) * (1300 / rows);
    for (let frame = 0; frame < FRAMES; frame++) {
      const moment = sheet.addChild(new Node({ x: left + 22 + frame * 45, y: y - 22, scale: 0.17 }));
      const skeleton = moment.add(Skeleton, { data, skin: costumes[index % costumes.length]!, paused: true });
      const play = skeleton.play(name);
      // The moments begin at 0 and stop one step short of the end: an animation of 1.6 seconds is
      // shown from 0 to 1.4 in steps of 0.2.
      play.time = (play.animation.duration * frame) / FRAMES;
      // Far away or huge, it would cover its neighbours.
      const { a, ty } = skeleton.bone('whole')!.matrix;
      moment.active = Math.abs(ty) < 200 && Math.abs(a) < 2;
    }
    sheet.addChild(new Node({ x: left, y: y + 27, anchorX: 0, tint: 0x4a3b52 })).add(Label, { text: name, size: 11 });
  });
  return sheet;
});
