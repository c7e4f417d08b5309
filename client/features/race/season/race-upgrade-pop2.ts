/*
 * Plays a rise in rank from `lastId` to `curId`. `init` shows the old rank at rest, `animAfter`
 * starts `rise`, and `rise` runs `upSegment` for each step that has a row, one after another. The
 * movements, waits and sounds of the show go through one `Timeline`, so a tap on the backdrop can
 * skip it as a whole. Button, backdrop and a rise by no step all end in `close`, which calls
 * `callBack` first.
 */
import { Log } from '#core/log';
import { Audio } from '#core/sound/audio';
import { type Label, type Node, Timeline, tween } from '#engine';
import type { RaceRankCfg } from '#schema/race';
import { type UiButton, UiDialog } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { popIn } from '#ui/motion';
import type { Light } from '#ui/reward/light';
import type { RaceUpgradeData } from '../dialogs';
import { RaceDataManager } from '../race-data-manager';
import { isTopDivision } from '../race-seasons';
import type { Division } from './division';
import { RankStarAni } from './star-box';

export enum RankUpAni {
  Bronze = 'Ani1',
  BronzeToSilver = 'Ani2',
  Silver = 'Ani3',
  SilverToGold = 'Ani4',
  Gold = 'Ani5',
  GoldToDiamond = 'Ani6',
  Diamond = 'Ani7',
  DiamondToKing = 'Ani8',
  King = 'Ani9',
  KingToGodWar = 'Ani10',
  GodWar = 'Ani11',
}

/** For each animation of `RankUpAni` but the last: the highest step for which it is played. */
const lastSteps = [3, 4, 7, 8, 13, 14, 25, 26, 45, 46];
/**
 * Counts the entries below `step` and takes that as the index into the enum, so both lists must
 * keep the same order. Step 4 has one smaller entry (3) and gives `Ani2`; step 47 is above all ten
 * and gives `Ani11`.
 */
const moveTo = (step: number): RankUpAni => Object.values(RankUpAni)[lastSteps.filter((last) => last < step).length]!;

export const TROPHY_SCALE = 1.5;
const sound = (name: string): void => Audio.playAudioMusic(`audio/sound/${name}.mp3`);

/** The player rises on the ladder, step by step. */
export class RaceUpgradePop2 extends UiDialog<RaceUpgradeData> {
  mask!: Node;
  skipTip!: Node;
  titleNode!: Node;
  light!: Light;
  /** Shown in place of the division's own trophy, which can't move. */
  trophy!: Spine;
  division!: Division;
  /** A copy of the top division's star count. It flies off when the count has landed. */
  echo!: Label;
  okBtn!: UiButton;

  private timeline: Timeline | undefined;
  private callBack: (() => void) | undefined;

  override init({ lastId = 1, callBack }: RaceUpgradeData = {}): void {
    // The default above replaces only undefined, so a `lastId` of 0 is turned into step 1 here.
    const row = RaceDataManager.instance.getOnceRankCfg(lastId || 1);
    this.callBack = callBack;
    if (row) this.division.show(row);
    void this.trophy.loadSpine('race/rank-up');
    this.trophy.play(moveTo(lastId)).finish();
  }

  override animAfter({ lastId = 1, curId = 1 }: RaceUpgradeData = {}): void {
    if (lastId >= curId) this.close();
    else void this.rise(lastId, curId);
  }

  override close(): void {
    this.callBack?.();
    super.close();
  }

  protected override onLoad(): void {
    this.okBtn.onClick(() => this.close());
    // The first tap skips and a later one closes. Before `rise` has made the timeline, a tap does
    // nothing.
    this.mask.on('touchend', () => (this.timeline?.isSkipped ? this.close() : this.timeline?.skip()), this);
  }

  private async rise(lastId: number, curId: number): Promise<void> {
    const show = new Timeline(this);
    this.timeline = show;
    // The sound waits for the animation's own frame event, and goes through `cue` so that a
    // skipped show stays silent.
    for (const name of ['Rise', 'Star']) this.trophy.setFrameEventCb(name, () => show.cue(() => sound(name)));
    void show.play(tween(this.titleNode).to(0.2, { scaleX: 1 }, { easing: 'backOut' }));
    for (let step = lastId + 1; step <= curId; step++) {
      const row = RaceDataManager.instance.getOnceRankCfg(step);
      if (row) await this.upSegment(show, row);
      else Log.Error(`段位表查找失败: ${step}`);
    }
    this.skipTip.active = false;
    await show.play(popIn(this.okBtn.node, { seconds: 0.2 }));
  }

  private async upSegment(show: Timeline, to: RaceRankCfg): Promise<void> {
    void show.play(this.trophy.play(moveTo(to.rankLevel)));
    await show.wait(16 / 60);
    // Must come before the change below: it puts the new rank in place, and `lightUp` then
    // animates the stars that it returns.
    const stars = this.division.show(to);
    show.cue(() => this.light.shine());
    const burst = tween(this.light.node).set({ scale: 0 }).to(0.1, { scale: 1.33 }).to(0.2, { scale: 1 });
    const change = isTopDivision(to) ? this.textAnim(show) : lightUp(show, stars, to.level);
    await Promise.all([change, show.play(burst), show.wait(2)]);
  }

  /** The count of stars falls onto its place. */
  private async textAnim(show: Timeline): Promise<void> {
    const { countLabel } = this.division.starBox;
    const { echo } = this;
    // The echo of the step before ends 2.3 s after that step's fall began, while this one can
    // begin after 2 + 16/60, about 2.27 s.
    echo.node.active = false;
    const fall = tween(countLabel.node).set({ scale: 20, opacity: 0 }).delay(1).set({ opacity: 255 });
    await show.play(fall.to(0.3, { scale: 1 }));
    show.cue(() => sound('Open2'));
    echo.text = countLabel.text;
    echo.node.set({ active: true, scale: 1, opacity: 255 });
    void show.play(
      tween(this.trophy.node).to(0.05, { scale: 1.4 }).to(0.05, { scale: TROPHY_SCALE }),
      tween(echo.node).to(1, { scale: 10, opacity: 0 }, { easing: 'cubicOut' }),
    );
  }
}

/** Lights one more star. Before the first one, all stars of the new division appear one after another. */
async function lightUp(show: Timeline, stars: readonly Spine[], lit: number): Promise<void> {
  const comes = async (star: Spine, index: number): Promise<void> => {
    // With `lit` 1, star 0 appears and then lights up, while stars 1 and 2 follow unlit after 0.1
    // and 0.2 s. With `lit` 3, only the star at index 2 plays.
    if (lit === 1) {
      star.node.opacity = 0;
      await show.wait(0.1 * index);
      star.node.opacity = 255;
      await show.play(star.play(RankStarAni.Star0));
    }
    if (index === lit - 1) await show.play(star.play(RankStarAni.Star));
  };
  await Promise.all(stars.map(comes));
}
