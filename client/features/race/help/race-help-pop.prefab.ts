/*
 * Builds the help dialog from two pages that lie in the same place and a tab bar that switches
 * between them.
 */
import { Node, prefab } from '#engine';
import { dialog } from '#ui/kit';
import { tabBar } from '#ui/tabs/tab-views';
import { TROPHY_ATLAS } from '../season/division';
import { RaceHelpAward1 } from './race-help-award1';
import { RaceHelpPop, RaceHelpTabs } from './race-help-pop';
import { RaceHelpRule } from './race-help-rule';

export default prefab(
  () => {
    const { node, panel, close } = dialog('race-help-pop', '活动介绍', 640, 1020);
    const page = (name: string) => panel.addChild(new Node({ name, width: 570, height: 800, y: -66 }));
    // The order is the tab's number. `RaceHelpData.index` and the analytics keys in `reportKey`
    // count on it, so a new page belongs at the end.
    const pages = [
      ['活动规则', page('rules').add(RaceHelpRule)],
      ['段位奖励', page('awards').add(RaceHelpAward1)],
    ] as const;
    const tabs = tabBar(panel, pages, 570, { y: 390, type: RaceHelpTabs });
    return node.add(RaceHelpPop, { popNode: panel, closeBtnArray: [close], tabs }).node;
  },
  'race',
  TROPHY_ATLAS,
);
