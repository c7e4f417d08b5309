/*
 * Plays matches in one shared game against a test server, and checks that the board, the server's
 * referee and the player's data agree afterwards. Each message passes a hook that records its
 * opcode and looks up its fate, so a test can delay, lose or forge a single kind of answer;
 * failures by path or code are set on the server instead. Helpers lead to a situation, the test
 * then changes fates or taps, and most checks wait for a calm game, because the board shows a tap
 * before the server has confirmed it.
 */
import { beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { player, todayIsWin } from '#core/player/player';
import { SetupKey, setSetup } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { assets, events, Node, stage } from '#engine';
import { pass, tap, until } from '#engine/testing';
import { GameMap } from '#messages/level-map';
import * as wire from '#messages/match';
import { joinGame } from '#net/join-game';
import {
  EBlockAreaType,
  ECrushModeItemType,
  EUseItemResultType,
  type GameStateSync,
  gameStateWrapLevelDataMap,
} from '#rules/shared-index';
import { ItemId } from '#schema/items';
import type { Values } from '#schema/message';
import { messagePaths } from '#schema/paths';
import { SECOND } from '#schema/times';
import { playing, watchLimits } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { adventure, fillingWay, plainWay, refereeOf } from '../../../../server/features/match/confirmed/testing';
import { propCards } from '../../../../server/services/gifts';
import { differencesIn } from '../../../testing/goods';
import { Costume } from '../../costume/costume.api';
import { EventMatchBeganResult, Hall } from '../../hall/hall.api';
import { BlockLoadManager } from '../board/block-load-manager';
import { BlockLook } from '../board/block-look';
import { BlockPrefab } from '../board/block-prefab';
import { gameBoard } from '../board/game-board';
import { Ground } from '../ground';
import { GameEndEvent, GiveUpMatchEvent, type Grants, ResultCountedEvent, SelectReliveEvent } from '../match.api';
import { beginsGame, takes } from '../testing';
import { SyncCause } from './commands';
import { checkIsShow, isOnBoard } from './covers';
import { CrushBlock } from './crush-block';
import { MatchStateName } from './match-state-base';
import { MatchStateMachine } from './match-state-machine';
import {
  beginsMatch,
  clearsFirstLevel,
  type Fate,
  facesSecondLevel,
  fillsSlots,
  firstWay,
  isCalm,
  isIn,
  matchOf,
  meddles,
  ownsProps,
} from './testing';

/**
 * One game and one player serve all tests. What a test wins, loses or spends is still there in the
 * next one, so several tests compare with a value taken before.
 */
const game = await playing();
const { server, uid, taps, sees, isSeen, toasts } = game;
const { RemoveBlock, CancelBlock, RandomBlocks, Relive } = ECrushModeItemType;

const START = wire.C2PS_DailyMatch_Start.N.OpCode;
const LOGIN = wire.C2PS_Login.N.OpCode;
const STEP = wire.C2PS_DailyMatch_MoveStep_Encrypt.N.OpCode;
const ITEM = wire.C2PS_DailyMatch_UseItem.N.OpCode;
const SYNC = wire.C2PS_DailyMatch_FullStateSync.N.OpCode;
const RESULT = '/mibo/v1/game/game_over_plus';

/** What happens to messages from now on, and the opcodes of those that were sent. */
let fates: Record<number, Fate> = {};
let sent: number[] = [];
// Reads both variables anew for each message, so a test may replace `fates` as a whole while a
// match is running. An opcode without an entry gets undefined, and its message goes through
// untouched.
meddles(game, (opcode) => {
  sent.push(opcode);
  return fates[opcode];
});

beforeEach(async () => {
  [fates, sent] = [{}, []];
  // Many tests stop in the middle of a match. It is ended here, so that the server doesn't carry
  // it into the next test.
  server.games.endOthers(uid, 'the last test');
  // A day is won only once. Ten days later comes another easy level without special blocks. The player looks in after
  // five days, because the game welcomes players back who were away for longer.
  if (server.today.get(uid).state !== 1) return;
  for (let visit = 0; visit < 2; visit++) {
    await game.sleeps(24 * 5);
    await joinGame();
  }
});

/**
 * Counts sendings, not taps: a tap that is tried three times counts three times.
 */
const count = (opcode: number): number => sent.filter((each) => each === opcode).length;
/**
 * What the server has accepted, in its order: block ids for taps, and the negative values of
 * `ECrushModeItemType` for props.
 */
const inputs = (): number[] => refereeOf(server, uid).inputs;
const viewOf = (id: number): CrushBlock =>
  matchOf(game)
    .board.node.getAllBelow(CrushBlock)
    .find(({ blockId }) => blockId === id)!;
/**
 * Sorted by position, because the order of the nodes in the tree needn't be that of the slots.
 */
const inSlots = (): number[] =>
  matchOf(game)
    .board.crushArea.node.getAllBelow(CrushBlock)
    .sort((one, other) => one.node.x - other.node.x)
    .map(({ blockId }) => blockId);

/**
 * Compares the data and the views separately, since a view could lie in the wrong slot while the
 * data is right. Call it when the game is calm: before that, the board may be ahead of the server.
 */
function expectServersState(): void {
  const { gameState } = refereeOf(server, uid).shown;
  expect(matchOf(game).gameState!.getGameState()).toEqual(gameState);
  expect(inSlots()).toEqual(gameState.crushAreaBlocks);
}

/**
 * Waits until no match is running, and gives the change of screens another second. A block that is
 * still in the tree then means that a board has outlived its match.
 */
async function isBack(): Promise<void> {
  await until(() => expect(stage.root.getAllBelow(MatchStateMachine).some(({ isRunning }) => isRunning)).toBe(false));
  await pass(1);
  expect(isSeen('main-layer/hall')).toBe(true);
  expect(stage.root.getAllBelow(CrushBlock)).toEqual([]);
}

/**
 * The first wait lets the taps before be confirmed, so that the prop meets a settled board; the
 * second lets its own answer take effect.
 */
async function uses(prop: string): Promise<void> {
  await isCalm(game);
  await taps(prop);
  await isCalm(game);
}

/** Fills `slots` slots, and uses the prop that empties three of them. The answer takes a while. */
async function asksForRoom(slots: number, delay: number): Promise<void> {
  await facesSecondLevel(game);
  await fillsSlots(game, slots);
  await isCalm(game);
  // Set after the taps are confirmed, so that just the prop is late. The function returns without
  // waiting for the answer, and the caller acts while it is on its way.
  fates[ITEM] = { delay };
  ownsProps();
  await taps('移出');
}

/**
 * Taps the first block on the board that nothing covers, and doesn't expect it to move. So it also
 * serves where a tap must have no effect.
 */
function tapsAnyFree() {
  const blocks = matchOf(game).gameState!.allBlockRuntimeData;
  const free = blocks.find((block) => isOnBoard(block) && checkIsShow(blocks, block.blockId))!;
  tap(viewOf(free.blockId).node);
  return free;
}

function forges<T extends object>(
  opcode: number,
  Ack: { decode(bytes: Uint8Array): T; encode(ack: T): Uint8Array },
  change: Partial<T>,
) {
  // Starts from the server's real answer and replaces only the given fields. The server has
  // handled the message by then, so its state and what the client is told can differ. The key is
  // the opcode of the question, though `Ack` is the type of the answer.
  fates[opcode] = { forge: (bytes) => Ack.encode(Object.assign(Ack.decode(bytes), change)) };
}

/** Plays the second level until one tap is missing for the win. Returns the block to tap. */
async function nearlyWins(type?: GAMETYPE): Promise<number> {
  await facesSecondLevel(game, type);
  // The taps come in four stretches, with 撤回 after the first, 移出 and 洗牌 after the second, and the
  // relive after the third. A prop changes which blocks lie where, so the stretches fit only with
  // the props in this order.
  const [first, second, third, last] = adventure(server, uid);
  ownsProps();
  await takes(game, first);
  await uses('撤回');
  await takes(game, second);
  await uses('移出');
  await uses('洗牌');
  await takes(game, third);
  await taps('claim');
  await isCalm(game);
  await takes(game, last.slice(0, -1));
  await isCalm(game);
  return last.at(-1)!;
}

/** All that a board draws, in its order, and which of its blocks take taps. */
function pictureOf(board: Node): object[] {
  // Adding 0 turns -0 into 0, which `toEqual` tells apart. For example, -0.001 becomes -0.1, is
  // rounded to -0, and would differ from a plain 0 on the other board.
  const round = (value: number) => Math.round(value * 100) / 100 + 0;
  const looks = board.getAllBelow(BlockLook).map((look) => {
    const drawn: object[] = [];
    // `push` returns the new length, so the index is that of the entry just made: the third gives
    // 3 - 1 = 2. `draw` gets this entry back, and whatever it sets on it becomes part of the
    // comparison.
    const add = (texture: { uid: number }, ...box: number[]) => drawn[drawn.push({ texture: texture.uid, box }) - 1];
    look.draw({ add } as never);
    const { worldBox, parent, takesTaps } = look.node;
    const { isChoosed } = look.node.get(BlockPrefab)!;
    return { area: parent!.name, box: Object.values(worldBox).map(round), drawn, isFree: takesTaps && !isChoosed };
  });
  // Outside the board only the blocks of a column lie on each other.
  const order = ({ area, box }: (typeof looks)[0]) => (area === 'block-area' ? 0 : box[0]! + 1);
  // Areas are compared first, so `order` matters only within one area. In the block area it is 0
  // for all, and the stable sort keeps the tree's order, which decides what covers what. Elsewhere
  // the first value of the box decides, so the order of the nodes may differ between two boards.
  return looks.sort((one, other) => one.area.localeCompare(other.area) || order(one) - order(other));
}

describe('the start', () => {
  test('logs in once; the first level is played on the device, without props', async () => {
    const began = vi.fn();
    // `on` returns the function that removes the listener. It runs even when the test fails;
    // otherwise the listener would hear the matches of later tests too.
    onTestFinished(EventMatchBeganResult.on(began)!);
    await beginsMatch(game);
    await pass(0.1);
    ownsProps();
    await taps('洗牌');
    await takes(game, firstWay(matchOf(game)));
    await sees('next-level-pop');
    await isCalm(game);
    // Neither `STEP` nor `ITEM` is among the messages, although blocks were tapped and a prop was
    // tried.
    expect([sent, toasts, began.mock.calls]).toEqual([[START, LOGIN], ['第一关不需要使用道具'], []]);
    expectServersState();
  });

  test.each<[string, () => unknown, string]>([
    ['no answer', () => Object.assign(fates, { [START]: { lost: 'answer' } }), 'The line is dead'],
    ['a refused login', () => forges(LOGIN, wire.PS2C_Login, { ackCode: 0 }), '请求开始比赛的返回结果: Fail'],
    [
      'a picture that never loads',
      () => vi.spyOn(BlockLoadManager.instance, 'bring').mockRejectedValueOnce(new Error('404')),
      '404',
    ],
    [
      'a picture that never comes',
      () => vi.spyOn(BlockLoadManager.instance, 'bring').mockReturnValueOnce(new Promise(() => {})),
      '加载超时',
    ],
  ])('with %s ends in the hall', async (_, spoil, reason) => {
    // Runs here and not while the table is built, because `beforeEach` replaces `fates` before
    // each test. The mocks work once, so later matches load their pictures again.
    spoil();
    server.modes.choose('daily', 'confirmed');
    events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY);
    await until(() => expect(toasts).toEqual([`开始比赛失败:${reason}`]));
    await isBack();
    expect(PopManagerNew.instance.isPopExist(ResConfig.gameLoading)).toBe(false);
  });

  test('with an ad card brings all three props', async () => {
    server.wallet.grant(uid, [propCards(1)]);
    server.modes.choose('daily', 'confirmed');
    events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY, 1);
    await until(() => expect(getUserData()).toMatchObject({ prop_remove: 1, prop_cancel: 1, prop_random: 1 }));
  });

  test('costs no ad card until the server has heard a tap', async () => {
    server.wallet.grant(uid, [propCards(1)]);
    // The card was granted directly on the server, so the client has to fetch its count before the
    // two can be compared.
    await ItemDataManager.instance.reqItems();
    const held = () => [server.wallet.count(uid, ItemId.AdCard), ItemDataManager.instance.getItemCount(ItemId.AdCard)];
    const [before = 0] = held();
    fates[START] = { lost: 'answer' };
    server.modes.choose('daily', 'confirmed');
    events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY, 1);
    await until(() => expect(toasts).toEqual(['开始比赛失败:The line is dead']));
    await isBack();
    expect(held()).toEqual([before, before]);

    fates = {};
    events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY, 1);
    // The first level sends no taps, so the card is still there after it. The two taps of the
    // second level then cost one card together, not one each.
    await clearsFirstLevel(game);
    expect(held()).toEqual([before, before]);
    await fillsSlots(game, 2);
    await isCalm(game);
    expect(held()).toEqual([before - 1, before - 1]);
  });

  test('holds the player back while it is slow, and its answer shows nothing to a player who has left', async () => {
    // The player leaves after 3 of the 6 seconds. The next 6 seconds carry the clock past the
    // answer, which then finds no match to show.
    fates[START] = { delay: 6 * SECOND };
    server.modes.choose('daily', 'confirmed');
    events.emit(EMITKEY.BEGINGAME, GAMETYPE.GAMEDAILY);
    await pass(3);
    expect(isSeen('game-loading')).toBe(true);
    GiveUpMatchEvent.emit();
    await pass(6);
    await isBack();
    expect([isSeen('game-loading'), toasts]).toEqual([false, []]);
  });
});

describe('taps', () => {
  test('answer in their own frame, and reach a slow server one after the other', async () => {
    await facesSecondLevel(game);
    // Four taps, one frame apart, take about 67 ms. The first answer needs 300 ms, so exactly one
    // step has been sent when they are counted, and three wait in the queue.
    fates[STEP] = { delay: 300 };
    const way = fillingWay(server, uid, 4);
    for (const id of way) {
      const { node } = viewOf(id);
      const { y } = node.worldPosition;
      tap(node);
      await pass(1 / 60);
      expect(node.worldPosition.y).toBeLessThan(y);
    }
    expect(count(STEP)).toBe(1);
    await isCalm(game);
    // No full sync was needed, so each prediction matched the server's result. A sync would also
    // have led to equal states and hidden a difference.
    expect([inputs(), count(SYNC)]).toEqual([way, 0]);
    expectServersState();
  });

  test('whose answers are lost are sent again when the player says so, and count once', async () => {
    await facesSecondLevel(game);
    // The server hears the step, but the client doesn't learn of it. The queue sends the first tap
    // three times while the other two wait, hence 3. After the retry the server has heard that tap
    // four times, yet lists it once.
    fates[STEP] = { lost: 'answer' };
    const way = fillingWay(server, uid, 3);
    await takes(game, way);
    await sees('网络异常，数据同步失败');
    expect(count(STEP)).toBe(3);
    fates = {};
    await taps('重试');
    await isCalm(game);
    expect([inputs(), count(SYNC)]).toEqual([way, 0]);
  });

  test('lead to a question when six of them wait, and it closes when the state changes', async () => {
    await facesSecondLevel(game);
    // An empty answer confirms nothing and ends in a full sync. The delay keeps the first tap
    // unanswered while the others pile up behind it.
    fates[STEP] = { delay: 3 * SECOND, forge: () => new Uint8Array() };
    const way = fillingWay(server, uid, 6);
    await takes(game, way.slice(0, 5));
    expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
    await takes(game, way.slice(5));
    expect(PopManagerNew.instance.isPopExist(ResConfig.commonSecondaryPop2)).toBe(true);
    await until(() => expect(count(SYNC)).toBe(1));
    await isCalm(game);
    // Only the first tap had reached the server before the sync. The five behind it are dropped
    // with the old board, and their blocks are back in their places.
    expect(inSlots()).toEqual(way.slice(0, 1));
  });

  test.each([10006, 10030, 10031])('go on when the session or its key has ended (%i)', async (code) => {
    await facesSecondLevel(game);
    server.failures.set({ [messagePaths.room]: { code, times: 1 } });
    await fillsSlots(game, 2);
    await isCalm(game);
    // Two taps make three messages: the one that failed is sent again, and the player is told
    // nothing.
    expect([count(STEP), toasts]).toEqual([3, []]);
    expectServersState();
  });

  test('of a match that the server has ended lead to the hall', async () => {
    await facesSecondLevel(game);
    const way = fillingWay(server, uid, 1);
    server.games.endOthers(uid, 'another device');
    await takes(game, way);
    await sees('挑战已超时');
    await taps('确 定');
    await isBack();
  });

  test('of a game that was given up neither hold up nor touch the next one', async () => {
    await facesSecondLevel(game);
    fates[STEP] = { delay: 20 * SECOND, forge: () => new Uint8Array() };
    await fillsSlots(game, 3);
    GiveUpMatchEvent.emit();
    await isBack();
    // This doesn't call back the step that is already on its way: its empty answer still comes
    // during the next match.
    fates = {};
    await facesSecondLevel(game);
    await fillsSlots(game, 2);
    await pass(0.2);
    expect(inputs()).toHaveLength(2);
    await pass(20);
    // One step is from the first match, whose other two taps were waiting in its queue, and two
    // are from the second. The late answer would have caused a sync on a live board; 0 shows that
    // it was dropped.
    expect([count(STEP), count(SYNC)]).toEqual([3, 0]);
    expectServersState();
  });

  test('on four blocks of a type leave the fourth in its slot when the triple vanishes', async () => {
    await beginsMatch(game);
    const state = matchOf(game).gameState!;
    const blocks = state.allBlockRuntimeData.filter(({ type }) => type === state.allBlockRuntimeData[0]!.type);
    const ids = blocks.slice(0, 4).map(({ blockId }) => blockId);
    // Called directly and without a frame in between, so that the fourth block is already under
    // way when the first three could vanish.
    for (const id of ids) matchOf(game).crushBlock(id);
    // All four come to rest in the same frame.
    while (matchOf(game).board.updateAndCrushBlock(1));
    await pass(0.5);
    expect(inSlots()).toEqual([ids[3]]);
  });
});

describe('props', () => {
  test('count only when the server has used them', async () => {
    await facesSecondLevel(game);
    ownsProps();
    await uses('移出');
    await uses('撤回');
    await fillsSlots(game, 2);
    await pass(2);
    await uses('移出');
    await pass(2);
    await uses('移出');
    expect(toasts).toEqual(['当前没有要移出的牌', '当前没有可以撤回的牌', '每关只能使用一次哦']);
    // Four uses make three messages. The last is stopped on the device, because 移出 has been used
    // in this level. The first two are refused and leave the counts alone.
    expect([count(ITEM), GameManager.instance.miboMark]).toMatchObject([3, { propRemoveCount: 1, propCancelCount: 0 }]);
    expectServersState();
  });

  test('are followed by the tap that was made while they were on their way', async () => {
    await asksForRoom(4, 300);
    await vi.waitFor(() => expect(inputs()).toHaveLength(5));
    await fillsSlots(game, 2);
    await isCalm(game);
    // The four taps fill the first four places of the list. The prop takes three blocks out of the
    // four slots and leaves one, so filling two slots needs just one more tap.
    expect(inputs().slice(4)).toEqual([RemoveBlock, expect.any(Number)]);
    expectServersState();
  });

  test('that are on their way may make room, so no tap loses the game before they are answered', async () => {
    await asksForRoom(6, 3000);
    const free = tapsAnyFree();
    await pass(1);
    // One more block would fill the slots and lose the game, although the prop is about to free
    // three. So the tap has no effect, and the same block is taken again after the answer.
    expect([isSeen('fail-pop'), inSlots().length]).toEqual([false, 6]);
    await isCalm(game);
    await takes(game, [free.blockId]);
    await isCalm(game);
    expect([inputs().slice(-2), count(SYNC)]).toEqual([[RemoveBlock, free.blockId], 0]);
    expectServersState();
  });

  test.each([
    ['answer', true],
    ['question', false],
  ] as const)('whose %s is always lost are shown as the server has them', async (lost, isUsedUp) => {
    await facesSecondLevel(game);
    fates[ITEM] = { lost };
    ownsProps();
    await uses('洗牌');
    // The client can't tell the two cases apart: it gets no answer three times. So it asks for the
    // full state once, and that shows whether the prop is used up.
    expect([toasts, count(ITEM), count(SYNC)]).toEqual([['网络异常，道具使用失败，稍后重试'], 3, 1]);
    expect(matchOf(game).uiLayer.buttons[3].isUsedUp).toBe(isUsedUp);
    expectServersState();
  });

  test('wait for the last tap, and can be used as soon as it is confirmed', async () => {
    await facesSecondLevel(game);
    await fillsSlots(game, 2);
    await isCalm(game);
    ownsProps();
    fates[STEP] = { delay: 300 };
    await fillsSlots(game, 3);
    // The tap before is answered after 300 ms. This click comes earlier, the next one a second
    // later, and together they may use the prop only once.
    matchOf(game).uiLayer.buttons[1].button.click();
    await pass(1);
    matchOf(game).uiLayer.buttons[1].button.click();
    await isCalm(game);
    expect([count(ITEM), GameManager.instance.miboMark.propRemoveCount]).toEqual([1, 1]);
  });
});

describe('the relive', () => {
  test('can’t be earned while a tap is unconfirmed; an earned one waits for the tap, even through a resync', async () => {
    await facesSecondLevel(game);
    await fillsSlots(game, 6);
    await isCalm(game);
    // The server does count this tap, and only its answer is spoilt. So the relive has to wait for
    // the full sync, and still comes after the tap in the server's list.
    fates[STEP] = { delay: 4 * SECOND, forge: () => new Uint8Array() };
    await fillsSlots(game);
    await taps('claim');
    expect(toasts).toEqual(['网络状况不佳，请稍后重试']);
    // Stands for a relive that is already earned, since the button has just refused.
    SelectReliveEvent.emit(true);
    await isCalm(game);
    expect([count(SYNC), inputs().at(-1), inSlots().length]).toEqual([1, Relive, 4]);
  });

  test('is asked for again when it fails; when the slots are full again, taps do nothing and the game is lost', async () => {
    await facesSecondLevel(game);
    await fillsSlots(game);
    fates[ITEM] = { lost: 'answer' };
    await taps('claim');
    await sees('网络异常，复活失败');
    // Replacing the whole object also lifts the loss of the prop's answer, so the retry gets
    // through. The delay on steps leaves the slots full for a moment before the last tap is
    // confirmed, which is when the extra tap below must do nothing.
    fates = { [STEP]: { delay: 100 } };
    await taps('重试');
    await isCalm(game);
    await fillsSlots(game);
    const free = tapsAnyFree();
    expect(free.AreaType).toBe(EBlockAreaType.Chessboard);
    await sees('今日已挑战 1 次');
    expectServersState();
  });

  test('that is never answered can be asked for again before long', async () => {
    await facesSecondLevel(game);
    await fillsSlots(game);
    const runOut = watchLimits();
    fates[ITEM] = { delay: Number.POSITIVE_INFINITY };
    await taps('claim');
    await until(() => expect(count(ITEM)).toBe(1));
    // The queue posts a prop three times without a pause, and each try ends only when its time
    // limit runs out. So three limits must pass before the player is asked.
    for (let tries = 0; tries < 3; tries++) await runOut();
    await sees('网络异常，复活失败');
  });

  test('that moves nothing ends in a resync, which can be tried again', async () => {
    await facesSecondLevel(game);
    await fillsSlots(game);
    // Claims success but names no blocks, so no slot becomes free and the board can't go on from
    // this answer.
    forges(ITEM, wire.PS2C_DailyMatch_UseItem, {
      matchData: JSON.stringify({ resultType: EUseItemResultType.Success }),
    });
    fates[SYNC] = { lost: 'question' };
    await taps('claim');
    await sees('网络异常，数据同步失败');
    fates = {};
    await taps('重试');
    await isCalm(game);
    expectServersState();
  });
});

describe('the board', () => {
  test('looks and takes taps after a resync as before it', async () => {
    await facesSecondLevel(game);
    ownsProps();
    await fillsSlots(game, 5);
    await uses('撤回');
    await uses('移出');
    await uses('洗牌');
    await fillsSlots(game);
    await taps('claim');
    await isCalm(game);
    const match = matchOf(game);
    expect(inputs().filter((input) => input < 0)).toEqual([CancelBlock, RemoveBlock, RandomBlocks, Relive]);
    // Makes sure that the board has blocks with a negative type, so that the comparison covers
    // them too.
    expect(match.gameState!.allBlockRuntimeData.some(({ type }) => type < 0)).toBe(true);
    const [before, old] = [pictureOf(match.board.node), viewOf(inSlots()[0]!)];
    match.needFullSync(SyncCause.PredictionDiffers);
    // The old view marks the old board: while it is valid, the picture would just be compared with
    // itself. Single frames are used to catch the new board as soon as it stands, before anything
    // could move into place later.
    while (old.isValid) await pass(1 / 60);
    expect(pictureOf(match.board.node)).toEqual(before);
    await isCalm(game);
    expect(pictureOf(match.board.node)).toEqual(before);
  });

  test('looks exactly like the classic one with the same level and taps', async () => {
    await facesSecondLevel(game);
    const match = matchOf(game);
    const level: GameStateSync = {
      gameState: refereeOf(server, uid).rules.getGameState(),
      crushMapInfo: match.getCrushMapInfo()!,
    };
    const maps = gameStateWrapLevelDataMap([level], [new GameMap({ widthNum: level.crushMapInfo.widthNum })]);
    // Shares the parent of the other board, so that world boxes can be compared without converting
    // them.
    const classic = gameBoard(match.board.node.parent!.addChild(new Node('classic'), 0));
    classic.begin([new GameMap(maps[0] as Values<GameMap>)], [1, 2, 3, 4]);
    await pass(5);
    expect(pictureOf(match.board.node)).toEqual(pictureOf(classic.node));

    const way = fillingWay(server, uid, 5);
    // Taken before the first tap and then indexed by block id. This works only while the classic
    // board creates its views in the order of their ids.
    const views = classic.node.getAllBelow(BlockPrefab);
    for (const id of way) views[id]!.tapped(views[id]!);
    await takes(game, way);
    ownsProps();
    await uses('移出');
    classic.moveOutBlock();
    await pass(1);
    expect(pictureOf(match.board.node)).toEqual(pictureOf(classic.node));
  });
});

test('both boards follow the night mode, whichever was played before', async () => {
  const follows = async (isNight: boolean): Promise<void> => {
    await setSetup(SetupKey.NightMode, isNight);
    expect(game.shown(Ground).tray.picture).toBe(assets.picture(isNight ? 'block/tray-night' : 'block/tray'));
    GiveUpMatchEvent.emit();
    events.emit(EMITKEY.SHOWMAINLAYER);
    await pass(3);
  };
  // Each round shows the classic board in one mode and the confirmed one in the other: first day
  // and night, then night and day. So both boards meet both modes.
  for (const isNight of [true, false]) {
    server.modes.choose('daily', 'classic');
    await beginsGame(game);
    await follows(!isNight);
    await beginsMatch(game);
    await follows(isNight);
    await setSetup(SetupKey.NightMode, false);
  }
});

describe('the end', () => {
  test('of a win comes once, though its last tap and its result are answered late', async () => {
    const last = await nearlyWins();
    const booked = vi.spyOn(use(Costume)!, 'addNewSkin');
    const report = vi.spyOn(analytics, 'reportTACommon');
    fates[STEP] = { forge: () => new Uint8Array() };
    server.failures.set({ [RESULT]: { reply: 'cut', times: 2 } });
    await takes(game, [last]);
    await sees('- 点击跳过 -');
    expect([booked.mock.calls.length, todayIsWin(), count(SYNC)]).toEqual([1, ETodayWinState.win, 1]);
    // The player's lost games from earlier tests are in both numbers, so the difference is the
    // number of wins.
    const { state, fail, played } = server.today.get(uid);
    expect([state, played.daily! - fail]).toEqual([1, 1]);
    // The race's progress is reported by classic games only.
    expect(report.mock.calls.map(([key]) => key)).toEqual(['game_award']);
  });

  test.each([300, 3000])('of a win is known to players who leave %i ms before the last answer', async (delay) => {
    const last = await nearlyWins();
    fates[STEP] = { delay };
    await takes(game, [last]);
    GiveUpMatchEvent.emit();
    await isBack();
    // Waited for and not checked at once, because the last answer may come when the player is
    // already in the hall.
    await until(() => expect([todayIsWin(), differencesIn(game)]).toEqual([ETodayWinState.win, []]));
  });

  test('of a win that the server refuses shows an error code; there is no party, and the day isn’t won', async () => {
    const last = await nearlyWins();
    server.failures.set({ [RESULT]: { code: 28001 }, '/mibo/v1/game/user_rank_info': { status: 503 } });
    await takes(game, [last]);
    await sees('错误代码：( 28001 )');
    // The board was cleared, but the day follows the server's verdict and not the board.
    expect(todayIsWin()).toBe(ETodayWinState.failed);
    PopManagerNew.instance.closeAll();
    await isBack();
  });

  test('of a win that another feature takes over has no party, and that feature leads on', async () => {
    const gathers = vi.fn();
    // Listeners share one `grants` object, and the match reads from it afterwards what they have
    // set.
    onTestFinished(ResultCountedEvent.on((_, grants) => void Object.assign(grants, { isTakenOver: true }))!);
    await facesSecondLevel(game, GAMETYPE.GAME_WORLD);
    events.on(EMITKEY.GAMEOVEREMOVEALL, gathers, matchOf(game));
    await takes(game, plainWay(server, uid));
    await isIn(game, MatchStateName.MatchEndState);
    await pass(2);
    expect(gathers).not.toHaveBeenCalled();
    // The test speaks for the feature that took over: the match stays in its end state until this
    // event.
    GameEndEvent.emit(false, 0);
    await isBack();
  });

  test('without a result leads to the hall', async () => {
    await facesSecondLevel(game);
    await fillsSlots(game);
    server.failures.set({ [RESULT]: { status: 503 } });
    await taps('refuse');
    await isBack();
    expect(toasts).toEqual(['网络异常，请稍后重试']);
  });

  test('of a lost game holds nobody back when the server is silent, and counts all the same', async () => {
    await facesSecondLevel(game);
    await fillsSlots(game);
    // Earlier tests have lost games too, so only the increase counts.
    const before = server.today.get(uid).fail;
    server.failures.set({ [RESULT]: { reply: 'never', times: 1 } });
    await taps('refuse');
    // Longer than the game waits for the silent server. The request did arrive, so the loss is
    // counted without an answer.
    await pass(11);
    await sees('重新挑战');
    expect(server.today.get(uid).fail).toBe(before + 1);
    await taps('返回咪波群');
    await isBack();
  });

  test('of a world game gives features their share, leaves the day alone, and leads back to the map', async () => {
    const share = vi.fn((_: object, grants: Grants) => Object.assign(grants, { otherData: 'a gift' }));
    const heard = vi.fn();
    onTestFinished(ResultCountedEvent.on(share)!);
    await facesSecondLevel(game, GAMETYPE.GAME_WORLD);
    events.on(EMITKEY.GAMEOVERSUCCESS, heard, matchOf(game));
    // Kept to compare by identity at the end: a world game must not even replace the day's data
    // with an equal object.
    const [day, back] = [player.todayDailyData, vi.spyOn(use(Hall)!, 'showMainLayer')];
    await fillsSlots(game);
    await taps('refuse');
    await taps('返回地图');
    await isBack();
    expect([share.mock.calls.length, heard.mock.calls, back.mock.calls]).toEqual([
      1,
      [[0, 'a gift', false]],
      [[false]],
    ]);
    expect(player.todayDailyData).toBe(day);
  });

  test('of a lost game leads to the next one, also when a new day has begun', async () => {
    await facesSecondLevel(game);
    await fillsSlots(game);
    await taps('refuse');
    await sees('重新挑战');
    // The day changes while the result is still open, so the new match has to start from a dialog
    // of the day before.
    await game.sleeps(24);
    await taps('重新挑战');
    await isIn(game, MatchStateName.MatchLevelPlayingState);
    expect(toasts).toEqual([]);
  });

  test('of the day is noticed, even if the first question for the time fails', async () => {
    await beginsMatch(game);
    // Fails just once, so the new day can be noticed only if the time is asked for again.
    server.failures.set({ '/mibo/v1/server_time': { status: 503, times: 1 } });
    await game.sleeps(24);
    await sees('dialog-map-update');
    await taps('返回咪波群');
    await isBack();
  });
});
