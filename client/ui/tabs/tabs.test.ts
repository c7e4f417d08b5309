/*
 * Taps tab bars and a choice switch on a headless stage and compares what then shows. `shop`
 * builds three pages with a bar for them, and its `state` sums up each tab in three digits, so a
 * whole bar is compared as one string. The assets are opened before the tests run, and the stage
 * is cleared after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { assets, Node } from '#engine';
import { clearStage, headless, stage, tap } from '#engine/testing';
import { MultiTabBase, MultiTabContent } from './multi-tab-base';
import { choiceSwitch, tabBar } from './tab-views';

headless();
await assets.open('content/resources.json');
afterEach(clearStage);

class Page extends MultiTabContent {
  inits = 0;

  override init(): void {
    this.inits++;
  }
}

class LastIsClosed extends MultiTabBase {
  override onTabClick(index: number): boolean {
    return index < 2;
  }
}

function shop(active = true) {
  const node = stage.root.addChild(new Node({ x: 375, y: 667, active }));
  const pages = [0, 1, 2].map(() => node.addChild(new Node()).add(Page));
  const named = pages.map((page) => ['页', page] as const);
  const bar = tabBar(node, named, 600, { type: LastIsClosed });
  /** Of each tab: whether it looks selected, whether its page shows, and how often that was brought up to date. */
  const state = () =>
    pages
      .map((page, tab) => `${+bar.tabList[tab]!.node.children[1]!.active}${+page.node.active}${page.inits}`)
      .join(' ');
  return { node, bar, state };
}

test('one page shows at a time, fresh each time; the shown tab and a refused one change nothing', () => {
  const { bar, state } = shop();
  expect(state()).toBe('000 000 000');
  const states = [1, 1, 2, 0, 1].map((tab) => {
    tap(bar.tabList[tab]!.node);
    return state();
  });
  // After the first tap, the second is on the shown tab and the third is refused, so `111` stays
  // in the middle. The last tap goes back to tab 1 and raises its count to 2, hence `112`.
  expect(states).toEqual(['000 111 000', '000 111 000', '000 111 000', '111 001 000', '001 112 000']);
  bar.hideTab(1);
  expect([bar.tabList[1]!.node.active, bar.contentList[1]!.node.active]).toEqual([false, false]);
});

test('a tab that is chosen before the bar loads stays chosen', () => {
  const { node, bar, state } = shop(false);
  // The node is still inactive here, so the bar has to keep the 1 until it wakes.
  bar.init(1);
  node.active = true;
  expect(state()).toBe('000 111 000');
});

test('a choice goes round both ways, and tells only the steps of the player', () => {
  const { choice } = choiceSwitch<string>(stage.root, 400, { x: 375, y: 667 });
  const heard: string[] = [];
  tap(choice.rightBtn.node);
  choice.init({ dataList: ['a', 'b', 'c'], cb: (value) => heard.push(value) });
  tap(choice.leftBtn.node);
  tap(choice.rightBtn.node);
  // Goes from `a` to `b` without a call of `cb`, so the next thing heard is the `c` after it.
  choice.setCurrentIndex(1);
  tap(choice.rightBtn.node);
  // After this call without an argument, the tap below neither moves the choice nor is heard.
  choice.activeBtn();
  tap(choice.rightBtn.node);
  expect([heard, choice.getCurrentData()]).toEqual([['c', 'a', 'c'], 'c']);
});
