import type { Node } from '#engine';
import type { MahjongPlayingPengHuBubble } from './chat/peng-hu-bubble';
import type { MahjongPlayingQuickChatComp } from './chat/quick-chat';
import type { MahjongPlayingStageBtns } from './controls/buttons';
import type { MahjongPlayingStagePlate } from './controls/plate';
import type { MahjongPlayingStageGroove } from './hand/groove';
import type { PendingSteps } from './pending-steps';
import type { MahjongPlayingData } from './playing-data';
import type { Seats } from './seat/seats';

/** The views of one table. Records, the player's choices and the result all change them. */
export interface TableParts {
  dataMgr: MahjongPlayingData;
  pending: PendingSteps;
  seats: Seats;
  groove: MahjongPlayingStageGroove;
  plateComp: MahjongPlayingStagePlate;
  optionsBtnsComp: MahjongPlayingStageBtns;
  quickChatComp: MahjongPlayingQuickChatComp;
  pengHuBubble: MahjongPlayingPengHuBubble;
  /** The layer of the seats, with the arrow that marks the newest discard. */
  tableNode: Node;
  curDiscardArrowNode: Node;
  /** Says on its child `content-bg` that nobody has won. */
  gameOverTipNode: Node;
}

/** Lets tiles fly over the hand, or the hand's tips stand over the table. */
export function setTopNode({ tableNode, groove }: TableParts, top: 'table' | 'hand'): void {
  tableNode.zIndex = top === 'table' ? 2 : 1;
  groove.node.zIndex = top === 'hand' ? 2 : 1;
}

export function emputyTable({ pending, seats, groove, curDiscardArrowNode, optionsBtnsComp, plateComp }: TableParts) {
  pending.cancel();
  for (const seat of seats.playersArray) seat.emputyTable();
  groove.emputy();
  curDiscardArrowNode.active = false;
  optionsBtnsComp.hide();
  plateComp.reset();
}
