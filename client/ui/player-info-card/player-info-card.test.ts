/*
 * Tries the card in a running game: loading, the words for a home, its place, its fading, late
 * faces and the button for friends. `shows` asks for a card and waits for the answers, then the
 * tests read the nodes. The card is held in a static field and may live on from one test to the
 * next, so a test that needs a certain state sets it up by its own calls.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { AddressDataManager } from '#core/player/address-data-manager';
import { assets, Node, Sprite, scenes, stage } from '#engine';
import { answers, pass } from '#engine/testing';
import { playing } from '#testing';
import { PlayerInfoCard, type PlayerInfoCardParams } from './player-info-card';

const { uid, shown, texts, taps, isSeen, server } = await playing({
  before: (server) => server.switches.force({ friend_open: true }),
});
afterEach(() => vi.restoreAllMocks());

const cards = () => stage.root.getAllBelow(PlayerInfoCard);

async function shows(params: PlayerInfoCardParams): Promise<void> {
  void PlayerInfoCard.show({ position: { x: 0, y: 0 }, ...params });
  await answers();
}

test('a card that failed to load is asked for again, and the last caller who waits gets it', async () => {
  // `makeCard` catches the error and returns undefined, so `isLoading` is reset and the next call
  // loads again.
  vi.spyOn(assets, 'hold').mockRejectedValueOnce(new Error('offline'));
  await shows({ nickName: '一' });
  expect(cards()).toEqual([]);
  // The first call starts the load. The second only replaces `currentParams`, which are read when
  // the card is there.
  await Promise.all([shows({ nickName: '二' }), shows({ nickName: '<b>三' })]);
  expect(cards().map(({ node }) => texts(node))).toEqual([['<b>三', '未知']]);
});

test('the card names every kind of home', async () => {
  const rowOf = (adCode: string) => AddressDataManager.instance.getAreaDataOfAdCode(adCode)!.id;
  // An `adCode` wins over an `areaId` even if it is unknown, as with 999999. An empty name within
  // a known area reads 未知 in its place.
  const cases: [PlayerInfoCardParams, string][] = [
    [{ adCode: '330106' }, '浙江·杭州市·西湖区'],
    [{ adCode: '110101' }, '北京市·东城区'],
    [{ adCode: '441900' }, '广东·东莞市'],
    [{ adCode: '810000' }, '香港'],
    [{ adCode: '330100' }, '浙江·杭州市·未知'],
    [{ adCode: '0' }, '未知'],
    [{ adCode: '999999', areaId: rowOf('330106') }, '未知'],
    [{ areaId: rowOf('330106') }, '浙江·杭州市'],
    [{ areaId: rowOf('0') }, '未知'],
  ];
  for (const [home, words] of cases) {
    await shows(home);
    expect(texts(shown(PlayerInfoCard).node)).toEqual(['未知', words]);
  }
});

test('the card stays on the screen beside a figure, and leaves with a figure that is gone', async () => {
  const primaryNode = scenes.root!.addChild(new Node({ x: -350, y: 10 }));
  await shows({ position: undefined, primaryNode });
  const { node } = shown(PlayerInfoCard);
  // The default offset lifts y from 10 to 70. The card's middle is kept 170 from the screen's left
  // edge, which lies at −375 here. A `position`, as in the next call, is taken as it is.
  expect([node.x, node.y]).toEqual([170 - 375, 70]);
  await shows({ position: { x: -350, y: 0 }, primaryNode });
  expect(node.x).toBe(-350);

  primaryNode.destroy();
  // The card is only taken off its parent, not destroyed, so the next call shows the same node.
  for (const gone of [{ position: undefined, primaryNode }, { parentNode: primaryNode }]) {
    await shows(gone);
    expect(cards()).toEqual([]);
    await shows({});
    expect(shown(PlayerInfoCard).node).toBe(node);
  }
});

test('the card fades by itself, unless it is asked for again or shall stay', async () => {
  await shows({});
  // The fade starts after 1.5 s and lasts 0.5 s, so at 1.8 s it is under way. The next call must
  // stop it and restore the opacity.
  await pass(1.8);
  const { node } = shown(PlayerInfoCard);
  expect(node.opacity).toBeLessThan(255);
  await shows({ existDuration: -1 });
  await pass(5);
  expect([node.isValid, node.opacity]).toEqual([true, 255]);
  await shows({ existDuration: 0 });
  await pass(0.6);
  expect(node.isValid).toBe(false);
});

test("a face that comes late doesn't land on the next player's card", async () => {
  await shows({});
  const face = shown(PlayerInfoCard).head.get(Sprite)!;
  const plain = face.picture;
  const avatar = server.town.faces().at(-1)!;
  // The second call sets the face back to the plain one while the first face is still on its way.
  await Promise.all([shows({ avatar }), shows({})]);
  await pass(0.5);
  expect(face.picture).toBe(plain);
  await shows({ avatar });
  await pass(0.5);
  expect(face.picture).not.toBe(plain);
});

test('only another player can be asked to be a friend', async () => {
  // The hook is assigned first, because `spyOn` needs a function to wrap.
  const addFriend = vi.spyOn(Object.assign(PlayerInfoCard, { addFriend: (_: string) => {} }), 'addFriend');
  // The first is ruled out by the `uid` alone, given as a number though the saved one is text; the
  // second by its lack of a `fid`.
  for (const nobody of [{ uid: Number(uid), fid: 'own' }, { uid: 7 }]) {
    await shows(nobody);
    expect(isSeen('加好友')).toBe(false);
  }
  await shows({ uid: 7, fid: 'seven' });
  await taps('加好友');
  expect(addFriend.mock.calls).toEqual([['seven']]);
});
