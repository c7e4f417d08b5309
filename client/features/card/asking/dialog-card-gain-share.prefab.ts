/*
 * Builds the dialog in which the player chooses a card to ask for: a panel with a line of text, a
 * well for the cards, and a row with the two arrows and the ask button. The cards and the text are
 * left to `DialogCardGainShare`.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, dialog, picture, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogCardGainShare } from './dialog-card-gain-share';

export default prefab(
  () => {
    const { node, panel, close } = dialog('dialog-card-gain-share', '卡牌求赠', 684, 1100);
    panel.y = -16;
    const page = well(panel, 634, 810, { y: 6 });
    const flag = (name: string) => picture(page, `card/image/ways/${name}`, { name, active: false }).node;
    const arrow = (name: string, side: string, x: number) =>
      picture(panel, `ui/step-${side}`, { name, x, y: -468 }).node.add(UiButton);
    // The order of these fields matters: nodes are added to the page as they are evaluated, so one
    // mark lands below the cards and the other above them.
    return node.add(DialogCardGainShare, {
      popNode: panel,
      closeBtnArray: [close],
      labelTitle: text(panel, '', texts.line, { y: 446 }),
      selectFlagBottom: flag('chosen-ground'),
      itemCon: page.addChild(new Node('cards')),
      selectFlag: flag('chosen'),
      lastBagBtn: arrow('previous', 'left', -240),
      nextBagBtn: arrow('next', 'right', 240),
      shareGainBtn: button(panel, '求赠', { name: 'ask', y: -468 }).button,
    }).node;
  },
  'card-ways',
  'card-face',
);
