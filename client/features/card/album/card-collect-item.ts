/*
 * Draws a bag of cards as a pocket with its progress and opens the bag on a tap. `bagCell` builds
 * the nodes once and hands them to the component; `setData` can then fill the same cell with
 * another bag or with none. `shown` remembers the last filling: a tap passes it to the dialog, and
 * news of a read bag is compared with it.
 */
import { tell } from '#core/events/tell';
import { assets, Component, type Label, Node, type NodeFields, type ProgressBar, Sprite } from '#engine';
import type { CardSkinCfg } from '#schema/cards';
import { SECOND } from '#schema/times';
import { openDialog, UiButton } from '#ui/dialog';
import { picture, redDot, text } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { miboFigure } from '#ui/mascot/figure';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { faded, texts } from '#ui/theme';
import { CardDataMgr } from '../manager/card-data-mgr';
import { type CardModuleInfo, popConfig } from '../pop-config';
import { countBar } from './album-views';
import { kindsIn } from './counts';

export const BAG_CELL = { width: 206, height: 380 };

/** A bag in its pocket, with the player's progress and the mibo that is its prize. A tap opens the bag. */
export class CardCollectItem extends Component {
  content!: Node;
  empty!: Node;
  /** Turns golden when the bag is full. */
  pouch!: Sprite;
  icon!: Node;
  pro!: ProgressBar;
  mibo!: ScatteredSpineSetter;
  nameTxt!: Label;
  proTxt!: Label;
  btn!: UiButton;
  redNode!: Node;
  currCount = 0;
  totalCount = 0;

  /**
   * Stays undefined for an empty pocket, which is how `open` tells the two apart.
   */
  private shown?: { info: CardModuleInfo; cardPackageId: number; cardPackageIds?: readonly number[] };

  protected override onLoad(): void {
    this.btn.onClick(() => this.open(), SECOND);
    CardDataMgr.instance.eventMgr.onReadCardBag.on((bagId) => {
      // Bags are also read by leafing inside the dialog, so the dot must go out without a tap on
      // this cell.
      if (bagId === this.shown?.cardPackageId) this.redNode.active = false;
    }, this);
  }

  /** `group` are the bags that can be leafed through from this one. */
  setData(info: CardModuleInfo, bag?: CardSkinCfg, group?: readonly number[]): void {
    this.empty.active = !bag;
    this.content.active = Boolean(bag);
    this.shown = bag && { info, cardPackageId: bag.cardBagId, cardPackageIds: group };
    // An empty pocket keeps the words and numbers of its former bag, but `content` hides them.
    if (!bag) return;
    const manager = CardDataMgr.instance;
    const cards = manager.getCardCfgList(bag.cardBagId);
    this.nameTxt.text = bag.cardBagName;
    this.mibo.wear(manager.getSkinIdByBagId(bag.cardBagId), 'Jump2');
    // Not awaited, so the rest of the cell is filled while the emblem loads.
    void showPicture(this.icon, manager.getSuitIconPath(bag.cardBagId));
    this.totalCount = cards.length;
    // Counts kinds, not copies: two copies of one card in a bag of nine give 1/9.
    this.currCount = kindsIn(info, cards);
    this.proTxt.text = `${this.currCount}/${this.totalCount}`;
    // A bag without cards gives 0/1, an empty bar, where 0/0 would be NaN.
    this.pro.progress = this.currCount / (this.totalCount || 1);
    // The exact comparison works because equal counts divide to exactly 1, while 8/9 keeps the
    // plain pouch.
    this.pouch.picture = assets.picture(`card/image/album/${this.pro.progress === 1 ? 'pouch-full' : 'pouch'}`);
    this.redNode.active = cards.some(({ cardId }) => manager.isNewCard(cardId));
  }

  private open(): void {
    if (!this.shown) {
      tell('暂未开启，敬请期待');
      return;
    }
    openDialog(popConfig.packageDetail, this.shown);
    // Goes out with the tap, without waiting for the event.
    this.redNode.active = false;
  }
}

export function bagCell(parent: Node, fields?: NodeFields): CardCollectItem {
  const node = parent.addChild(new Node({ name: 'bag', ...BAG_CELL, ...fields }));
  const body = picture(node, 'card/image/album/bag-pocket', { name: 'pocket' }).node;
  const empty = picture(body, 'card/image/album/pouch-empty', { name: 'empty', y: -85, active: false }).node;
  text(empty, '未开启', faded(texts.line), { y: -10 });
  const content = body.addChild(new Node('content'));
  const mibo = miboFigure(content, { y: 8, scale: 0.54 });
  const pouch = picture(content, 'card/image/album/pouch', { name: 'pouch', y: -85 });
  const icon = content.addChild(new Node({ name: 'emblem', y: -32, width: 96, height: 96 }));
  // Keeps the emblem at the node's 96 by 96, whatever the size of the loaded picture.
  icon.add(Sprite, { autoSize: false });
  const { bar, label } = countBar(content, '', { y: -148, width: 156, height: 38 });
  // The button sits on the pocket itself, not on `content`, so an empty pocket can be tapped too
  // and give its notice.
  return node.add(CardCollectItem, {
    content,
    empty,
    mibo,
    pouch,
    icon,
    pro: bar,
    proTxt: label,
    nameTxt: text(content, '', texts.line, { name: 'name', y: -102 }),
    redNode: redDot(content, '', { x: 84, y: 168, scale: 0.8 }).node,
    btn: body.add(UiButton, { clickScale: 0.95 }),
  });
}
