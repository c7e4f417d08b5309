/*
 * Builds the row of one track and fills it with the two sides of the pull. The function workingRow
 * makes the fixed parts around a common middle and hands them to the component; show then adds the
 * workers and sets rope, arrow, item and names for one track. Only the time changes afterwards,
 * which is why showTime can be called alone. Since show adds worker nodes and removes none, it is
 * called once per row.
 */
import { formatSize } from '#core/text/str-utils';
import { DateManager } from '#core/time/date-manager';
import { Component, type Label, Node, type Picture, type Sprite } from '#engine';
import type { CampInfo, TrackState } from '#messages/rally';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import { button, pill, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { type MiboRallyNameBg, nameBg } from '../../ground/parts/mibo-rally-name-bg';
import { chineseConfig } from '../../rally-texts';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { drawn, plank } from '../frames';
import { itemPlace, showItem } from '../item-picture';

const utils = MiboRallyNewUtils.instance;

/** The defence pulls to the left, the attack to the right. */
const ends = {
  defend: { x: -150, arrowX: -225, facing: -1 },
  attack: { x: 40.8, arrowX: 114, facing: 1 },
};
/**
 * (-150 + 40.8) / 2 = -54.6, where the item lies and the two halves of the rope meet.
 */
const MIDDLE = (ends.defend.x + ends.attack.x) / 2;
const ROPE_Y = -8;

type End = keyof typeof ends;

/** A track on which the player's workers pull, as it was when the list came. */
export class WorkingRow extends Component {
  nameBoard!: MiboRallyNameBg;
  time!: Label;
  itemPic!: Sprite;
  arrow!: Node;
  noBattleSeat!: Node;
  giveUpBtn!: UiButton;
  visitBtn!: UiButton;

  show(track: TrackState, pictures: readonly Picture[], heads: HeadAtlasDialogBase): void {
    const { groundOwner: owner } = track;
    const isDefend = utils.judgeIsSelfInCamp(track);
    this.nameBoard.init(owner, isDefend ? '俺' : utils.formatNickname(owner));
    heads.setAvatar(this.nameBoard.headNode!, owner?.avatar ?? '');
    this.showTime(track);
    showItem(this.itemPic, pictures, track.awardId);

    const camps = { defend: track.defendCamps, attack: track.attackCamps };
    // The player's own side is drawn in any case; the other one only if it has workers. Sides keep
    // their places, so an attacking player stands on the right.
    const [own, other]: [End, End] = isDefend ? ['defend', 'attack'] : ['attack', 'defend'];
    const isFought = utils.calcCampWorkerCnt(camps[other]) > 0;
    this.addSide(own, camps[own]);
    if (isFought) this.addSide(other, camps[other]);
    // The names of the halves don't follow the player: rope-self is the right half, which belongs
    // to the attack, and rope-enemy the left. Only the half of the other side is switched here.
    this.node.find(`rope-${other === 'attack' ? 'self' : 'enemy'}`)!.active = isFought;
    // The text for a missing opponent stands where that side's worker would be, at 40.8 for the
    // attack or -150 for the defence.
    this.noBattleSeat.set({ active: !isFought, x: ends[other].x });

    // A power of exactly 0 counts for the attack. With a power of 3 the defence leads, and the
    // arrow goes to x -225 with scaleX -1.
    const leader = utils.calcTrackPower(track) > 0 ? 'defend' : 'attack';
    this.arrow.set({
      active: !utils.isBothStop(track),
      x: ends[leader].arrowX,
      scaleX: ends[leader].facing,
    });
    // The coral arrow is a child of the mint one and shows when the other side leads, so it moves
    // and turns with its parent.
    this.arrow.find('enemy')!.active = leader === other;
  }

  /** Shows the time left, and returns it in seconds. In a stalemate it is infinite. */
  showTime(track: TrackState): number {
    const isStuck = utils.isBothStop(track);
    // A finishTs of 1000 at server second 940 leaves 60. Once the finish has passed the result is
    // negative, and callers must compare with <= 0.
    const left = track.finishTs - DateManager.instance.serverSeconds;
    this.time.text = isStuck ? chineseConfig.stop : utils.formatRemainTime(left);
    return isStuck ? Number.POSITIVE_INFINITY : left;
  }

  private addSide(end: End, camps: readonly CampInfo[]): void {
    const { x, facing } = ends[end];
    const node = this.node.addChild(new Node({ name: 'worker', x, y: ROPE_Y }));
    // One figure stands for the whole side. It bears the player's name if they have a camp there,
    // else that of the first camp; an empty list leaves playerInfo undefined.
    const { playerInfo } = utils.getSelfCampInTrack(camps) ?? camps[0] ?? {};
    // The defence is mirrored and turned by 10 degrees, the attack unmirrored and turned by -10,
    // so the two lean in opposite directions.
    drawn(node, `worker-${end}`, { name: 'pic', y: 12, scaleX: facing, angle: -10 * facing });
    const name = formatSize(utils.formatNickname(playerInfo), 7);
    text(node, name, texts.mark, { name: 'nickname', y: -68, width: 182, height: 36, overflow: 'name' });
    text(node, `x${utils.calcCampWorkerCnt(camps)}`, texts.label, { name: 'amount', x: 46 * facing, y: -34 });
  }
}

export function workingRow(parent: Node): Node {
  // The row starts inactive because it serves as a template; whoever clones it must switch the
  // clone on.
  const node = plank(parent, 600, 232, { name: 'row', active: false });
  const tip = pill(node, '', { name: 'time-tip', x: 186, y: 74, width: 190, height: 56, style: texts.note });
  tip.label.node.set({ name: 'time', x: 18 });
  drawn(tip.node, 'clock', { x: -66 });
  // The rope's left half is the defenders', and its right half the raiders'.
  const half = { x: MIDDLE, y: ROPE_Y, width: ends.attack.x - MIDDLE };
  // Each half is 40.8 + 54.6 = 95.4 wide. Anchor 0 lets this one grow to the right from the
  // middle, and anchor 1 lets the next grow to the left.
  drawn(node, 'rope', { name: 'rope-self', ...half, anchorX: 0 });
  drawn(node, 'rope', { name: 'rope-enemy', ...half, anchorX: 1 });
  const arrow = drawn(node, 'arrow-mint', { name: 'arrow', y: ROPE_Y + 14 });
  drawn(arrow, 'arrow-coral', { name: 'enemy' });
  // There is no x here, because show sets it to the side that is missing.
  const seat = { name: 'no-battle-seat', y: ROPE_Y };
  return node.add(WorkingRow, {
    nameBoard: nameBg(node, {}, { x: -280, y: 76 }),
    time: tip.label,
    itemPic: itemPlace(node, { name: 'item-pic', x: MIDDLE, y: ROPE_Y }),
    arrow,
    noBattleSeat: text(node, '没有对手', faded(texts.mark), seat).node,
    visitBtn: button(node, '前往', { name: 'visit-btn', size: 'small', paint: 'mint', x: 216, y: 8, width: 130 })
      .button,
    giveUpBtn: button(node, '放弃', { name: 'give-up-btn', size: 'small', paint: 'white', x: 216, y: -66, width: 130 })
      .button,
  }).node;
}
