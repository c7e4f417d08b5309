import { bringTypedLetters } from '#core/text/typed-letters';
import { EditBox, Layout, Mask, Node, type NodeFields, ProgressBar, ScrollView } from '#engine';
import { faded, texts } from '#ui/theme';
import { picture } from './picture';
import { text } from './text';

/** A switch. `on` lies over the switched-off look: its opacity says which one shows. */
export function toggle(parent: Node, on: boolean, fields?: NodeFields): { node: Node; on: Node } {
  const { node } = picture(parent, 'ui/toggle-off', { name: 'toggle', ...fields });
  return { node, on: picture(node, 'ui/toggle-on', { name: 'on', opacity: on ? 255 : 0 }).node };
}

export interface Tab {
  node: Node;
  /** The look of the tab whose page shows. It lies over the other one. */
  selected: Node;
}

/** A row of tabs, the first one selected. */
export function tabs(parent: Node, names: string[], width: number, fields?: NodeFields): Tab[] {
  const bar = parent.addChild(new Node({ name: 'tabs', width, height: 76, ...fields }));
  const pitch = width / names.length;
  return names.map((name, index) => {
    const size = { width: pitch - 8, height: 76 };
    const node = bar.addChild(new Node({ name: 'tab', ...size, x: (index + 0.5) * pitch - width / 2 }));
    const idle = picture(node, 'ui/tab', { name: 'idle', ...size }).node;
    text(idle, name, texts.line, { y: 2 });
    const selected = picture(node, 'ui/tab-selected', { name: 'selected', ...size, active: index === 0 }).node;
    text(selected, name, texts.tab, { y: 2 });
    return { node, selected };
  });
}

/** A box to tick. `mark` is seen while it is ticked. */
export function tickBox(parent: Node, fields?: NodeFields): { node: Node; mark: Node } {
  const { node } = picture(parent, 'ui/tick-box', { name: 'tick-box', ...fields });
  return { node, mark: picture(node, 'ui/tick', { name: 'mark', active: false }).node };
}

/** A field to write in. */
export function input(parent: Node, hint: string, fields?: NodeFields): EditBox {
  const { node } = picture(parent, 'ui/input', { name: 'input', width: 480, height: 76, ...fields });
  const room = { width: node.width - 48, height: 48, align: 'left', overflow: 'clamp' } as const;
  const placeholder = text(node, hint, faded(texts.line), room);
  const box = node.add(EditBox, { label: text(node, '', texts.line, room), placeholder });
  box.events.on('begin', bringTypedLetters);
  return box;
}

/** How far something has come. */
export function progress(parent: Node, fields?: NodeFields): ProgressBar {
  const { node } = picture(parent, 'ui/track', { name: 'progress', width: 400, ...fields });
  const { width, height } = node;
  const bar = picture(node, 'ui/fill', {
    name: 'bar',
    anchorX: 0,
    x: 4 - width / 2,
    width: width - 8,
    height: height - 8,
  });
  return node.add(ProgressBar, { bar: bar.node });
}

export interface List {
  node: Node;
  scroll: ScrollView;
  /** Rows go in here; each new one stands below the last. */
  content: Node;
}

/** Rows to scroll through. */
export function list(parent: Node, width: number, height: number, fields?: NodeFields): List {
  const node = parent.addChild(new Node({ name: 'list', width, height, ...fields }));
  node.add(Mask);
  const content = node.addChild(new Node({ name: 'content', width }));
  content.add(Layout, { flow: 'column', spacingY: 10 });
  return { node, content, scroll: node.add(ScrollView, { content }) };
}
