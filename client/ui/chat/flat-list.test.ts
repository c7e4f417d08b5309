/*
 * Scrolls, taps and measures a real `FlatList` on a headless stage, filled with rows that
 * `chatRow` builds. `line` makes one finished row, `lines` a run of numbered ones, and `makeList`
 * a window 600 high. The stage is shared, so it is cleared after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { assets, Label, Node } from '#engine';
import { clearStage, headless, run, stage, tap } from '#engine/testing';
import { flatList } from './flat-list';
import { BUBBLE_TOP, chatRow } from './sender-line';

headless();
await assets.open('content/resources.json');
afterEach(clearStage);

function line(words: string, name = '阿花', onHeadTap = () => {}) {
  const row = chatRow(660, 'left', [{}, {}]);
  row.sender.slips[0]!.label.text = name;
  row.sender.fitLayout();
  row.sender.onHeadTap(onHeadTap);
  row.bubble.setText(words);
  // The bubble's height is known only once `setText` has fitted it, and the list takes a row's
  // height when the row is added.
  row.node.height = BUBBLE_TOP + row.bubble.ground.height + 20;
  return row;
}

const lines = (from: number, count: number) => Array.from({ length: count }, (_, at) => line(`${from + at}`).node);
const makeList = () => flatList(stage.root.addChild(new Node({ x: 375, y: 667 })), 660, 600);

test('what the player reads stays where it is, whatever comes and goes at the ends', () => {
  const list = makeList();
  const read = line('在这里');
  list.append([...lines(0, 10), read.node, ...lines(10, 10)]);
  list.scroll.scrollTo({ y: 1200 });
  const { y } = read.bubble.label.node.worldPosition;
  // Prepending 20 rows puts 30 above the one being read, so trimming 25 still leaves five there.
  const changes = [
    () => list.prepend(lines(100, 20)),
    () => list.append(lines(200, 3)),
    () => list.trim(25),
    () => list.setHeadroom(60),
  ];
  for (const change of changes) {
    change();
    run(0.2);
    expect(read.bubble.label.node.worldPosition.y).toBeCloseTo(y);
    expect(read.bubble.label.node.isLive).toBe(true);
  }
});

test('only rows near the window are on, their faces take taps, and a cleared list holds nothing', () => {
  const list = makeList();
  let taps = 0;
  const last = line('最后', '阿花', () => taps++);
  list.append([...lines(0, 30), last.node]);
  list.scrollToBottom(0.2);
  run(0.3);
  // Names on slips are labels too, so only those called `content` count as words of a bubble.
  const on = list.sheet.getAllBelow(Label).filter(({ node }) => node.isLive && node.name === 'content');
  expect(on.map(({ text }) => text)).toEqual(['25', '26', '27', '28', '29', '最后']);
  tap(last.sender.head);
  expect(taps).toBe(1);
  list.clear();
  expect([list.sheet.children.length, list.scroll.content.height]).toEqual([0, 0]);
});

test('long words wrap and a long name gives way, so that both stay inside the row', () => {
  const { node, bubble, sender } = line('长'.repeat(40), '名'.repeat(40));
  // A row of 660 wraps at 500, and the bubble's margin adds 60.
  expect(bubble.ground.width).toBe(560);
  for (const part of [bubble.ground, sender.slips[0]!.board]) {
    expect(part.worldBox.x + part.width).toBeLessThanOrEqual(node.width / 2);
  }
});
