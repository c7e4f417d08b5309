/*
 * Lists the tracks on which the player's workers pull, with a button on each row to give the track
 * up and one to visit its ground. On opening it shows the idle count, waits for the server's list
 * and builds a row per track. The map from track to row is the shared state: a new list, the timer
 * and a confirmed withdrawal all take rows out through removeRow, which also keeps the empty-list
 * tip right. Giving up goes through a second dialog that receives this one as its observer, so the
 * row stays until confirmGiveUp runs.
 */
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { events, type Label, type Node, type Picture } from '#engine';
import { AnimalStatus, type TrackState } from '#messages/rally';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { openDialog, UiDialogCloseable } from '#ui/dialog';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { type GiveUpObserver, reportRally, resConfig, type SmallAwards } from '../../rally-res';
import { withdraw } from './withdraw';
import { WorkingRow } from './working-row';

const rally = MiboRallyNewManager.instance;

/** All tracks on which the player's workers pull, on any ground. */
export class DialogMiboRallyMyWorkers extends UiDialogCloseable<SmallAwards> implements GiveUpObserver {
  itemPrefabNode!: Node;
  itemContainerNode!: Node;
  idleAmountLabel!: Label;
  noInfoTip!: Node;
  atlasComp!: HeadAtlasDialogBase;
  private smallAwardSfArray: readonly Picture[] = [];
  /**
   * The key is the TrackState object itself, so only the instance that came in the list finds its
   * row; an equal copy would remove nothing.
   */
  private readonly trackNodeMap = new Map<TrackState, WorkingRow>();

  override async init({ smallAwardSfArray }: SmallAwards): Promise<void> {
    this.smallAwardSfArray = smallAwardSfArray;
    this.updateIdleAmount();
    const { ack } = await this.wait(rally.reqAllWorkingTracks());
    if (ack) this.onWorkingTracksInfoArrive(ack.trackStates);
  }

  updateIdleAmount(): void {
    const workers = rally.selfRallyPlayInfo?.animals ?? [];
    // With 5 workers of whom 2 are Free the label reads 2/5, and without play info 0/0.
    const idle = workers.filter(({ status }) => status === AnimalStatus.Free);
    this.idleAmountLabel.text = `${idle.length}/${workers.length}`;
  }

  onWorkingTracksInfoArrive(tracks: readonly TrackState[]): void {
    // An empty list passes even without ownerInfo, because it builds no rows and only shows the
    // tip.
    if (tracks.length > 0 && !rally.ownerInfo) {
      this.close();
      tell('数据不全');
      return;
    }
    // A Map allows the current key to be deleted during iteration; the remaining keys are still
    // visited.
    for (const track of this.trackNodeMap.keys()) this.removeRow(track);
    for (const track of tracks) {
      const node = this.itemContainerNode.addChild(this.itemPrefabNode.clone());
      node.active = true;
      const row = node.get(WorkingRow)!;
      row.show(track, this.smallAwardSfArray, this.atlasComp);
      row.giveUpBtn.onClick(() => this.onTouchGiveUpBtn(track), SECOND);
      row.visitBtn.onClick(() => this.onTouchVisitBtn(track), SECOND);
      this.trackNodeMap.set(track, row);
    }
    this.judgeShowNoInfoTip();
    this.updateIdleAmount();
  }

  reduceTime(): void {
    // The call refreshes the label and gives the seconds left in one go. A stalemate gives
    // infinity, so its row stays.
    for (const [track, row] of this.trackNodeMap) if (row.showTime(track) <= 0) this.removeRow(track);
  }

  onTouchGiveUpBtn(track: TrackState): void {
    openDialog(resConfig.giveUpPop, { track, giveUpObserver: this });
  }

  confirmGiveUp(track: TrackState): void {
    // The confirmation comes from another dialog, so this one may be closed by then. A track
    // without an owner makes withdraw give false and keeps its row.
    if (this.isValid && withdraw(track)) this.removeRow(track);
    reportRally({ mibo: 2 });
  }

  onTouchVisitBtn({ groundOwner: owner }: TrackState): void {
    if (owner && rally.currentDomains?.owner) {
      if (rally.isShown(owner.fid)) this.close();
      else events.emit(EMITKEY.SHOWTRANSITLAYER, () => this.goTo(owner.fid));
    }
    reportRally({ mibo: 3 });
  }

  protected override onLoad(): void {
    rally.event.workerStateUpdate.on(this.updateIdleAmount, this);
    this.schedule(this.reduceTime, 1);
  }

  private goTo(fid: string): void {
    // This runs as the callback of the transit layer, by which time the dialog may already be
    // gone.
    if (this.isValid) this.close();
    if (fid) void rally.reqDomainsInfo(fid, rally.roomId);
  }

  private removeRow(track: TrackState): void {
    this.trackNodeMap.get(track)?.node.destroy();
    this.trackNodeMap.delete(track);
    this.judgeShowNoInfoTip();
  }

  private judgeShowNoInfoTip(): void {
    this.noInfoTip.active = this.trackNodeMap.size === 0;
  }
}
