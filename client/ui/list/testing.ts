import { Node, ScrollView, stage } from '#engine';
import { type Template, UiDynamicTemplateItem } from './ui-dynamic-template-item';

export interface Entry {
  id: number;
  index?: number;
}

/** A row that only remembers what it was given. */
export class Item extends UiDynamicTemplateItem<Entry> {
  id = -1;

  updateItem({ id }: Entry): void {
    this.id = id;
  }
}

export const entries = (count: number, first = 0): Entry[] =>
  Array.from({ length: count }, (_, place) => ({ id: first + place }));

export const template =
  (height: number, type: new () => Item = Item): Template =>
  (parent) =>
    parent.addChild(new Node({ width: 500, height })).add(type).node;

/** What a list needs: a view 600 high in the middle of the screen, and rows of 100 with 10 between them. */
export function listParts() {
  const node = stage.root.addChild(new Node({ x: 375, y: 667, width: 500, height: 600 }));
  const scrollView = node.add(ScrollView, { content: node.addChild(new Node({ width: 500 })) });
  return { node, parts: { scrollView, itemTemplate: template(100), spacing: 10 } };
}

/** The rows that reach into a view, from the top down. */
export function itemsIn(view: Node): Item[] {
  const middleOf = ({ node }: Item) => node.toSpaceOf(view, { x: 0, y: 0 }).y;
  return view
    .getAllBelow(Item)
    .filter((item) => item.isRunning && Math.abs(middleOf(item)) < (view.height + item.node.height) / 2)
    .sort((one, other) => middleOf(other) - middleOf(one));
}

export const idsIn = (view: Node): number[] => itemsIn(view).map(({ id }) => id);
