import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Component, type Node, type NodeFields } from '#engine';
import { figureSticker } from '#live/entrance/figure-sticker';
import { gated } from '#live/entrance/gate';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import { gachaPop } from '../dialogs';
import { FLEET_DOT } from '../rank-data-manager';

/** The button that opens the capsule machine. It shows only while the server's switch is on. */
export class GachaMainBtn extends Component {
  mainBtn!: UiButton;

  protected override onLoad(): void {
    this.mainBtn.onClick(() => openDialog(gachaPop.main), 0.5 * SECOND);
    gated(this.node, () => GameModelDataManager.instance.isOpen('gachaMachineOpen'));
  }
}

/** A sticker of 120 × 120. Needs the atlas `act`. */
export function gachaMainBtn(parent?: Node, fields: NodeFields = {}): Node {
  const look = { name: '扭蛋机', paint: 'sun', dot: `${FLEET_DOT},gacha` } as const;
  const { node, mainBtn, spine } = figureSticker(look, 'star-fleet/entrance/gacha');
  spine.play('1niudan', 0);
  node.set(fields).add(GachaMainBtn, { mainBtn });
  parent?.addChild(node);
  return node;
}
