import { Node, stage } from '#engine';
import { AutoLayerContainer, AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { AutoLayerItem } from '#ui/auto-layer/auto-layer-item';
import { icon, list, row, text } from '#ui/kit';
import { texts } from '#ui/theme';

/** What a scrolled list looks like before each kind of layer lifts its parts, while they are lifted, and afterwards. */
export function looksOfLiftedRows(look: () => string): string[] {
  const { node, content, scroll } = list(stage.root, 500, 500, { x: 375, y: 667 });
  for (let place = 0; place < 8; place++) {
    const entry = content.addChild(new Node({ width: 480, height: 90 }));
    const ground = row(entry, 480, 90);
    const parts = [ground, icon(ground, 'gift', 60, { x: -180 }).node, text(entry, `咪波 ${place}`, texts.line).node];
    for (const [index, part] of parts.entries()) part.add(AutoLayerItem, { index });
  }
  scroll.scrollTo({ y: 130 });
  const containerList = [0, 1, 2].map(() => node.addChild(new Node('layer')));
  // The first picture doesn't count: browsers smooth a page a little differently when they first draw from it.
  look();
  const looks = [look()];
  for (const type of [AutoLayerContainerParentShowNotUpdate, AutoLayerContainer]) {
    const owner = node.add<AutoLayerContainerParentShowNotUpdate | AutoLayerContainer>(type, { containerList });
    owner.importNode(content);
    looks.push(containerList.every(({ children }) => children.length === 8) ? look() : 'not lifted');
    owner.exportNode(content);
    looks.push(look());
  }
  node.destroy();
  return looks;
}
