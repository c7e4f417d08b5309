import { Component, type Node } from '#engine';

/** Builds a row or a tip under a parent, as the kit does. */
export type Template = (parent: Node) => Node;

/** What the root of a recycled row carries. The same row shows one record after another. */
export abstract class UiDynamicTemplateItem<T extends object = object> extends Component {
  /** The place of the record that it shows. */
  index = -1;
  /** A row that keeps its record here is filled again as soon as another one takes that record's place. */
  declare itemConfig?: T;

  /** Shows a record, and nothing of the one before. */
  abstract updateItem(record: T & { index: number }): void;

  /** Hook: its list was told to `resetItem`. */
  reset(): void {}
}
