/*
 * Checks how texts break into lines and how a `Label` and its node fit each other. The first tests
 * call `typeset` or `typesetEvenly` directly; the later ones add a `Label` to a node and read the
 * node's size or the label's text. Room is given as what `widthOf` measures for a sample, mostly
 * plus 1, so that the sample itself just fits and no letter's width is written down here.
 */
import { afterEach, expect, test } from 'vitest';
import { Label, Node, stage } from '#engine';
import { clearStage, headless } from '#engine/testing';
import { type Run, type Typeset, typeset, typesetEvenly } from './typeset';

headless();
afterEach(clearStage);

/**
 * `widthOf` measures at this size, so a label compared with it needs size 20 too, or a factor: 2
 * at size 40.
 */
const run = (text: string, size = 20): Run => ({ text, size, bold: false, colour: null, outline: null });
const read = ({ lines }: Typeset): string[] => lines.map(({ pieces }) => pieces.map(({ text }) => text).join(''));
const linesOf = (text: string, width: number): string[] => read(typeset([run(text)], width));
const widthOf = (text: string): number => typeset([run(text)]).width;

test.each([
  { what: 'between words, without the space', text: 'one two three', at: 'one two', lines: ['one two', 'three'] },
  { what: 'where the text says so', text: 'one\n\ntwo', at: 'one two', lines: ['one', '', 'two'] },
  {
    what: 'between Chinese signs, never before a comma',
    text: '一二三，四五',
    at: '一二三',
    lines: ['一二', '三，四', '五'],
  },
  { what: 'never behind an opening quote', text: '请点击“同意”', at: '请点击“', lines: ['请点击', '“同意”'] },
  { what: 'never inside brackets of a narrow kind', text: '一二(三)四', at: '一二(三', lines: ['一二', '(三)四'] },
  {
    what: 'between Korean words',
    text: '날짜가 바뀌어 새로운',
    at: '날짜가 바뀌',
    lines: ['날짜가', '바뀌어', '새로운'],
  },
  {
    what: 'between Japanese phrases',
    text: '使わず最初にゲームをクリア',
    at: '使わず最初にゲ',
    lines: ['使わず最初に', 'ゲームをクリア'],
  },
  { what: 'inside a word that is too long', text: 'w mmmmmm', at: 'mmmm', lines: ['w mm', 'mmmm'] },
  { what: 'never inside a drawn sign', text: '👩‍👩‍👧👩‍👩‍👧', at: '👩‍👩‍👧', lines: ['👩‍👩‍👧', '👩‍👩‍👧'] },
  { what: 'never inside a flag', text: '一🇨🇭', at: '一🇨', lines: ['一', '🇨🇭'] },
])('a line breaks $what', ({ text, at, lines }) => {
  // `at` is what has room, not the expected line. In the comma row three signs fit, but the comma
  // can't start a line, so 三 goes down with it and 一二 is left.
  expect(linesOf(text, widthOf(at) + 1)).toEqual(lines);
});

test('signs that open and close stay with their word where its look changes', () => {
  // 请读《 would fit, yet 《 moves down to the 协 of the next run, and 议 keeps the 》。 of the run after
  // it.
  const set = typeset([run('请读《'), run('协议'), run('》。')], widthOf('请读《') + 1);
  expect(read(set)).toEqual(['请读', '《协', '议》。']);
});

test('a number that counts keeps its width', () => {
  expect(new Set([...'0123456789'].map(widthOf)).size).toBe(1);
});

test.each([
  ['两行差不多长才好看', 8, [5, 4]],
  ['在逗号后面，换行更好看', 9, [6, 5]],
  ['带齐移出、撤回、打乱，心里不慌', 12, [8, 7]],
  ['第一行\n第二行写得很长很长很长哦', 10, [3, 6, 6]],
  ['一二三四五六七八九', 2, [2, 2, 2, 2, 1]],
  ['Anmeldung fehlgeschlagen', 10, [9, 14]],
  ['Mushroom', 4, [4, 4]],
])('the lines of “%s”, centred where %i signs have room', (text, signs, lengths) => {
  // Full lines would give the first text 8 signs and 1; 5 and 4 are expected. In the fourth, the
  // line break comes first, and the 12 signs after it become 6 and 6.
  const set = typesetEvenly([run(text)], widthOf('一'.repeat(signs)) + 1, 0);
  expect(read(set).map(({ length }) => length)).toEqual(lengths);
});

test('the node has the size of the text at once, whatever is set first', () => {
  const [early, late] = [new Node(), new Node()];
  early.add(Label, { text: 'hello', size: 40 });
  late.add(Label, { size: 40, text: 'hello' });
  expect(early.width).toBeCloseTo(2 * widthOf('hello'));
  expect([late.width, late.height]).toEqual([early.width, early.height]);
  late.get(Label)!.text = 'hello\nyou';
  expect(late.height).toBe(2 * early.height);
});

test('a wrapped text keeps its width and grows in height, also when the width changes later', () => {
  const node = new Node({ width: widthOf('one two') + 1 });
  node.add(Label, { size: 20, wrap: true, text: 'one two three four' });
  // Three lines at first: “one two”, “three” and “four”. With room for “three” only, the first one
  // breaks as well, which makes four.
  const line = node.height / 3;
  node.width = widthOf('three') + 1;
  expect(node.height).toBe(4 * line);
});

test('a text that has to fit leaves its node alone, whatever is set first', () => {
  for (const fields of [
    { overflow: 'shrink', text: 'far too long for it' },
    { text: 'far too long for it', overflow: 'shrink' },
  ] as const) {
    const node = new Node({ width: 50, height: 20 });
    node.add(Label, fields);
    expect([node.width, node.height]).toEqual([50, 20]);
  }
  const node = new Node({ width: 60 });
  node.add(Label, { text: 'far too long for it', wrap: true });
  expect(node.width).toBe(60);
});

test('a name is cut before it can’t be read any more, but no number is lost', () => {
  class Read extends Label {
    get seen(): string | undefined {
      return this.runAt({ x: 0, y: 0 })?.text;
    }
  }
  const node = new Node({ width: widthOf('一二三四') + 1, height: 30 });
  const label = node.add(Read, { size: 20, overflow: 'shrink' });
  const seen = ['一二三四五六', '一二三四五六七八九十', '一二三四五六七八九十12'].map((text) => {
    label.text = text;
    return label.seen;
  });
  // Four signs have room. Six fit at two thirds of their size; ten would need two fifths, so five
  // and the dots are left, six signs again. The digits keep the third text whole, though it is
  // longer.
  expect(seen).toEqual(['一二三四五六', '一二三四五…', '一二三四五六七八九十12']);
  // In this mode digits don't save a text from being cut.
  label.overflow = 'name';
  label.text = '一二三四五六2024';
  expect(label.seen).toBe('一二三四五…');
  // A headline can be read at half its size.
  Object.assign(label, { size: 80, text: '一二三四五六七八九十' });
  // Twenty signs of size 20 have room. Ten of size 80 are twice as wide, so they fit at half their
  // size, uncut.
  node.setSize(widthOf('一') * 20, 100);
  expect(label.seen).toBe('一二三四五六七八九十');
  // The name on a tab may have two lines.
  Object.assign(label, { size: 20, wrap: true, text: '一二三四五六七八九十上下左右' });
  node.setSize(widthOf('一二三') + 1, 34);
  expect(label.seen).toBe('一二三四五六七…');
});

test('a copied label keeps its text when the original changes', () => {
  const node = stage.root.addChild(new Node());
  const label = node.add(Label, { size: 20, text: 'one' });
  const copy = stage.root.addChild(node.clone());
  label.text = 'one and two';
  expect(copy.get(Label)!.text).toBe('one');
  expect(copy.width).toBeCloseTo(widthOf('one'));
});
