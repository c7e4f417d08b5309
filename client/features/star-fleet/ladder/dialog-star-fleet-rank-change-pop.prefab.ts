/*
 * Plays the fleet's change of segment as a chain of trophy animations, then offers the button that
 * closes it. `init` sets the title, and `animAfter` starts `change`, which loads the segments'
 * names and steps from the old level to the new one. Each step waits for the effect to finish,
 * while a frame event of the trophy swaps picture and name midway through `showLevel`.
 */
import { BoneFollower, type Label, Node, prefab, tween } from '#engine';
import { SEGMENT_NAMES, type StarFleetSegmentConfig } from '#schema/star-fleet';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialog } from '#ui/dialog';
import { button, ribbon, veil } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import type { Spine } from '#ui/mascot/spine';
import { texts } from '#ui/theme';
import type { RankChangeData } from '../dialogs';
import { figure } from '../race/parts';
import { StarFleetRankDataManager } from '../rank-data-manager';

const TITLES = ['段位下降', '段位不变', '段位提升'];

/** Turns the trophy of the fleet's last segment into that of its next one, a segment at a time. */
class DialogStarFleetRankChangePop extends UiDialog<RankChangeData> {
  titleLabel!: Label;
  effectSpine!: Spine;
  trophySpine!: Spine;
  trophy!: Node;
  namePlate!: Node;
  nameLabel!: Label;
  closeBtn!: UiButton;

  private segments: readonly StarFleetSegmentConfig[] = [];

  override init({ rank, nextRank }: RankChangeData): void {
    // The sign of the change picks the title: from 3 to 2 it is -1, so index 0; no change gives 1,
    // and a rise gives 2.
    this.titleLabel.text = TITLES[Math.sign(nextRank - rank) + 1]!;
    this.closeBtn.onClick(() => this.close(), SECOND);
  }

  override animAfter({ rank, nextRank }: RankChangeData): void {
    void this.change(rank, nextRank);
  }

  private async change(from: number, to: number): Promise<void> {
    const { effectSpine, trophySpine, closeBtn } = this;
    const springy = { easing: 'backOut' } as const;
    // Without the table the show goes on, but `showLevel` then names every level after the first
    // entry of `SEGMENT_NAMES`.
    this.segments = (await this.wait(StarFleetRankDataManager.instance.getSegmentConfigs())) ?? [];
    effectSpine.node.active = trophySpine.node.active = true;
    let level = from;
    this.showLevel(level);
    // Going from 2 to 4 plays twice, for 3 and 4. With equal levels the body still runs once,
    // adding 0, so the trophy plays without changing. The levels must be a whole number of steps
    // apart, or the loop would never meet `to`.
    do {
      level += Math.sign(to - from);
      trophySpine.setFrameEventCb('riseup', () => this.showLevel(level));
      tween(this.namePlate).set({ scaleX: 0 }).to(0.3, { scaleX: 1 }, springy).start();
      trophySpine.play('trophy');
      await effectSpine.play('eff');
    } while (level !== to);
    // If the trophy's figure couldn't load, no `riseup` event has shown the level.
    this.showLevel(to);
    closeBtn.node.set({ active: true, scale: 0 });
    tween(closeBtn.node).to(0.2, { scale: 1 }, springy).start();
  }

  private showLevel(level: number): void {
    const name = this.segments.find(({ rankLevel }) => rankLevel === level)?.rankName ?? SEGMENT_NAMES[0];
    this.nameLabel.text = `${name}段位`;
    void showPicture(this.trophy, `star-fleet/rank-ladder/icon-big/trophy${level}`);
  }
}

export default prefab(() => {
  const node = new Node('dialog-star-fleet-rank-change');
  // Two veils, because the race still shows too much through one.
  veil(node);
  veil(node);
  const popNode = node.addChild(new Node('show'));
  const effectSpine = figure(popNode, 'rise', { y: 70, active: false });
  const trophySpine = figure(popNode, 'trophy', { y: -120, active: false });
  // The picture hangs below a node that follows the bone `cup`, so it moves with the animation.
  const cup = trophySpine.node.addChild(new Node('cup')).add(BoneFollower, { bone: 'cup' }).node;
  const plate = ribbon(popNode, '', { name: 'segment', y: -276, width: 340, height: 104, scaleX: 0 });
  return node.add(DialogStarFleetRankChangePop, {
    popNode,
    effectSpine,
    trophySpine,
    trophy: cup.addChild(new Node({ name: 'picture', y: -14, width: 400, height: 420, anchorY: 0 })),
    titleLabel: ribbon(popNode, '', { paint: 'sun', style: texts.sign, y: 440, width: 460, height: 140 }).label,
    namePlate: plate.node,
    nameLabel: plate.label,
    closeBtn: button(popNode, '确定', { y: -440, active: false }).button,
  }).node;
}, 'fleet-trophies');
