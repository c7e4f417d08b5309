/*
 * Builds the dialog that lists the ways to get cards, and the view of one row in it. The prefab
 * makes the frame, a scrolling list and the rows' builder, and hands them to DialogCardGain, which
 * later supplies the data. A row makes its nodes once and rewrites them in show.
 */
import { assets, Node, prefab } from '#engine';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/dialog';
import { dialog, list, picture, row, tag, text } from '#ui/kit';
import { type Row, rowsIn } from '#ui/rows';
import { buttonSizes, texts } from '#ui/theme';
import { COMMON_CARD_ICON } from '../face/card-face';
import { type CardWay, DialogCardGain } from './dialog-card-gain';

const WIDTH = 590;

function wayRow(parent: Node): Row<CardWay> {
  const node = row(parent, WIDTH, 116);
  const button = node.add(UiButton, { clickScale: 0.97 });
  const content = node.addChild(new Node({ name: 'content', y: 3 }));
  const sign = picture(content, 'card/image/ways/daily', { x: -236 });
  const tips = text(content, '', texts.line, { name: 'tips', x: -186, anchorX: 0 });
  picture(content, COMMON_CARD_ICON, { x: 56, width: 62, height: 62 });
  const count = text(content, '', texts.line, { name: 'card-num-label', x: 88, anchorX: 0 });
  const jump = picture(node, 'ui/button-small-coral', { name: 'flag-jump', x: 214, y: 2, width: 124 }).node;
  text(jump, '前往', buttonSizes.small.text, { y: buttonSizes.small.rise });
  const got = tag(node, '已获得', 'mint', { name: 'flag-got', x: 214, y: 3, angle: 6 }).node;
  return {
    node,
    show(way) {
      sign.picture = assets.picture(`card/image/ways/${way.picture}`);
      tips.text = way.title;
      count.text = way.count;
      // Only content fades, to 120 of 255. The tag and the jump picture hang on node itself, so
      // they keep their full strength while they take turns at x 214.
      content.opacity = way.isGot ? 120 : 255;
      got.active = Boolean(way.isGot);
      jump.active = !way.isGot;
      // The whole row is the button, and a row marked as got still takes taps. The daily way needs
      // this to tell the player that the limit is reached.
      button.onClick(way.go, SECOND);
    },
  };
}

export default prefab(
  () => {
    const { node, panel, close } = dialog('dialog-card-gain', '获取途径', WIDTH + 60, 900);
    const { scroll, content } = list(panel, WIDTH, 800, { y: -26 });
    const parts = { scrollView: scroll, ways: rowsIn(content, wayRow) };
    return node.add(DialogCardGain, { popNode: panel, closeBtnArray: [close], ...parts }).node;
  },
  'card-ways',
  'card-face',
);
