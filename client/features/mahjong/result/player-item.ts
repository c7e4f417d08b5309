/*
 * Fills and animates one player's row of the result. partOf sorts the player into one of four
 * parts, and that part picks the mibo's move, the effect, the amount and the marks. setItemInfo
 * must run first, since it stores the player and creates the tiles that playShowAni then brings in
 * one by one. The kick button and the exit mark depend on each other, and a tap on the button is
 * only reported through the static KickEvent.
 */
import { TEvent } from '#core/events/t-event';
import { use } from '#core/feature';
import { Component, type Label, Layout, type Node, tween } from '#engine';
import { type EMahjongPos, type MahjongFinishData, MahjongGameOver } from '#messages/mahjong';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { writeName } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Spine } from '#ui/mascot/spine';
import { bounce, countUp, fadeIn, popIn } from '#ui/motion';
import type { AutoSizeSingleLineTextContainer } from '#ui/speech-bubble';
import { colours } from '#ui/theme';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { isOwn } from '../room/room-record';
import { tileView } from '../table/tile/tile';
import { tripleView } from '../table/tile/triple';
import { moveHandCovertToPeng } from './arrange';

/** A player's part in a result: how their mibo reacts, and how many tiles their upper line holds. */
const parts = {
  winner: { move: 'Mahjong/1Win', effect: '6Eff2', upper: 7 },
  discarder: { move: 'Mahjong/1Lose2', effect: '6Eff1', upper: 6 },
  loser: { move: 'Mahjong/1Lose', effect: '6Eff1', upper: 7 },
  draw: { move: 'Jump2', effect: '', upper: 7 },
} as const;

/**
 * Anything but a Hu counts as a draw for everyone. Winners are looked up in a list, so there may
 * be several. When dianpaoLoserId matches nobody, all who didn't win are plain losers.
 */
export function partOf(result: MahjongGameOver, userId: string): keyof typeof parts {
  if (result.result !== MahjongGameOver.EResult.Hu) return 'draw';
  if (result.winnerIds.includes(userId)) return 'winner';
  return result.dianpaoLoserId === userId ? 'discarder' : 'loser';
}

/** Seconds until a row that has slid in begins to fill. */
const FILL = 0.8;
/** A wider name would reach the seal. */
const NAME_ROOM = 126;

/** One player's row on the scroll: their mibo, their tiles, and what they have won or lost. */
export class DialogMahjongResultPlayerItem extends Component {
  /** The owner wants the player of this seat to go. */
  static readonly KickEvent = new TEvent<[pos: EMahjongPos]>();

  bgNode!: Node;
  miboSpine!: ScatteredSpineSetter;
  miboEffect!: Spine;
  miboTouchZoon!: UiButton;
  headNode!: Node;
  nickname!: { node: Node; label: Label };
  accumulateLabel!: Label;
  winGoldLabel!: Label;
  goldAniNode!: Node;
  handContainerNode!: Node;
  pengContainerNode!: Node;
  /** The seal, and the word on it. */
  winFlagNode!: Node;
  winTagNode!: Node;
  zimoTipNode!: Node;
  dianPaoTipNode!: Node;
  exitTagNode!: Node;
  kickBtn!: UiButton;
  chatBubbleComp!: AutoSizeSingleLineTextContainer;
  /**
   * Set by setItemInfo. Until then it is undefined despite its type, and the other methods read it
   * without a check.
   */
  player!: MahjongFinishData;

  setItemInfo(result: MahjongGameOver, player: MahjongFinishData, heads: HeadAtlasDialogBase): void {
    this.player = player;
    const part = partOf(result, player.userId);
    const { move, effect, upper } = parts[part];
    // Without a fid the tap does nothing.
    this.miboTouchZoon.onClick(() => player.fid && use(PersonalInfo)?.showInfo({ fid: player.fid }), SECOND);
    this.miboSpine.wear(player.skin, move);
    // A draw has an empty effect name, so the node is switched off and nothing is played.
    this.miboEffect.node.active = !!effect;
    if (effect) this.miboEffect.play(effect, 0);
    heads.setAvatar(this.headNode, player.avatar);
    writeName(this.nickname.label, player.name, NAME_ROOM);
    if (isOwn(player)) {
      this.bgNode.tint = colours.own;
      this.nickname.node.find('plate')!.tint = colours.ink;
      this.nickname.label.node.tint = colours.white;
    }

    const { hand, triples } = moveHandCovertToPeng(player);
    // Loose tiles beyond the part's limit go to the lower line, ahead of the triples. With 8 loose
    // tiles, a loser has 7 above and 1 below, the discarder 6 and 2. Pairs come first in the hand,
    // so single tiles are the first to move down.
    for (const [at, kind] of hand.entries())
      tileView(at < upper ? this.handContainerNode : this.pengContainerNode, { size: 0.42 }).setColor(kind);
    for (const kind of triples) tripleView(this.pengContainerNode).setColor(kind);
    // Tiles that pop up must not move their neighbours.
    for (const line of [this.handContainerNode, this.pengContainerNode]) freeze(line);

    const { dianpaoLostCoin, normalLostCoin } = result;
    // A winner starts at +0, because playGetGoldAni counts up to the real amount after the seal
    // has landed.
    const amounts = { winner: '+0', discarder: `-${dianpaoLostCoin}`, loser: `-${normalLostCoin}`, draw: '平局' };
    this.winGoldLabel.text = amounts[part];
    this.accumulateLabel.text = `累计获胜:${player.winCount}`;
  }

  playShowAni(order: number, result: MahjongGameOver): void {
    const { node } = this;
    const part = partOf(result, this.player.userId);
    // The row starts 300 to the left and invisible. Even with order 4 it has arrived after 0.4 +
    // 0.25 = 0.65 seconds, before FILL lets the contents appear at 0.8.
    node.set({ x: -300, opacity: 0 });
    tween(node)
      .delay(0.1 * order)
      .to(0.25, { x: 0, opacity: 255 }, { easing: 'sineOut' })
      .start();

    // The place in this list sets the delay: 0.8 seconds for the first, then 0.2 more for each.
    // The marks are added at the end so that they come last.
    const fading = [this.miboSpine.node.parent!, this.headNode, this.nickname.node, this.winGoldLabel.node.parent!];
    if (part === 'winner') fading.push(this.accumulateLabel.node, ...(result.isZiMo ? [this.zimoTipNode] : []));
    if (part === 'discarder') fading.push(this.dianPaoTipNode);
    for (const [at, each] of fading.entries()) fadeIn(each, { delay: FILL + 0.2 * at, seconds: 0.25 });
    // The first tile pops at 0.8 + 0.6 = 1.4 seconds and the seventh at 1.88. The lower line
    // starts at 1.6, so the two overlap.
    for (const [at, tile] of this.handContainerNode.children.entries()) pop(tile, 0.6 + 0.08 * at);
    for (const [at, each] of this.pengContainerNode.children.entries()) pop(each, 0.8 + 0.08 * at);
    if (part !== 'winner') return;
    this.winGoldLabel.node.tint = colours.mint;
    // At 2.2 seconds the last fade is over: a winner's sixth item starts at 1.8 and takes 0.25. A
    // self-drawn win drops 5 coins, another win 3.
    this.scheduleOnce(() => {
      this.stamp();
      this.playGetGoldAni(result.winCoin, result.isZiMo ? 5 : 3);
    }, FILL + 1.4);
  }

  showKickBtn(): void {
    // Someone who has already left can't be kicked, so the exit mark must be up to date before
    // this is called.
    this.kickBtn.node.active = !this.exitTagNode.active;
    this.kickBtn.onClick(() => DialogMahjongResultPlayerItem.KickEvent.emit(this.player.pos), SECOND);
  }

  setExitTag(hasLeft: boolean): void {
    this.exitTagNode.active = hasLeft;
    if (hasLeft) this.kickBtn.node.active = false;
  }

  showChat(words: string): void {
    const { textContainerNode: ground, textLabel } = this.chatBubbleComp;
    // The words go in first, because the shift below is worked out from the ground's new width:
    // 200 gives 0, 300 gives 50.
    this.chatBubbleComp.setText(words);
    // The mibo stands at the left edge, so a long bubble extends to the right.
    ground.x = Math.max(0, ground.width / 2 - 100);
    textLabel.node.x = ground.x;
  }

  private stamp(): void {
    // The seal starts at 2.4 times its size and shrinks onto the paper, while its word pops up on
    // its own.
    this.winFlagNode.set({ active: true, scale: 2.4, opacity: 0 });
    tween(this.winFlagNode).to(0.16, { scale: 1, opacity: 255 }, { easing: 'quadIn' }).start();
    popIn(this.winTagNode, { seconds: 0.25, easing: 'elasticOut' });
  }

  private playGetGoldAni(amount: number, coins: number): void {
    const { goldAniNode: icon } = this;
    // The count takes 2 seconds for 5 coins and 1.2 for 3. The last of 5 coins lands after 0.4 +
    // 0.3 = 0.7 seconds, so the number runs on after the coins.
    countUp(this.winGoldLabel, 0, amount, { seconds: 0.4 * coins, format: (count) => `+${count}` });
    for (let at = 0; at < coins; at++) {
      // Each coin is a copy of the icon, 100 above it and invisible until its turn. It is
      // destroyed on landing, and only the icon stays.
      const coin = icon.parent!.addChild(icon.clone()).set({ y: icon.y + 100, opacity: 0 });
      tween(coin)
        .delay(0.1 * at)
        .set({ opacity: 255 })
        .to(0.3, { y: icon.y }, { easing: 'sineIn' })
        .call(() => {
          bounce(icon, { by: 2 });
          coin.destroy();
        })
        .start();
    }
  }
}

const pop = (node: Node, delay: number) => popIn(node, { delay: FILL + delay, seconds: 0.25, easing: 'elasticOut' });

/**
 * Lays the line out once and then switches the layout off. Call it after the last tile was added,
 * as a later one wouldn't be placed. The line must have a Layout.
 */
function freeze(line: Node): void {
  const layout = line.get(Layout)!;
  layout.run();
  layout.enabled = false;
}
