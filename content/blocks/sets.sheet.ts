import { Label, Node, prefab } from '#engine';
import { picture } from '#ui/kit';
import { colours } from '#ui/theme';
import { sets } from './sets';

/** The pictures of every theme on their tiles. */
export default prefab(
  () => {
    const sheet = new Node('themes');
    for (const [row, { number, name, things }] of sets.entries()) {
      const left = row % 2 ? 10 : -368;
      const y = 640 - Math.floor(row / 2) * 38;
      const title = sheet.addChild(new Node({ x: left, y, anchorX: 0, tint: colours.ink }));
      title.add(Label, { text: `${number} ${name}`, size: 11 });
      for (const place of things.keys()) {
        const tile = sheet.addChild(new Node({ x: left + 90 + place * 17.5, y, scale: 0.145 }));
        picture(tile, `block/theme${number}/block_bg`);
        picture(tile, `block/theme${number}/block_${place + 1}`, { y: 10 });
      }
    }
    return sheet;
  },
  ...sets.map(({ number }) => `block-theme${number}`),
);
