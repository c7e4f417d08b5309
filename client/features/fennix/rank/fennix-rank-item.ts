/*
 * Shows one player's place at the ranking table and animates the way from the old score to the new
 * one. The owner registers its callbacks with `setEndFun` before `setData`, which may call them at
 * once. `setData` then starts the falling buns and the counting side by side, and the end of the
 * count sets `isCounted`. From then on the mibo jumps instead of idling and may talk, while
 * `setChange` handles a swap of places.
 */
import { use } from '#core/feature';
import { rnd } from '#core/random';
import { Component, type Label, type Node, stopTweens, tween } from '#engine';
import type { MatchRoomInfo } from '#messages/planet-game';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { picture } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { colours } from '#ui/theme';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { countOfGain, iconsOf } from '../score-steps';
import { showBubble } from './bubble';

const QUIPS = [
  'Quadrel不积极\n脑子有问题',
  '我减肥～',
  '我炫饭用盆儿',
  '下顿一定',
  '实在吃不下了~',
  '真能吃',
  'Quadrel人，Quadrel魂！',
  '数死早',
  '眼花啦',
  '凉凉',
  '上头了',
  '好难啊',
  '有点儿撑···',
  '嗝儿～',
  '我还能炫',
  '我数学不及格TAT',
  '俺不会数数',
  '觉醒吧！Quadrel之魂',
];

/** How the champion and the others are shown. Buns fall from the height `above`. */
const looks = {
  first: { scale: 1.1, headY: 300, scoreY: -52, colour: colours.sun, above: 420 },
  other: { scale: 0.62, headY: 196, scoreY: 262, colour: colours.white, above: 400 },
};
const lookOf = (isFirst: boolean) => (isFirst ? looks.first : looks.other);

/** How far from the table's middle a bubble may reach. */
const REACH = 356;

/** One place at the table: a player with mibo, face and score. */
export class FennixRankItem extends Component {
  con!: Node;
  emptyNode!: Node;
  scoreNode!: Node;
  scoreTxt!: Label;
  head!: Node;
  crown!: Node;
  heads!: HeadAtlasDialogBase;
  miboNode!: Node;
  mibo!: ScatteredSpineSetter;
  cardBtn!: UiButton;
  talkNode!: Node;
  talkTxt!: Label;

  private onSkinLoaded = () => {};
  private onScoreDone = () => {};
  /**
   * Set when the final score is shown. It picks the mibo's movement and unlocks talking.
   */
  private isCounted = false;

  setEndFun(onSkinLoaded: () => void, onScoreDone: () => void): void {
    this.onSkinLoaded = onSkinLoaded;
    this.onScoreDone = onScoreDone;
  }

  /** Shows a player with the old score, and feeds the mibo up to the new one. Returns how many seconds that takes. */
  setData(rank: number, player: MatchRoomInfo | undefined, oldScore: number, oldRank: number): number {
    this.emptyNode.active = !player;
    this.con.active = Boolean(player);
    if (!player) {
      // An empty place reports both steps as done, so that an owner who counts the callbacks
      // doesn't wait for it.
      this.onSkinLoaded();
      this.onScoreDone();
      return 0.1;
    }
    const { userId, skin, avatar, maxScore } = player;
    this.cardBtn.onClick(() => use(PersonalInfo)?.showInfo({ uid: userId }), 2 * SECOND);
    this.heads.setAvatar(this.head, avatar);
    this.scheduleOnce(() => this.setSkin(skin), 0.5);
    // A score that hasn't grown is shown at once, without buns.
    if (maxScore <= oldScore) {
      this.setRank(maxScore, rank);
      this.endCount();
      return 0.1;
    }
    // An old rank of 0 means that the player had no place before, so the new rank is used.
    this.setRank(oldScore, oldRank || rank);
    this.count(oldScore, maxScore);
    const icons = iconsOf(maxScore - oldScore);
    for (let each = 0; each < icons; each++) void this.feed(0.5 + 0.2 * each, lookOf(oldRank === 1).above);
    // With three buns the falls start at 0.5, 0.7 and 0.9 seconds and the last one lands at 1.4,
    // within the returned 1.6.
    return 0.2 * icons + 1;
  }

  /** Shows the player as the champion or as another one. While two players change places, their scores are hidden. */
  setChange(showsScore: boolean, isFirst: boolean): void {
    this.arrange(isFirst);
    this.scoreNode.active = showsScore;
    stopTweens(this.miboNode);
    // While the scores are hidden, the new champion shrinks to 0.62 too, and grows to 1.1 when
    // they return.
    tween(this.miboNode)
      .to(0.2, { scale: lookOf(showsScore && isFirst).scale }, { easing: 'cubicIn' })
      .start();
  }

  playSame(talks: boolean): void {
    if (!this.con.active) return;
    this.mibo.play(this.move, 0);
    // No quip before the count is over, nor while a bubble is still visible.
    if (!talks || !this.isCounted || this.talkNode.active) return;
    this.talkTxt.text = QUIPS[rnd(QUIPS.length - 1)]!;
    this.scheduleOnce(this.talk, 1.5 + Math.random());
  }

  private get move(): string {
    return this.isCounted ? 'Jump4' : '0Idle1';
  }

  private setSkin(id: number): void {
    const { mibo } = this;
    mibo.wear(id);
    // The movement is chosen when the skin has loaded, as the count may have ended meanwhile.
    mibo.setSkin(mibo.skinName, () => {
      mibo.play(this.move, 0);
      this.onSkinLoaded();
    });
  }

  private setRank(score: number, rank: number): void {
    this.scoreTxt.text = `${score}`;
    this.miboNode.scale = lookOf(rank === 1).scale;
    this.arrange(rank === 1);
  }

  private arrange(isFirst: boolean): void {
    const { headY, scoreY, colour } = lookOf(isFirst);
    this.head.y = headY;
    this.crown.active = isFirst;
    this.scoreNode.y = scoreY;
    this.scoreTxt.node.tint = colour;
  }

  private count(from: number, to: number): void {
    // The count waits one second, which is when the first bun lands: it starts at 0.5 and falls
    // for 0.5.
    const counting = tween(this.scoreTxt).delay(1);
    const show = (score: number): void => {
      this.scoreTxt.text = `${score}`;
      // The check of `isCounted` reports the end once, even if the final value is shown again.
      if (score === to && !this.isCounted) this.endCount();
    };
    for (const score of countOfGain(from, to)) counting.call(() => show(score)).delay(0.05);
    counting.start();
  }

  private endCount(): void {
    this.isCounted = true;
    this.onScoreDone();
  }

  /** A bun falls into the mibo, which swells for a moment. */
  private async feed(delay: number, y: number): Promise<void> {
    await this.wait(delay);
    const bun = picture(this.con, 'fennix/bun-happy', { name: 'bun', y, zIndex: -1 }).node;
    await tween(bun).to(0.5, { y: 70 }, { easing: 'quadOut' }).start();
    // `setChange` scales the node around the belly, so the two animations don't disturb each other.
    const belly = this.mibo.node.parent!;
    // Buns land 0.2 seconds apart but a swelling takes 1.1, so the running one is stopped and the
    // scale reset to 1 before the next.
    stopTweens(belly);
    tween(belly).set({ scale: 1 }).to(0.1, { scale: 1.2 }).to(1, { scale: 1 }).start();
    await tween(bun).to(0.05, { opacity: 0 }).start();
    bun.destroy();
  }

  private talk(): void {
    const { talkNode, talkTxt, node } = this;
    const ground = talkTxt.node.parent!;
    // The ground is sized from the text, so the quip must be set before.
    ground.setSize(talkTxt.node.width + 44, talkTxt.node.height + 28);
    const room = REACH - ground.width / 2;
    // Keeps the bubble within `REACH`. At x = 300 with a ground 200 wide, the middle may lie at
    // 256 at most, so the bubble shifts by -44 and its edge ends at 356.
    ground.set({ x: Math.max(-room, Math.min(room, node.x)) - node.x, y: 20 + ground.height / 2 });
    // Places the bubble above the head or the score, whichever is higher, since their order
    // differs between the champion and the others.
    talkNode.y = Math.max(this.head.y + this.head.height, this.scoreNode.y + 22);
    // Lifts this place above its neighbours, which the bubble may overlap.
    node.zIndex = 1;
    showBubble(talkNode);
  }
}
