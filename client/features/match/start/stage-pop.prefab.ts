/*
 * Builds the dialog for one of yesterday's titles, with a stadium at the back and a figure before
 * it. Below them two groups take up the same area: `king` with the holder's card and times, and
 * `no-king` with words for a title that nobody earned. `StagePop` shows one of the two and fills
 * in the labels.
 */
import { I18n } from '#core/text/i18n';
import { Layout, Node, prefab } from '#engine';
import { playerAvatar } from '#ui/avatar/avatar-views';
import { dialog, picture, row, tag, text } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { colours, faded, texts } from '#ui/theme';
import { StagePop } from './stage-pop';

export default prefab(() => {
  const { node, panel, title: titleLabel, close, veil } = dialog('stage-pop', '', 605, 730);
  picture(panel, 'champions/stadium', { name: 'stadium', y: 155 }).node.siblingIndex = 0;
  const figure = panel.addChild(new Node({ name: 'figure', y: 20, scale: 0.84 })).add(Spine);

  const kingNode = panel.addChild(new Node({ name: 'king', y: 2 }));
  const card = row(kingNode, 520, 136, { y: -132 });
  const name = { x: 16, width: 280, height: 44, align: 'left', overflow: 'shrink' } as const;
  // Both tags share this place and start hidden. `init` shows the one that fits, but returns
  // before that if there is no holder.
  const sign = { x: 206, active: false };
  const line = kingNode.addChild(new Node({ name: 'time', y: -292, height: 50 }));
  // Keeps the three parts of the line side by side, however long the words are.
  line.add(Layout, { flow: 'row', spacingX: 8 });

  const noKingNode = panel.addChild(new Node({ name: 'no-king', y: 10 }));
  const headline = { y: -130, width: 520, height: 60, overflow: 'shrink' } as const;
  text(noKingNode, I18n.instance.trans('stage_no_king1'), texts.heading, headline);
  text(noKingNode, I18n.instance.trans('stage_no_king2'), texts.line, { y: -186, width: 470, wrap: true, anchorY: 1 });

  // The name and time given here stay if title 1 or 3 has no holder, because `init` then leaves
  // them alone.
  node.add(StagePop, {
    ...{ popNode: panel, closeBtnArray: [close], veil, titleLabel, figure, kingNode, noKingNode },
    header: playerAvatar(card, 104, { x: -190, y: 2 }),
    userName: text(card, '虚位以待', texts.body, { ...name, y: 24, overflow: 'name' }),
    userAddress: text(card, '', faded(texts.note), { ...name, y: -22 }),
    manNode: tag(card, '男', 'mint', sign).node,
    womanNode: tag(card, '女', 'coral', sign).node,
    topTimeLabel: text(kingNode, '', texts.line, { y: -240 }),
    lTimeLabel: text(line, '', texts.line),
    timeLabel: text(line, '--:--', { ...texts.heading, colour: colours.night }),
    rTimeLabel: text(line, '', texts.line),
  });
  return node;
}, 'champions');
