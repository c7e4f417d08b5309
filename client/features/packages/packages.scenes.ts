/*
 * Puts the game into the states in which the offers, chests and gifts can be looked at, each as a
 * named scene. Some scenes open a dialog directly or tap their way to it, while those made by
 * offerAfter win games on the test server first and then let the client check for an offer.
 */
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { assets, Prefab } from '#engine';
import { pass } from '#engine/testing';
import { ItemId } from '#schema/items';
import { type RunningGame, scene } from '#testing';
import { emptyScreen } from '#ui/testing';
import { Packages } from './packages.api';
import { PaidGiftPackageDataManager } from './paid-gift-package-data-manager';

/** Lets this many offers pass, and opens the next one. */
const offerAfter = (earlier: number) => async (game: RunningGame) => {
  // On their first day players get no offers.
  game.server.players.change(game.uid, { registered: 0 });
  // Runs once more than the number given: offerAfter(2) wins three games, with a sleep before the
  // second and the third.
  for (let turn = 0; turn <= earlier; turn++) {
    if (turn > 0) await game.sleeps(72);
    game.server.gameEnded.tell({ uid: game.uid, kind: 'daily', won: true });
  }
  await use(Packages)!.checkPassPackageData();
  await pass(1);
};

const chest = { give: [{ id: ItemId.OptionalTreasure }] };

export default {
  entrances: scene({ with: ['package', 'week-card'] }, () => pass(3)),
  'spare-entrance': scene({ hall: false, with: ['week-card'] }, async ({ sees }) => {
    // The button reads the end of the offer when it starts, so the week card's data must be there
    // before the prefab is instantiated.
    await PaidGiftPackageDataManager.instance.reqUaWeekCardInfo();
    emptyScreen().addChild((await assets.load('shop/prefab/limited-time-package-btn', Prefab)).instantiate());
    await sees('23时59分后失效');
  }),
  striped: scene(offerAfter(0)),
  dotted: scene(offerAfter(1)),
  'limited-time': scene(offerAfter(2)),
  chances: scene(({ open }) => open(ResConfig.randomGiftNotice)),
  preview: scene(({ open }) => open(ResConfig.optionalGift, { itemId: ItemId.OptionalTreasure, preview: true })),
  chest: scene({ ...chest, after: 1.6 }, ({ taps }) => taps('prize')),
  picking: scene(chest, async ({ taps }) => {
    // Opens the chest and picks two choices, but doesn't claim them, so the dialog stays open with
    // its selection.
    for (const each of ['prize', 'choice-1', 'choice-3']) await taps(each);
  }),
  gift: scene(
    {
      // The order is settled before the join is told, and the scene then expects the gift for it
      // on the screen.
      before({ orders, joins }, uid) {
        orders.settle(orders.create(uid, orders.sku(1002)!, 1)!.id);
        joins.tell(uid);
      },
    },
    ({ sees }) => sees('首充谢礼'),
  ),
};
