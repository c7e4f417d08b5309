/*
 * Builds the sidebar dialog from a parcel and hands its parts to `SidebarPop`.
 */
import { prefab } from '#engine';
import { itemIcon } from '#ui/item/item-views';
import { miboFigure } from '#ui/mascot/figure';
import { PARCEL, parcel } from '../parcel';
import { SidebarPop } from './sidebar-pop';

export default prefab(() => {
  const { node, panel, close, veil, go, cushion } = parcel('sidebar-pop', {
    title: '入口有礼',
    phone: 'sidebar',
    words: '点下面的按钮打开侧边栏，\n再从那里点咪波回来，礼物就是你的！',
    action: '进入侧边栏',
  });
  // Both kinds of prize are prepared, since only the server's answer tells whether it is an item
  // or a costume.
  const prize = { item: itemIcon(cushion, 170, { y: 95 }), mibo: miboFigure(cushion, { scale: 0.85 }) };
  return node.add(SidebarPop, { popNode: panel, closeBtnArray: [close], veil, go, ...prize }).node;
}, PARCEL);
