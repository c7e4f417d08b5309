/*
 * Runs one hall in different host apps and checks what each app changes: links, buttons, terms and
 * the places of the corner slots. A test chooses its app with playIn before it opens or builds
 * what it looks at, then reads the calls that the host received or the boxes of the nodes.
 */
import { expect, onTestFinished, test } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { ResConfig } from '#core/res-config';
import { DESIGN, Node, RichText, stage } from '#engine';
import { pass } from '#engine/testing';
import { TtServer } from '#host/douyin/tt-server';
import { playIn, refuse } from '#host/testing';
import { isDone, post } from '#net/server';
import { playing } from '#testing';
import { showTerms } from '#ui/terms';
import { corners } from './controls/corners';
import { SetupType } from './hall.api';

/** Parts of the hall that only some apps have. */

const { machine, open, taps, isSeen, shown } = await playing();
const settings = () => open(ResConfig.setupPop, { setupType: SetupType.Common });

test('in QQ menu and settings lead to the players’ group', async () => {
  const { calls } = playIn(Platform.qq);
  await taps('menu');
  await taps('频道');
  await settings();
  await taps('我要上热搜!');
  // One call comes from the menu and one from the settings, so a link missing in either place
  // would give 1.
  expect(calls('openUrl')).toHaveLength(2);
});

test('Douyin’s own button lies over the menu’s entry for customer service, and goes with the menu', async () => {
  const app = playIn(Platform.tt);
  await taps('menu');
  await pass(0.5);
  // The host draws its button itself, in screen coordinates, so the node's world box has to be
  // converted before the two can be compared.
  const { x: left, y: top, width, height } = stage.toScreen(shown(TtServer).node.worldBox);
  expect(app.calls('createContactButton')).toMatchObject([{ type: 'image', style: { left, top, width, height } }]);
  app.tells('contactButton.Tap');
  expect(app.calls('openCustomerServiceConversation')).toMatchObject([{ type: 1 }]);
  // Opening the settings takes the menu away. The host's button isn't part of the node tree, so it
  // needs a destroy call of its own.
  await taps('设置');
  await pass(0.5);
  expect(app.calls('contactButton.destroy')).toHaveLength(1);
});

// In the last case the request for system information fails, and without a known edition no help
// is offered.
test.each([
  [{ appName: 'douyin_lite' }, true],
  [{ appName: 'XiGua' }, false],
  [refuse({}), false],
])('the settings of the edition %j offer help: %s', async (getSystemInfo, isOffered) => {
  playIn(Platform.tt, { getSystemInfo });
  await settings();
  expect(isSeen('联系客服')).toBe(isOffered);
});

test('in Douyin the terms name the operator’s local branch', async () => {
  release.douyinOperator.name = '分公司';
  playIn(Platform.tt);
  showTerms('user');
  await pass(4);
  expect(stage.root.getAllBelow(RichText).some(({ text }) => text.includes('运营者：分公司'))).toBe(true);
});

test('Alipay’s bar keeps the upper slots away from the top', async () => {
  playIn(Platform.alipay);
  const node = stage.root.addChild(new Node());
  corners(node);
  await pass(0.1);
  const { y, height } = node.find('top-right')!.worldBox;
  // World boxes are measured from the lower edge. In a visible height of 1600, a slot at y 1370
  // that is 100 high would leave 1600 - 1370 - 100 = 130 above it.
  expect(stage.visible.height - y - height).toBe(130);
  node.destroy();
});

test.each([
  ['iPad Pro', 0],
  ['MatePad', 1],
])('on a wide %s, the right slots in Douyin go to the edge: %i', async (model, isAtEdge) => {
  playIn(Platform.tt, { getSystemInfoSync: { model } });
  // Registered before the resize, so the shared stage gets its size back even when an expectation
  // fails.
  onTestFinished(() => stage.resize(machine.size));
  stage.resize({ width: 1024, height: 1366 });
  const node = stage.root.addChild(new Node());
  corners(node);
  await pass(0.1);
  // The strip on each side of the design area. If it were 100 wide, a slot would end 8 from the
  // edge on the MatePad and 108 from it on the iPad Pro. With a strip of 0 both cases would look
  // alike, hence the check that follows.
  const beside = (stage.visible.width - DESIGN.width) / 2;
  expect(beside).toBeGreaterThan(0);
  for (const name of ['top-right', 'bottom-right']) {
    const { x, width } = node.find(name)!.worldBox;
    expect(stage.visible.width - x - width).toBeCloseTo(isAtEdge ? 8 : 8 + beside);
  }
  node.destroy();
});

test('the upper right slot begins below the app’s menu', async () => {
  onTestFinished(() => stage.resize(machine.size, { top: 0, bottom: 0, menu: null }));
  stage.resize(machine.size, { top: 0, bottom: 0, menu: { x: 562, y: 52, width: 174, height: 64 } });
  const node = stage.root.addChild(new Node());
  corners(node);
  await pass(0.1);
  const { y, height } = node.find('top-right')!.worldBox;
  // The app's menu ends at 52 + 64 = 116 from the top, and the slot must leave more than that.
  expect(stage.visible.height - y - height).toBeGreaterThan(52 + 64);
  node.destroy();
});

test('the server accepts the signs of life for Douyin’s feed', async () => {
  expect(await isDone(post({ url: '/mibo/v1/game/update_act' }))).toBe(true);
});

test('every picture that may be shared is on the static host', async () => {
  // Puts 1 to count in the place of '#', so 'os_#.png' with 5 gives os_1.png to os_5.png. A path
  // without '#' stays as it is and needs a count of 1.
  const numbered = (path: string, count: number) =>
    Array.from({ length: count }, (_, index) => path.replace('#', `${index + 1}`));
  const kinds = {
    'wx_#.jpg': 13,
    'wx_mj.jpg': 1,
    'app_#.jpg': 8,
    'app_0_#.jpg': 8,
    'os_#.png': 5,
    'wx_status/#.png': 2,
    'share-picture/mibo-prize-#.png': 2,
    'share-picture/mibo-rally-#.jpg': 4,
  };
  for (const path of Object.entries(kinds).flatMap(([path, count]) => numbered(path, count))) {
    // The path is passed as the message, so a failure names the picture that is absent.
    expect((await fetch(`${machine.origin}/images/${path}`)).status, path).toBe(200);
  }
});
