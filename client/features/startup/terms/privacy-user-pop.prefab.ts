/*
 * Builds the board for the long texts, with a list inside a well and a button below it. Title and
 * list start empty, because `PrivacyUserPop` fills them in `init`, where it also replaces the
 * height given here.
 */
import { Align, prefab } from '#engine';
import { button, list, richText, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { PrivacyUserPop } from './privacy-user-pop';
import { wideDialog } from './wide-dialog';

const PARAGRAPH = { name: 'block', width: 550, wrap: true, align: 'left' } as const;

export default prefab(() => {
  const { node, panel, title } = wideDialog('privacy-user-pop', '', 670, 1000);
  const ground = well(panel, 610, 0);
  // Tied to the board's edges, since `fit` changes its height: 1000 leaves 749 for the well, the
  // short 860 leaves 609.
  ground.add(Align, { top: 91, bottom: 160 });
  const page = list(ground, 590, 0);
  page.node.add(Align, { top: 15, bottom: 15 });
  const close = button(panel, '关闭', { name: 'close' });
  close.node.add(Align, { bottom: 44 });
  node.add(PrivacyUserPop, {
    popNode: panel,
    closeBtnArray: [close.button],
    title,
    page,
    // The dots are written with `hasTags` false and become a plain label. Blocks with markup need
    // rich text.
    write: (words, hasTags) => (hasTags ? richText : text)(page.content, words, texts.line, PARAGRAPH),
  });
  return node;
});
