import { assets, clock, Node, Picture, Skeleton, SkeletonData, stage, Text } from '#engine';
import { MASCOT, pathOfPage } from '#ui/mascot/wardrobe';
import type { Work } from './work';

const FEW = 63;

/** A mibo tries on the same few costumes from the whole table, and from a table that has no others. */
export async function dressMascot(): Promise<Work> {
  await assets.open('content/resources.json');
  const [json, atlas] = await Promise.all(['json', 'atlas'].map((ending) => assets.hold(`${MASCOT}.${ending}`, Text)));
  const whole = JSON.parse(json!.content);
  // The common skin and the first costume share a page. The others are taken from all over the table.
  const step = Math.floor(whole.skins.length / FEW);
  const skins: { name: string }[] = whole.skins.filter(
    (_: unknown, at: number) => at === 0 || (at % step === 1 && at < FEW * step),
  );
  const blocks = atlas!.content
    .split('\n\n')
    .filter((block) => skins.some(({ name }) => block.includes(`\n${name.split('/').at(-1)}/`)));
  await Promise.all(blocks.map((block) => assets.hold(pathOfPage(block.slice(0, block.indexOf('\n'))), Picture)));

  const fitting = (skeleton: typeof whole, regions: string) => {
    const data = new SkeletonData(skeleton, regions, (page) => assets.find(pathOfPage(page), Picture));
    const mibo = stage.root.addChild(new Node({ x: 375, y: 400 })).add(Skeleton, { data });
    let turn = 0;
    const dress = () => {
      for (const node of stage.root.children) node.active = node === mibo.node;
      const { name } = skins[1 + (turn++ % FEW)]!;
      for (const { region } of data.skin(name)!.attachments) region.movePage({ x: 0, y: 0 });
      mibo.skin = name;
      clock.step();
    };
    // A page that is drawn for the first time has to reach the graphics card. That doesn't count.
    while (turn < FEW) dress();
    return dress;
  };
  return { engine: fitting(whole, atlas!.content), bare: fitting({ ...whole, skins }, blocks.join('\n\n')) };
}
