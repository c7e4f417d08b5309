import { Label, Node, prefab, stage } from '#engine';
import { picture } from '#ui/kit';
import { colours } from '#ui/theme';
import { sets } from './sets';

/** The pictures of every theme on their tiles, a row each. With `look -- sets 1900x8000` they are as large as on the board. */
export default prefab(
  () => {
    const sheet = new Node('themes');
    const pitch = Math.min(stage.visible.height / sets.length, 46);
    for (const [row, { number, name, things }] of sets.entries()) {
      const y = (sets.length / 2 - row - 0.5) * pitch;
      const title = sheet.addChild(new Node({ x: -372, y, anchorX: 0, tint: colours.ink }));
      title.add(Label, { text: `${number} ${name}`, size: 10 });
      for (const place of things.keys()) {
        const tile = sheet.addChild(new Node({ x: -270 + place * 41.5, y, scale: pitch / 138 }));
        picture(tile, `block/theme${number}/block_bg`);
        picture(tile, `block/theme${number}/block_${place + 1}`, { y: 10 });
      }
    }
    return sheet;
  },
  ...sets.map(({ number }) => `block-theme${number}`),
);
