/*
 * Checks the runs that readMarkup makes of a string, the size and line breaks of a RichText
 * against a Label with the same letters, and the taps on its marked parts. read shortens the runs,
 * so that each case names just what its tags change.
 */
import { afterEach, expect, test } from 'vitest';
import { Label, Node, RichText, stage, touches } from '#engine';
import { clearStage, headless } from '#engine/testing';
import { readMarkup } from './markup';

headless();
afterEach(clearStage);

/**
 * What letters have without tags. read drops each entry of a run that equals its counterpart here;
 * text has none, so it stays.
 */
const BASE = { size: 20, bold: false, colour: null, outline: null };

/** Each run with what sets it apart from plain letters. */
const read = (markup: string): object[] =>
  readMarkup(markup, BASE).map((run) =>
    Object.fromEntries(Object.entries(run).filter(([key, value]) => value !== (BASE as Record<string, unknown>)[key])),
  );

// A closing tag ends its own kind even if another was opened later: in the crossed case the
// percent sign loses its colour but keeps size 50.
test.each<[what: string, markup: string, runs: object[]]>([
  [
    'blanks and short closings',
    'a <color = #fff>b</c> !',
    [{ text: 'a ' }, { text: 'b', colour: 0xffffff }, { text: ' !' }],
  ],
  [
    'crossed closings',
    '<color=#ffea00><size=50>1</color>%</size>.',
    [{ text: '1', colour: 0xffea00, size: 50 }, { text: '%', size: 50 }, { text: '.' }],
  ],
  [
    'inner colours over outer ones, and a tag that never closes',
    '<color=black>a<color="#F00">b</color>c',
    [
      { text: 'a', colour: 0 },
      { text: 'b', colour: 0xff0000 },
      { text: 'c', colour: 0 },
    ],
  ],
  [
    'line breaks and an outline',
    '<b>a</b><br/><outline color=#fff width=4>b</outline>',
    [{ text: 'a', bold: true }, { text: '\n' }, { text: 'b', outline: { colour: 0xffffff, width: 4 } }],
  ],
  ['players’ signs that only look like tags', 'I <3 <u> &lt;b&gt; </nobody>', [{ text: 'I <3 <u> <b> </nobody>' }]],
  ['a colour that doesn’t exist', '<color=#12>a</color>', [{ text: 'a' }]],
])('markup: %s', (_, markup, runs) => expect(read(markup)).toEqual(runs));

test('a rich text is as large as its letters, and breaks at the width of its node', () => {
  const [rich, plain] = [new Node(), new Node()];
  rich.add(RichText, { size: 20, text: '一二<color=#f00>三</color>四' });
  plain.add(Label, { size: 20, text: '一二三四' });
  expect([rich.width, rich.height]).toEqual([plain.width, plain.height]);
  // Half the width has room for two of the four letters, hence two lines.
  rich.width /= 2;
  rich.get(RichText)!.wrap = true;
  expect(rich.height).toBe(2 * plain.height);
});

test('a tap on marked letters tells their parameter, elsewhere nothing', () => {
  const node = stage.root.addChild(new Node({ x: 300, y: 300 }));
  const text = node.add(RichText, { size: 20, text: '一二三\n<on param="rules">四</on>' });
  const copy = stage.root.addChild(node.clone());
  copy.y = 500;
  const heard: string[] = [];
  text.events.on('tap', (parameter) => heard.push(parameter));
  copy.get(RichText)!.events.on('tap', (parameter) => heard.push(`copy ${parameter}`));
  // The taps go to the upper line, to the marked letter in the middle of the lower one, to the
  // blank left of it, and to the same letter of the copy, 200 units higher.
  for (const [x, y] of [
    [300, 312],
    [300, 288],
    [300 - node.width / 3, 288],
    [300, 488],
  ]) {
    touches.press(1, { x: x!, y: y! });
    touches.lift(1, { x: x!, y: y! });
  }
  expect(heard).toEqual(['rules', 'copy rules']);
});
