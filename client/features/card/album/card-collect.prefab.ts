/*
 * Builds the collection's page of cards: six pockets with a pager, a notice for the time between
 * seasons, and a spinner. The pockets and the notice start hidden, and `CardCollect` receives both
 * to switch between them.
 */
import { Node, prefab } from '#engine';
import { button, picture, pill } from '#ui/kit';
import { spinner } from '#ui/loading/spinner';
import { pager } from '#ui/pager';
import { texts } from '#ui/theme';
import { COLLECT_PAGE } from '../../collection/collection.api';
import { CardCollect } from './card-collect';
import { BAG_CELL, bagCell } from './card-collect-item';

export default prefab(
  () => {
    const node = new Node({ name: 'card-collect', ...COLLECT_PAGE });
    const content = node.addChild(new Node({ name: 'bags', active: false }));
    // Three columns in two rows: place 0 lies at x -222, y 322, and place 4 at x 0, y -76.
    const cells = [0, 1, 2, 3, 4, 5].map((place) =>
      bagCell(content, { x: ((place % 3) - 1) * (BAG_CELL.width + 16), y: place < 3 ? 322 : -76 }),
    );
    const leaves = pager(content, { y: -332 });
    // The pager may come without this button, hence the `?.`.
    leaves.lastPageBtn?.node.destroy();
    const waitingTipNode = node.addChild(new Node({ name: 'waiting', active: false }));
    picture(waitingTipNode, 'card/image/album/between-seasons');
    pill(waitingTipNode, '活动暂未开启～', { style: texts.body, width: 400, y: -430 });
    node.add(CardCollect, {
      content,
      cells,
      waitingTipNode,
      loading: spinner(node),
      leaves,
      okBtn: button(content, '确定', { y: -454 }).button,
    });
    return node;
  },
  'card-album',
  'card-face',
);
