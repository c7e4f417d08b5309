/*
 * Fills the paged dialog with four pages. Their order here is the order in which PagedPop turns
 * them, and it also decides their pictures.
 */
import { prefab } from '#engine';
import { pagedDialog } from './paged-dialog';
import { WorldHelpFollowPop } from './paged-pops';

export default prefab(() => {
  const { node, parts } = pagedDialog('worldHelpFollowPop', '玩法介绍', 'journal/follow', [
    ['今天的礼物到手啦', '你又可以自由走动了。明天再来，还能挑一份新的礼物。'],
    ['找找谁需要帮忙', '守在礼物旁边的咪波正在挑战。走到那一格，就能替对方闯关。'],
    ['先通关的算数', '不管是谁先通关，礼物都归它的主人。每天最多能帮 10 次。'],
    ['好心有好报', '每次帮忙都会记进手账。帮的人越多，称号就越响亮。'],
  ]);
  return node.add(WorldHelpFollowPop, parts).node;
}, 'world-help-follow');
