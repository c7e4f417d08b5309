/*
 * Plays the collection's dialog in a simulated game and checks how its pages load, which tabs are
 * there and when the red dot shows. One game serves all the tests, so switches and the log carry
 * over between them, and a test sets or empties those that it depends on. The card page is a small
 * one defined here, which notes in the log when it is made, shown and left.
 */
import { expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { use } from '#core/feature';
import { setUserSetting } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Node, prefab } from '#engine';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { hangFiles } from '../../testing/hold-files';
import { Costume } from '../costume/costume.api';
import { COLLECT_PAGE, CollectPage, TopicCollectTab } from './collection.api';

const log: string[] = [];

class Cards extends CollectPage {
  init(): void {
    log.push('init');
  }

  override switchOut(): void {
    log.push('out');
  }
}

const cards = prefab(() => {
  log.push('made');
  return new Node({ name: 'cards', ...COLLECT_PAGE }).add(Cards).node;
});
/**
 * A mock rather than a plain function, so that a test can make single loads fail.
 */
const res = vi.fn(async () => ({ default: cards }));

const { server, open, taps, does, types, sees, isSeen, sleeps, toasts } = await playing({
  plugIns: [{ guests: [{ at: 'collect/card', order: 1, res }] }],
});
await setUserSetting('collect_skin', 1);

async function switches(isOn: boolean): Promise<void> {
  server.switches.force({ block_open: isOn, card_collection_tab: isOn });
  // The game asks for the switches at most once a minute.
  await sleeps(1 / 30);
  await GameModelDataManager.instance.getServerGameModel(true);
}

test('a page that cannot be loaded shows a message, and is loaded when its tab is chosen again', async () => {
  await switches(true);
  // Just the next two loads fail. After them the mock gives the cards again.
  res.mockRejectedValueOnce(new Error('offline')).mockRejectedValueOnce(new Error('offline'));
  await open(ResConfig.topicCollectPop, { index: TopicCollectTab.Card });
  expect(toasts).toEqual(['加载失败，请重试']);
  await taps('砖块');
  await taps('卡牌');
  await sees('cards');
});

// The first row closes the dialog and returns through the hall. The second stays in the dialog,
// goes to the costumes and comes back.
test.each([
  ['at the next visit', ['topicCollectPop/pop/close', 'collect', '砖块']],
  ['when its tab is chosen again', ['装扮', '砖块']],
])('a page whose pictures hang comes %s once the line is back', async (_, steps) => {
  await switches(true);
  const mendLine = hangFiles(/block-parts/);
  await open(ResConfig.topicCollectPop, { index: TopicCollectTab.Block });
  await pass(12);
  expect(isSeen('collect-block/spinner')).toBe(true);
  mendLine();
  await does(...steps);
  await pass(0.5);
  expect(isSeen('collect-block/spinner')).toBe(false);
});

test('a page is made at its first visit, and told of every visit', async () => {
  await switches(true);
  const report = vi.spyOn(analytics, 'reportTACommon');
  // Earlier tests may have made the card page too, and their entries would spoil the comparison.
  log.length = 0;
  await taps('collect');
  await sees('批量收藏');
  expect(log).toEqual([]);
  // The first tap makes and shows the cards, the second changes nothing, the blocks send them out,
  // and the last tap shows the same page again. Hence one 'made' but two 'init'.
  for (const tab of ['卡牌', '卡牌', '砖块', '卡牌']) await taps(tab);
  expect([log, isSeen('批量收藏')]).toEqual([['made', 'init', 'out', 'init'], false]);
  expect(report.mock.calls.filter(([event]) => event.endsWith('_click'))).toEqual([
    ['icon_click', { icon_id: 8 }],
    ['brick_click', { action: 1 }],
  ]);
});

test('tabs that the server has not opened are missing, until it says that they are open', async () => {
  const seen = () => ['批量收藏', '砖块', '卡牌'].map(isSeen);
  await switches(false);
  await open(ResConfig.topicCollectPop);
  expect(seen()).toEqual([true, false, false]);
  // The dialog stays open here, so the tabs have to follow the switches without being built again.
  await switches(true);
  expect(seen()).toEqual([true, true, true]);
});

test('costumes from a gift code light the red dot of the collection until the player opens it', async () => {
  await pass(1);
  expect(isSeen('collect/red-dot')).toBe(false);
  await open(ResConfig.exchangePop);
  await types('input', 'costumes');
  await taps('兑换');
  // The code gives five costumes, and each is confirmed in its own dialog before the hall can be
  // tapped.
  for (let shown = 0; shown < 5; shown++) await taps('topic-new-pop/confirm');
  const won = use(Costume)!
    .getMiboClothesData()
    .filter(({ id }) => use(Costume)!.getSkinNew(id));
  expect(won.map(({ isTopic }) => isTopic > 0)).toEqual(Array(5).fill(true));
  expect(isSeen('collect/red-dot')).toBe(true);
  await taps('collect');
  expect(isSeen('collect/red-dot')).toBe(false);
});
