/*
 * Builds the frame of the board: the veil, the tabs, the caption for the refresh time and the
 * buttons. DialogPlanetTaskNew gets the functions that build the two pages, not finished pages,
 * and puts their results into the empty container.
 */
import { Node, prefab, Toggle, TouchBlocker } from '#engine';
import { UiButton } from '#ui/dialog';
import { caption, closeButton, picture, redDot, tabs, veil } from '#ui/kit';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { ATLAS } from './board';
import { dailyPage } from './daily/daily-page';
import { DialogPlanetTaskNew } from './dialog-planet-task-new';
import { DAILY_DOT, WEEKLY_DOT } from './planet-task-mgr';
import { teamPage } from './team/team-page';

/**
 * The board's upper edge. The garland, the tabs and the buttons are placed from it.
 */
const TOP = 500;

export default prefab(
  () => {
    const node = new Node('dialog-planet-task-new');
    const mask = veil(node);
    const popNode = node.addChild(new Node({ name: 'board', y: -20 }));
    picture(popNode, 'planet-task/garland', { y: TOP + 112 });
    // Keeps touches on the board from reaching the veil, which would close it.
    picture(popNode, 'planet-task/board', { y: TOP, anchorY: 1 }).node.add(TouchBlocker);
    // The order counts: onToggle takes index 0 for the member's page.
    const toggles = tabs(popNode, ['个人任务', '星球任务'], 480, { y: TOP + 24 }).map((tab, index) => {
      redDot(tab.node, '', { x: 102, y: 28, scale: 0.7 }).node.add(RedDotUi, { path: index ? WEEKLY_DOT : DAILY_DOT });
      return tab.node.add(Toggle, { mark: tab.selected });
    });
    const cdLabel = caption(popNode, '', { name: 'refresh', y: -580 }).label;
    return node.add(DialogPlanetTaskNew, {
      ...{ popNode, mask, cdLabel, tabs: toggles, selfTaskPrefab: dailyPage, teamTaskPrefab: teamPage },
      taskContainer: popNode.addChild(new Node({ name: 'pages', y: -45 })),
      ruleBtn: picture(popNode, 'planet-task/rule', { name: 'rule', x: -308, y: TOP + 20 }).node.add(UiButton),
      closeBtn: closeButton(popNode, { x: 312, y: TOP + 20 }),
    }).node;
  },
  ATLAS,
  'planet-team-table',
);
