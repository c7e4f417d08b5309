/*
 * Draws a `TrackPreview` and keeps no numbers of its own. `init` places the item, deals the camps
 * out to the rows and remembers the row that is or would be the player's. The dialog then calls
 * the three update methods after each change, and they work out time and power anew from the track
 * passed in. Attack powers count as negative here, so adding both sides gives the net pull.
 */
import { Component, type Label, type Node, type Picture, type Sprite } from '#engine';
import { CampInfo, type TrackState } from '#messages/rally';
import { StopType } from '#rules/rally/track';
import type { MiboRallyBubbleDecoration } from '../../ground/parts/mibo-rally-bubble-decoration';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { chineseConfig } from '../../rally-texts';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { MiboRallyTrackInfoPlayer } from './mibo-rally-track-info-player';
import { playNormalScaleAni } from './swell';
import type { TrackPreview } from './track-preview';

const utils = MiboRallyNewUtils.instance;

/** How far both sides step back from a bowl. */
const BOWL_ROOM = 10;

/** The upper half of a track's dialog: the item, who pulls it how hard, and for how long. */
export class TrackField extends Component {
  defendContainer!: Node;
  attackContainer!: Node;
  idleNode!: Node;
  /** The item as it lies, and as it is pulled. */
  itemSpriteArray: Sprite[] = [];
  bubbleDecoration!: MiboRallyBubbleDecoration;
  yuanbaoCountLabel!: Label;
  /** The power of the defence, then that of the attack. */
  powerTextArray: Label[] = [];
  remainTimeNode!: Node;
  remainTimeLabel!: Label;
  private oneselfPlayer: MiboRallyTrackInfoPlayer | undefined;

  init({ currentTrack: track, isDefend, ownSide }: TrackPreview, pictures: readonly Picture[]): void {
    const isBig = utils.judgeIsTrackHasItem(track);
    this.defendContainer.y = isBig ? BOWL_ROOM : 0;
    this.attackContainer.y = isBig ? -BOWL_ROOM : 0;
    for (const [index, sprite] of this.itemSpriteArray.entries()) {
      sprite.picture = pictures[index] ?? null;
      sprite.node.scale = isBig ? 0.5 : 1;
    }
    this.bubbleDecoration.set(track.awardId);
    this.yuanbaoCountLabel.text = `x${track.exchangeCnt}`;

    for (const { rows, camps, isDefense } of this.sides(track)) {
      for (const [index, row] of rows.entries()) {
        row.init({ playerInfo: camps[index], isShow: index < camps.length, isDefense });
      }
    }
    const camp = utils.getSelfCampInTrack(ownSide);
    // A camp of the player's has its row already. Otherwise the next row is set aside, because
    // `TrackPreview.add` puts a new camp at the end: with one other camp on the side, that is row
    // 1. On a side with no row left the result is undefined.
    this.oneselfPlayer = this.rowsOf(isDefend)[camp ? ownSide.indexOf(camp) : ownSide.length];
    if (camp) return;
    const playerInfo = new CampInfo({ playerInfo: MiboRallyNewManager.instance.ownerInfo });
    // The head is filled in now, but the row stays hidden until a worker is sent.
    this.oneselfPlayer?.init({ playerInfo, isShow: false, isDefense: isDefend });
  }

  /** Shows how long the previewed pull would take from now. It doesn't count down. */
  updateRemainTime({ defendCamps, attackCamps, goalPoint, currPoint }: TrackState): void {
    const defence = utils.calcCampPower(defendCamps);
    const attack = utils.calcCampPower(attackCamps);
    // `floor` rounds down on both sides of zero, so 0.5 becomes 0 and -0.5 becomes -1.
    const net = Math.floor(defence + attack);
    const node = this.remainTimeNode;
    // The board is hidden if nobody pulls; a draw between two pulling sides still shows, with the
    // stop sign.
    node.active = net !== 0 || (defence !== 0 && attack !== 0);
    node.find('pic/self')!.active = net > 0;
    node.find('pic/enemy')!.active = net < 0;
    node.find('time-tip/clock')!.active = net !== 0;
    node.find('time-tip/icon-stop')!.active = net === 0;
    if (net === 0) {
      this.remainTimeLabel.text = chineseConfig.stop;
      return;
    }
    // The goal takes the sign of the net pull. With a goal of 100 and the item at 20, a net of 4
    // gives (100 - 20) / 4 = 20, and a net of -4 gives (-100 - 20) / -4 = 30. A net of 0 has
    // returned above, so nothing is divided by it.
    this.remainTimeLabel.text = utils.formatRemainTime((Math.sign(net) * Math.abs(goalPoint) - currPoint) / net);
    playNormalScaleAni(node);
  }

  updatePlayersInfo({ serialIds: { length }, isPrimaryBattle }: TrackPreview): void {
    // `isPrimaryBattle` is fixed when the preview begins, so trying out workers doesn't switch the
    // item between lying and pulled.
    this.idleNode.active = !isPrimaryBattle;
    this.itemSpriteArray[1]!.node.active = isPrimaryBattle;
    const row = this.oneselfPlayer;
    if (!row) return;
    if (length === 0) {
      row.node.active = false;
      return;
    }
    row.showPlayer();
    row.updateWorkerAmountLabel(length);
    playNormalScaleAni(row.miboAmountLabel.node);
  }

  updatePowerText(track: TrackState): void {
    const isEqual = utils.getStopType(track) === StopType.Equal;
    for (const [index, { rows, camps }] of this.sides(track).entries()) {
      const label = this.powerTextArray[index]!;
      // The sign goes before the rounding, so that -12.5 shows as 12; floored first it would show
      // as 13.
      const power = Math.floor(Math.abs(utils.calcCampPower(camps)));
      label.text = `${power}`;
      if (power) playNormalScaleAni(label.node);
      for (const row of rows) {
        if (isEqual) row.playStop(utils.calcCampPotionCnt(camps) > 0);
        else row.playAnim();
      }
    }
  }

  private sides({ defendCamps, attackCamps }: TrackState) {
    return [
      { isDefense: true, camps: defendCamps, rows: this.rowsOf(true) },
      { isDefense: false, camps: attackCamps, rows: this.rowsOf(false) },
    ];
  }

  private rowsOf(isDefense: boolean): MiboRallyTrackInfoPlayer[] {
    const { children } = isDefense ? this.defendContainer : this.attackContainer;
    return children.map((row) => row.get(MiboRallyTrackInfoPlayer)!);
  }
}
