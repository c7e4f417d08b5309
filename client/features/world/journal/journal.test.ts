/*
 * Drives the journal like a player, by tapping labels, typing and dragging, and compares the
 * nodes, texts and toasts that result. The helpers of testing.ts log in and write feeds, while
 * held-back files and socket failures play the bad connection. Feeds are written before the dialog
 * opens, since the feed asks for its first page as soon as its tab is enabled.
 */
import { describe, expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { Label, RichText } from '#engine';
import { answers, pass } from '#engine/testing';
import { playIn } from '#host/testing';
import { NO_ANSWER } from '#net/ask';
import { TrendEvent } from '#schema/world';
import { playing } from '#testing';
import { rigTraveller } from '../../../../server/features/world/rigging';
import { hangFiles } from '../../../testing/hold-files';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { WorldActivity } from './activity/world-activity';
import { WorldDynamic4 } from './activity/world-dynamic4';
import { RegionFoodItem } from './check-ins/region-food';
import { WorldDynamicDetailsPop } from './check-ins/world-dynamic-details-pop';
import { JournalTab } from './dialogs';
import { DynamicItem2 } from './feed/dynamic-items';
import { WorldDynamic1 } from './feed/world-dynamic1';
import { PagedPop } from './help/paged-pops';
import { connects, type News, opensJournal, ROUTE, writeFeed } from './testing';
import { WorldDynamicPop } from './world-dynamic-pop';

const game = await playing();
const { server, uid, open, taps, does, types, drags, sees, isSeen, shown, texts, toasts, machine } = game;
const data = MiboWorldDataManager.instance;

test('the journal begins with the activity; without one with the feed, and three tabs share the bar', async () => {
  await opensJournal(game, undefined, 37);
  await sees('恬静夏日装扮收集进度：');
  await taps('book/close');
  await opensJournal(game);
  // Gives the width of a shown tab's button and false for a hidden one, so three times 155 and a
  // false mean that the fourth tab has left the bar.
  const bar = shown(WorldDynamicPop).tabs.map(({ button: { node } }) => node.active && node.width);
  expect([isSeen('feed'), bar]).toEqual([true, [155, 155, 155, false]]);
});

test('a panel that didn’t load comes when the player chooses its tab again later', async () => {
  // The matching files are held back until the returned function is called, which happens after
  // the first attempt has had its time.
  const mendLine = hangFiles(/world-stage36/);
  await opensJournal(game, undefined, 36);
  await pass(12);
  mendLine();
  // Meanwhile the hall has asked the server for the activity, and there is none.
  data.setAchievementId(36);
  // Leaving the tab and coming back starts the new attempt. Exactly one panel may exist
  // afterwards, so a late result of the first attempt must not add another.
  await does('tab-trend', 'tab-activity');
  expect(shown(WorldDynamic4).node.getAllBelow(WorldActivity)).toHaveLength(1);
});

test('only players who still wait on its tab are told that a panel can’t be loaded', async () => {
  // The returned function isn't called in this test, so the panel's file stays held back during
  // both waits.
  hangFiles(/35.prefab.world-activity/);
  await opensJournal(game, undefined, 35);
  await taps('tab-trend');
  // The player has moved on to the feed, so this wait must end without a toast. The same wait on
  // the activity's tab ends with one.
  await pass(60);
  expect(toasts).toEqual([]);
  data.setAchievementId(35);
  await taps('tab-activity');
  await pass(60);
  expect(toasts).toEqual([NO_ANSWER]);
});

describe('the feed', () => {
  async function reads(entries: News[]) {
    const net = await connects();
    writeFeed(game, entries);
    await open(ResConfig.worldDynamicPop, { net });
    await answers();
  }
  // The newest entry comes first, as addPage adds rows from the bottom upwards.
  const rows = () => shown(WorldDynamic1).scroll.content.children;
  // The position becomes the name, so a lost, doubled or misplaced row shows up when the names are
  // compared.
  const helps = (count: number) =>
    Array.from({ length: count }, (_, at): News => [0, TrendEvent.help, { name: `${at}` }]);
  // Dragging beyond the upper end makes the scroll view report 'top', on which the feed asks for
  // its next page.
  async function pullsAtTop() {
    shown(WorldDynamic1).scroll.scrollToTop();
    await drags('feed', 0, -200);
    await pass(1);
  }

  test('a date lies above its day, and the oldest day has none', async () => {
    const area = { name: '1' };
    // The entry 999 has no configuration, so addPage skips it and three entries are left.
    await reads([
      [0, TrendEvent.identity, area],
      [0, 999 as TrendEvent, {}],
      [0, TrendEvent.skin, { name: '0' }],
      [1, TrendEvent.identity, area],
    ]);
    // A row starts 20 above the end of the one below. The first is 112 high, so the costume lies
    // at 20 + 112 + 20 = 152. The costume's 250 put the date at 422, and the date's 30 put the
    // older entry at 472.
    expect(rows().map(({ name, y }) => `${name} ${y}`)).toEqual(['area 20', 'costume 152', 'date 422', 'area 472']);
    // The date row is added when the first older entry turns up, while dayTime still holds the
    // newer day. It therefore names the day below it.
    expect(rows()[2]!.getBelow(Label)!.text).toBe('1月5日');
  });

  test('older pages come above what is being read, and a lost one is asked for again', async () => {
    await reads(helps(20));
    // One page is eight rows, and the view stands at the newest.
    expect([rows().length, shown(WorldDynamic1).scroll.content.y]).toEqual([8, 0]);
    // The lost request makes askPage take its page number back, so the next pull asks for page 2
    // again and not for page 3.
    server.failures.set({ [ROUTE]: { socket: 'cut', way: 'up', times: 1 } });
    await pullsAtTop();
    await pass(5);
    // Three answers are still to come: page 2 with eight entries, page 3 with four, and the empty
    // page 4 that sets isEnd. Further pulls ask for nothing.
    for (let pull = 0; pull < 4; pull++) await pullsAtTop();
    const names = rows().map((row) => /36>(\d+) /.exec(row.getBelow(RichText)!.text)?.[1]);
    expect(names).toEqual(helps(20).map(([, , { name }]) => name));
    // After the pulls the view is near the top, so cull has hidden the newest row and shows the
    // oldest.
    expect([rows()[0]!.active, rows()[19]!.active]).toEqual([false, true]);
  });

  test("another player's name is cut where it fills the line, and markup in it has no effect", async () => {
    await reads(['<b>一二三四五六七八九十', ''].map((name) => [0, TrendEvent.help, { name }]));
    const [long, none] = rows().map((row) => row.get(DynamicItem2)!.words);
    // The opening bracket must arrive escaped, and the last character of the name must be gone.
    expect(long!.text).toMatch(/>&lt;b>一二[^十]* <\/size>/);
    expect(long!.node.width).toBeGreaterThanOrEqual(420);
    expect(long!.node.width).toBeLessThan(460);
    expect(none!.text).toContain('>  <');
  });

  test('in WeChat a prize leads to the guide without a phone', async () => {
    await reads([[0, TrendEvent.gift, { name: '30001' }]]);
    playIn(Platform.wx);
    await taps('领取');
    await sees('红包兑换');
  });

  test('a phone is exactly eleven digits; once it is bound, the prizes show it', async () => {
    await reads([
      [0, TrendEvent.gift, { name: '30001' }],
      [0, TrendEvent.gift, { name: '40001', state: 1 }],
    ]);
    await does('领取', '提交');
    // Each number breaks the pattern in its own way: a 2 as second digit, ten digits, a leading
    // space, twelve digits, a letter at the end.
    const wrong = ['12345678901', '1381234567', ' 13812345678', '138123456789', '13812345678x'];
    for (const number of [...wrong, '13812345678']) {
      await types('input', number);
      await does('提交');
    }
    expect(toasts).toEqual([...wrong.map(() => '请填写正确的手机号码'), '绑定手机号成功']);
    expect(rigTraveller(server, uid).phone).toBe('13812345678');
    // Both rows take over the new number without being loaded again, because the feed refreshes
    // its rows on EventWorldBindingPhone. The entry with state 1 is the claimed one.
    expect(texts().filter((text) => /^手机号码|领取$/.test(text))).toEqual([
      '手机号码13812345678',
      '领取',
      '手机号码13812345678',
      '已领取',
    ]);
    await taps('领取');
    await sees('红包兑换');
  });
});

test('a locked spot gives its coordinates, an unlocked one its story', async () => {
  data.addCheckIn(6, 8, 10);
  await opensJournal(game, JournalTab.checkIn);
  expect(texts()).toEqual(expect.arrayContaining(['(3/36)', '(0/35)']));
  await does('美食', '11200,13800');
  const first = shown(WorldDynamicPop)
    .node.getAllBelow(RegionFoodItem)
    .find(({ nameLabel }) => nameLabel.text === '11200,13800')!;
  // The copy button belongs to a locked dish, so tapping it must copy the coordinates without
  // opening a postcard.
  await taps(first.copyBtn!.node);
  expect([isSeen('postcard'), toasts]).toEqual([false, ['坐标已复制到剪贴板']]);
  expect(machine.copied).toBe('11200,13800');

  // The dish is unlocked while its list is showing. Tapping one counter and then the other leaves
  // the list and returns to it, which brings the change into view.
  data.addCheckIn(5);
  await does('(3/36)', '(0/35)', '锅包肉');
  expect(shown(WorldDynamicDetailsPop).description.text).toBe(data.getEventCfg(5)!.desc3);
});

test('a check-in shows its spot unlocked before the server has answered', async () => {
  // Nothing in this test adds spot 74 to the check-ins, so the default flag has to be enough.
  await open(ResConfig.worldDynamicDetailsPop, { id: 74, default: true });
  expect(texts()).toEqual(expect.arrayContaining(['熊猫基地', '已解锁']));
});

test.each([
  ['worldHelpPop', {}, 4],
  ['worldHelpPop', { isAll: true }, 8],
  ['worldHelpFollowPop', {}, 4],
] as const)('%s with %o goes round %i pages, and tells when it is closed', async (name, how, count) => {
  let backs = 0;
  await open(ResConfig[name], { ...how, back: () => backs++ });
  const { node } = shown(PagedPop);
  // Going back from the first page wraps round: with four pages, (0 - 1 + 4) % 4 is 3, which is
  // content4. The dots are counted too, since the short help must remove them along with their
  // pages.
  await taps('previous');
  expect([isSeen(`content${count}`), isSeen('content1'), node.find('panel/dots')!.children.length]).toEqual([
    true,
    false,
    count,
  ]);
  await taps('next');
  expect(isSeen('content1')).toBe(true);
  await taps('panel/close');
  expect([backs, node.isValid]).toEqual([1, false]);
});
