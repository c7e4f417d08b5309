/*
 * Shows one racer's lane and animates it in stages. `init` binds the user, `setData` then places
 * the racer at their earlier percent, `run` moves them to the present one, and `animEnd` shows the
 * place, the carrots and the awards. The stages share `user`, `from` and `isFinal`, so they have
 * to be called in this order. Waits and most movements go through the board's `Timeline`, which
 * can be skipped.
 */
import { Component, type Label, type Node, type Timeline, tween } from '#engine';
import type { RaceRankEntry } from '#schema/race';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import type { ItemIcon } from '#ui/item/item-icon';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Spine } from '#ui/mascot/spine';
import { popIn } from '#ui/motion';
import { colours } from '#ui/theme';
import { RaceInfoType } from '../dialogs';
import { isOwn } from '../race-data-manager';

const lanes = { even: 0xde7d4d, odd: 0xf09163, own: 0xfffc00 };
const PERCENT_A_SECOND = 50;
/** Where the mibo and its percent stand on a final board, to make room for the carrots. */
const ASIDE = { mibo: -130, words: -160 };
const CARROT_PITCH = 29;

/**
 * Maps 0 percent to -180, 50 to -25 and 100 to 130. Racers who have passed go beyond that, to
 * `borderRight`.
 */
const xOf = (percent: number): number => (310 * percent) / 100 - 180;

/** What a lane needs of its board. */
export interface Board {
  heads: HeadAtlasDialogBase;
  showUserCard(user: RaceRankEntry): void;
}

/** One lane of the board. Its racer runs from where the player saw them last, and then shows place and prizes. */
export class RaceRankItem extends Component {
  bg!: Node;
  points!: Node;
  /** Final places are written at the left one, and racers who have passed stand at the right one. */
  borderLeft!: Node;
  borderRight!: Node;
  emptyNode!: Node;
  arrowNode!: Node;
  head!: Node;
  headBg!: UiButton;
  miboNode!: Node;
  clickNode!: UiButton;
  mibo!: ScatteredSpineSetter;
  passNode!: Node;
  passTxt2!: Node;
  rateTxt!: Label;
  rankNode!: Node;
  rankTxt!: Label;
  carrotList!: Node;
  /** A hidden carrot to copy. */
  carrotNode!: Node;
  item!: ItemIcon;
  emojiAnim!: Spine;

  private user: RaceRankEntry | undefined;
  private isFinal = false;
  /**
   * The percent at which the run starts. `animEnd` compares it with the present percent to tell
   * whether the racer has gained.
   */
  private from = 0;
  private emoji = '';

  /**
   * Has to come before `setData`, which reads `user` to decide whether the lane is empty. An empty
   * lane gets its colours and hides the racer's parts, and the other stages skip it.
   */
  init(index: number, board: Board, user: RaceRankEntry | undefined): void {
    const isMine = user !== undefined && isOwn(user);
    this.user = user;
    this.bg.tint = isMine ? lanes.own : index % 2 ? lanes.odd : lanes.even;
    this.points.active = !isMine;
    this.arrowNode.opacity = isMine ? 255 : 80;
    for (const part of [this.head, this.miboNode, this.rateTxt.node]) part.active = user !== undefined;
    if (!user) return;
    board.heads.setAvatar(this.head, user.avatar);
    this.mibo.wear(isMine ? 'own' : user.skin_id || 1, 'Jump2');
    for (const button of [this.headBg, this.clickNode]) button.onClick(() => board.showUserCard(user), SECOND);
  }

  /** Puts the racer where the earlier board had them. Without one they stand at the start. */
  setData(type: RaceInfoType, previous?: RaceRankEntry): void {
    this.isFinal = type === RaceInfoType.Yesterday;
    this.emptyNode.active = !this.user && !this.isFinal;
    this.from = previous?.percent ?? 0;
    this.standAt(this.from);
    // A racer who had already finished has no run left to carry them to the right border, so they
    // are put there at once.
    if (this.from === 100) this.standAtFinish();
  }

  setEmoji(name: string): void {
    this.emoji = name;
  }

  async run(show: Timeline): Promise<void> {
    const { user, from, mibo } = this;
    if (!user || user.percent === from) return;
    // From 40 to 100 percent takes 1.2 seconds. From 40 to 50 would take 0.2, so it is stretched
    // to 0.5 below and gets the `Run1` animation.
    const seconds = (user.percent - from) / PERCENT_A_SECOND;
    const runner = { percent: from };
    // The tween passes through fractions, and rounding down keeps the label at whole percents.
    const onStep = (): void => this.standAt(Math.floor(runner.percent));
    mibo.play('0Idle1', 0);
    await show.wait(1);
    mibo.play(seconds < 0.5 ? 'Run1' : 'Run', 0);
    await show.play(tween(runner, this).to(Math.max(0.5, seconds), { percent: user.percent }, { onStep }));
    this.standAt(user.percent);
    // Racers below 100 percent stop here. The others run on to the right border without their
    // percent.
    if (user.percent < 100) return void mibo.play('Jump2', 0);
    mibo.play('Run2', 0);
    this.rateTxt.node.active = false;
    await show.play(tween(this.miboNode).to(1, { x: this.borderRight.x }, { easing: 'cubicOut' }));
  }

  /** The board calls this for all lanes in the same frame, so that they hop together. */
  playSync(): void {
    if (this.user) this.mibo.play('Jump2', 0);
  }

  /** Resolves when place, carrots and prizes are shown. */
  async animEnd(show: Timeline): Promise<void> {
    const { user, isFinal } = this;
    if (!user) return;
    const isPassed = user.percent === 100;
    this.showPlace(show, user.rank, isFinal || isPassed);
    this.passNode.active = isPassed && !isFinal;
    // Not awaited, so the arrow and the face play on while this method continues, and may outlast
    // it.
    if (!isFinal) void this.comment(show, user.percent !== this.from);
    if (!isFinal && !isPassed) return;
    // Runs alongside `dropCarrots`: the racer fades out while the carrots fall, and comes back
    // after the last one.
    if (isFinal) void this.stepAside(show, user);
    await this.dropCarrots(show, user.exp);
    if (!isFinal) return;
    await show.wait(1.1);
    // Sorts a copy, so that the user's own list keeps its order. The awards share one icon, so
    // each replaces the one before and the last stays.
    for (const award of [...user.award_list].sort((a, b) => a.id - b.id)) {
      this.item.init({ ...award, count: award.count > 1 ? award.count : 0, showBg: true });
      await show.play(popIn(this.item.node, { seconds: 0.5 }));
      await show.wait(0.2);
    }
  }

  private standAt(percent: number): void {
    this.rateTxt.text = `${percent}%`;
    this.miboNode.x = xOf(percent);
    this.rateTxt.node.x = this.miboNode.x - 30;
  }

  private standAtFinish(): void {
    this.miboNode.x = this.borderRight.x;
    this.rateTxt.node.active = false;
  }

  private showPlace(show: Timeline, place: number, isAtLeft: boolean): void {
    const { rankNode, rankTxt, miboNode } = this;
    // The resting height has to be read before the node is lifted by 50, because the tween brings
    // it back there.
    const { y } = rankNode;
    // A two-digit place needs more room. At 40 percent the racer is at -56, so with a width of 50
    // place 7 goes to -56 + 25 + 60 = 29 and place 12 to 49.
    const x = isAtLeft ? this.borderLeft.x : miboNode.x + miboNode.width / 2 + (place < 10 ? 60 : 80);
    rankTxt.text = `${place}`;
    rankTxt.node.tint = place < 4 ? colours.sun : colours.white;
    rankNode.set({ active: true, x, y: y + 50, opacity: 0 });
    void show.play(tween(rankNode).to(0.12, { y, opacity: 255 }));
  }

  /** Shows an arrow if the racer has gained, and then their face. A skipped show has neither. */
  private async comment(show: Timeline, hasGained: boolean): Promise<void> {
    const { arrowNode, emojiAnim } = this;
    if (hasGained) {
      arrowNode.set({ active: true, x: -270 });
      await show.play(tween(arrowNode).to(1.5, { x: 270 }, { easing: 'cubicIn' }));
      arrowNode.active = false;
    }
    // The skip is checked after the arrow, since the show may have been skipped while it flew.
    if (!this.emoji || show.isSkipped) return;
    emojiAnim.node.set({ active: true, x: Math.min(this.miboNode.x + 16, 270) });
    void emojiAnim.loadSpine('race/emoji');
    await show.play(emojiAnim.play(this.emoji));
    emojiAnim.node.active = false;
  }

  private async stepAside(show: Timeline, { percent, exp }: RaceRankEntry): Promise<void> {
    const { miboNode, passTxt2 } = this;
    const words = this.rateTxt.node;
    const fade = (opacity: number) => show.play(...[miboNode, words].map((part) => tween(part).to(0.2, { opacity })));
    words.active = true;
    await show.wait(0.6);
    await fade(0);
    // Outlasts the carrots. With 10 of them the last lands after 1.1 + 0.54 + 0.12 = 1.76 seconds,
    // and the racer starts to reappear after 0.6 + 0.2 + 1.2 = 2.
    await show.wait(0.06 * exp + 0.6);
    // Moved while both are transparent, so that the jump isn't seen.
    miboNode.x = ASIDE.mibo;
    words.x = ASIDE.words;
    // Makes room for 通关 above the percent.
    if (percent === 100) words.y -= 15;
    await fade(255);
    passTxt2.active = percent === 100;
  }

  private async dropCarrots(show: Timeline, count: number): Promise<void> {
    await show.wait(1.1);
    // Carrots start 0.06 seconds apart: the third waits 0.12 and lands at x = 58. The model is
    // hidden, so each copy has to be made active.
    const drops = Array.from({ length: count }, (_, index) => {
      const start = { active: true, x: CARROT_PITCH * index, y: 30, opacity: 0 };
      const carrot = this.carrotList.addChild(this.carrotNode.clone().set(start));
      return tween(carrot)
        .delay(0.06 * index)
        .to(0.12, { y: 0, opacity: 255 });
    });
    await show.play(...drops);
  }
}
