/*
 * Plays the game from the start dialog to the win against a test server, while connections, files
 * and switches are made to fail or change. One game and one player serve the whole run, so coins,
 * blocks and wins carry over, and checks on goods compare with amounts read beforehand. The order
 * matters: the daily limit is tested after three wins, and later tests sleep for a day to get past
 * it.
 */
import { describe, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { clearTimeText } from '#core/text/time-texts';
import { Node, stage } from '#engine';
import { answers, pass, until } from '#engine/testing';
import { playIn } from '#host/testing';
import { NO_ANSWER } from '#net/ask';
import { ItemId, ItemType } from '#schema/items';
import { SECOND } from '#schema/times';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { button } from '#ui/kit';
import { coins } from '../../../server/services/gifts';
import { differencesIn } from '../../testing/goods';
import { hangFiles } from '../../testing/hold-files';
import { Block } from '../block/block.api';
import { cardsOnBothSides } from '../card/testing';
import { arrives } from '../planet/lobby/testing';
import { EPlanetCpsType, Planet } from '../planet/planet.api';
import { ZandorResMgr } from './board/zandor-res-mgr';
import { beatenPercent } from './dialogs/win-words';
import { ZandorCpsBtn } from './promotion/zandor-cps-btn';
import { dealt, lay, opensZandor, playsZandor } from './testing';

const game = await playing({ give: [coins(9000)] });
const { server, uid, taps, sees, isSeen, shown, toasts, open } = game;

const SOCKET = '/gateway/ws_planet';
const owned = () => server.wallet.count(uid, ItemId.PlanetCoin);
const lacking = () => server.blocks.lacking(uid).length;
const agreesOnGoods = () => until(() => expect(differencesIn(game)).toEqual([]));

/** Taps until the button disappears. The connection notices a lost message only when more follow, and then reopens. */
async function insistsOn(button: string, seconds: number): Promise<void> {
  // Gives up silently after four taps, so the caller's next expectation has to notice a button
  // that stayed.
  for (let tries = 0; tries < 4 && isSeen(button); tries++) {
    await taps(button);
    await pass(seconds);
  }
}

async function takesLastPair(): Promise<void> {
  // Tile 1 sees tile 4 along the row, so a single tap empties the board and wins.
  lay(game, '1..1');
  await taps('tile-1');
}

// With 'up' the request is lost before the server can act on it; with no way given, the payment is
// made and only its answer vanishes. The player must be 200 coins poorer in both cases, so a
// repeated request may not charge again.
test.each([
  ['is lost on its way', 'up'],
  ['is paid, and its answer lost', undefined],
] as const)('a start that %s can be tried again, and costs once', async (_, way) => {
  await opensZandor(game);
  const before = owned();
  server.failures.set({ [SOCKET]: { socket: 'drop', way, times: 1 } });
  await taps('开始挑战');
  await pass(5.1);
  expect(toasts).toEqual(['服务器异常,请稍后重试']);
  await insistsOn('开始挑战', 5.1);
  await dealt(game);
  expect(owned()).toBe(before - 200);
});

test('a player cannot leave while the first or the next game is being paid for', async () => {
  const pays = async (start: string, wayOut: string): Promise<void> => {
    // The answer takes three seconds. The way out is tapped after one, while the payment is still
    // open, and the four seconds after that let the answer arrive.
    server.failures.set({ [SOCKET]: { socket: 'delay', delay: 3 * SECOND, times: 1 } });
    await taps(start);
    await pass(1);
    await taps(wayOut);
    await pass(4);
    await dealt(game);
  };
  await opensZandor(game);
  await pays('开始挑战', 'start/exit');
  // The ones are tiles 21 and 22, above two full rows of ten. Once they are gone, no tile sees its
  // own kind and no slide brings two of a kind together, so the game is stuck and the player can
  // give up.
  lay(game, '11', '2323232323', '4545454545');
  await taps('tile-21');
  await taps('放弃');
  await sees('board/back');
  await pass(2);
  await pays('重新挑战', 'board/back');
  expect(toasts).toEqual(['正在准备，请稍候', '正在准备，请稍候']);
});

test('if the server does not name the tiles, the player leaves the game without paying', async () => {
  await opensZandor(game);
  const before = owned();
  server.failures.set({ '/mibo/v1/game/block/get_zandor_slots': { status: 500 } });
  await taps('开始挑战');
  await sees('玩法选择');
  expect([owned(), toasts, PopManagerNew.instance.hasAnyPop()]).toEqual([before, [NO_ANSWER], false]);
});

test('if the tiles never load, the player leaves the game without paying', async () => {
  await opensZandor(game);
  const before = owned();
  // This promise never settles, so only the time limit can end the loading. The 15.1 seconds below
  // just pass it.
  vi.spyOn(shown(ZandorResMgr), 'loadAllBlockSF').mockReturnValue(new Promise(() => {}));
  await taps('开始挑战');
  await pass(15.1);
  await sees('玩法选择');
  expect([owned(), toasts]).toEqual([before, ['加载超时']]);
});

test('tiles that could not be loaded are there at the next visit after the line is back', async () => {
  const mendLine = hangFiles(/content\/block/);
  await opensZandor(game);
  await taps('开始挑战');
  await pass(15.1);
  await taps('玩法选择');
  await taps('Zandor');
  await sees('开始挑战');
  // The engine has asked once more meanwhile, and does so again in half a minute.
  await pass(10);
  mendLine();
  await taps('开始挑战');
  await dealt(game);
});

test('pictures that are chosen after a refused start are on the next board', async () => {
  await opensZandor(game);
  const all = owned();
  // Spending all coins makes the first start fail for lack of money. They are granted again below
  // for the second one.
  server.wallet.pay(uid, coins(all));
  await taps('开始挑战');
  expect(toasts).toEqual(['星球币不足']);
  PopManagerNew.instance.closeAll();
  await taps('start/skin');
  await sees('dialog-zandor-collect');
  PopManagerNew.instance.closeAll();
  // A block that the player still lacks is certain to be new to the collection. It is granted with
  // the coins and put into slot 3, whose picture is checked on the board at the end.
  const id = server.blocks.lacking(uid).at(-1)!;
  server.wallet.grant(uid, [coins(all), { id, type: ItemType.block, count: 1 }]);
  expect(await use(Block)!.reqEquipZandorSlot(3, id)).toBe(true);
  await pass(2);
  await taps('开始挑战');
  await dealt(game);
  expect(shown(ZandorResMgr).getBlockImg(3)).not.toBeNull();
});

test('giving up asks first, and gives the lobby its music back', async () => {
  await playsZandor(game);
  // The last of these taps declines to leave, so the game goes on and the way out has to be taken
  // again.
  for (const each of ['top/settings', '放弃挑战', '再试试!']) await taps(each);
  await pass(2);
  for (const each of ['top/settings', '放弃挑战']) await taps(each);
  await sees('你还有一次复活机会哦');
  await taps('放弃');
  await sees('玩法选择');
  expect([isSeen('zandor'), GameManager.instance.gameType]).toEqual([false, GAMETYPE.GAME_Planet]);
});

describe('a win pays one block', () => {
  // Each entry ends the game under a different trouble. The shared test below then expects the
  // same win dialog and exactly one block.
  const troubles = {
    'when its answer is late': async () => {
      // The claim times out before its answer arrives, and nobody taps the retry button.
      // Settlement still listens for the answer, so the question must vanish and the win appear by
      // itself.
      server.failures.set({ [SOCKET]: { socket: 'delay', delay: 4 * SECOND, times: 1 } });
      await takesLastPair();
      await sees('重试');
    },
    'when its answer is lost, and then the network: both are asked about': async () => {
      server.failures.set({ [SOCKET]: { socket: 'drop', times: 1 } });
      await takesLastPair();
      await sees('重试');
      // No number of times is given, so the connection stays cut until the failures are cleared
      // below.
      server.failures.set({ [SOCKET]: { socket: 'cut' } });
      await pass(30);
      await sees('网络断开(1)，要重新连接么？');
      server.failures.set({});
      await taps('确 定');
      await sees('重试');
      await insistsOn('重试', 3.1);
    },
    'when the server was restarted in mid-game': async () => {
      // When Settlement.claim finds no connection, it opens a new one and waits a second before it
      // asks for the reward.
      await server.restart();
      await takesLastPair();
    },
  };

  test.each(Object.entries(troubles))('%s', async (_, trouble) => {
    await playsZandor(game);
    const [before, wins] = [lacking(), use(Planet)!.zandorWinNum];
    await trouble();
    await sees('挑战成功');
    expect(isSeen('重试')).toBe(false);
    await taps('confirm');
    // A reward may have been claimed several times by now, yet only one block may be paid.
    expect(lacking()).toBe(before - 1);
    await agreesOnGoods();
    expect(game.texts().join()).toContain(`> ${wins + 1} <`);
    await taps('预览壁纸');
    expect(isSeen('挑战成功')).toBe(false);
    await taps('close-preview');
    await taps('返回');
    await sees('玩法选择');
    expect(PopManagerNew.instance.hasAnyPop()).toBe(false);
  });

  // Relies on the three wins of the troubles above, so it can't pass when run alone.
  test('three times a day, each on another postcard', async () => {
    await opensZandor(game);
    const before = [owned(), lacking()];
    await taps('开始挑战');
    expect([toasts, owned(), lacking()]).toEqual([['今日已过关,明天再来吧!'], ...before]);
    expect(new Set(Reflect.get(use(Planet)!, 'zandorBg')).size).toBe(3);
  });

  test('also when the player leaves before it is settled, and its cards are known', async () => {
    server.extras.turnOn(['cards']);
    // A day later the limit of three wins no longer stands in the way.
    await game.sleeps(24);
    await playsZandor(game);
    const before = lacking();
    // The answer needs two seconds, so the player is out of the game before it comes. Settlement
    // no longer listens then, and the block must arrive all the same.
    server.failures.set({ [SOCKET]: { socket: 'delay', delay: 2 * SECOND, times: 1 } });
    await takesLastPair();
    for (const each of ['top/settings', '放弃挑战']) await taps(each);
    await sees('玩法选择');
    expect(lacking()).toBe(before - 1);
    expect(cardsOnBothSides(game)[0]).not.toEqual([]);
    await agreesOnGoods();
  });
});

test('a game knows the number of earlier wins, even if the first answer about them was lost', async () => {
  await game.sleeps(24);
  const planet = use(Planet)!;
  planet.zandorWinNum = 0;
  // Swallows only the first request; later calls reach the real method. A count above 0 therefore
  // proves that the game asked again.
  vi.spyOn(planet, 'reqZandorWinNum').mockImplementationOnce(() => {});
  await playsZandor(game);
  expect(planet.zandorWinNum).toBeGreaterThan(0);
});

// In 900.7 seconds there are 15 whole minutes, and the remaining 0.7 is dropped instead of being
// rounded up to a second.
test.each([
  [100, 99, '01分40秒'],
  [240, 98, '04分00秒'],
  [301, 96, '05分01秒'],
  [900.7, 92, '15分00秒'],
  [1200, 90, '20分00秒'],
  [3725, 68, '02分05秒'],
  [12_001, 0, '20分01秒'],
])('a win in %d s beats %i in a hundred', (seconds, percent, time) => {
  expect([beatenPercent(seconds), clearTimeText(seconds)]).toEqual([percent, `通关用时${time}`]);
});

describe('the maker’s other games', () => {
  const reward = [{ ItemId: ItemId.PlanetCoin, ItemType: ItemType.prop, ItemCount: 500 }];

  test('are advertised once after a win in WeChat', async () => {
    playIn(Platform.wx);
    // The second round must lead to the share button without the invitation, which is shown once.
    for (const isInvited of [true, false]) {
      await open(ResConfig.zandorWinPop, { reward });
      await taps('confirm');
      await pass(1.5);
      expect([isSeen('game-0'), isSeen('分享')]).toEqual([isInvited, true]);
      PopManagerNew.instance.closeAll();
    }
    expect(toasts).toContain('砖块已满，将自动兑换为星球币！');
  });

  test('are advertised in the lobby, too', async () => {
    playIn(Platform.wx);
    await arrives(game);
    await sees('game-0');
    await taps('panel/close');
    await taps('玩法选择');
    await taps('Quadrel');
    await sees('game-1');
  });

  test('each have a picture, and a jump that leaves the dialog open', async () => {
    const app = playIn(Platform.wx);
    let closed = 0;
    // The type is also the number of the picture, here 3. Closing by the button further down works
    // only because the jump left the dialog open, and closeCb must run exactly once.
    await open(ResConfig.zandorCpsPop, { type: EPlanetCpsType.orrim, closeCb: () => closed++ });
    await taps('前往体验');
    expect([isSeen('game-3'), isSeen('game-0'), app.calls('navigateToMiniProgram').length]).toEqual([true, false, 1]);
    await taps('panel/close');
    expect(closed).toBe(1);
  });

  test.each([
    [true, true, true],
    [true, false, false],
    [false, true, false],
  ])('in WeChat: %s, switched on: %s, have an entrance: %s', async (isWeChat, isOn, stays) => {
    // The switch has to be set before the node joins the stage. ZandorCpsBtn decides when it is
    // enabled, as soon as the switches are known, and destroys its node unless both conditions
    // hold.
    await game.switches({ wx_to_zandor: isOn });
    if (isWeChat) playIn(Platform.wx);
    const node = new Node({ x: 375, y: 667 });
    node.add(ZandorCpsBtn, { btn: button(node, '入口').button, redDot: new Node() });
    stage.root.addChild(node);
    await answers();
    expect(node.isValid).toBe(stays);
    if (!stays) return;
    await taps('入口');
    await sees('game-0');
  });
});
