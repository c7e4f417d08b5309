/*
 * Draws contact sheets of the wardrobe: costumes with their ids and names, and topics with their
 * two figures and twelve blocks. A scene clears the stage, loads its table and draws one slice of
 * the rows, so it doesn't depend on the sheet shown before it. The number of the sheet picks the
 * slice.
 */
import { loadJsonData } from '#core/assets/load-utils';
import { I18n } from '#core/text/i18n';
import { assets, Label, Node, Picture, Sprite, stage } from '#engine';
import { scene } from '#testing';
import { miboFigure } from '#ui/mascot/figure';
import { colours } from '#ui/theme';
import type { SkinCfg, TopicCfg } from './costume.api';

/** Two rows are a page of the wardrobe. */
const ACROSS = 6;
const COSTUMES = 60;
const TOPICS = 22;

/** An empty screen with its origin at the top left. */
function paper(): Node {
  stage.root.destroyChildren();
  // The sheet sits at the top edge, so places further down have a negative y.
  return stage.root.addChild(new Node({ y: stage.visible.height }));
}

const write = (sheet: Node, text: string, x: number, y: number): void =>
  void sheet.addChild(new Node({ x, y, tint: colours.ink })).add(Label, { text, size: 15 });

const costumesFrom = (first: number) =>
  scene({ after: 0.1 }, async () => {
    const sheet = paper();
    const rows = await loadJsonData<SkinCfg>('data/gd_skin_list');
    for (const [place, { id, spSkin }] of rows.slice(first, first + COSTUMES).entries()) {
      // Place 7 is the second of the second row: x = 63 + 125 = 188, y = -112 - 133 = -245.
      const [x, y] = [63 + (place % ACROSS) * 125, -112 - Math.floor(place / ACROSS) * 133];
      miboFigure(sheet, { x, y, scale: 0.38 }).wear(id);
      write(sheet, `${id} ${I18n.instance.trans(spSkin)}`, x, y - 13);
    }
  });

const topicsFrom = (first: number) =>
  scene({ after: 0.1 }, async () => {
    const sheet = paper();
    const rows = await loadJsonData<TopicCfg>('data/gd_game_topic_list');
    for (const [place, { topicId, blockId, leftId, rightId }] of rows.slice(first, first + TOPICS).entries()) {
      const [x, y] = [(place % 2) * 375, -98 - Math.floor(place / 2) * 121];
      for (const [side, id] of [leftId, rightId].entries()) {
        // Side 1 of topic 3 gives `The03B_abbreviation`.
        const key = `The${String(topicId).padStart(2, '0')}${'AB'[side]}_abbreviation`;
        miboFigure(sheet, { x: x + 56 + side * 104, y, scale: 0.33 }).wear(id);
        write(sheet, `${side ? '' : topicId} ${I18n.instance.trans(key)}`, x + 56 + side * 104, y - 12);
      }
      for (let face = 0; face < 12; face++) {
        const picture = await assets.hold(`block/theme${blockId}/block_${face + 1}`, Picture);
        // Three rows of four: face 5 is the second of the second row, at x + 271 and y + 37.
        const place = { x: x + 236 + (face % 4) * 35, y: y + 72 - Math.floor(face / 4) * 35, scale: 0.34 };
        sheet.addChild(new Node(place)).add(Sprite, { picture });
      }
    }
  });

/**
 * Names count from 1 but slices from 0: `topics-2` starts at row 22.
 */
const sheets = (name: string, count: number, make: (sheet: number) => ReturnType<typeof scene>) =>
  Object.fromEntries(Array.from({ length: count }, (_, sheet) => [`${name}-${sheet + 1}`, make(sheet)]));

/** All costumes by name, and each pair beside its theme. */
export default {
  ...sheets('costumes', 11, (sheet) => costumesFrom(sheet * COSTUMES)),
  ...sheets('topics', 3, (sheet) => topicsFrom(sheet * TOPICS)),
};
