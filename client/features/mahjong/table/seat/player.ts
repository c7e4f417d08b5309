import { Component, type Node, type Point, stopTweens, tween } from '#engine';
import type { MahjongPlayerSide } from '#messages/mahjong';
import type { Hand } from '#rules/mahjong/hand';
import { MahjongPlayingChatListConfig } from '#rules/mahjong/phrases';
import type { MahjongBlockE } from '#rules/mahjong/tiles';
import type { PlayerLook } from '#ui/avatar/player-item-base';
import type { AutoSizeSingleLineTextContainer } from '#ui/speech-bubble';
import { type MahjongPlayingData, MahjongShakeYAni, playTableSound, TableRelativeSeatPosE } from '../playing-data';
import { type MahjongPlayingStageBlock, TILE } from '../tile/tile';
import type { MahjongPlayingStagePeng } from '../tile/triple';
import type { SeatFigure } from './figure';

/** A seat's player, as both rooms and results describe them. */
export interface SeatRecord extends PlayerLook {
  userId: string;
  pos: number;
  fid: string;
}

export type Side = Pick<MahjongPlayerSide, 'pengBlocks' | 'discardBlocks' | 'handBlocksAmount'>;

/** How far from the middle of the screen a bubble may reach. */
const BUBBLE_REACH = 368;

/** A seat with its figure, discards and triples. Its node lies in the middle of the table. */
export class MahjongPlayingStagePlayer extends Component {
  dataMgr!: MahjongPlayingData;
  seatType = TableRelativeSeatPosE.self;
  figure!: SeatFigure;
  /** Where the figure stands. */
  playerPos!: Point;
  pengNodeContainerNode!: Node;
  triples!: MahjongPlayingStagePeng[];
  discardNodeContainerNode!: Node;
  discardNodeArr!: MahjongPlayingStageBlock[];
  chatItem!: AutoSizeSingleLineTextContainer;
  pos = 0;
  userId = '';

  init(record: SeatRecord): void {
    this.pos = record.pos;
    this.userId = record.userId;
    this.figure.init(record, this.dataMgr.headAtlas);
  }

  getMiboWorldPos(): Point {
    return this.node.toWorld(this.playerPos);
  }

  emputyTable(): void {
    this.updateDiscardHeap([]);
    this.updatePengHeap([]);
    this.figure.successSpine.node.active = false;
  }

  updateTableInfo(side: Side): void {
    this.updatePengHeap(side.pengBlocks);
    this.updateDiscardHeap(side.discardBlocks);
    this.updateHandBlock(side.handBlocksAmount);
  }

  /** Shows discards, of which the oldest comes first. Gives the slot of the newest. */
  updateDiscardHeap(kinds: Hand): Node | undefined {
    for (const [at, slot] of this.discardNodeArr.entries()) {
      const kind = kinds[at];
      slot.node.active = !!kind;
      if (kind) slot.setColor(kind);
      else land(slot.container);
    }
    return this.newestDiscard?.node;
  }

  /** A negative kind is a concealed triple. */
  updatePengHeap(kinds: readonly number[]): void {
    for (const [at, triple] of this.triples.entries()) {
      const kind = kinds[at];
      triple.node.active = !!kind;
      if (kind) triple.setColor(Math.abs(kind), kind < 0);
    }
  }

  /** Lets the newest discard fly to its slot: from a point in the world, or out of the figure's hand. */
  playDiscardAni(from = this.node.toWorld({ x: this.playerPos.x, y: this.playerPos.y + 50 })): void {
    if (!this.newestDiscard) return;
    const { node, container } = this.newestDiscard;
    this.layOnTop(this.discardNodeContainerNode);
    const { x, y } = node.toLocal(from);
    const top = Math.max(y, 0) + 200;
    land(container);
    container.set({ x, y, scale: TILE.inHand });
    const arc: [Point, Point, Point] = [
      { x: (2 * x) / 3, y: top },
      { x: x / 3, y: top },
      { x: 0, y: 0 },
    ];
    tween(container)
      .parallel(
        tween(container).bezierTo(0.5, arc, { easing: 'sineIn' }),
        tween(container).to(0.5, { angle: -720, scale: TILE.onFelt }),
      )
      .call(() => playTableSound('discard'))
      .sequence(MahjongShakeYAni(container))
      .start();
  }

  /** Fills the next place for a triple. Its tiles fly in from points in the world. */
  playPengAni(
    kind: MahjongBlockE,
    pair: readonly Point[],
    taken: Point,
    { isCovert = false, stays = false } = {},
  ): void {
    this.layOnTop(this.pengNodeContainerNode);
    const triple = this.fill(this.freeTriples[0], kind, isCovert);
    triple?.playFlyAni({ from: [taken, ...pair], seat: this.node, seatType: this.seatType, stays });
  }

  covertPengImmediately(kind: MahjongBlockE): void {
    this.fill(this.freeTriples[0], kind, true);
  }

  /** Lays a concealed triple into the last free place, and not into the first. */
  playAnPengAni(kind: MahjongBlockE, from: readonly Point[]): void {
    const triple = this.fill(this.freeTriples.pop(), kind, true);
    triple?.playFlyAni({ from, seat: this.node, seatType: this.seatType }, false);
  }

  /** The figure comes running from the middle of its side. */
  playMiboMoveAni(): void {
    const { seatType, playerPos } = this;
    const isAtSide = seatType === TableRelativeSeatPosE.left || seatType === TableRelativeSeatPosE.right;
    this.figure.playMiboMoveAni({ ...playerPos, ...(isAtSide ? { y: 0 } : { x: 0 }) }, playerPos);
  }

  showChat(chatId: number): void {
    const { node, textContainerNode: ground, textLabel } = this.chatItem;
    this.chatItem.setText(MahjongPlayingChatListConfig[chatId]?.str ?? '');
    const beyond = Math.max(0, Math.abs(node.x) + ground.width / 2 - BUBBLE_REACH);
    ground.x = textLabel.node.x = -Math.sign(node.x) * beyond;
  }

  /** Other players' seats fill these in for their hidden hand. The player's own hand isn't part of the seat. */
  playDealAni(_side: Side): void {}
  playDrawAni(): void {}
  updateHandBlock(_count: number): void {}
  showAll(_kinds: Hand): void {}

  private get newestDiscard(): MahjongPlayingStageBlock | undefined {
    return this.discardNodeArr.filter(({ node }) => node.active).pop();
  }

  private get freeTriples(): MahjongPlayingStagePeng[] {
    return this.triples.filter(({ node }) => !node.active);
  }

  private fill(triple: MahjongPlayingStagePeng | undefined, kind: MahjongBlockE, isCovert: boolean) {
    if (!triple) return undefined;
    triple.node.active = true;
    triple.setColor(kind, isCovert);
    for (const { node } of this.triples) node.zIndex = node === triple.node ? 1 : 0;
    return triple;
  }

  private layOnTop(top: Node): void {
    for (const heap of [this.pengNodeContainerNode, this.discardNodeContainerNode]) heap.zIndex = heap === top ? 2 : 1;
  }
}

/** Ends a discard's flight, and puts it into its slot. */
function land(container: Node): void {
  stopTweens(container);
  container.set({ x: 0, y: 0, angle: 0, scale: TILE.onFelt });
}
