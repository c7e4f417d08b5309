import { Node, type NodeFields } from '#engine';
import { texts } from '#ui/theme';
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
