/*
 * Drives avatars and a dialog's head atlas on a headless machine, and tells from drawn pixels
 * whose face a node shows. Each served face is one colour that encodes the player's number, and
 * `asked` logs the numbers requested, so tests check both what is seen and what was loaded. The
 * default head outlives the tests, while nodes, mocks and the log are reset.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { assets, Node, Sprite } from '#engine';
import { answers, clearStage, headless, pass, stage } from '#engine/testing';
import { avatar, playerAvatar } from './avatar-views';
import { HeadAtlasDialogBase } from './head-atlas-dialog-base';
import { faceOf, faceOn, serveFaces } from './testing';

const machine = headless();
await assets.open('content/resources.json');
const asked = serveFaces(machine);
afterEach(() => {
  vi.restoreAllMocks();
  clearStage();
  // Emptied in place, because `serveFaces` goes on pushing into this very array.
  asked.length = 0;
});

/** A dialog whose atlas has four cells. */
const dialog = () => stage.root.addChild(new Node()).add(HeadAtlasDialogBase, { atlasConfig: { x: 140, y: 64 } });
const round = () => avatar(stage.root, 80);
const plain = () => stage.root.addChild(new Node({ width: 80, height: 80 })).add(Sprite, { autoSize: false }).node;

// It must be the first test: the default head stays once it is here.
test('faces wait for the default head, which comes to all at once when the line is back, and the latest wish counts', async () => {
  const heads = dialog();
  const [one, other] = [round(), round()];
  const read = vi.spyOn(machine, 'read').mockRejectedValue(new Error('offline'));
  heads.setAvatar(one, faceOf(1));
  // Replaces the first wish in the map of waiting nodes, so face 1 is never requested and `asked`
  // ends as [2].
  heads.setAvatar(one, faceOf(2));
  // By now the pauses between its tries are long.
  await pass(3.5);
  // The newcomer's pauses are still short. Its next try succeeds within the 1.1 seconds below, and
  // that one load serves `one` as well.
  heads.setAvatar(other, '');
  await answers();
  expect([faceOn(one), faceOn(other), asked]).toEqual([null, null, []]);
  read.mockRestore();
  await pass(1.1);
  expect([faceOn(one), faceOn(other), asked, heads.judgeReady()]).toEqual([2, 'default', [2], true]);
});

test.each([
  ['with an atlas', dialog],
  ['without one', () => null],
])('%s a reused avatar shows neither the former face nor a late one', async (_, atlas) => {
  const [view, heads] = [playerAvatar(stage.root, 80), atlas()];
  const face = view.avatarNodeArray[1]!;
  view.init(faceOf(1), 1, true, heads);
  await answers();
  expect([faceOn(face), view.avatarNodeArray[0]!.active, view.selfTipNode.active]).toEqual([1, false, true]);
  view.init(faceOf(2), 1, false, heads);
  // Checked without waiting: the default head is held by now, so it replaces face 1 within the
  // call.
  expect(faceOn(face)).toBe('default');
  // Face 2 is still on its way here, and must not cover the default head when it arrives.
  view.init('', 1, false, heads);
  await answers();
  expect([faceOn(face), view.selfTipNode.active]).toEqual(['default', false]);
});

test('a single face that is gone leaves the default head, and is asked for no more', async () => {
  const view = playerAvatar(stage.root, 80);
  // The default head no longer needs `read`, so the calls counted below are for the face alone.
  const read = vi.spyOn(machine, 'read').mockRejectedValue(new Error('gone'));
  view.init(faceOf(3));
  await pass(70, 2);
  // The engine asks twice.
  expect([faceOn(view.avatarNodeArray[0]!), read.mock.calls.length]).toEqual(['default', 2]);
});

test('a face is cut to its mask, once for all its nodes, and the cut is freed with the last of them', async () => {
  const heads = dialog();
  const [one, other] = [round(), round()];
  for (const node of [one, other]) heads.setAvatar(node, faceOf(7));
  await answers();
  const copy = one.clone();
  const [first, second] = [one, other].map((node) => node.display._settled()[0]!.texture);
  // At 0.08 the pixel lies 0.42 of the side from the middle both ways, about 0.59 in all, and so
  // outside a circle of radius 0.5.
  expect([faceOn(one), faceOn(one, 0.08), first === second]).toEqual([7, null, true]);
  for (const node of [one, other]) node.destroy();
  expect(faceOn(copy)).toBe(7);
  copy.destroy();
  expect(first!.destroyed).toBe(true);
});

test('a full atlas gives up the faces that nobody shows, and only those', async () => {
  const heads = dialog();
  const [stays, changes] = [plain(), plain()];
  heads.setAvatar(stays, faceOf(100));
  // Face 100 and players 1 to 3 fill the four cells, so from player 4 on a newcomer needs the cell
  // of a face no longer shown.
  for (let player = 1; player <= 9; player++) {
    heads.setAvatar(changes, faceOf(player));
    await answers();
    expect([faceOn(stays), faceOn(changes)]).toEqual([100, player]);
    // A face that found no cell would have a page of its own.
    expect(changes.get(Sprite)!.picture!.page).toBe(stays.get(Sprite)!.picture!.page);
  }
});

test('a loaded face shows at once, even one that found no cell; clear gives all back', async () => {
  const heads = dialog();
  const nodes = Array.from({ length: 5 }, plain);
  const fill = () => nodes.forEach((node, place) => void heads.setAvatar(node, faceOf(place + 1)));
  const faces = () => nodes.map((node) => faceOn(node));
  fill();
  await answers();
  fill();
  expect(faces()).toEqual([1, 2, 3, 4, 5]);
  await answers();
  expect(asked).toHaveLength(5);

  // Collected while the faces still show: the atlas and the lone fifth face make two pages, and
  // `clear` must free both.
  const pages = [...new Set(nodes.map((node) => node.get(Sprite)!.picture!.page))];
  heads.reduceUrl(faceOf(2));
  expect([faces(), heads.headAtlas.getDynamicAtlas(faceOf(2))]).toEqual([[1, 'default', 3, 4, 5], null]);
  heads.clear();
  expect(pages.map((page) => page.isValid)).toEqual([false, false]);
  expect(new Set(faces())).toEqual(new Set(['default']));
  fill();
  await answers();
  expect(faces()).toEqual([1, 2, 3, 4, 5]);
});
