import { type CrushGameStateOperate, EBlockAreaType } from '#rules/shared-index';

/** These functions apply the server's results of props to the state. They throw when a result doesn't fit. */

/**
 * The remove prop and the relive move a block to each column. Nothing can be undone after that, unless the player has
 * tapped while the prop was on its way: the server sees that tap later.
 */
export function moveBlocksOut(state: CrushGameStateOperate, blockIds: readonly number[], isOvertaken: boolean): void {
  const { crushAreaBlocks, moveOutAreaBlocks, allBlockRuntimeData } = state;
  const latest = crushAreaBlocks[state.latestInsertBlockSlotIndex];
  for (const [index, blockId] of blockIds.entries()) {
    const [slot, column] = [crushAreaBlocks.indexOf(blockId), moveOutAreaBlocks[index]];
    if (slot < 0 || !column) throw new Error(`找不到服务器返回的要移除的砖块(${blockId}), Bug?`);
    allBlockRuntimeData[blockId]!.AreaType = EBlockAreaType.RemoveArea;
    crushAreaBlocks.splice(slot, 1);
    column.push(blockId);
  }
  if (isOvertaken && latest !== undefined) state.latestInsertBlockSlotIndex = crushAreaBlocks.indexOf(latest);
  else state.clearLatestInsertBlockInfo();
}

export function cancelBlock(state: CrushGameStateOperate, blockId: number): void {
  const own = state.cancelBlock();
  if (own !== blockId || own < 0) {
    throw new Error(`使用取消道具时, 本地计算的结果(${own}与服务器返回(${blockId})的不一致, 可能是 Bug!`);
  }
}
