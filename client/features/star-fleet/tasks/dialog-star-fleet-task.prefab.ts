/*
 * Builds the console with its two tabbed pages, its close button and a cover for loading times.
 * The pages start out empty: each gets a builder function, which its tab runs when it is first
 * shown. The dialog component at the end receives the parts that it has to switch on and off.
 */
import { Node, prefab, TouchBlocker } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { closeButton, picture, ribbon, veil } from '#ui/kit';
import { spinner } from '#ui/loading/spinner';
import { tabBar } from '#ui/tabs/tab-views';
import { DialogStarFleetTask, StarFleetTaskMultiTab, StarFleetTaskTab } from './dialog-star-fleet-task';
import { peopleRank } from './people-rank';
import { taskList } from './task-list-view';

export default prefab(
  () => {
    const node = new Node('dialog-star-fleet-task');
    // Both pages draw their avatars through this one component, so it is made first and passed to
    // the builders.
    const heads = node.add(HeadAtlasDialogBase);
    veil(node);
    const popNode = node.addChild(new Node({ name: 'console', width: 720, height: 1120, y: -20 }));
    picture(popNode, 'star-fleet/task/console', { width: 720, height: 1120 });
    picture(popNode, 'star-fleet/task/dials', { y: -512 });
    picture(popNode, 'star-fleet/task/screen', { y: 454, width: 500, height: 96 });
    ribbon(popNode, '飞船任务', { y: 564, paint: 'coral' });
    const page = (name: string, build: (page: Node, heads: HeadAtlasDialogBase) => void) =>
      popNode.addChild(new Node(name)).add(StarFleetTaskTab, { build: (parent) => build(parent, heads) });
    const pages = [
      ['任务列表', page('tasks', taskList)],
      ['成员贡献', page('members', peopleRank)],
    ] as const;
    const multiTab = tabBar(popNode, pages, 480, { y: 454, type: StarFleetTaskMultiTab });
    // Starts hidden. The dialog shows it in `animAfter`.
    const closeBtn = closeButton(popNode, { x: 318, y: 546, active: false });
    // Far larger than the 720 by 1120 console, so the cover reaches past its edges.
    // `StarFleetTaskLoadEvent` switches it.
    const loadingNode = node.addChild(new Node({ name: 'loading', width: 4000, height: 4000, active: false }));
    loadingNode.add(TouchBlocker);
    spinner(loadingNode);
    return node.add(DialogStarFleetTask, { popNode, multiTab, closeBtn, loadingNode }).node;
  },
  'fleet-tasks',
  'guild-race',
  'medal',
);
