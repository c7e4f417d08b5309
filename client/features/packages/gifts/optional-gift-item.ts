/*
 * Shows one choice of an optional chest and passes on the taps on it. The slot doesn't decide
 * whether it is selected: it gives the choice's id and its own index to the callback, and the
 * owner answers with setSelected.
 */
import { Component, type Label, type Node } from '#engine';
import type { ChooseGift } from '#messages/shop';
import type { UiButton } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import { colours } from '#ui/theme';
import { showLarge } from '../package-receive-item';

/** The place for one choice of the optional chest. It is empty until there is a choice for it. */
export class OptionalGiftItem extends Component {
  item!: ItemIcon;
  itemNameLabel!: Label;
  selectedNode!: Node;
  notSelectedNode!: Node;
  chooseBtn!: UiButton;

  init(index: number, choice: ChooseGift | undefined, onChoose: (id: number, index: number) => void): void {
    const first = choice?.items[0];
    // Returns before the button gets its handler, so a slot without a choice can't be picked.
    if (!choice || !first) return;
    showLarge(this.item, first);
    this.itemNameLabel.text = ItemDataManager.instance.getItemOnceCf(first.ItemId)?.itemName ?? '';
    this.chooseBtn.onClick(() => onChoose(choice.id, index));
    // Puts both marks and the name's colour into one consistent state before the first tap.
    this.setSelected(false);
  }

  setSelected(isSelected: boolean): void {
    this.selectedNode.active = isSelected;
    this.notSelectedNode.active = !isSelected;
    this.itemNameLabel.node.tint = isSelected ? colours.ink : colours.white;
  }
}
