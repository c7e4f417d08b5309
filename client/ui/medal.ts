import { assets, Node, type NodeFields, Sprite } from '#engine';
import { text } from '#ui/kit';
import { colours, texts } from '#ui/theme';

const metals = ['gold', 'silver', 'bronze'];

export interface Medal {
  node: Node;
  /** The first place is 1. 0 shows no place. */
  show(place: number): void;
}

/** A place in a ranking. The first three have medals, but not in the `dark` look. Needs the atlas `medal`. */
export function medal(parent: Node, { dark = false, ...fields }: NodeFields & { dark?: boolean } = {}): Medal {
  const node = parent.addChild(new Node({ name: 'medal', ...fields }));
  const ground = node.add(Sprite);
  const style = { ...texts.line, colour: dark ? colours.white : colours.ink };
  const number = text(node, '', style, { width: 48, height: 44, overflow: 'shrink' });
  const show = (place: number): void => {
    ground.picture = assets.picture(`medal/${dark ? 'dark' : (metals[place - 1] ?? 'plain')}`);
    number.text = `${place || '-'}`;
  };
  return { node, show };
}
