/*
 * Lays out the ladder dialog: a strip of segment tabs that scrolls sideways, the list of guilds,
 * and the row of the player's own guild below it. The tabs and rows stay empty here, and
 * `DialogStarFleetRankPop` fills them.
 */
import { Layout, Mask, Node, prefab, ScrollView } from '#engine';
import { dialog, text } from '#ui/kit';
import { rows } from '#ui/rows';
import { faded, texts } from '#ui/theme';
import { part } from '../race/parts';
import { DialogStarFleetRankPop } from './dialog-star-fleet-rank-ladder';
import { type LadderRow, ladderItem } from './ladder-item';

export default prefab(
  () => {
    const { node, panel, close } = dialog('dialog-star-fleet-rank-ladder', '排行榜', 680, 1100);
    const shelf = part(panel, 'hall', { y: 352 }).addChild(new Node({ name: 'tabs', y: 2, width: 610, height: 190 }));
    shelf.add(Mask);
    // Has no width of its own, because the number of tabs isn't known yet. With its anchor at the
    // left edge, it grows to the right, and the mask on the shelf cuts off what sticks out of the
    // 610.
    const tabContainer = shelf.addChild(new Node({ name: 'content', height: 190, anchorX: 0 }));
    tabContainer.add(Layout, { flow: 'row', spacingX: 10, padding: 12 });

    text(panel, '我的星球', texts.note, { x: -292, y: -392, anchorX: 0 });
    const tip = faded(texts.note);
    return node.add(DialogStarFleetRankPop, {
      popNode: panel,
      closeBtn: close,
      tabContainer,
      tabBar: shelf.add(ScrollView, { content: tabContainer, horizontal: true, vertical: false }),
      ladder: rows<LadderRow>(panel, 600, 584, ladderItem, { y: -70, empty: '暂无排名' }),
      ownRow: ladderItem(panel, { name: 'own-guild', y: -462, active: false }),
      tipLabel: text(panel, '', tip, { name: 'tip', x: 292, y: -392, anchorX: 1 }),
    }).node;
  },
  'fleet-race',
  'guild-race',
);
