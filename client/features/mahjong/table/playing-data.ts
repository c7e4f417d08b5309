import { getUserData } from '#core/save/save';
import { Audio } from '#core/sound/audio';
import { assets, Component, type Node, type Picture, type Tween, tween } from '#engine';
import { MahjongPlayerSide, MahjongTableSync } from '#messages/mahjong';
import { HandBlockAmount, type MahjongBlockE } from '#rules/mahjong/tiles';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';

/** Where a seat is on the screen. The player's own is always at the bottom, and turns go on to the right. */
export enum TableRelativeSeatPosE {
  left = 0,
  oppsite = 1,
  right = 2,
  self = 3,
}

/** A seat's places for triples, the winning one included, and for discards. */
export const MaxPengAmount = 5;
export const MaxDiscardAmount = 18;
export const EachBlockShowDelayTime = 0.03;

/** Seconds until the deal reaches a position. */
export const dealDelayOf = (pos: number): number => pos * EachBlockShowDelayTime * HandBlockAmount;

export const getSFOfBlockId = (kind: MahjongBlockE): Picture => assets.picture(`mahjong/face/${kind}`);

/** How something that has landed on the felt comes to rest. */
export const MahjongShakeYAni = (node: Node): Tween =>
  [8, 0, 6, 0].reduce<Tween<Node>>((shake, y) => shake.to(0.02, { y }), tween(node));

export const playTableSound = (name: string): void => Audio.playAudioMusic(`mahjong/sound/${name}`);

/** What the parts of one table share. */
export class MahjongPlayingData extends Component {
  headAtlas!: HeadAtlasDialogBase;
  readonly selfUserId = getUserData().userID;

  /** Copies a record in the table's order: sides by position, discards oldest first. The original stays as it is. */
  setData(record: MahjongTableSync): MahjongTableSync {
    const sides = record.sides.map((side) => new MahjongPlayerSide(side)).sort((one, other) => one.pos - other.pos);
    for (const side of sides) side.discardBlocks.reverse();
    return new MahjongTableSync({ ...record, sides });
  }
}
