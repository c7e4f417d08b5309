/*
 * Builds the node tree of the rule book and hands its parts to `DialogUniversalRulePop`, which
 * fills them. Bookmarks aren't built here: the component gets the builder `tabItemPrefab` and
 * calls it for each page that needs one. The page container starts empty and receives the prefabs
 * of the pages later.
 */
import { Node, prefab } from '#engine';
import { closeButton, picture, ribbon, type Tab, text, veil } from '#ui/kit';
import { type Paint, texts } from '#ui/theme';
import { DialogUniversalRulePop } from './dialog-universal-rule-pop';
import { RULE_PAGE } from './rule-pages';

const paints: Paint[] = ['coral', 'sun', 'mint', 'lilac'];

/** An open picture book. */
export default prefab(() => {
  const node = new Node('dialog-universal-rule-pop');
  veil(node);
  const popNode = node.addChild(new Node({ name: 'book', x: 24, y: -30 }));
  picture(popNode, 'rule-book/book', { x: -36, y: -18 });
  const tabContainer = popNode.addChild(new Node({ name: 'tabs', y: 402 }));
  const ruleItemContainer = popNode.addChild(new Node({ name: 'page', ...RULE_PAGE }));
  const empty = popNode.addChild(new Node('empty'));
  picture(empty, 'rule-book/empty', { y: 70 });
  text(empty, '暂无活动介绍', texts.body, { y: -70 });
  // The x of -24 cancels the book's own 24, so the ribbon is centred on the dialog.
  ribbon(popNode, '活动介绍', { x: -24, y: 520 });
  const close = closeButton(popNode, { x: 290, y: 510 });

  /** A bookmark hangs over the upper edge of the page. The chosen one hangs further down. */
  const tabItemPrefab = (title: string, width: number, index: number): Tab => {
    const tab = tabContainer.addChild(new Node({ name: 'tab', width, height: 94 }));
    const room = { width: width - 16, height: 40, overflow: 'shrink' } as const;
    const idle = picture(tab, 'rule-book/mark-white', { name: 'bg-normal', width, height: 74, y: 8 }).node;
    text(idle, title, texts.note, { ...room, y: 2 });
    // The fifth bookmark takes the first paint again.
    const paint = paints[index % paints.length];
    // Lies over `idle`, which stays active; only this picture is switched. Measured from their
    // centres, `idle` spans -29 to 45 and this one -49 to 45, so the upper edges meet.
    const selected = picture(tab, `rule-book/mark-${paint}`, { name: 'bg-checked', width, height: 94, y: -2 }).node;
    text(selected, title, { ...texts.tab, size: 28 }, { ...room, y: -2 });
    return { node: tab, selected };
  };
  const parts = { popNode, tabContainer, ruleItemContainer, empty, tabItemPrefab };
  node.add(DialogUniversalRulePop, { ...parts, closeBtnArray: [close] });
  return node;
}, 'rule-book');
