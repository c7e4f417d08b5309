import { Log } from '#core/log';
import { Align, Component, type Node, type Picture, stopTweens, tween } from '#engine';
import { TRACKS } from '#rules/rally/track';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { playSound, stopSound } from '../sounds';
import type { MiboRallyBattleItem } from '../track/mibo-rally-battle-item';
import { track } from '../track/track';
import { battleItemMinY } from '../track/track-measures';
import type { MiboRallyRefreshAni } from './mibo-rally-refresh-ani';

const rally = MiboRallyNewManager.instance;

/** The shown ground's five tracks, the tractor that sows them, and the slide to another ground. */
export class RallyField extends Component {
  sceneContentNode!: Node;
  battleItemContainerNode!: Node;
  refreshAniComp!: MiboRallyRefreshAni;
  currentTrackItemArray: MiboRallyBattleItem[] = [];

  /** An empty copy of the scene. It slides in, and is shown until the next ground is here. */
  private nextSceneNode!: Node;
  /** The tracks that wait for the tractor. */
  private readonly unsown = new Set<number>();

  /** Builds the tracks. The screen's layout must be final before that. */
  build(small: readonly Picture[], big: readonly Picture[], heads: HeadAtlasDialogBase, mushroomButton: Node): void {
    const { sceneContentNode: scene, battleItemContainerNode: container } = this;
    const next = scene.clone();
    next.get(Align)?.destroy();
    next.set({ name: 'next-content', active: false });
    this.nextSceneNode = scene.parent!.addChild(next);
    next.siblingIndex = scene.siblingIndex + 1;
    this.currentTrackItemArray = Array.from({ length: TRACKS }, (_, idx) => {
      const widget = track(container, idx);
      widget.setBaseData(small, big, heads, mushroomButton);
      widget.reset();
      return widget;
    });
    this.fitNext();
    scene.on('resize', this.fitNext, this);
    this.fitTracks();
    container.on('resize', this.fitTracks, this);
  }

  /** Shows another ground, or the same one anew. */
  showGround(): void {
    const { sceneContentNode: scene, nextSceneNode: next, refreshAniComp: sweep } = this;
    for (const node of [scene, next]) stopTweens(node);
    scene.x = 0;
    next.active = false;
    this.fitNext();
    sweep.node.active = false;
    sweep.refreshTrackCb = MiboRallyNewUtils.instance.emputyFunc;
    stopSound('tractor');
    this.resetTracks();
    for (const widget of this.currentTrackItemArray) widget.isReadyShow = true;
    this.updateTracks(this.currentTrackItemArray.keys());
  }

  resetTracks(): void {
    this.currentTrackItemArray.forEach((widget, idx) => {
      widget.reset(rally.currentDomains?.tracks[idx]);
    });
  }

  updateTracks(indexes: Iterable<number>): void {
    for (const idx of indexes) {
      const state = rally.currentDomains?.tracks[idx];
      this.unsown.delete(idx);
      if (state) this.currentTrackItemArray[idx]?.updateTrack(state);
    }
  }

  /** The old items shrink away, and the new ones come up behind the tractor. */
  sow(indexes: readonly number[]): void {
    playSound('refresh');
    for (const idx of indexes) {
      this.unsown.add(idx);
      this.currentTrackItemArray[idx]?.playSmallAni();
    }
    this.refreshAniComp.refreshTrackCb = (idx) => {
      if (!this.unsown.has(idx)) return;
      this.currentTrackItemArray[idx]?.reset();
      this.updateTracks([idx]);
    };
    this.refreshAniComp.play();
  }

  slideTo(fid: string): void {
    const { sceneContentNode: scene, nextSceneNode: next } = this;
    if (rally.isShown(fid)) {
      Log.Warn('相同场景不切换');
      return;
    }
    for (const node of [scene, next]) stopTweens(node);
    next.active = true;
    tween(scene).to(0.5, { x: -scene.width }, { easing: 'sineOut' }).start();
    tween(next)
      .to(0.5, { x: 0 }, { easing: 'sineOut' })
      .call(() => void this.visit(fid))
      .start();
  }

  /** The next scene waits beside the screen until it slides in. */
  private fitNext(): void {
    const { nextSceneNode: next } = this;
    next.width = this.sceneContentNode.width;
    if (!next.active) next.x = next.width;
  }

  private fitTracks(): void {
    const { height } = this.battleItemContainerNode;
    for (const widget of this.currentTrackItemArray) widget.setPosZoon(battleItemMinY, height - battleItemMinY);
  }

  /** Asks for another ground. If that doesn't come, the old one shows again. */
  private async visit(fid: string): Promise<void> {
    this.resetTracks();
    const { failure } = await this.wait(rally.reqDomainsInfo(fid, rally.roomId));
    if (failure && this.nextSceneNode.active) this.showGround();
  }

  playTrackSupportAni(): void {
    for (const widget of this.currentTrackItemArray) widget.playTrackSupportAni();
  }
}
