import { Align, Node } from '#engine';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { BlockCounter } from './block-counter';
import { trail } from './trail';

/** A counter beside the name of the level, for what the picture shows. The prefab needs the atlases "block" and "match". */
export function blockCounter(
  layer: Node,
  image: string,
  flying: string,
  size = { width: 64, height: 64 },
): BlockCounter {
  const node = layer.addChild(new Node({ name: 'counter', width: 180, height: 76 }));
  node.add(Align, { to: 'screen', right: 12, top: 51 });
  const box = node.addChild(new Node('box'));
  const plate = picture(box, 'ui/counter', { name: 'plate', width: 150, height: 56, x: 18 }).node;
  const label = text(box, '', texts.note, { x: 34 });
  const icon = picture(box, image, { name: 'icon', x: -48, y: 2, scale: 0.88 }).node;
  const flyer = (): Node => {
    const thing = picture(layer, flying, { name: 'flyer', ...size }).node;
    trail(thing);
    return thing;
  };
  return node.add(BlockCounter, { box, icon, plate, label, flyer });
}
