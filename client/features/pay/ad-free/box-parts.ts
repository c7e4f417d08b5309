/*
 * Builds the node tree for whichever of the two component classes it is given, then hands that
 * component its nodes by name. The offer, the hint and the diamonds hang side by side on the root
 * and start inactive, so none of them is seen until some code turns it on, and each can be shown
 * without the others.
 */
import { Node, type PrefabSource, prefab } from '#engine';
import { ItemId } from '#schema/items';
import { UiButton } from '#ui/dialog';
import { uiItem } from '#ui/item/item-views';
import { picture, text, tickBox } from '#ui/kit';
import { colours, faded, texts } from '#ui/theme';
import { priceIcons } from './ad-free-box';
import type { AdFreeCommon } from './ad-free-common';
import type { AdFreeModule } from './ad-free-module';

/** The one look of both boxes: a slip with tick and price, its hint, and the player's diamonds beside it. */
export const boxPrefab = (Kind: new () => AdFreeCommon | AdFreeModule): PrefabSource =>
  prefab(() => {
    const node = new Node('ad-free');
    const adFreeNode = node.addChild(new Node({ name: 'offer', active: false }));
    const ttAdBoxNode = picture(adFreeNode, 'pay/slip', { name: 'box', width: 316 }).node;
    const { mark: ttAdFreeTick } = tickBox(ttAdBoxNode, { x: -114, y: 3, scale: 0.85 });
    text(ttAdBoxNode, '免广告', texts.line, { x: -28, y: 3, width: 116, height: 40, overflow: 'shrink' });
    const mark = (path: string) => picture(ttAdBoxNode, path, { name: 'mark', x: 56, y: 3, scale: 0.7 }).node;
    // The keys are the values of `way` in SkipPrice, so the way of a price picks its mark. Both
    // pictures lie on the same spot and would cover each other if they were active together.
    const marks = { tt_diamond: mark(priceIcons.tt_diamond), diamond_cost: mark(priceIcons.diamond_cost) };
    const ttAdFreeCountLabel = text(ttAdBoxNode, '', texts.line, {
      x: 108,
      y: 3,
      width: 60,
      height: 40,
      overflow: 'shrink',
    });

    const cueBubbleNode = picture(node, 'pay/bubble', { name: 'hint', y: 26, anchorY: 0, active: false }).node;
    text(cueBubbleNode, '广告看烦了？ 开启跳过广告', { ...texts.note, colour: colours.white }, { y: 42 });

    const diamondNode = picture(node, 'pay/purse', { name: 'diamonds', x: 168, width: 220, active: false }).node;
    text(diamondNode, '拥有', faded(texts.mark), { x: -66, width: 60, height: 30, overflow: 'shrink' });
    const { countLabel } = uiItem(diamondNode, 38, ItemId.Diamond, { x: -14, y: 1 });
    Object.assign(countLabel, { outline: null, overflow: 'shrink', align: 'left' });
    // With its anchor at the left edge, the number starts at x 26 whatever its length, and shrinks
    // once it needs more than 86.
    countLabel.node.set({ x: 26, y: 0, anchorX: 0, width: 86, height: 40, tint: colours.ink });

    return node.add(Kind, {
      adFreeNode,
      ttAdBoxNode,
      ttAdFreeBtn: ttAdBoxNode.add(UiButton, { clickScale: 0.96 }),
      ttAdFreeTick,
      ttAdFreeCountLabel,
      marks,
      cueBubbleNode,
      diamondNode,
    }).node;
  }, 'pay');
