import type { Label, Node, NodeFields } from '#engine';
import { UiButton } from '#ui/button/ui-button';
import { picture, tabs, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { MultiTabBase, type MultiTabContent } from './multi-tab-base';
import { MultipleChoice } from './multiple-choice';

/** The kit's tabs with their pages, by name. A `type` of your own can keep players out of a tab. */
export function tabBar(
  parent: Node,
  pages: readonly (readonly [name: string, page: MultiTabContent])[],
  width: number,
  { type = MultiTabBase, ...fields }: NodeFields & { type?: new () => MultiTabBase } = {},
): MultiTabBase {
  const names = pages.map(([name]) => name);
  const tabList = tabs(parent, names, width, fields).map(({ node }) => node.add(UiButton));
  const contentList = pages.map(([, page]) => page);
  // Pages that stand before the bar in the tree would load, though players don't see them yet.
  for (const page of contentList) page.hide();
  return tabList[0]!.node.parent!.add(type, { tabList, contentList });
}

/** A line of text between two arrows. */
export function choiceSwitch<T>(
  parent: Node,
  width: number,
  fields?: NodeFields,
): { choice: MultipleChoice<T>; label: Label } {
  const node = well(parent, width, 76, { name: 'choice', ...fields });
  const label = text(node, '', texts.line, { width: width - 170, height: 48, overflow: 'shrink' });
  const arrow = (name: string, side: number) =>
    picture(node, `ui/step-${name}`, { name, x: side * (width / 2 - 38) }).node.add(UiButton);
  return { label, choice: node.add(MultipleChoice<T>, { leftBtn: arrow('left', -1), rightBtn: arrow('right', 1) }) };
}
