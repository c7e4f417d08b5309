/*
 * Builds the node tree of the store and hands its parts to DialogPlanetCoinShop, which runs it.
 * Three purses show what the player owns, a bar of tabs switches between four pages, and a cover
 * for loading lies ready. Tabs and pages are matched by their place in two lists, and StorePage
 * indexes the same places, so the three orders must stay alike.
 */
import { ResConfig } from '#core/res-config';
import { assets, Node, prefab, Sprite } from '#engine';
import { ItemId } from '#schema/items';
import { UiButton } from '#ui/dialog';
import { uiItem } from '#ui/item/item-views';
import { closeButton, picture, redDot, text, veil } from '#ui/kit';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { MultiTabBase } from '#ui/tabs/multi-tab-base';
import { buttonSizes, texts } from '#ui/theme';
import { loadCover } from '../load-cover';
import { ruleButton } from '../rules-view';
import { StorePage } from '../shop.api';
import { DialogPlanetCoinShop, type Purse } from './dialog-planet-coin-shop';
import { freeJar } from './planet-coin-shop-free-ad-item';
import { shelves } from './shelves';
import { CardsPage, DiamondShop, MushroomShop, PlanetCoinShop } from './shop-pages';

const TABS = ['钻石购买', '兑换星球币', '咪波咪波会员', '蘑菇商店'];
/** So large that players can read them even when three tabs share the bar. */
const TAB_LETTERS = 40;

/**
 * The dialog later passes the root, coinPath and the name of the label to the flight, which finds
 * its target by them.
 */
function purse(parent: Node, itemId: ItemId, coinPath: string, x: number, flying?: string): Purse {
  const root = picture(parent, 'ui/counter', { name: `purse-${itemId}`, width: 190, x, y: 390 }).node;
  const item = uiItem(root, 62, itemId, { name: coinPath, x: -80 });
  // The item's own label gives way to one that hangs on the purse's root, where long numbers
  // shrink to fit 128 units.
  item.countLabel.node.destroy();
  item.countLabel = text(root, '', texts.line, {
    name: 'amountTip',
    x: 20,
    width: 128,
    height: 40,
    overflow: 'shrink',
  });
  return {
    root,
    coinPath,
    label: item.countLabel,
    itemPrefab: flying ? flyer(flying) : undefined,
  };
}

/** Makes things that fly on when the store is closed. So each of them holds its picture itself. */
function flyer(path: string) {
  const shown = assets.picture(path);
  return (crowd: Node): Node => {
    const { width, height } = shown;
    const node = crowd.addChild(new Node({ name: 'picture', width, height }));
    // The node takes a reference of its own and gives it back when it goes, so the picture
    // outlives the store as long as something is still flying.
    node.add(Sprite, { autoSize: false, picture: shown.addRef() }).whenGone(() => shown.decRef());
    return node;
  };
}

/**
 * The tabs get no x here, because the dialog's init spreads them over the bar. With three of them
 * the scale is 0.66, so their centres lie 322 × 0.66 + 8, about 220, apart.
 */
function tab(bar: Node, name: string): UiButton {
  const size = { width: 322, height: 84 };
  const node = bar.addChild(new Node({ name: 'tab', ...size }));
  text(picture(node, 'ui/tab', size).node, name, { ...texts.line, size: TAB_LETTERS }, { y: 2 });
  const selected = picture(node, 'ui/tab-selected', { name: 'selected', ...size }).node;
  text(selected, name, { ...buttonSizes.medium.text, size: TAB_LETTERS }, { y: 2 });
  return node.add(UiButton);
}

function shelfPage(parent: Node, name: string) {
  // Pages start inactive, so that none is seen before the tabs choose one.
  const node = parent.addChild(new Node({ name, active: false }));
  ruleButton(node, '充值须知', ResConfig.dialogPlanetCoinShopRule, { y: -590 });
  return { node, shelves: shelves(node, { y: -50 }) };
}

function pages(shop: Node) {
  const [diamonds, coins, mushrooms] = [
    shelfPage(shop, 'diamonds'),
    shelfPage(shop, 'coins'),
    shelfPage(shop, 'mushrooms'),
  ];
  // The free jar joins the shelf before arrange() runs, so that it gets a place among the jars.
  const freeItem = freeJar(coins.shelves.jars);
  coins.shelves.arrange();
  // In the order of TABS, not in the order in which the shelves were made above: the cards come
  // before the mushrooms.
  return [
    diamonds.node.add(DiamondShop, { shelves: diamonds.shelves }),
    coins.node.add(PlanetCoinShop, { shelves: coins.shelves, freeItem }),
    shop.addChild(new Node({ name: 'cards', active: false })).add(CardsPage),
    mushrooms.node.add(MushroomShop, { shelves: mushrooms.shelves }),
  ];
}

export default prefab(() => {
  const node = new Node('dialog-planet-coin-shop');
  veil(node);
  const shop = node.addChild(new Node({ name: 'shop', width: 750, height: 1290 }));
  picture(shop, 'store/wall', { y: -30 });
  picture(shop, 'store/awning', { y: 492 });
  picture(shop, 'store/sign', { y: 588 });
  picture(shop, 'store/counter', { y: -500 });
  // The keys are the item ids by which the dialog looks up where a reward flies. The coins' purse
  // has no picture of its own for the flight, so its itemPrefab stays undefined.
  const purses = {
    [ItemId.PlanetCoin]: purse(shop, ItemId.PlanetCoin, 'goldIcon', -208),
    [ItemId.Diamond]: purse(shop, ItemId.Diamond, 'diamond-icon', 12, 'store/diamond'),
    [ItemId.Mushroom]: purse(shop, ItemId.Mushroom, 'mushroom-icon', 232, 'store/mushroom'),
  };
  const bar = shop.addChild(new Node({ name: 'tabs', y: 310 }));
  const tabList = TABS.map((name) => tab(bar, name));
  redDot(tabList[StorePage.PlanetCoins]!.node, '', { x: 144, y: 28, scale: 0.8 }).node.add(RedDotUi, {
    path: 'game,shop,shopPlanetCoin',
  });
  return node.add(DialogPlanetCoinShop, {
    popNode: shop,
    multiTab: bar.add(MultiTabBase, { tabList, contentList: pages(shop) }),
    closeBtnArray: [closeButton(shop, { x: 322, y: 584 })],
    purses,
    loadNode: loadCover(node),
  }).node;
}, 'store');
