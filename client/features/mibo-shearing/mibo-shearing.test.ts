import { expect, test } from 'vitest';
import { answers, pass } from '#engine/testing';
import { EActSceneType } from '#live/act/act-config';
import { ActMaster } from '#live/act/act-master';
import { ItemId } from '#schema/items';
import { messagePaths } from '#schema/paths';
import { playing } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { MiboShearingDataManager } from './mibo-shearing-data-manager';
import { MiboShearingMain } from './pen/mibo-shearing-main';
import { MiboShearingMiboItem } from './pen/mibo-shearing-mibo-item';
import { cutsLeft, huntDay, opensPen, shears, tapsWool } from './testing';

const game = await playing(huntDay);
const { server, uid, sees, isSeen, does, toasts } = game;
const goods = [ItemId.Scissors, ItemId.PlanetCoin, ItemId.AdCard];

function expectGoodsOfServer(): void {
  const counts = goods.map((id) => ItemDataManager.instance.getItemCount(id));
  expect(counts).toEqual(goods.map((id) => server.wallet.count(uid, id)));
  if (isSeen('scissors')) expect(isSeen(`${counts[0]}`)).toBe(true);
}

test('the hand points at the entrance once, when the player comes back to the hall', async () => {
  const comesBack = async () => {
    ActMaster.instance.onEnterScene(EActSceneType.MainScene);
    await pass(2);
  };
  await comesBack();
  await sees('快去参与新活动吧！');
  await pass(4);
  await comesBack();
  expect([isSeen('快去参与新活动吧！'), MiboShearingDataManager.instance.checkHaveGuide()]).toEqual([false, true]);
});

test('one cut at a time, and none twice', async () => {
  await does('寻宝节');
  const [first, second] = cutsLeft(game, 4);
  const other = [(first![0] + 1) % 6, 0];
  const { wool } = game.shown(MiboShearingMain).node.getAllBelow(MiboShearingMiboItem)[first![0]]!;
  wool[first![1]]!.click();
  wool[second![1]]!.click();
  game.shown(MiboShearingMain).node.getAllBelow(MiboShearingMiboItem)[other[0]!]!.wool[0]!.click();
  await answers();
  await tapsWool(game, first!);
  expect(toasts).toEqual(['正在剪咪波毛，请稍后', '正在剪咪波毛，请稍后！', '已经剪过了']);
  expect(server.wallet.count(uid, ItemId.Scissors)).toBe(49);
});

test.each([
  ['while the scissors are at work', 0.3],
  ['before the answer', undefined],
])('a pen that is closed %s hands over what the cut has won', async (_, seconds) => {
  await opensPen(game);
  const [mibo, block] = cutsLeft(game, 1)[0]!;
  const pen = game.shown(MiboShearingMain);
  pen.node.getAllBelow(MiboShearingMiboItem)[mibo]!.wool[block]!.click();
  if (seconds) await pass(seconds);
  pen.close();
  await sees('x50');
  await does('confirm');
  expect(isSeen('x50')).toBe(false);
  expectGoodsOfServer();
});

test('after a lost answer pen and goods are the server’s', async () => {
  await opensPen(game);
  const cut = cutsLeft(game, 1)[0]!;
  server.failures.set({ [messagePaths.logic]: { reply: 'cut', times: 1 } });
  await tapsWool(game, cut);
  await pass(1);
  expect(isSeen(`mibo-${cut[0]}/wool-${cut[1]}`)).toBe(false);
  expectGoodsOfServer();
});

test('the stage’s last reward brings one new pen', async () => {
  await opensPen(game);
  await shears(game, cutsLeft(game, 2, 4));
  await sees('第2阶段');
  await pass(2);
  const pen = game.shown(MiboShearingMain);
  expect(
    pen.node.getAllBelow(MiboShearingMiboItem).flatMap(({ wool }) => wool.filter(({ node }) => node.active)),
  ).toHaveLength(36);
  expect([pen.gotContainer.children, pen.rewardPlaces.map(({ active }) => active)]).toEqual([[], [true, true, true]]);
  expectGoodsOfServer();
});

test('without scissors nothing is cut, and without its state the pen closes', async () => {
  server.wallet.pay(uid, { id: ItemId.Scissors, count: server.wallet.count(uid, ItemId.Scissors) });
  await opensPen(game);
  await tapsWool(game, [0, 0]);
  await does('screen/back');
  server.failures.set({ [messagePaths.logic]: { status: 500 } });
  await game.taps('寻宝节');
  await pass(1);
  expect([toasts, isSeen('scissors')]).toEqual([['剪刀数量不足', '活动数据请求失败'], false]);
});

test('the package is sold once a day', async () => {
  await opensPen(game);
  const before = server.wallet.count(uid, ItemId.Scissors);
  await does('剪刀礼包', '6元');
  expect([toasts, isSeen('30元')]).toEqual([['购买成功'], false]);
  await does('剪刀礼包', '6元');
  expect([server.wallet.count(uid, ItemId.Scissors), toasts.length]).toEqual([before + 20, 2]);
});
