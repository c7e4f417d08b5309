/*
 * Scales the track's content up around one ship, lays a crew panel over it, and later plays the
 * same tween back to normal. The panel doubles as the state: while it exists the view counts as
 * zoomed, and a flag turns away requests that come while the tween runs. Zooming in holds the
 * camera and hides the other ships. Zooming out ends in the same reset that the race calls when
 * new points arrive.
 */
import { Component, type Node, stopTweens, tween } from '#engine';
import type { RaceTrack } from '#live/guild-race/race-track';
import { StarFleetDetailPanel } from '../ships/detail-panel';
import type { StarFleetRankRaceFleetPerformer } from '../ships/performer';

const SECONDS = 1;
/** By how much the track grows, and how large the ship is shown. */
const SCALE_RATE = 2.5;
const DETAIL_SCALE = SCALE_RATE / 2;

/** Zooms into one small ship of the highest segment, until its crew is seen, and out again. */
export class StarFleetDetailZoom extends Component {
  camera!: RaceTrack;
  scalableContainer!: Node;
  fleetDetailContainer!: Node;
  hideDetailMask!: Node;
  /** All fleets of the room. */
  performers: readonly StarFleetRankRaceFleetPerformer[] = [];

  private detailPanel: StarFleetDetailPanel | null = null;
  private isScaleProcess = false;

  changeFleetDetailState(show: boolean, performer?: StarFleetRankRaceFleetPerformer): void {
    if (this.isScaleProcess) return;
    if (!show || !performer) this.moveBackwardPerformerDetail();
    else if (!this.detailPanel) this.showFleetDetailPanel(performer);
  }

  /** Undoes the zoom at once, without an animation. */
  reset(): void {
    if (!this.detailPanel) return;
    // A tween that is still running would overwrite the values set next, so it stops first.
    stopTweens(this.scalableContainer);
    this.scalableContainer.set({ scale: 1, x: 0, y: 0 });
    this.detailPanel.node.destroy();
    this.detailPanel = null;
    this.hideDetailMask.active = this.camera.isHeld = this.isScaleProcess = false;
    for (const each of this.performers) {
      each.showSelf();
      each.showRankCard();
    }
  }

  protected override onLoad(): void {
    this.hideDetailMask.on('touchstart', () => this.changeFleetDetailState(false), this);
  }

  private showFleetDetailPanel(performer: StarFleetRankRaceFleetPerformer): void {
    const { camera } = this;
    this.hideDetailMask.active = camera.isHeld = true;
    // The target below is computed from the track's present x, so a glide that went on would carry
    // the ship out of the middle.
    stopTweens(camera.track);
    for (const each of this.performers) {
      each.hideRankCard();
      if (each !== performer) each.hideSelf(0);
    }
    // The container lies in the track, so a point p shows at p * 2.5 + x + track.x. With the
    // ship's centre at 400 and the track at -300, x is -1000 + 300 = -700, and the ship lands at
    // 0.
    const x = -performer.getFleetCenterPosX() * SCALE_RATE - camera.track.x;
    this.zoom({ scale: SCALE_RATE, x, y: -performer.node.y * SCALE_RATE }, () => {
      this.isScaleProcess = false;
    });
    this.detailPanel = StarFleetDetailPanel.under(this.fleetDetailContainer);
    this.detailPanel.setDetailInfo(performer);
    this.detailPanel.focusScaleTween(DETAIL_SCALE, SECONDS);
  }

  private moveBackwardPerformerDetail(): void {
    if (!this.detailPanel) return;
    this.detailPanel.unFocusScaleTween(1 / DETAIL_SCALE, SECONDS);
    this.zoom({ scale: 1, x: 0, y: 0 }, () => this.reset());
  }

  private zoom(to: { scale: number; x: number; y: number }, done: () => void): void {
    this.isScaleProcess = true;
    tween(this.scalableContainer).to(SECONDS, to, { easing: 'quintInOut' }).call(done).start();
  }
}
