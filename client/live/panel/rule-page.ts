import { Layout, Node, type PrefabSource, prefab } from '#engine';
import { list, picture, richText, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { RULE_PAGE } from './rule-pages';

/** One matter on a page of rules. Its words may have tags. */
export interface Rule {
  picture: string;
  title: string;
  words: string;
}

const WIDTH = RULE_PAGE.width - 24;
const SIGN = 64;

/** The whole prefab of a page in the book of rules. A long one scrolls. */
export const rulePage = (rules: readonly Rule[], ...atlases: string[]): PrefabSource =>
  prefab(
    () => {
      const page = new Node({ name: 'rules', ...RULE_PAGE });
      const { content } = list(page, RULE_PAGE.width, RULE_PAGE.height);
      content.get(Layout)!.spacingY = 6;
      for (const { picture: path, title, words } of rules) {
        const head = content.addChild(new Node({ name: 'head', width: WIDTH, height: SIGN + 14 }));
        const sign = picture(head, path, { x: (SIGN - WIDTH) / 2, y: -4 }).node;
        sign.scale = SIGN / Math.max(sign.width, sign.height);
        text(head, title, { ...texts.body, colour: colours.night }, { x: SIGN + 14 - WIDTH / 2, y: -4, anchorX: 0 });
        richText(content, words, texts.note, { width: WIDTH, wrap: true, align: 'left' });
      }
      return page;
    },
    ...atlases,
  );
