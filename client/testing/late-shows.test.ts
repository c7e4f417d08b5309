/*
 * Tests, in one running game that all cases share, how dialogs and games keep out of each other's
 * way. The first table holds back a server answer, puts a board with `InPlay` on the stage, and
 * expects the dialog only after that board is gone. The second checks that `InPlay.watch` notices
 * a new game on a board that existed before.
 */
import { expect, test } from 'vitest';
import { use } from '#core/feature';
import { Node } from '#engine';
import { pass, stage } from '#engine/testing';
import { EAccountPlatform } from '#messages/pay';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { holdNextAnswer, playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { boardOf, playsGame, visitsStall } from '../features/fennix/testing';
import { Packages } from '../features/packages/packages.api';
import { Pay } from '../features/pay/pay.api';
import { closesWelcome, earnsFuel, raceDay } from '../features/race-car/testing';
import { StackCardMgr } from '../features/stack-card/flow/stack-card-mgr';
import { entersPool, mayPlay } from '../features/stack-card/testing';

const game = await playing({
  ...raceDay,
  with: ['guild-member', 'race-car-driver'],
  controls: true,
  // Players are offered no package on their first day.
  before: ({ players }, uid) => players.change(uid, { registered: 0 }),
});
const { server, uid, sees } = game;
await closesWelcome(game);

test.each<[string, view: string, path: string, asks: () => unknown]>([
  ['fuel for the last game', '前往查看', 'mission_reward', () => earnsFuel(game)],
  [
    'an offer after the last game',
    'offer/close',
    messagePaths.logic,
    () => {
      server.gameEnded.tell({ uid, kind: 'daily', won: true });
      void use(Packages)!.checkPassPackageData();
    },
  ],
  [
    'a parcel that was paid for',
    'item-new-pop',
    messagePaths.logic,
    () => {
      // The order is created and settled on the server alone, so the client has to ask to learn of
      // it.
      server.orders.settle(server.orders.create(uid, server.orders.sku(4001)!, EAccountPlatform.PlatformWx)!.id);
      void use(Pay)!.supplementOrder();
    },
  ],
  [
    'a chest that was paid for and never shown',
    'item-new-pop',
    'item_list',
    () => {
      server.wallet.grant(uid, [{ id: ItemId.OptionalTreasure }]);
      ItemDataManager.instance.dueChests = 1;
      void ItemDataManager.instance.learnItems();
    },
  ],
])('%s covers no game that began before the answer came', async (_, view, path, asks) => {
  const arrive = holdNextAnswer(path);
  void asks();
  await pass(0.1);
  // The board comes after the question and before its answer, which is the moment under test.
  const board = stage.root.addChild(new Node('board'));
  board.add(InPlay);
  await arrive();
  await pass(2);
  // Without the two seconds before this, a dialog that is merely slow would go unnoticed.
  expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  // Once the board is gone the view must still come: it may be put off, but not dropped.
  board.destroy();
  await sees(view);
});

test.each([
  ['another game of the eaters', eatsOnce, '重新开始', () => boardOf(game)],
  ['a game at the pool', () => entersPool(game), 'lobby/start', () => mayPlay(game.shown(StackCardMgr))],
])('%s counts as begun when it is paid for, though its board was there before', async (_, comes, start, begins) => {
  await comes();
  // The watch starts after `comes`, because that may play a whole game of its own.
  const newGame = InPlay.watch();
  await game.taps(start);
  await begins();
  expect(newGame()).toBeDefined();
  await game.backToHall();
});

/**
 * Plays one game to its end and stops at the button for another, so the board is there already
 * when the watch begins.
 */
async function eatsOnce(): Promise<void> {
  await visitsStall(game);
  await playsGame(game, 1);
  await game.taps('确定');
  await sees('重新开始');
}
