import { I18n } from '#core/text/i18n';
import { Label, Node, type NodeFields, RichText } from '#engine';
import { least, type TextStyle } from '#ui/theme';

/** Where a text stands, and how it gets on with the box of its node. */
type TextFields = NodeFields & Partial<Pick<Label, 'align' | 'wrap' | 'overflow'>>;

/** Words in one of the theme's styles. */
export function text(parent: Node, words: string, style: TextStyle, fields?: TextFields): Label {
  return write(new Node('text').add(Label), parent, words, style, fields);
}

/** Writes a name on a label, which becomes as wide as the name. A name that is wider than `most` ends in “…”. */
export function writeName(label: Label, name: string, most: number): void {
  Object.assign(label, { overflow: 'grow', text: name });
  if (label.node.width <= most) return;
  const { height } = label.node;
  label.overflow = 'name';
  label.node.setSize(most, height);
}

/** Words with tags for colours, sizes and links. */
export function richText(parent: Node, words: string, style: TextStyle, fields?: TextFields): RichText {
  return write(new Node('text').add(RichText), parent, words, style, fields);
}

/** Writes words in one of the theme's styles on a view that the caller has made. */
export function write<T extends Label | RichText>(
  view: T,
  parent: Node,
  words: string,
  { size, colour, outline = null }: TextStyle,
  { align = 'centre', wrap = false, overflow = 'grow', ...fields }: TextFields = {},
): T {
  view.node.set({ tint: colour, ...fields });
  Object.assign(view, { align, wrap, overflow, outline, text: I18n.instance.word(words) });
  view.size = Math.max(size, outline ? least.outlinedType : least.type);
  parent.addChild(view.node);
  return view;
}
