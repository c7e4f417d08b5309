/*
 * Plays the end of a game from its result: a win with its bubbles, tiles and voices, or a band
 * that crosses the table if nobody won. playOutcome starts that scene first and then clears what
 * belongs to a running turn, such as the countdown, the buttons and the raised pair. One second
 * later it opens the hands of all players in the result. The steps of a win that have to wait go
 * through `pending`.
 */
import { tween } from '#engine';
import { MahjongGameOver } from '#messages/mahjong';
import { MahjongPlayingPengHuBubble } from './chat/peng-hu-bubble';
import { playTableSound } from './playing-data';
import { newest } from './rebuild';
import { voiceOf } from './seat/seats';
import { setTopNode, type TableParts } from './table-parts';

/** Shows on the table how a game ended: who won with which tile, or that nobody did, and then all hands. */
export function playOutcome(parts: TableParts, result: MahjongGameOver): void {
  const { pending, seats, groove, plateComp, optionsBtnsComp } = parts;
  // Has to come before the scene, because the scene adds its own steps to `pending`.
  pending.finish();
  if (result.result === MahjongGameOver.EResult.Hu) playWin(parts, result);
  else playGameOverTipAni(parts);
  plateComp.hideDiscardWarningAni();
  plateComp.startCountDown(0);
  optionsBtnsComp.hide();
  // If the player has won, dropBlocks has already taken the winning pair off the groove's list. So
  // this lowers only a pair that is still raised for a claim.
  groove.backPengOrHuSameBlock();
  groove.canDiscard = false;
  groove.hideDiscardProgress();
  groove.hideGuideHand();
  groove.hideWait();
  pending.after(1, () => {
    for (const { pos, handBlocks } of result.finishDatas) seats.at(pos).showAll(handBlocks);
  });
}

function playWin(parts: TableParts, result: MahjongGameOver): void {
  const { pending, seats, curDiscardArrowNode: arrow, quickChatComp, dataMgr } = parts;
  const { winnerIds, finishDatas } = result;
  setTopNode(parts, 'table');
  for (const [nth, userId] of winnerIds.entries()) {
    const finish = finishDatas.find((each) => each.userId === userId);
    if (!finish) continue;
    const seat = seats.at(finish.pos);
    (nth === 0 ? parts.pengHuBubble : furtherBubble(parts)).show(seat.seatType);
    seats.setTopPlayer(seat.pos);
    const figure = seat.getMiboWorldPos();
    seat.playPengAni(newest(finish.handBlocks), [figure, figure], arrow.active ? arrow.worldPosition : figure, {
      stays: true,
    });
    pending.after(0.2 * nth, () => seat.figure.playSuccessSpineAni());
    // Voices are a second apart and figures 0.2 seconds: the third winner moves after 0.4 seconds
    // and is heard after 2.
    pending.after(nth, () => playTableSound(`${voiceOf(seat.pos)}/win`));
    if (seat === seats.own) dropWinningTiles(parts, newest(finish.handBlocks));
  }
  for (const { pos, discardBlocks } of finishDatas) seats.at(pos).updateDiscardHeap(discardBlocks);
  // Hidden only after the loop, because playPengAni is given its position for each winner.
  arrow.active = false;
  quickChatComp.showFinishQuickChat(result);
  if (winnerIds.includes(dataMgr.selfUserId)) playTableSound('win');
}

/** Takes the winning tiles out of the hand, because they lie on the table now. */
function dropWinningTiles({ groove }: TableParts, kind: number): void {
  // If the rows hold fewer than two of the kind, getCanPengBlock gives none, and only the drawn
  // tile is hidden.
  groove.dropBlocks([...groove.getCanPengBlock(kind), groove.getDrawNode()]);
}

/**
 * The table has one bubble, which the first winner uses. Others get a copy that is destroyed after
 * two seconds.
 */
function furtherBubble({ pengHuBubble: { node }, pending }: TableParts): MahjongPlayingPengHuBubble {
  const copy = node.parent!.addChild(node.clone());
  pending.scheduleOnce(() => copy.destroy(), 2);
  return copy.get(MahjongPlayingPengHuBubble)!;
}

function playGameOverTipAni({ gameOverTipNode }: TableParts): void {
  const band = gameOverTipNode.find('content-bg')!;
  gameOverTipNode.active = true;
  band.x = -2000;
  tween(band)
    .to(0.5, { x: 0 }, { easing: 'sineOut' })
    .delay(1)
    .to(0.5, { x: 2000 })
    .call(() => gameOverTipNode.set({ active: false }))
    .start();
}
