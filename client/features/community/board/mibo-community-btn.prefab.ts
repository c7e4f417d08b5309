/*
 * Makes the menu's entry that opens the community board, and shows or hides it as the activities'
 * data arrive.
 */
import { ResConfig } from '#core/res-config';
import { prefab } from '#engine';
import { ActivityDataMgr, ActivityInfoUpdateEvent } from '#live/activity-data-mgr';
import { menuEntry } from '#live/entrance/menu-entry';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';

/** `MiboCommunityBtn`. Hidden until the game knows the activities, because they decide the board's tabs. */
export default prefab(() => {
  const look = { name: '咪波咪波社区', picture: 'host-entrances/community', dot: 'game,menu,community' } as const;
  const { node } = menuEntry({ ...look, pause: 2 * SECOND }, () => openDialog(ResConfig.miboCommunityPop));
  const follow = (): void => {
    node.active = ActivityDataMgr.instance.initEnd;
  };
  ActivityInfoUpdateEvent.on(follow, node);
  // The data may be there already, and then no event needs to follow, so the state is also read
  // once now.
  follow();
  return node;
}, 'host-entrances');
