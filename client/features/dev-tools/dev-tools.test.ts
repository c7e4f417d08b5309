/*
 * Runs the developer tools inside one game: shortcuts, inspector, overlay, input block and test
 * scenes. Touches go through `taps`, by visible text or by node name, and `pass` lets game time go
 * by. Since the game and its machine are shared, state that one test leaves behind can reach the
 * next, so several tests reset or restore what they change.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { use } from '#core/feature';
import { KeyCode, KeyMap } from '#core/key-map';
import { ResConfig } from '#core/res-config';
import { assets, clock, Node, Sprite, scenes, stage } from '#engine';
import { spot } from '#engine/onlooker';
import { pass } from '#engine/testing';
import { TestSceneBase } from '#live/test-scenes/test-scene-base';
import { ItemId } from '#schema/items';
import { playing } from '#testing';
import { PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { colours } from '#ui/theme';
import { DevTools } from './dev-tools.api';
import { RuntimeDebug } from './runtime-debug';
import { BlockEditorPrefab } from './test-scenes/block-editor-prefab';
import levelEditor from './test-scenes/level-editor.prefab';
import normalFunc from './test-scenes/normal-func.prefab';
import scatteredSpine from './test-scenes/scattered-spine.prefab';
import { enters } from './testing';

const { machine, open, taps, types, isSeen, texts, toasts } = await playing({
  hall: false,
  before: (server) => server.town.empty(),
});

describe('shortcuts', () => {
  const { Meta, Ctrl, Alt, Shift, Tab } = KeyCode;
  const S = 83;

  // Command or Control keeps the plain handlers silent, while Alt and Shift don't. Control wins if
  // both are held, and on Windows it calls the Command handlers too. The key-up handler runs
  // whatever is held. The handler named `Tab` hears T, code 84, and not the Tab key.
  test.each<[string, number[], string[], boolean?]>([
    ['a plain key', [S], ['plain', 'second', 'up']],
    ['Alt and Shift', [Alt, Shift, S], ['plain', 'second', 'up']],
    ['Command', [Meta, S], ['meta', 'up']],
    ['Control', [Ctrl, S], ['ctrl', 'up']],
    ['both', [Ctrl, Meta, S], ['ctrl', 'up']],
    ['Control on Windows', [Ctrl, S], ['meta', 'ctrl', 'up'], true],
    ['Tab, which has no sign', [Tab], []],
    ['T', [84], ['Tab']],
  ])('%s', (_, codes, expected, isWindows = false) => {
    // Set in each case, because the machine is shared and the Windows case would otherwise affect
    // the one after it.
    machine.isWindows = isWindows;
    // Removes the handlers of the previous case, which would otherwise run again on these keys.
    for (const list of [KeyMap.downList, KeyMap.upList]) list.clear();
    const heard: string[] = [];
    const hear = (what: string) => () => void heard.push(what);
    KeyMap.onKeyDown('s', hear('plain'));
    // A plain function and not an arrow, because it writes to its `this`, which is the third
    // argument of `onKeyDown`.
    function second(this: unknown) {
      (this as string[]).push('second');
    }
    // The capital letter shows that case doesn't matter: code 83 calls both handlers, in the order
    // they were added.
    KeyMap.onKeyDown('S', second, heard);
    KeyMap.onKeyDownWithMeta('s', hear('meta'));
    KeyMap.onKeyDownWithCtrl('s', hear('ctrl'));
    KeyMap.onKeyUp('s', hear('up'));
    KeyMap.onKeyDown('Tab', hear('Tab'));

    for (const keyCode of codes) machine.events.keyDown({ keyCode });
    // Releasing in reverse lets S go up while the modifiers are still down.
    for (const keyCode of codes.toReversed()) machine.events.keyUp({ keyCode });
    expect(heard).toEqual(expected);
  });
});

describe('the inspector', () => {
  // Builds a shelf that holds a box, with a ball and a doll in the box and a hat on the doll, then
  // opens the inspector on the box. The ball has a sprite so that its properties include a
  // component.
  async function inspects() {
    const shelf = scenes.root!.addChild(new Node('shelf'));
    const box = shelf.addChild(new Node('box'));
    const [ball, doll] = [box.addChild(new Node({ name: 'ball', x: 5.5 })), box.addChild(new Node('doll'))];
    ball.add(Sprite, { picture: assets.picture('ui/star') });
    doll.addChild(new Node('hat'));
    await use(DevTools)!.inspect(box);
    await pass(0.1);
    return { shelf, box, ball };
  }
  // A row is a node whose first child holds the text, as `line` in the prefab builds it.
  const lines = (list: 'treeNodeContainer' | 'insperctorNode') =>
    RuntimeDebug.curDebugUI![list].children.map((row) => Reflect.get(row.children[0]!.components[0]!, 'text'));
  const tree = () => lines('treeNodeContainer');
  async function touches(...rows: string[]) {
    for (const row of rows) {
      await taps(row);
      // Long enough that the next touch doesn't count as the second half of a double touch. The
      // test that wants one waits only 0.15 seconds.
      await pass(0.25);
    }
  }

  test('changes a node by the chosen step, and switches it off', async () => {
    const { ball } = await inspects();
    // Touching step 10 twice must leave it chosen. Then 5.5 + 10 gives 15.5, which the editor
    // shows with two decimals.
    await touches('-- doll[1]', '-- ball[0]', 'x: 5.5', '10', '10', '+');
    expect([ball.x, isSeen('15.50')]).toEqual([15.5, true]);
    // Each list marks its own last touched row, so two rows are red. The doll went back to white
    // when the ball was touched.
    const tints = ['x: 15.5', '-- ball[0]', '-- doll[1]'].map((row) => spot(row)!.tint);
    expect(tints).toEqual([colours.red, colours.red, colours.white]);

    // Step 1 takes y from 0 to -1, and touching the `active` row flips the flag.
    await touches('y: 0', '1', 'sub-btn', 'active: true');
    expect([ball.x, ball.y, ball.active]).toEqual([15.5, -1, false]);
    // Pins the first two lines, the colour and the last line, and leaves room for other properties
    // between them.
    expect(lines('insperctorNode').join()).toMatch(/^name: ball,active: false,.*color: #ffffff,.*Sprite: ui\/star$/);
  });

  test('goes down by two quick touches, and up to the nearest node that is left', async () => {
    const { box } = await inspects();
    await taps('-- ball[0]');
    await pass(0.15);
    // The two quick touches are on different rows, and the inspector enters the second one.
    // Nothing is selected there yet, so the property list is empty.
    await touches('-- doll[1]');
    expect([tree(), lines('insperctorNode')]).toEqual([['- doll[1]', '-- hat[0]'], []]);

    // The doll and the hat go with the box, but their rows are still listed. Touching one must
    // fall back to the shelf, the nearest ancestor that is left, which now has no children.
    box.destroy();
    await touches('-- hat[0]');
    expect(tree()).toEqual(['- shelf[0]']);
    await touches('←父节点');
    expect(tree()[0]).toMatch(/^- game\[/);
  });

  test('stays shut when it can’t be loaded', async () => {
    const { box } = await inspects();
    const error = vi.spyOn(console, 'error');
    // Only the next load fails. `inspects` has already opened an inspector, so the check below
    // also shows that the old one is gone after the failure.
    const load = vi.spyOn(assets, 'load').mockRejectedValueOnce(new Error('offline'));
    await RuntimeDebug.show(box);
    expect([isSeen('runtime-debug'), error.mock.calls.join()]).toEqual([false, expect.stringContaining('加载失败')]);
    // Gives later tests the real console and loader back.
    for (const spy of [error, load]) spy.mockRestore();
  });

  test('is open once, and lists more children than it has rows in stock', async () => {
    const { shelf, box } = await inspects();
    // With the box this makes 41 children, more than the 30 rows that `DebugRows` creates ahead.
    // The row of the shelf itself brings the tree to 42.
    for (let count = 0; count < 40; count++) shelf.addChild(new Node('book'));
    // Two calls at once must leave one inspector, on the node that was asked for last.
    await Promise.all([RuntimeDebug.show(box), RuntimeDebug.show(shelf)]);
    expect([stage.root.getAllBelow(RuntimeDebug).length, tree().length]).toEqual([1, 42]);
    await taps('「X」');
    expect([isSeen('runtime-debug'), RuntimeDebug.curDebugUI]).toEqual([false, null]);
  });
});

test('the overlay shows the times of logic and of drawing, and keeps its switches in a row', async () => {
  const overlay = await use(DevTools)!.showOverlay(stage.root);
  // Moves the machine's clock by hand, so the times are exact: 2 for logic, 5 for drawing, 7 for
  // the frame. The overlay has to exist first, so that it notes the start of the frame before the
  // clock jumps.
  const takes = (time: number) => () => {
    machine.time += time;
  };
  clock.on('beforeUpdate', takes(2), overlay.node);
  clock.on('paint', takes(5), overlay.node);
  // The overlay renews its text every half second: after 0.4 seconds it is still empty, after 0.6
  // it is filled.
  await pass(0.4);
  expect(texts(overlay.node)).toEqual([]);
  overlay.setDebug('mibos', 3);
  await pass(0.2);
  expect(texts(overlay.node)).toEqual(['logic-time:2.00\nrender-time:5.00\nframe-time:7.00\nmibos:3']);

  const changed = vi.fn();
  overlay.addSwitch('rain', true);
  overlay.addSwitch('night', false, changed);
  await taps('night:false');
  // The second switch sits one pitch of 60 below the first, and moves up when `rain` is deleted.
  expect([changed.mock.calls, spot('night:true')!.y]).toEqual([[[true]], -60]);
  overlay.deleteSwitch('rain');
  expect([overlay.getSwitchState('rain'), overlay.getSwitchState('night'), isSeen('rain')]).toEqual([
    false,
    true,
    false,
  ]);
  // The place is computed as -60 * 0, which is -0, and `toBe(0)` would reject that.
  expect(spot('night')!.y).toBeCloseTo(0);
});

// With data, three clicks and ten seconds leave the block open, and the fourth click closes it.
// Without data clicks don't count and the limit is 3 seconds: the two waits make 2.6, and the rest
// goes by during the clicks.
test.each([
  [{ any: 1 }, 3, 10],
  [undefined, 5, 2],
])('the input block with %o lasts for %i clicks and %i seconds, but no longer', async (data, clicks, seconds) => {
  const isOpen = () => PopManagerNew.instance.isPopExist(ResConfig.inputBlock);
  await open(ResConfig.inputBlock, data);
  for (let click = 0; click < clicks; click++) await taps('dialog-block-input/veil');
  await pass(seconds);
  expect(isOpen()).toBe(true);
  await (data ? taps('dialog-block-input/veil') : pass(0.6));
  expect(isOpen()).toBe(false);
});

describe('test scenes', () => {
  test('the cells of the level editor show their kind, and toasts tell what they ask for', async () => {
    await enters(levelEditor);
    const cells = stage.root.getAllBelow(BlockEditorPrefab);
    expect(cells.map(({ blockImg }) => blockImg.active)).toEqual([false, true, true, false]);
    expect(cells.map(({ moldTypeText }) => moldTypeText.active)).toEqual([false, false, true, true]);
    expect([isSeen('12'), isSeen('块的使用组数')]).toEqual([true, true]);
    await taps(cells[2]!.node);
    await types('count-2/input', '7');
    // Words that aren't a number count as 0 groups.
    await types('count-3/input', 'many');
    expect(toasts).toEqual(['删除 2, 0, 3', '砖块 2 使用 7 组', '砖块 3 使用 0 组']);
  });

  test('a scene gets its flag and its coins, and runs its test', async () => {
    const log = vi.spyOn(console, 'log').mockImplementation(() => {});
    // Restores the console even if an expectation below fails.
    onTestFinished(() => log.mockRestore());
    // The flag is static, so no earlier test may enter a scene that sets it.
    expect(TestSceneBase.isTest).toBe(false);
    await enters(normalFunc);
    await pass(0.5);
    expect([TestSceneBase.isTest, ItemDataManager.instance.getItemCount(ItemId.PlanetCoin)]).toEqual([true, 4000]);
    expect(stage.root.getBelow(TestSceneBase)!.node.getBelow(ScatteredSpineSetter)!.spine.data?.isValid).toBe(false);
    // Switching the root off is what brings the last expected line, from `onDisable`.
    scenes.root!.active = false;
    expect(log.mock.calls.map((words) => words.join(' '))).toEqual([
      '测试节点 doSome test-node',
      'testSpineNode.activeInHierarchy1 true',
      'testSpineNode.activeInHierarchy2 true',
      '测试节点 onDisable test-node',
    ]);
  });

  test('copies of a mibo wear costumes of their own', async () => {
    await enters(scatteredSpine);
    await pass(2.3);
    const mibos = scenes.root!.getAllBelow(ScatteredSpineSetter);
    // The last three characters are enough to tell the six costumes apart, and show that no copy
    // shares its skin with another.
    expect(mibos.map(({ spine }) => spine.skin.slice(-3))).toEqual(['113', '114', '115', '116', '117', '118']);
    expect(mibos[0]!.playingName).toBe('Jump3');
  });
});
