import { type Label, Node, type NodeFields } from '#engine';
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
  /** The look of the tab whose page shows. */
  selected: Node;
  label: Label;
}

/** A row of tabs, the first one selected. */
export function tabs(parent: Node, names: string[], width: number, fields?: NodeFields): Tab[] {
  const bar = parent.addChild(new Node({ name: 'tabs', width, height: 76, ...fields }));
  const each = width / names.length;
  return names.map((name, index) => {
    const node = bar.addChild(
      new Node({ name: 'tab', width: each - 8, height: 76, x: (index + 0.5) * each - width / 2 }),
    );
    picture(node, 'ui/tab', { name: 'idle', width: each - 8 });
    const selected = picture(node, 'ui/tab-selected', { name: 'selected', width: each - 8, active: index === 0 }).node;
    return { node, selected, label: text(node, name, texts.tab, { y: 2 }) };
  });
}
