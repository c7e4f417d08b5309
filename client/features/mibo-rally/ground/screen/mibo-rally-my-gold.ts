/*
 * Builds a small block with a caption, an ingot picture and an empty label, then switches its own
 * node off as soon as the component loads. Callers may run init at any time and with either value,
 * because it does nothing with its argument.
 */
import { Component, type Label, Node } from '#engine';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { INGOT_ICON } from '../parts/pictures';

/** The player's ingots. This stays hidden, because the dialog of rewards shows them. */
export class MiboRallyMyGold extends Component {
  goldLabel!: Label;
  itemPrefab!: Node;
  itemContainer!: Node;

  init(_isHome: boolean): void {}

  protected override onLoad(): void {
    this.node.active = false;
  }
}

export function myGold(parent: Node): MiboRallyMyGold {
  const node = parent.addChild(new Node('my-gold'));
  text(node, '俺的元宝', texts.label, { y: 50 });
  const itemContainer = node.addChild(new Node({ name: 'items', x: -40 }));
  const itemPrefab = picture(itemContainer, INGOT_ICON, { width: 60, height: 60 }).node;
  return node.add(MiboRallyMyGold, { goldLabel: text(node, '', texts.label, { x: 40 }), itemContainer, itemPrefab });
}
