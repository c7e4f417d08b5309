/*
 * Plays through the block dialogs by tapping, and checks that the tin, the server and the next
 * board agree. All tests share one running game and the manager instance that its dialogs use, so
 * beforeEach rebuilds the player's row and makes the manager read it again. Failures are set and
 * answers held back after the way to a dialog has been walked, so that they strike the change
 * under test and not the loading before it. Much of the file is about refused, lost and late
 * answers.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { assets, Picture, type Sprite } from '#engine';
import { answers, pass } from '#engine/testing';
import { holdNextAnswer, playing, watchLimits } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import type { Failure } from '../../../server/frame/failures';
import { aBlock } from '../../../server/services/gifts';
import { Ads } from '../ads/ads.api';
import { beginsGame, facesOfBlocks, facesOnBoard } from '../match/testing';
import { BlockTopicAtlasPop } from './album/block-topic-atlas-pop';
import { BlockSlotDataManager } from './block-slot-data-manager';
import { BlockCollocationAtlasItem } from './plans/block-collocation-atlas-item';
import { BlockTopicSlotPop } from './slots/block-topic-slot-pop';
import { SlotPanel } from './slots/slot-panel';
import { GIFT, idsOf, LOGIC, opensTin } from './testing';

const game = await playing();
const { server, uid, open, taps, sees, isSeen, shown, texts, toasts } = game;
const blocks = BlockSlotDataManager.instance;

const at = (path: string) => `/mibo/v1/game/block/${path}`;
/**
 * The default theme and theme 5 are complete, while theme 9 has eight of its sixteen blocks. That
 * gives the tests both a theme that can be equipped and one with gaps.
 */
const [usual, sweets, sea] = [idsOf(0), idsOf(5), idsOf(9, 8)];
/** The block that the picker offers first. */
const latest = sea.at(-1)!;

const pathsOf = (ids: readonly number[]) => ids.map((id) => blocks.getBlockPath(id)!);
const pictured = (ids: readonly number[]) => pathsOf(ids).map((path) => assets.find(path, Picture));

function expectFaces(views: readonly { icon: Sprite }[], ids: readonly number[]): void {
  const wanted = pictured(ids);
  const faces = views.filter(({ icon }) => icon.isRunning).map(({ icon }) => icon.picture);
  // Comparing ids and not pictures makes a failure name the place that is wrong. A picture that is
  // missing on both sides also counts as wrong, because face must exist.
  expect(faces.map((face, index) => (face && face === wanted[index] ? ids[index] : 'wrong'))).toEqual(ids);
}
const expectTin = (ids: readonly number[]) => expectFaces(shown(SlotPanel).items, ids);

async function follows(...way: string[]): Promise<void> {
  for (const each of way) await taps(each);
  // Lets answers and short animations finish. Without arguments the function does just this
  // waiting.
  await pass(0.6);
}

async function owns(own: Partial<ReturnType<typeof server.blocks.of>>): Promise<void> {
  server.blocks.change(uid, (collection) => Object.assign(collection, own));
  // The row was changed behind the manager's back, so all three of its lists have to be read again
  // before a test can rely on them.
  await Promise.all([blocks.getSeverBlockList(), blocks.getSeverSlotInfo(), blocks.plans.getBlockCollocationList()]);
  // Blocks that arrive with the list are marked as new, which would change the order and the marks
  // in the album.
  blocks.eliminateRed([...blocks.redBlockId]);
}

beforeEach(async () => {
  server.store.table('blocks').delete(uid);
  await owns({ owned: [...usual, GIFT, ...sweets, ...sea] });
});

// The slots start as theme 5 with GIFT in slot 1. That differs from each expected result, so no
// case can pass without its change.
test.each([
  ['one slot', ['slot-3', 'offer-1'], sweets.with(0, GIFT).with(2, latest)],
  ['a whole theme', ['图鉴及搭配', '甜品实验室', '整套更换'], sweets],
  ['a plan', ['图鉴及搭配', '搭配', '搭配1', '使用', '确定'], usual.toReversed()],
  ['the default theme', ['图鉴及搭配', '搭配', '默认主题', '整套更换'], usual],
])('after a change to %s the next board has the faces of the tin', async (_, way, faces) => {
  await owns({ slots: sweets.with(0, GIFT), plans: [usual.toReversed()] });
  await opensTin(game);
  await follows(...way);
  expectTin(faces);
  expect([toasts, server.blocks.of(uid).slots]).toEqual([['更换成功'], faces]);

  PopManagerNew.instance.closeAll();
  await beginsGame(game);
  // Blocks lie in no fixed order on a board, so both sides are sorted and compared as sets of
  // faces.
  expect(facesOnBoard().sort()).toEqual(pathsOf(faces).sort());
});

test('the later of two changes to a slot holds, even if the first one is answered last', async () => {
  // The server carries out the first change at once and only its answer is late. It therefore ends
  // with the second block in slot 3, and the tin must too.
  const arrives = holdNextAnswer(at('equip_block'));
  await opensTin(game, 'slot-3', 'offer-1');
  PopManagerNew.instance.closeAll();
  await pass(2);
  await opensTin(game, 'slot-3', 'offer-2');
  await pass(0.6);
  await arrives();
  await pass(0.6);
  const { slots } = server.blocks.of(uid);
  expect(slots[2]).not.toBe(latest);
  expect(blocks.planList).toEqual(slots);
});

test('a block that is chosen before the answer to a plan stays in its slot, and the plan counts as used', async () => {
  await owns({ plans: [sweets] });
  await opensTin(game, '图鉴及搭配', '搭配', '搭配1', '使用');
  const arrives = holdNextAnswer(LOGIC);
  await taps('确定');
  PopManagerNew.instance.closeAll();
  await pass(2);
  await opensTin(game, 'slot-3', 'offer-1');
  await pass(0.6);
  await arrives();
  await pass(0.6);
  const { slots } = server.blocks.of(uid);
  // The server used the plan first and changed slot 3 afterwards. Taking over the plan's late
  // answer as a whole would wipe the newer block from the tin.
  expect(slots).toEqual(sweets.with(2, latest));
  expect([blocks.planList, toasts]).toEqual([slots, ['更换成功', '更换成功']]);
});

test('pictures that the server tells during a game are on the next board, and never on half of this one', async () => {
  await beginsGame(game);
  server.blocks.change(uid, (own) => void Object.assign(own, { slots: sweets }));
  const before = facesOfBlocks();
  // The manager knows the new slots now, but the board in play must keep its faces, or blocks
  // drawn before and after would not match.
  await blocks.getSeverSlotInfo();
  expect(facesOfBlocks()).toEqual(before);
  await game.backToHall();
  await beginsGame(game);
  expect(facesOnBoard().sort()).toEqual(pathsOf(sweets).sort());
});

/**
 * Each row gives the way to the page, the taps that make the change, the taps for a second try,
 * and what the server has after success. A null means that the second try repeats the first. A
 * refused block stays selected in the picker, so there the change button is enough. A deleted plan
 * leaves an empty list, since its place stays unlocked.
 */
const changes: [name: string, way: string[], attempt: string[], again: string[] | null, made: object][] = [
  ['equip_block', ['slot-3'], ['offer-1'], ['更换'], { slots: usual.with(2, latest) }],
  ['equip_block_topic', ['图鉴及搭配', '甜品实验室'], ['整套更换'], ['整套更换'], { slots: sweets }],
  ['using', ['图鉴及搭配', '搭配'], ['搭配1', '使用', '确定'], null, { slots: sweets }],
  ['deleting', ['图鉴及搭配', '搭配', '搭配1'], ['删除'], null, { plans: [[]] }],
  ['saving', ['保存搭配'], ['搭配1', '确定'], null, { plans: [usual] }],
];

/** Tries a change that fails. */
async function tries([name, way, attempt]: (typeof changes)[number], failure: Failure): Promise<void> {
  await owns({ plans: [sweets] });
  await opensTin(game, ...way);
  await pass(0.6);
  // Names with an underscore are request paths of their own; the plan actions share LOGIC. Loading
  // plans uses LOGIC as well, so the failure is set after the page has opened, or it could be used
  // up there.
  server.failures.set({ [name.includes('_') ? at(name) : LOGIC]: { ...failure, times: 1 } });
  // Watching begins before the attempt, so that the time limit of its request is included. A reply
  // that never comes can end in no other way.
  const timesOut = watchLimits();
  await follows(...attempt);
  await timesOut();
  await pass(0.6);
}

test.each(changes)('%s says when it is refused, changes nothing here, and can be tried again', async (...change) => {
  const [name, , attempt, again, made] = change;
  await tries(change, { code: 10001 });
  expect(toasts).toEqual([name === 'deleting' ? '删除失败' : '更换失败']);
  // A change must not stay in the tin when the server has refused it.
  expectTin(usual);
  await follows(...(again ?? attempt));
  const kept = server.blocks.of(uid);
  expect(kept).toMatchObject(made);
  expectTin(kept.slots);
  expect((await blocks.plans.getCollocationData())[0]!.blockList).toEqual(kept.plans[0]);
});

// In both cases the server has made the change and the client can't know it. It has to read the
// slots or plans again, not undo its view as after a refusal.
describe.each<Failure>([{ reply: 'cut' }, { reply: 'never' }])('after an answer that was lost (%j)', (failure) => {
  test.each(changes)('%s shows the slots and plans that the server has', async (...change) => {
    await tries(change, failure);
    const kept = server.blocks.of(uid);
    expect(kept).toMatchObject(change[4]);
    expectTin(kept.slots);
    expect((await blocks.plans.getCollocationData())[0]!.blockList).toEqual(kept.plans[0]);
    // Changes to slots count as successful once the server's slots show them, so the player sees
    // no error for a lost answer.
    if ('slots' in change[4]) expect(toasts).toEqual(['更换成功']);
  });
});

test('a plan that is opened again before its deletion is answered closes with the answer', async () => {
  await owns({ plans: [sweets] });
  await opensTin(game, '图鉴及搭配', '搭配', '搭配1');
  const arrives = holdNextAnswer(LOGIC);
  // The second dialog shows the same plan while its deletion is still under way. It must close
  // too, or it would offer a plan that is gone.
  await follows('删除', 'blockTopicDetailsCollocationPop/panel/close', '搭配1');
  await sees('删除');
  await arrives();
  await pass(0.6);
  expect([isSeen('删除'), toasts]).toEqual([false, []]);
});

test('a tin that cannot be filled says so, and asks again when its tab is shown again', async () => {
  server.failures.set({ [at('unlock_block_list_new')]: { status: 500, times: 1 } });
  await follows('collect', '砖块');
  expect([toasts, isSeen('tin')]).toEqual([['加载失败，请重试'], false]);
  // Leaving the tab and coming back starts a new request. The total of 41 is 16 default blocks,
  // GIFT, 16 of theme 5 and 8 of theme 9.
  await follows('装扮', '砖块');
  await sees('已收集砖块：41');
});

test.each([
  ['to use', ['图鉴及搭配', '搭配'], ['图鉴', '搭配']],
  ['to save', ['保存搭配'], ['panel/close', '保存搭配']],
])('plans %s that cannot be loaded show a message, and are asked for again', async (_, way, again) => {
  // beforeEach has loaded the plans already. They are forgotten here so that the page has to ask,
  // which is the request that fails.
  Object.assign(blocks.plans, { areKnown: false, plans: [] });
  await opensTin(game);
  server.failures.set({ [LOGIC]: { status: 500, times: 1 } });
  await follows(...way);
  await pass(1);
  expect([toasts, isSeen('搭配3')]).toEqual([['加载失败，请重试'], false]);
  await follows(...again);
  await sees('搭配3');
});

test('the switch for own blocks is kept', async () => {
  await opensTin(game, 'use-own');
  expect([toasts, blocks.useOwnBlock, isSeen('use-own/tick-box/mark')]).toEqual([['设置成功'], false, false]);
  // The second tap also puts the switch back on for the tests that follow, which use the same
  // manager.
  await taps('use-own');
  expect([blocks.useOwnBlock, isSeen('use-own/tick-box/mark')]).toEqual([true, true]);
});

describe('the picker', () => {
  const expectOffers = (ids: readonly number[]) => expectFaces(shown(BlockTopicSlotPop).cells, ids);

  test('offers the blocks that are in no slot, the latest first, and keeps up with quick paging', async () => {
    // 30002 is free because GIFT has taken slot 2. With four whole themes that makes 1 + 4 x 16 =
    // 65 blocks, or pages of 30, 30 and 5.
    const free = [30002, ...idsOf(4), ...idsOf(6), ...idsOf(7), ...idsOf(8)];
    await owns({ owned: [...usual.with(1, GIFT), ...free], slots: usual.with(1, GIFT) });
    await opensTin(game, 'slot-3');
    await follows();
    expectOffers(free.toReversed().slice(0, 30));
    const { leftBtn, rightBtn } = shown(BlockTopicSlotPop).pager;
    // The clicks come without a pause and lead from page 1 to 2, 1, 2 and 3. Pictures for an
    // earlier page may still be loading, and must not end up on the last one.
    for (const arrow of [rightBtn, leftBtn, rightBtn, rightBtn]) arrow.click();
    await answers();
    expectOffers(free.toReversed().slice(60));
    await sees('3/3');
  });

  test('says when it has nothing to offer', async () => {
    await owns({ owned: usual });
    await opensTin(game, 'slot-1');
    for (const each of ['没有可以更换的砖块', '1/1']) await sees(each);
  });

  test('only shows all blocks when it has no slot', async () => {
    await owns({ owned: [GIFT, sea[0]!, 30001] });
    await open(ResConfig.blockTopicSlotPop);
    await follows('offer-3');
    // 30001 is in slot 1 and is listed all the same, since without a slot nothing is filtered out.
    // The tap on offer-3 has no slot to fill, so it selects nothing.
    expectOffers([30001, sea[0]!, GIFT]);
    expect([toasts, isSeen('check')]).toEqual([[], false]);
  });

  test('unselects a refused block at a second tap', async () => {
    await opensTin(game, 'slot-3');
    server.failures.set({ [at('equip_block')]: { code: 10001, times: 1 } });
    await follows('offer-1');
    expect(isSeen('offer-1/check')).toBe(true);
    await follows('offer-1');
    // With nothing selected the button must not send a request, so the server keeps its slots.
    shown(BlockTopicSlotPop).equipBtn.click();
    await answers();
    expect([isSeen('check'), server.blocks.of(uid).slots]).toEqual([false, usual]);
  });

  test('sends one change at a time, which reaches the tin also when the picker is closed meanwhile', async () => {
    await opensTin(game, 'slot-3');
    await follows();
    const picker = shown(BlockTopicSlotPop);
    // Both cells are clicked before an answer can come. The second click is dropped, so slot 3
    // gets the first block, and closing the picker does not cancel that change.
    for (const cell of picker.cells.slice(0, 2)) cell.button.click();
    picker.close();
    await pass(1 / 30);
    expectTin(usual.with(2, latest));
    // Slots at rest have angle 0. Slot 3 alone is turned, so the animation plays on the changed
    // slot and not on the whole tin.
    expect(shown(SlotPanel).items.flatMap(({ box }, index) => (box.angle === 0 ? [] : index + 1))).toEqual([3]);
  });
});

describe('the album', () => {
  // Cards without a theme are left out. The ?? matters here: the default theme has id 0, which ||
  // would drop as well.
  const themes = () => shown(BlockTopicAtlasPop).cards.flatMap(({ topicId }) => topicId ?? []);

  test('has the default theme first, then what is new, then the fullest, and takes new marks away', async () => {
    await owns({ owned: [...sea, ...idsOf(7, 8), GIFT, ...sweets, ...usual] });
    server.wallet.grant(uid, idsOf(12, 2).map(aBlock));
    await blocks.getSeverBlockList();
    await open(ResConfig.blockTopicAtlasPop);
    // Theme 12 has just two blocks but they are new, so it comes before theme 5 with sixteen.
    // Themes 7 and 9 have eight each, and 9 moves to the next page. GIFT's theme gets no card.
    expect([themes(), texts().filter((each) => each === '新').length, isSeen('使用中')]).toEqual([
      [0, 12, 5, 7],
      2,
      true,
    ]);
    await follows('next');
    expect([themes(), RedDotManager.instance.getRedDotCount('game,collect,blockTab')]).toEqual([[9], 0]);
    const { itemList } = shown(BlockTopicAtlasPop).cards[0]!.grid;
    expectFaces(itemList, idsOf(9));
    // The player has the first eight blocks of theme 9. The eighth is fully opaque, and the ninth,
    // which is lacking, is drawn at 0.3 x 255 = 76.5.
    expect(itemList.slice(7, 9).map(({ sticker }) => sticker.opacity)).toEqual([255, 76.5]);
  });

  test.each(['默认主题', '海底散步'])('cannot equip %s, which is in use or has gaps', async (name) => {
    await opensTin(game, '图鉴及搭配', name);
    await sees('获取方式');
    expect(isSeen('整套更换')).toBe(false);
  });
});

describe('a locked plan', () => {
  // Reads the cards in order as locked, empty or the first block of a saved plan. The lock is
  // checked first, so a locked card is never reported as empty.
  const cards = () =>
    shown(BlockCollocationAtlasItem)
      .node.parent!.getAllBelow(BlockCollocationAtlasItem)
      .map(({ addNode, lockNode, grid }) =>
        lockNode.active ? 'locked' : addNode.active ? 'empty' : grid.itemList[0]!.blockId,
      );

  test('opens the first locked place, whichever was tapped, and the slots are saved there', async () => {
    await opensTin(game, '保存搭配', '搭配3', '解锁');
    await sees('将当前砖块搭配保存');
    expect(cards()).toEqual(['empty', 'empty', 'locked']);
    await follows('确定');
    // The third place was tapped, but the second one opens, so unlocked places stay without gaps.
    // The first plan remains empty because the save goes to the place just opened.
    expect([cards(), server.blocks.of(uid).plans]).toEqual([
      ['empty', 30001, 'locked'],
      [[], usual],
    ]);
  });

  test('opens also when the answer is lost', async () => {
    await opensTin(game, '保存搭配', '搭配2');
    server.failures.set({ [LOGIC]: { reply: 'cut', times: 1 } });
    await taps('解锁');
    await sees('将当前砖块搭配保存');
    expect([toasts, cards()]).toEqual([[], ['empty', 'empty', 'locked']]);
  });

  test('stays locked when the video fails, or the server does; then the next try needs no other video', async () => {
    // The first video fails; later calls go through to the real method and are counted as well.
    const watch = vi.spyOn(use(Ads)!, 'watchAdV2').mockImplementationOnce(({ fail }) => fail!());
    await opensTin(game, '保存搭配', '搭配2', '解锁');
    // Without times the refusal lasts until it is cleared below. The video has been watched by
    // then, so the player has earned an unlock that is still owed.
    server.failures.set({ [LOGIC]: { code: 10001 } });
    await follows('搭配2', '解锁');
    expect([toasts, cards()]).toEqual([
      ['解锁失败，请稍候重试', '解锁失败'],
      ['empty', 'locked', 'locked'],
    ]);
    server.failures.set({});
    await follows('搭配2', '解锁');
    await sees('将当前砖块搭配保存');
    // Three tries but two videos: the failed one and the watched one. The third try uses what the
    // second had earned.
    expect([cards(), watch.mock.calls.length]).toEqual([['empty', 'empty', 'locked'], 2]);
  });
});

test('the block-moving game has forty slots of its own, to change and to reset, and takes no whole theme', async () => {
  const first = server.blocks.firstMoving;
  // Ordinary slot 1 holds the latest block. It is still offered for slot 40, so a block in use
  // there is free in this game, and the reset must leave that slot alone.
  await owns({ slots: usual.with(0, latest) });
  await open(ResConfig.zandorCollectPop);
  await follows('slot-40', 'offer-1');
  expectTin(first.with(39, latest));

  server.failures.set({ [at('reset_zandor')]: { status: 500, times: 1 } });
  await follows('恢复默认', '确定');
  expectTin(first.with(39, latest));
  await follows('恢复默认', '确定');
  expectTin(first);
  expect([toasts, server.blocks.of(uid).slots[0]]).toEqual([['更换成功', '更换失败', '更换成功'], latest]);

  // The player has all of theme 5, so the missing button comes from the game it was opened from
  // and not from gaps in the theme.
  await follows('已有砖块', '甜品实验室');
  expect([isSeen('获取方式'), isSeen('整套更换')]).toEqual([true, false]);
});
