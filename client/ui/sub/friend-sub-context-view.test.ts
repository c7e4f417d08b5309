/*
 * Checks what the friends view posts to the app's ranking program, and how the shared canvas
 * follows its node. `show` plays one platform, puts a view on a new node and hands back that node
 * with the posted messages.
 */
import { afterEach, expect, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { SubContextShowType } from '#core/player/friend-ranking';
import { getUserData } from '#core/save/save';
import { Node, SubContextView } from '#engine';
import { clearStage, headless, stage } from '#engine/testing';
import { playIn } from '#host/testing';
import { FriendSubContextView } from './friend-sub-context-view';
import { TodaySubContextView } from './today-sub-context-view';

headless();
afterEach(clearStage);
getUserData().openid = 'X';

function show(platform: Platform) {
  const { calls } = playIn(platform);
  const node = stage.root.addChild(new Node({ x: 250, y: 400, width: 300, height: 400 }));
  node.add(FriendSubContextView).showFriendView(SubContextShowType.friendRank, '通关 x 次', 12);
  return { node, messages: calls('openData.postMessage') };
}

/**
 * The node is centred on (250, 400), so its lower left corner is at (100, 200). The score is
 * compared as text, so the order of its keys counts too.
 */
const message = {
  event: 'show-friendRank',
  parseText: '通关 x 次',
  scoreObjString: '{"score":12,"maxScore":0,"isJudgeOld":false}',
  openId: 'X',
  ...{ x: 100, y: 200, width: 300, height: 400 },
};

// Only `tt` gets a `zoneId`. Without an open data context `showFriendView` returns before it
// posts, so the list stays empty.
test.each([
  [Platform.wx, [message]],
  [Platform.tt, [{ ...message, zoneId: 'default' }]],
  [Platform.qq, []],
  [Platform.xhs, []],
])('app %i is told where to draw the friends', (platform, expected) => {
  expect(show(platform).messages).toEqual(expected);
});

test('the shared canvas has the pixels of its node, and keeps them when the view is gone', () => {
  const { node } = show(Platform.wx);
  const canvas = node.get(SubContextView)!.canvas!;
  expect([canvas.width, canvas.height]).toEqual([300, 400]);
  // The new height reaches the canvas through `showTodayView`, which finds the `SubContextView`
  // that the friends view left on this node.
  node.height = 500;
  node.add(TodaySubContextView).showTodayView();
  node.destroy();
  expect([canvas.width, canvas.height]).toEqual([300, 500]);
});
