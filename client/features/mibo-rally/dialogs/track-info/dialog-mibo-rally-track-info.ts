/*
 * Drives the dialog on a `TrackPreview`, a copy of the track that taps on plus, minus and the
 * tiles change. After each change `updateAll` redraws the field, the tiles and the buttons from
 * that copy. The live record is kept beside it, and confirming, giving up and asking for help
 * first check there that the same pull still goes on. `init` must have set the preview before the
 * handlers run, since they read it.
 */
import { isNativeApp } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { assets, type Label, type Node, type Playing, Sprite, tween } from '#engine';
import { AnimalStatus, type TrackState } from '#messages/rally';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { type GiveUpObserver, resConfig, type TrackInfoData } from '../../rally-res';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { withdraw } from '../workers/withdraw';
import type { TrackField } from './track-field';
import { TrackPreview } from './track-preview';
import type { WorkerTiles } from './worker-tiles';

const rally = MiboRallyNewManager.instance;
const utils = MiboRallyNewUtils.instance;

/** How far the block of buttons is above the crate's lower edge. */
const FOOT = 182;

/** Lets the player try out how many workers pull a track. The server hears only what is confirmed. */
export class DialogMiboRallyTrackInfo extends UiDialogCloseable<TrackInfoData> implements GiveUpObserver {
  body!: Node;
  titleLabel!: Label;
  field!: TrackField;
  tiles!: WorkerTiles;
  battleWorkerAmountLabel!: Label;
  subWorkerBtn!: UiButton;
  addWorkerBtn!: UiButton;
  idleBtnContainerNode!: Node;
  battleBtnContainerNode!: Node;
  cancelBtn!: UiButton;
  giveUpBtn!: UiButton;
  helpBtn!: UiButton;
  /** The button for players who join, and the one for players who pull there already. */
  confirmBtnArray: UiButton[] = [];
  /** The record of the track on the ground, which goes on changing. */
  private sourceTrack!: TrackState;
  private preview!: TrackPreview;
  private beckoning: Playing | null = null;

  /**
   * Without the player's ground, or when the player can't take part, the dialog closes silently; a
   * track or ground without an owner closes it with a message. The preview comes before the title,
   * the field and the tiles, as they all read it.
   */
  override init({ trackData, itemSfArray }: TrackInfoData): void {
    const own = rally.selfRallyPlayInfo;
    if (!own?.groundState) {
      this.close();
      return;
    }
    if (!trackData.groundOwner || !own.groundState.owner) {
      this.refuse('赛道数据不全');
      return;
    }
    this.sourceTrack = trackData;
    const preview = new TrackPreview(trackData, own.animals);
    this.preview = preview;
    if (!preview.canTakePart) {
      this.close();
      return;
    }
    this.titleLabel.text = this.itemName;
    this.field.init(preview, itemSfArray);
    this.buildTiles();
    this.idleBtnContainerNode.active = !preview.isSelfPrimaryBattle;
    this.battleBtnContainerNode.active = preview.isSelfPrimaryBattle;
    this.stopBeckoning();
    const { node } = this.addWorkerBtn;
    this.beckoning = tween(node)
      .forever(tween(node).to(0.2, { scale: 1.25 }).to(0.2, { scale: 1 }))
      .start();
    this.updateAll();
  }

  onTouchAddWorkerBtn(): void {
    this.stopBeckoning();
    // `add` makes a camp for the player even when no worker is free to fill it, so this stops
    // first when every worker pulls elsewhere.
    if (this.preview.sumCanBattleAmount === 0 || !this.preview.canTakePart) return;
    this.preview.add();
    this.updateAll();
  }

  onTouchSubWorkerBtn(): void {
    if (this.preview.remove()) this.updateAll();
  }

  /**
   * The index fits the order of the tiles, which follows the sorted workers. A tap on a free tile
   * sends the first free worker, and a tap on one at this track takes off the last that came,
   * whichever tile was hit.
   */
  onTouchWorkerItem(index: number): void {
    const { currentSelfWorkerArray, currentTrack: track } = this.preview;
    // The status is taken before any change. Otherwise a free worker sent by the first check could
    // count as working in the next ones and be taken off again in the same tap.
    const { status, atWhoseGround, atWhichTrack } = currentSelfWorkerArray[index]!;
    if (status === AnimalStatus.Free) this.onTouchAddWorkerBtn();
    if (status !== AnimalStatus.Working) return;
    if (atWhoseGround === track.groundOwner?.fid && atWhichTrack === track.idx) this.onTouchSubWorkerBtn();
    else tell('小咪波忙碌中！');
  }

  /**
   * With a minimum of 5, three workers get a hint and the dialog stays open. With none, button 0
   * asks for workers, while button 1 takes it as giving up.
   */
  onTouchConfirmBtn(index: number): void {
    const { serialIds, canTakePart, isChanged, currentTrack: track } = this.preview;
    const { limitCntMin, itemName } = this;
    if (this.leaveIfOver()) return;
    if (!canTakePart) this.refuse('该物品您无法参与！！！');
    else if (serialIds.length === 0 && index === 0) tell('请增加上阵小咪波!');
    else if (serialIds.length === 0) this.ontouchGiveUpBtn();
    else if (serialIds.length < limitCntMin) tell(`拉取${itemName}，需要至少派遣${limitCntMin}只小咪波！`);
    else {
      this.close();
      // The server gets the full list of the player's workers for the track, not the difference.
      if (isChanged) rally.reqBattleItem(track.idx, track.groundOwner!.fid, serialIds);
      else Log.Warn('并没有修改员工数量');
    }
  }

  onTouchCancelBtn(): void {
    this.close();
  }

  ontouchGiveUpBtn(): void {
    const data = { track: this.preview.currentTrack, giveUpObserver: this };
    if (!this.leaveIfOver()) openDialog(resConfig.giveUpPop, data);
  }

  confirmGiveUp(track: TrackState): void {
    // The question may be answered after this dialog has closed or the pull has ended, so both are
    // checked again.
    if (!this.isValid || this.leaveIfOver()) return;
    withdraw(track);
    this.close();
  }

  onTouchHelpBtn(): void {
    // The live record goes out, so workers who are only tried out aren't part of it.
    if (!this.leaveIfOver()) rally.reqShareHelp(this.sourceTrack);
  }

  protected override onLoad(): void {
    this.addWorkerBtn.onClickStart = () => this.stopBeckoning();
    this.addWorkerBtn.onClick(() => this.onTouchAddWorkerBtn());
    this.subWorkerBtn.onClick(() => this.onTouchSubWorkerBtn());
    this.cancelBtn.onClick(() => this.onTouchCancelBtn(), SECOND);
    this.giveUpBtn.onClick(() => this.ontouchGiveUpBtn(), SECOND);
    this.helpBtn.onClick(() => this.onTouchHelpBtn(), SECOND);
    this.helpBtn.node.active = !isNativeApp();
    for (const [index, button] of this.confirmBtnArray.entries()) {
      button.onClick(() => this.onTouchConfirmBtn(index), SECOND);
    }
  }

  private get itemName(): string {
    return utils.getAwardNameOfId(this.preview.currentTrack.awardId);
  }

  private get limitCntMin(): number {
    return utils.getAwardLimitCntMin(this.preview.currentTrack.awardId);
  }

  /** Closes the dialog if the pull is over. The track may be empty by then, or hold another item. */
  private leaveIfOver(): boolean {
    const { sourceTrack: track, preview } = this;
    const isGone = track.serialId !== preview.currentTrack.serialId || !track.awardId;
    const isOver = isGone || utils.judgeIsTrackFinish(track);
    if (isOver) this.refuse('物品已拉取完成！');
    return isOver;
  }

  private buildTiles(): void {
    const { tiles, body, preview } = this;
    const figure = assets.picture(`mibo-rally/dialog/worker-${preview.isDefend ? 'defend' : 'attack'}`);
    // The template gets its picture before `build`, as the tiles are clones of it. `build` also
    // moves the buttons, so the height is worked out last: one row of tiles puts them at -364,
    // which gives `body.y` + 364 + 182, or `body.y` + 546.
    tiles.workerNode.find('pic')!.get(Sprite)!.picture = figure;
    tiles.build(preview.currentSelfWorkerArray.length, (index) => this.onTouchWorkerItem(index));
    body.height = body.y - tiles.btnsContainerNode.y + FOOT;
  }

  private updateAll(): void {
    const { preview, field } = this;
    this.updateWorkersState();
    field.updateRemainTime(preview.currentTrack);
    field.updatePlayersInfo(preview);
    field.updatePowerText(preview.currentTrack);
    this.updateOptionBtns();
  }

  private updateWorkersState(): void {
    const { preview } = this;
    this.tiles.show(preview.currentSelfWorkerArray.map((worker) => preview.postOf(worker)));
    this.battleWorkerAmountLabel.text = `${preview.sumAlreadyBattleAmount}/${preview.sumCanBattleAmount}`;
  }

  private updateOptionBtns(): void {
    const { serialIds, firstFree, isBattle } = this.preview;
    // This only dims the button for joining: with a minimum of 5, four workers give 128 and five
    // give 255. It doesn't turn the button off, and `onTouchConfirmBtn` says what is lacking.
    this.confirmBtnArray[0]!.node.opacity = isBattle && serialIds.length >= this.limitCntMin ? 255 : 128;
    this.subWorkerBtn.node.find('mask-btn')!.active = serialIds.length === 0;
    this.addWorkerBtn.node.find('mask-btn')!.active = !firstFree;
    if (!firstFree) this.stopBeckoning();
  }

  private stopBeckoning(): void {
    this.beckoning?.stop();
    // The tween may stop halfway, at up to 1.25, so the scale is set back by hand.
    this.addWorkerBtn.node.scale = 1;
  }

  private refuse(why: string): void {
    this.close();
    tell(why);
  }
}
