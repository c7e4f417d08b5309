import { Layout, Node, type PrefabSource, prefab } from '#engine';
import { list, picture, richText, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { RULE_PAGE } from './rule-pages';

/** One entry on a page of rules. Its words may have tags for colours and the like. */
export interface Rule {
  picture: string;
  title: string;
  words: string;
}

const SIGN = 64;

/** Rules one below the other. The page scrolls when they don't fit. */
export function ruleList(rules: readonly Rule[], size: { width: number; height: number } = RULE_PAGE): Node {
  const width = size.width - 24;
  const page = new Node({ name: 'rules', ...size });
  const { content } = list(page, size.width, size.height);
  content.get(Layout)!.spacingY = 6;
  for (const { picture: path, title, words } of rules) {
    const head = content.addChild(new Node({ name: 'head', width, height: SIGN + 14 }));
    const sign = picture(head, path, { x: (SIGN - width) / 2, y: -4 }).node;
    sign.scale = SIGN / Math.max(sign.width, sign.height);
    text(head, title, { ...texts.body, colour: colours.night }, { x: SIGN + 14 - width / 2, y: -4, anchorX: 0 });
    richText(content, words, texts.note, { width, wrap: true, align: 'left' });
  }
  return page;
}

/** The whole prefab of a page in the book of rules. */
export const rulePage = (rules: readonly Rule[], ...atlases: string[]): PrefabSource =>
  prefab(() => ruleList(rules), ...atlases);
