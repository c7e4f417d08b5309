/*
 * Fills one offer of the shop with the piece's kind, price and picture, and decides what its
 * button does. Two answers from the guild rule this: whether it owns the piece already, and
 * whether the player has admin rights. A tap either tells why nothing can be bought or opens the
 * confirming dialog.
 */
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { Component, type Label, type Node } from '#engine';
import type { FurnitureShopItem } from '#messages/planet-furniture';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { Row } from '#ui/rows';
import { kinds } from '../editor/draft';
import { guild } from '../guild';
import { showIcon } from '../pieces';

const DIMMED = 120;

/** One offer of the shop. */
export class DialogPlanetShopItem extends Component implements Row<FurnitureShopItem> {
  icon!: Node;
  nameLabel!: Label;
  priceLabel!: Label;
  exchange!: Button;

  show({ furnitureId, price }: FurnitureShopItem): void {
    const row = guild().getFurnitureCfg(furnitureId);
    const isOwned = guild().haveFurniture(furnitureId);
    const isAdmin = guild().isSelfHasAdmin();
    this.nameLabel.text = kinds.find(({ type }) => type === row?.type)?.name ?? '商品';
    this.priceLabel.text = `${price || 999}`;
    this.node.opacity = isOwned ? DIMMED : 255;
    this.exchange.label.text = isOwned ? '已拥有' : '兑换';
    // An owned piece dims the whole offer, so its button isn't dimmed a second time. Missing
    // rights dim just the button.
    this.exchange.node.opacity = isOwned || isAdmin ? 255 : DIMMED;
    this.exchange.button.onClick(() => {
      if (isOwned) tell('已拥有!');
      else if (!isAdmin) tell('仅球长、球管理可兑换!');
      else openDialog(ResConfig.planetShopBuySurePop, { furnitureId, voucher: price });
    }, 1.5 * SECOND);
    showIcon(this.icon, row, '星球商店列表');
  }
}
