/*
 * Builds the ranking dialog, with the page of areas and the page of friends lying in the same
 * spot. `DialogMiboRank` shows one of them at a time, and fills the bar through `makeTabs`.
 */
import { Node, prefab } from '#engine';
import { dialog, pill, tabs, well } from '#ui/kit';
import { FriendSubContextView } from '#ui/sub/friend-sub-context-view';
import { areaRankPage } from './area-rank-views';
import { DialogMiboRank } from './dialog-mibo-rank';
import { FriendRankPage } from './friend-rank-page';

export default prefab(
  () => {
    const { node, panel, close } = dialog('dialog-mibo-rank', '排行榜', 680, 1108);
    // Low enough for its cross to stay below the menu that host apps lay over the screen.
    panel.y = -55;
    const bar = panel.addChild(new Node({ name: 'bar', y: 439 }));
    const singleTitle = pill(panel, '省份排行', { name: 'single-title', y: 439, width: 400, active: false });
    const makeTabs = (names: string[]) => {
      // The dialog calls this again when the tabs on offer are worked out anew, so the former ones
      // have to go first.
      bar.destroyChildren();
      return tabs(bar, names, 628);
    };

    const areaPage = areaRankPage(panel, -60);
    // Starts inactive, so that `FriendRankPage` doesn't begin to draw before `init` has given it
    // its options.
    const friends = well(panel, 620, 898, { name: 'friends', y: -60, active: false });
    const view = friends.addChild(new Node({ name: 'view', width: 600, height: 878 }));
    const friendPage = friends.add(FriendRankPage, { friendSubContextView: view.add(FriendSubContextView) });

    node.add(DialogMiboRank, { popNode: panel, closeBtnArray: [close], makeTabs, singleTitle, friendPage, areaPage });
    return node;
  },
  'area-rank',
  'medal',
);
