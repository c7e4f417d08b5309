/*
 * Builds a card of the editor's list once and returns a show function that fills it for a given
 * item and index. The look follows from the item's two flags and from the guild's manager, which
 * knows the piece's name, icon and whether it is still unseen. Taps on the card and on its details
 * link go to the owner together with the piece.
 */
import { Node } from '#engine';
import type { PlanetFurniture } from '#messages/planet-furniture';
import { UiButton } from '#ui/dialog';
import type { DialogNodeSfSetter } from '#ui/dialog/dialog-node-sf-setter';
import { link, picture, redDot, row, text } from '#ui/kit';
import { pulse, rest } from '#ui/motion';
import type { Row } from '#ui/rows';
import { colours, texts } from '#ui/theme';
import { guild } from '../guild';
import { furnitureIcon } from '../planet-furniture.api';

export const ITEM = { width: 150, height: 204, pitch: 165, first: 103.5 } as const;

/** A card of the editor's list. The card of piece 0 takes an ornament away. */
export interface FurnitureItem {
  piece: PlanetFurniture;
  isPlaced: boolean;
  /** The piece waits for the player to tap a position. */
  isChosen: boolean;
}

export interface ItemOwner {
  sfSetter: DialogNodeSfSetter;
  onItem(piece: PlanetFurniture): void;
  describe(piece: PlanetFurniture): void;
}

export function furnitureItem(parent: Node, owner: ItemOwner): Row<FurnitureItem> {
  const node = parent.addChild(new Node('item'));
  const card = row(node, ITEM.width, ITEM.height, { name: 'card' });
  const button = card.add(UiButton);
  const icon = card.addChild(new Node({ name: 'icon', width: 112, height: 112, y: 42 }));
  const name = text(card, '', texts.mark, { width: 136, height: 34, overflow: 'shrink', y: -28 });
  // Beside the card, not within: otherwise a tap would also press the card, which would never be released.
  const details = link(node, '详情', { y: -80 });
  const tick = picture(card, 'planet-dressup/placed', { name: 'placed', x: -54, y: 82 }).node;
  const dot = redDot(card, '', { x: 60, y: 86, scale: 0.7 }).node;
  details.node.children[0]!.y = 14;
  return {
    node,
    show({ piece, isPlaced, isChosen }, index) {
      // A piece without a configuration falls back to the icon and label for removing.
      const { res = 'remove', name: words = '移除' } = guild().getFurnitureCfg(piece.id) ?? {};
      // Cards are 165 apart and 150 wide, which leaves gaps of 15. Index 2 gets 103.5 + 2 * 165 =
      // 433.5.
      node.x = ITEM.first + index * ITEM.pitch;
      name.text = words;
      void owner.sfSetter.setNodeSpriteFrame(icon, furnitureIcon(res));
      // Set for both cases, as is the tint, because show may fill a card that displayed a placed
      // piece before.
      tick.active = isPlaced;
      card.tint = isPlaced ? colours.own : colours.white;
      dot.active = guild().isFurnitureUnseen(piece.id);
      // There is nothing to describe about taking a piece away.
      details.node.active = piece.id !== 0;
      button.onClick(() => owner.onItem(piece));
      details.onClick(() => owner.describe(piece));
      if (isChosen) pulse(node, { by: 1.1, seconds: 0.5 });
      else rest(node);
    },
  };
}
