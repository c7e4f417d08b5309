/*
 * Checks costumes on a fresh test server in each test: the exchange of cards for topic costumes,
 * through the wallet, and the marking of favourites, through the HTTP route.
 */
import { expect, test } from 'vitest';
import { CollectSkin } from '#messages/costume';
import { toBase64 } from '#schema/base64';
import { ItemId, ItemType } from '#schema/items';
import { MailType } from '#schema/mails';
import { readTable } from '../../frame/tables';
import { TestPlayer, testServer } from '../../testing';

test('cards become the topic costumes that a player lacks; a card too many stays in the reply, and a mail follows', async () => {
  const server = await testServer();
  const { uid } = await TestPlayer.enter(server);
  const lacking = readTable<{ id: number; isTopic: number }>('data/gd_skin_list')
    .filter(({ id, isTopic }) => isTopic && !server.costumes.has(uid, id))
    .map(({ id }) => id);
  // One card more than there are costumes to get, so the last card finds nothing lacking.
  const items = server.wallet.grant(uid, [{ id: ItemId.LimitSkinCard, count: lacking.length + 1 }]);

  // pop also takes the card out of items, so the next line compares costumes alone.
  expect(items.pop()).toMatchObject({ ItemId: ItemId.LimitSkinCard, ItemType: ItemType.randomSkinAndBlock });
  expect(items.map((item) => item.ItemId).sort((one, other) => one - other)).toEqual(lacking);
  expect(lacking.every((id) => server.costumes.has(uid, id))).toBe(true);
  expect(server.wallet.count(uid, ItemId.LimitSkinCard)).toBe(0);
  expect(server.mail.of(uid).filter(({ mailType }) => mailType === MailType.CostumeAdvance)).toHaveLength(1);
});

test('a favourite keeps its place when it is named again, and a request with the first costume changes nothing', async () => {
  const server = await testServer();
  const player = await TestPlayer.enter(server);
  const favour = async (...ids: number[]) => {
    const message = new CollectSkin({ operates: ids.map((SkinId) => ({ SkinId, Operate: 1 })) });
    return (await player.post('/mibo/v1/game/skin/collect', { info: toBase64(CollectSkin.encode(message)) })).err_code;
  };
  // 5 gets order 1 and 3 gets order 2; naming 5 again must not move it to 3. The last request
  // marks 4 before it comes to 1 and is refused, so the mark on 4 must be undone as well.
  expect([await favour(5, 3), await favour(5), await favour(4, 1)]).toEqual([0, 0, 10001]);
  const favourites = server.costumes.of(player.uid).owned.filter(({ is_collect }) => is_collect);
  // A leftover 4 would make the list too long for this match.
  expect(favourites).toMatchObject([
    { id: 3, collect_order: 2 },
    { id: 5, collect_order: 1 },
  ]);
});
