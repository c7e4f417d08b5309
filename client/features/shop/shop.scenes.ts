/*
 * Puts the store, its cards and its rules into fixed states that can be looked at. A scene may
 * first give items, open activities or choose a platform, and then opens a dialog and taps its way
 * to the state it wants. Pauses at the end of some scenes let what was bought finish its way to
 * the screen.
 */
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { assets, Prefab } from '#engine';
import { pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { ItemId } from '#schema/items';
import { scene } from '#testing';
import { emptyScreen } from '#ui/testing';
import { Pay } from '../pay/pay.api';
import { StorePage } from './shop.api';
import { DialogPlanetCoinShop } from './store/dialog-planet-coin-shop';

const { dialogPlanetCoinShop: store } = ResConfig;
const give = [
  { id: ItemId.Diamond, count: 1408 },
  { id: ItemId.PlanetCoin, count: 12_860 },
];

export default {
  diamonds: scene({ give }, ({ taps }) => taps('商店')),
  coins: scene({ give }, ({ open }) => open(store, { index: StorePage.PlanetCoins })),
  collecting: scene({ after: 0.75 }, async ({ open, taps }) => {
    await open(store, { index: StorePage.PlanetCoins });
    await taps('免费领取');
    await taps('item-new-pop/confirm');
  }),
  mushrooms: scene({ give, activities: ['rally'] }, async ({ open, taps }) => {
    await open(store, { index: StorePage.Mushrooms });
    // A reward covers the store after a purchase, so it is confirmed before the next round taps
    // the jar again.
    for (let times = 0; times < 3; times++) for (const each of ['entry-11', 'item-new-pop/confirm']) await taps(each);
    await pass(4);
  }),
  douyin: scene(({ open }) => {
    // The platform is chosen before the store opens, so that the store is built under it.
    playIn(Platform.tt);
    return open(store);
  }),
  rules: scene(({ open }) => open(ResConfig.dialogPlanetCoinShopRule)),
  cards: scene(async ({ open, shown, taps }) => {
    await open(store);
    // Opening the store with StorePage.Cards would lead to the diamonds, and the tab of the cards
    // is hidden. So the scene turns to the page through the tabs themselves.
    shown(DialogPlanetCoinShop).multiTab.init(StorePage.Cards);
    await taps('12元');
    await pass(4);
  }),
  'cards-dialog': scene(({ open }) => open(ResConfig.dialogMonthlyCard)),
  'cards-rules': scene(({ open }) => open(ResConfig.dialogMonthlyCardRule)),
  'cards-button': scene({ hall: false }, async () => {
    // The order and the card's data come before the button is instantiated, so that it finds them
    // when it starts.
    await use(Pay)!.payOrder(1001);
    await use(Pay)!.reqUserCardInfo();
    emptyScreen().addChild((await assets.load('shop/prefab/vip-btn', Prefab)).instantiate());
  }),
  'week-card': scene({ with: ['week-card'] }, ({ open }) => open(ResConfig.weeklyCardPackage)),
  'week-card-running': scene({ with: ['week-card'] }, async ({ open, taps }) => {
    await open(ResConfig.weeklyCardPackage);
    await taps('pay');
    await pass(4);
  }),
  'week-card-rules': scene(({ open }) => open(ResConfig.weeklyCardPackageRule)),
};
