/*
 * Plays the dialogs of the rally on the stage, against a server that the tests can reach into. The
 * rig lays items on tracks, sends workers and credits scores there for the player, a guild mate
 * and a rival. The tests then tap buttons by their words or node names, let time pass, and compare
 * what is seen with what the server holds. Delayed answers show what happens to taps and pages
 * that are under way. Before each test, five tracks on each of the three grounds get the same item
 * in the middle, and the player enters the rally.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { escapeMarkup, Label, type Node, RichText, ScrollView, stage } from '#engine';
import { pass, touches, until } from '#engine/testing';
import { Share } from '#host/share';
import { LogType } from '#messages/rally';
import { NO_ANSWER } from '#net/ask';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { leftBehind, playing } from '#testing';
import type { UiButton } from '#ui/dialog';
import { mushrooms } from '../../../../server/features/rally/accounts';
import { diamonds } from '../../../../server/services/gifts';
import { differencesIn } from '../../../testing/goods';
import { bigItems, smallItems } from '../ground/parts/pictures';
import { entersRally, rallyPlayer, rigOf, visits } from '../ground/testing';
import { MiboRallyNewManager } from '../manager/mibo-rally-new-manager';
import { resConfig } from '../rally-res';
import { MiboRallyAwardPanel } from './award/mibo-rally-award-panel';
import { MiboRallyMsgGiftPanel } from './messages/mibo-rally-msg-gift-panel';
import { MiboRallyMsgLogPanel } from './messages/mibo-rally-msg-log-panel';
import { DialogMiboRallyPowerPropUse } from './mushroom/dialog-mibo-rally-power-prop-use';
import { fillsLog, opensTrack } from './testing';
import { DialogMiboRallyTrackInfo } from './track-info/dialog-mibo-rally-track-info';
import { WorkingRow } from './workers/working-row';

const game = await playing(rallyPlayer);
const { server, uid, taps, does, sees, isSeen, shown, texts, toasts } = game;
const { rig, mates, rivals } = rigOf(game);
const [mate, rival] = [mates[0]!, rivals[0]!];
const rally = MiboRallyNewManager.instance;

/**
 * Undefined means that the dialog isn't on the stage, which is how the tests check that it has
 * closed.
 */
const dialog = (name: string): Node | undefined => {
  let found: Node | undefined;
  stage.root.walk((node) => {
    if (node.name === `dialog-mibo-rally-${name}`) found = node;
  });
  return found;
};

/**
 * Gives the size of each camp that the player has on a track, as the server knows it. [4] is one
 * camp of four workers, and [] is none. Both sides are searched, because the player defends at
 * home and attacks elsewhere.
 */
const workersOn = (owner: string, idx: number): number[] => {
  const { defendCamps, attackCamps } = rig.track(owner, idx);
  const own = [...defendCamps, ...attackCamps].filter(({ playerInfo }) => playerInfo.fid === rig.fidOf(uid));
  return own.map(({ animals }) => animals.length);
};

/**
 * The delay holds for all answers of the rally's socket until the failures are set anew.
 */
const slowAnswers = (delay: number) => server.failures.set({ '/gateway/ws_planet': { socket: 'delay', delay } });

beforeEach(async () => {
  for (const owner of [uid, mate, rival]) {
    // Laid before the rally is entered, so that the ground arrives with these items on it.
    for (let idx = 0; idx < 5; idx++) rig.lay(owner, idx, 1, { currPoint: 0 });
  }
  await entersRally(game);
});

afterEach(() => vi.restoreAllMocks());

describe('a track', () => {
  // These are functions because each test opens a dialog of its own, and the labels change with
  // each tap.
  const view = () => shown(DialogMiboRallyTrackInfo);
  const time = () => texts(view().field.remainTimeNode);
  const powers = () => view().field.powerTextArray.map(({ text }) => text);
  const amount = () => view().battleWorkerAmountLabel.text;
  const adds = async (count: number) => {
    for (let added = 0; added < count; added++) await taps('add-btn');
  };

  test('is previewed against a raider, and the server hears only the confirmed workers', async () => {
    rig.pull(rival, uid, 1, 2);
    // Gives the news of the raider time to reach the player before the dialog opens.
    await pass(0.1);
    await opensTrack(game, 1);
    expect([amount(), powers(), isSeen('pic/enemy')]).toEqual(['0/10', ['0', '20'], true]);
    // Without a chosen worker the pull is refused, and the dialog stays open for the next steps.
    await taps('拉！');
    expect(toasts).toEqual(['请增加上阵小咪波!']);
    await adds(2);
    // A worker brings 10 power. Two against two is 20 to 20, so nothing moves and no time is
    // shown. Four give 40 to 20, and the item comes to the player.
    expect([amount(), powers(), time()]).toEqual(['2/10', ['20', '20'], ['僵持不动']]);
    await does('worker7', 'worker7', 'worker7', 'worker0');
    expect([amount(), powers(), time(), isSeen('pic/self')]).toEqual(['4/10', ['40', '20'], ['05:00'], true]);
    // So far the numbers were a preview: the server has no camp of the player until the pull is
    // confirmed below.
    expect(workersOn(uid, 1)).toEqual([]);
    await taps('拉！');
    expect([workersOn(uid, 1), dialog('track-info')]).toEqual([[4], undefined]);
  });

  test('on another ground the player attacks, and workers who are busy elsewhere stay there', async () => {
    // Eight of the ten workers are busy at home, so two are left for the rival's ground.
    rig.pull(uid, uid, 0, 8);
    await visits(game, rival);
    await opensTrack(game, 3);
    await taps('worker9');
    expect(toasts).toEqual(['小咪波忙碌中！']);
    // The third tap has no effect: 2/2 is the bound, and the button is masked. The player's 20
    // power now stands second, on the side of the attackers.
    await adds(3);
    expect([amount(), powers(), time(), isSeen('add-btn/mask-btn')]).toEqual(['2/2', ['0', '20'], ['05:00'], true]);
    await does('sub-btn', 'sub-btn');
    // With nobody pulling there is no time to show, and no worker to take away.
    expect([time(), isSeen('sub-btn/mask-btn')]).toEqual([[], true]);
    await does('add-btn', '拉！');
    // The eight at home are untouched by the attack.
    expect([rig.track(rival, 3).attackCamps.length, workersOn(uid, 0)]).toEqual([1, [8]]);
  });

  test('a bowl takes five workers or more; confirming none asks whether to give up, and names the loss', async () => {
    rig.lay(uid, 2, 4, { currPoint: 0 });
    rig.pull(uid, uid, 2, 5);
    // The mushroom and the mate's cheer raise the power of a worker from 10 to 14.4. Five workers
    // have 72, and four have 57.6, which is shown as 58.
    rig.feed(uid, uid, 2);
    rig.cheer(mate, uid, uid, 2);
    await pass(2);
    await opensTrack(game, 2);
    expect(powers()).toEqual(['72', '0']);
    await does('sub-btn', '确定');
    expect(powers()).toEqual(['58', '0']);
    // Four workers are fewer than the bowl takes, so nothing is sent and the dialog stays.
    expect(toasts).toEqual(['拉取小聚宝盆，需要至少派遣5只小咪波！']);
    await does('sub-btn', 'sub-btn', 'sub-btn', 'sub-btn');
    expect(powers()).toEqual(['0', '0']);
    await does('确定');
    await sees('已使用的蘑菇和好友助威加成效果将消失，确定吗？');
    // Refusing the question leaves the server's five workers alone, although the dialog has none
    // chosen. The button for giving up asks too, and this time the answer is yes.
    await does('取消');
    expect(workersOn(uid, 2)).toEqual([5]);
    await does('放弃', 'yes-btn');
    expect([workersOn(uid, 2), dialog('track-info')]).toEqual([[], undefined]);
  });

  test('asks friends to cheer, and stays open; unchanged workers send nothing', async () => {
    // Replaced, so that no real sharing starts. Its arguments still show what the card would ask
    // for.
    const share = vi.spyOn(Share, 'initiativeShare').mockImplementation(() => undefined as never);
    const request = vi.spyOn(rally, 'reqBattleItem');
    rig.pull(uid, uid, 4, 2);
    await pass(1);
    await opensTrack(game, 4);
    // One worker less and one more makes the same number as at the opening, so confirming closes
    // the dialog without a request.
    await does('助威', 'sub-btn', 'add-btn', '确定');
    expect(share.mock.calls[0]![0].query).toContain(`whichTrack=4&trackSerialId=${rig.track(uid, 4).serialId}`);
    expect([request.mock.calls, dialog('track-info')]).toEqual([[], undefined]);
  });

  test('whose item was won and replaced meanwhile gets no workers', async () => {
    // The item lies close to the raider's end, so it is won within the 8 seconds that pass below.
    rig.lay(uid, 1, 1, { currPoint: -5900 });
    rig.pull(rival, uid, 1, 2);
    await pass(0.1);
    await opensTrack(game, 1);
    await adds(1);
    await pass(8);
    // A new item lies on the same track now. The workers were chosen for the old one and mustn't
    // be sent to it.
    rig.lay(uid, 1, 3);
    await pass(3);
    await taps('拉！');
    expect([toasts, workersOn(uid, 1)]).toEqual([['物品已拉取完成！'], []]);
  });

  test.each(['助威', '放弃'])('that has emptied meanwhile answers %s with a toast', async (button) => {
    const share = vi.spyOn(Share, 'initiativeShare').mockImplementation(() => undefined as never);
    rig.pull(uid, uid, 1, 2);
    await pass(1);
    await opensTrack(game, 1);
    // Laying 0 empties the track while its dialog is still open.
    rig.lay(uid, 1, 0);
    await pass(1);
    await does(button);
    // Both buttons close the dialog, and no card is shared for an item that is gone.
    expect([toasts, dialog('track-info'), share.mock.calls]).toEqual([['物品已拉取完成！'], undefined, []]);
  });
});

describe('the list of the workers', () => {
  // Rows that aren't running are left out, so the count is that of the rows in use.
  const rows = () => stage.root.getAllBelow(WorkingRow).filter(({ isRunning }) => isRunning);
  const rowWith = (words: string) => rows().find(({ node }) => texts(node).includes(words))!;

  test('drops tracks that run out or are given up, and keeps a stalemate', async () => {
    rig.pull(uid, uid, 0, 2);
    rig.pull(rival, uid, 0, 2);
    // The item is nearly at the rival's end. One worker against two loses it within seconds, while
    // the two against two at home stay in a stalemate.
    rig.lay(rival, 1, 1, { currPoint: 5950 });
    rig.pull(uid, rival, 1, 1);
    rig.pull(rival, rival, 1, 2);
    await taps('mibos-btn');
    await pass(0.5);
    // Two workers at home and one abroad are busy, which leaves 7 of 10. When the track abroad
    // runs out, its worker is free again and 8 are left.
    expect(texts(dialog('my-workers'))).toContain('7/10');
    expect(
      rows()
        .map(({ arrow }) => arrow.active && arrow.find('enemy')!.active)
        .sort(),
    ).toEqual([false, true]);
    await pass(8);
    expect(texts(rows()[0]!.node)).toEqual(expect.arrayContaining(['僵持不动', '俺']));
    expect([rows().length, texts(dialog('my-workers')).includes('8/10')]).toEqual([1, true]);
    // The stalemate is the one row left, so there is one button to tap.
    await taps('give-up-btn');
    await sees('确定放弃拉取吗？');
    await taps('yes-btn');
    expect([workersOn(uid, 0), isSeen('暂无忙碌小咪波～')]).toEqual([[], true]);
  });

  test('leads to another ground, and only closes for the one that is shown', async () => {
    // One worker here and three there let the rows be told apart by x1 and x3.
    rig.pull(uid, uid, 0, 1);
    rig.pull(uid, rival, 1, 3);
    const visit = vi.spyOn(rally, 'reqDomainsInfo');
    await does('mibos-btn');
    await taps(rowWith('x1').visitBtn.node);
    // The ground of the first row is on the screen already, so the dialog closes and asks for
    // nothing.
    expect([visit.mock.calls, dialog('my-workers')]).toEqual([[], undefined]);
    await does('mibos-btn');
    await taps(rowWith('x3').visitBtn.node);
    // The other ground is there only after the server's answer, so this waits for its owner.
    await until(() => rally.currentDomains?.owner?.fid === rig.fidOf(rival));
    expect(dialog('my-workers')).toBeUndefined();
  });
});

describe('mushrooms', () => {
  const view = () => shown(DialogMiboRallyPowerPropUse);
  const owned = () => server.wallet.count(uid, ItemId.Mushroom);

  // Brings the wallet to exactly this count: what is there is paid away first. The rally is
  // entered anew, so that the game learns of the change before the dialog opens.
  async function opensWith(count: number): Promise<void> {
    if (owned()) server.wallet.pay(uid, mushrooms(owned()));
    if (count) server.wallet.grant(uid, [mushrooms(count)]);
    await entersRally(game);
    await does('power-btn');
  }

  /** Holds a button, and gives the number at some moments and after the release. */
  async function holds({ node }: UiButton, waits: number[], liftedAside = 0): Promise<string[]> {
    const point = node.toWorld({ x: 0, y: 0 });
    const seen: string[] = [];
    touches.press(1, point);
    for (const seconds of waits) {
      await pass(seconds);
      seen.push(view().numLabel.text);
    }
    // A shift moves the release off the button, as when the finger slips.
    touches.lift(1, { x: point.x, y: point.y + liftedAside });
    // Steps that went on after the release would show in this last number.
    await pass(2);
    return [...seen, view().numLabel.text];
  }

  test('a held button steps by ten within the bounds, and stops when the finger slips off', async () => {
    await opensWith(43);
    // At 0.9 seconds nothing has happened yet, and by 1.1 the number has gone from 1 to 11. The
    // release on the button then adds one, as a tap does.
    expect(await holds(view().addBtn, [0.9, 0.2])).toEqual(['1', '11', '12']);
    // Released beside the button, it keeps the 22 and adds nothing.
    expect(await holds(view().addBtn, [1.1], 200)).toEqual(['22', '22']);
    // After 42 the next step would be 52, but the player has 43 mushrooms, so it stops there. The
    // way down ends at 1 in the same manner.
    expect(await holds(view().addBtn, [1.1, 0.3, 1])).toEqual(['32', '42', '43', '43']);
    expect([view().addBtn.node.opacity, isSeen('430%')]).toEqual([128, true]);
    expect(await holds(view().subBtn, [1.1, 3])).toEqual(['33', '1', '1']);
  });

  test('need a worker of the player’s side on the ground, and a guild mate’s is enough', async () => {
    await opensWith(5);
    rig.pull(rival, uid, 0, 1);
    // The rival's worker on the player's ground isn't enough. The number is 2 after this tap, and
    // stays so when the use is refused.
    await does('plus', '使用！');
    expect(toasts).toEqual(['这里无上阵小咪波，无法使用！']);
    rig.pull(mate, uid, 1, 1);
    await pass(1);
    await taps('使用！');
    expect([toasts.at(-1), dialog('power-prop-use')]).toEqual(['使用成功！', undefined]);
    // Two of the five are gone, and they went to the mate's camp. The refused try before cost
    // nothing.
    expect([owned(), rig.track(uid, 1).defendCamps[0]!.potionCnt]).toEqual([3, 2]);
  });

  test('are eaten once, even if the player taps again while the answer is slow', async () => {
    await opensWith(5);
    rig.pull(uid, uid, 1, 1);
    await does('plus');
    slowAnswers(3 * SECOND);
    // The second tap falls into the wait for the first answer. If it counted, 1 mushroom would be
    // left and not 3.
    await does('使用！', '使用！');
    await pass(8);
    server.failures.set({});
    await pass(4);
    expect([owned(), toasts]).toEqual([3, ['使用蘑菇成功', '使用成功！']]);
  });

  test('lead players who have none to the shop, and the dialog counts the purchase', async () => {
    server.wallet.grant(uid, [diamonds(20)]);
    await opensWith(0);
    // Without mushrooms the button for using them opens the shop, where 20 diamonds buy five. The
    // dialog below shows them without being opened again.
    await does('使用！', '20');
    expect([owned(), view().possessAmountLabel.text, view().maxNum]).toEqual([5, 'x5', 5]);
  });

  test('are ranked by giver', async () => {
    rig.pull(uid, uid, 0, 1);
    for (const [giver, count] of [
      [uid, 3],
      [mate, 5],
      [mates[1]!, 2],
    ] as const)
      rig.feed(giver, uid, count);
    await game.open(resConfig.mushroomContributionRank, { fid: rig.fidOf(uid), idx: 0, ownerFid: rig.fidOf(uid) });
    // Keeps just the texts that are plain numbers: the sum of 10, and then place and count for
    // each giver, 5, 3 and 2.
    const numbers = texts(dialog('mushroom-contribution-rank')).filter((words) => /^\d+$/.test(words));
    expect(numbers).toEqual(['10', '1', '5', '2', '3', '3', '2']);
  });
});

test('the rankings stay on the page that was chosen before their slow lists came', async () => {
  slowAnswers(3 * SECOND);
  await game.open(resConfig.memberContributionRank);
  // Chosen while the answers are still 3 seconds away. Their arrival mustn't turn the page back.
  await does('星球排行');
  await pass(8);
  server.failures.set({});
  expect(texts(dialog('member-contribution-rank'))).toContain(rally.getOncePlanetData(rally.selfPlanetId!)!.planetName);
});

test('the room begins with the player’s guild, and leads to any ground but the one that is shown', async () => {
  await does('rob-btn');
  const teams = rally.planetVisitInfo;
  const own = rally.getOncePlanetData(rally.selfPlanetId!)!;
  const others = teams.filter((team) => team !== own);
  const self = own.users.find(({ fid }) => fid === rally.selfFid)!;
  // Another server might list the guilds like this.
  rally.planetVisitInfo = [
    { ...others[0]!, planetName: '' },
    { ...own, users: [{ ...self, awards: [] }] },
  ];
  // The dialog is open already, so the event makes it read the changed list.
  rally.event.getRoomInfo.emit();
  const tabs = [0, 1, 2].flatMap((index) => texts(dialog('lord-list')!.find(`pop/tab${index}`)!));
  // The player's guild comes first although the list has it second, and the guild with the empty
  // name still gets a name on its tab.
  expect(tabs).toEqual([own.planetName, '星球2', others[1]!.planetName]);
  // The player has no awards in this list, so the row shows the words for nothing. Its button
  // leads to the ground that is on the screen, which gives a toast and no visit.
  await does('空无一物', 'go-btn');
  expect(toasts).toEqual(['目前正在此人家！']);
  await does('tab1', 'go-btn');
  await until(() => others[0]!.users.some(({ fid }) => fid === rally.currentDomains?.owner?.fid));
  expect(dialog('lord-list')).toBeUndefined();
});

describe('the log', () => {
  const list = () => shown(MiboRallyMsgLogPanel).list;
  // Drags on from the end of the list, which is what asks for the next page, and lets the list
  // settle.
  const pullsAtItsEnd = async () => {
    list().scrollView.scrollToBottom();
    await game.drags(list().node, 0, 200);
    await pass(0.6);
  };

  test('asks for each page once, however often and slowly it is scrolled', async () => {
    const request = vi.spyOn(rally, 'reqLogList');
    fillsLog(game, 30);
    await does('msg-btn');
    // A page has 12 entries, so the 30 take three.
    expect(list().totalCount).toBe(12);
    slowAnswers(3 * SECOND);
    for (let pulls = 0; pulls < 3; pulls++) await pullsAtItsEnd();
    await pass(2);
    expect(list().totalCount).toBe(24);
    server.failures.set({});
    // A new entry pushes the last one that is shown into the next page.
    fillsLog(game, 1);
    for (let pulls = 0; pulls < 3; pulls++) await pullsAtItsEnd();
    // Six pulls made one request for each further page. The last page adds five to the 24, since
    // the entry that was pushed into it is on show already and isn't repeated.
    expect([request.mock.calls.flat(), list().totalCount]).toEqual([[0, 1, 2], 29]);
  });

  test('leaves failed pulls out, and reads no name as markup', async () => {
    const entry = { type: LogType.Attack, award: 2, ts: Math.floor(server.clock.seconds) };
    // The name has a tag, which rich text would obey, and $&, which a replacement in a string
    // would turn into the matched words.
    const enemies = [{ ...rig.rally.people.of(rival), nickname: '<b>yyyy$&' }];
    for (const isSuccess of [true, false]) rig.rally.accounts.note(uid, { ...entry, enemies, isSuccess });
    await does('msg-btn');
    // The colours of the log itself are taken away, and what is left must be the escaped name. Of
    // the two pulls, just the successful one is told.
    const told = list()
      .node.getAllBelow(RichText)
      .map(({ text }) => text.replace(/<\/?color[^>]*>/g, ''));
    expect(told.filter((words) => words.includes('yyyy'))).toEqual([
      `成功从${escapeMarkup('<b>yyyy$&')}家拉取【中元宝】`,
    ]);
  });
});

test('the button of a gift works only until the gift is received', async () => {
  await does('msg-btn', '星球消息');
  const panel = shown(MiboRallyMsgGiftPanel);
  const row = panel.node.find('item-gift')!;
  const states = [true, false].map((isReceived) => {
    // Received comes first, so the second call must undo it: the words, the dimming and the
    // refusal of taps.
    panel.setReceived(row, isReceived);
    const { opacity, takesTaps } = row.find('btn-get')!;
    return [row.getBelow(Label)!.text, opacity, takesTaps];
  });
  expect(states).toEqual([
    ['已领取', 80, false],
    ['领取', 255, true],
  ]);
});

describe('rewards', () => {
  const panel = () => shown(MiboRallyAwardPanel);
  // Sums up a row as its state, the width of its progress and the opacity of its load. A full bar
  // is 217 wide.
  const states = () =>
    panel()
      .rows.slice(0, 5)
      .map(({ getFlag, claimBtn, proBar, itemNodeContent }) => {
        const state = getFlag.active ? 'taken' : claimBtn.node.active ? 'due' : 'locked';
        return `${state} ${proBar.width} ${itemNodeContent.opacity}`;
      });

  test('a list that comes late opens at the score, and a claim is paid once', async () => {
    slowAnswers(2 * SECOND);
    await does('exchange-btn');
    // No row is there before the list, and the rows come with the answer, not with the opening.
    expect(panel().rows).toEqual([]);
    await pass(2);
    // One reward is taken and two wait to be claimed. The fourth is the next goal, bright with 27
    // of 217 reached, and the fifth is still dim.
    expect(states()).toEqual(['taken 217 100', 'due 217 255', 'due 217 255', 'locked 27 255', 'locked 0 100']);
    const { rows, scrollView } = panel();
    // The train opens with the player's score one and a half carts from the left edge of the view.
    expect(rows[3]!.node.x + rows[3]!.proBar.x + 27.6 - scrollView.offset.x).toBeCloseTo(1.5 * 217);

    const request = vi.spyOn(rally, 'reqClaimFarmScoreReward');
    slowAnswers(3 * SECOND);
    // The second tap hits the same button while it waits, and makes no second request. The carts
    // count from 0, so item2 holds the reward 3.
    await does('item2/get-btn', '领取中');
    await pass(1);
    expect([states()[2], request.mock.calls, rig.rally.accounts.of(uid).claimed]).toEqual([
      'taken 217 100',
      [[3]],
      [1, 3],
    ]);
  });

  test('a claim without an answer can be tried again, and its goods arrive', async () => {
    await does('exchange-btn');
    // One answer takes 11 seconds, longer than the game waits. The player is told that none came,
    // while the server has paid all the same.
    server.failures.set({ '/gateway/ws_planet': { socket: 'delay', delay: 11 * SECOND, times: 1 } });
    // The train opened at the score, so it is moved back to bring the second cart into view.
    panel().scrollView.scrollTo({ x: 0 });
    await taps('item1/get-btn');
    await sees('领取中');
    await pass(10);
    expect([toasts, panel().rows[1]!.claimBtn.button.enableState]).toEqual([[NO_ANSWER], true]);
    // The late goods must have reached the player, so that the game and the server agree on what
    // is owned.
    expect(differencesIn(game)).toEqual([]);
  });

  test('a refused claim can be tried again, and the dialog is right when it opens anew', async () => {
    rig.rally.accounts.credit(uid, 40);
    await entersRally(game);
    await does('exchange-btn');
    // Claimed at the server behind the game's back, so the row still offers the reward and the
    // server refuses it.
    rig.rally.accounts.claim(uid, 4);
    await taps('item3/get-btn');
    expect([toasts, panel().rows[3]!.claimBtn.button.enableState]).toEqual([['领取奖励失败0'], true]);
    await does('pop/close');
    slowAnswers(2 * SECOND);
    await does('exchange-btn');
    // The opened dialog shows the list it knew, and the slow answer then replaces it.
    await pass(2);
    expect(states()[3]).toBe('taken 217 100');
  });

  test('an item that is won while the rewards are open counts at once', async () => {
    rig.rally.accounts.credit(uid, 145 - rig.scoreOf(uid));
    await entersRally(game);
    await does('exchange-btn');
    expect([panel().scoreTxt.text, states()[4]]).toEqual(['145', 'locked 124 255']);
    // Close to the player's end, so ten workers win it while the dialog is open.
    rig.lay(uid, 1, 1, { currPoint: 5990 });
    rig.pull(uid, uid, 1, 10);
    await sees('获得奖励');
    // The item is worth 10, which lifts 145 to 155 and past the goal of the fifth reward.
    expect([panel().scoreTxt.text, states()[4]]).toEqual(['155', 'due 217 255']);
  });
});

test.each([
  ['low', 5000, false],
  ['high', -9000, true],
])('a ranking with the player %s in it opens at the player’s row', async (_, lead, isAtTop) => {
  // A positive lead goes to each mate and puts the player last. A negative one is credited to the
  // player, as 9000, and puts them first.
  for (const each of lead > 0 ? mates : [uid]) rig.rally.accounts.credit(each, Math.abs(lead));
  await does('rank-btn');
  const scroll = dialog('member-contribution-rank')!.getBelow(ScrollView)!;
  // The first row needs no scrolling, and the last needs as much as the list allows.
  expect(scroll.offset.y).toBe(isAtTop ? 0 : scroll.limit.y);
  expect(texts(scroll.node)).toContain(`${rig.scoreOf(uid)}`);
});

test.each(['rank-btn', 'mibos-btn', 'msg-btn', 'rob-btn', 'exchange-btn'])(
  'a toast tells that the list behind %s never comes',
  async (button) => {
    // Longer than the game waits for an answer, so the wait ends in one toast.
    slowAnswers(12 * SECOND);
    await does(button);
    await pass(10);
    expect(toasts).toEqual([NO_ANSWER]);
  },
);

test.each([
  ['立即参与', true, { mainpage: 2 }],
  ['pop/close', false, { activepage: 2 }],
])('leaving the welcome by %s tells whether the player joins', async (way, isJoining, action) => {
  const report = vi.spyOn(analytics, 'reportTACommon');
  const closeCb = vi.fn();
  await game.open(resConfig.welcomePop, { closeCb });
  await taps(way);
  expect(closeCb.mock.calls).toEqual([[isJoining]]);
  // The opening is counted before the way out. Joining is reported under another name than
  // closing.
  expect(report.mock.calls).toEqual([
    ['rally', { activepage: 1 }],
    ['rally', action],
  ]);
});

test('the dialogs leave nothing behind', async () => {
  // Made before the measuring starts, so that these pictures don't count as left behind.
  const [smallAwardSfArray, bigAwardSfArray] = [smallItems(), bigItems()];
  const growth = await leftBehind(game, async () => {
    await opensTrack(game, 0);
    await game.open(resConfig.msgPop, { smallAwardSfArray, bigAwardSfArray });
    await game.open(resConfig.award);
    rally.closeAllPop();
  });
  expect(growth).toEqual({});
});
