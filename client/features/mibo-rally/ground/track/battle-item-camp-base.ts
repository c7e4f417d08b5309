import { Component } from '#engine';
import type { CampInfo, TrackState } from '#messages/rally';
import type { StopType, TrackPhase } from '#rules/rally/track';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import type { BattleItemPlayerBase, SquadSetting } from './battle-item-player-base';
import { squad } from './squad';
import { outwards } from './track-measures';

type SideSetting = Omit<SquadSetting, 'idx' | 'isGrandPrize'>;

/** Both sides stand this much further from a bowl, because its bubble is larger than an ingot's. */
const BOWL_ROOM = 80;

/** The defenders or the raiders of a track: a squad for each camp. */
export class BattleItemCampBase extends Component {
  /** One squad for each place in the side. Squads without a camp are hidden. */
  playerItemList: BattleItemPlayerBase[] = [];

  private setting!: SideSetting;
  private isGrandPrize = false;
  private isInit = false;
  private idx = 0;

  importComponents(setting: SideSetting): void {
    this.setting = setting;
  }

  /** Only the first call after a reset counts. */
  init(track: TrackState): void {
    if (this.isInit) return;
    this.isInit = true;
    this.idx = track.idx;
    this.isGrandPrize = MiboRallyNewUtils.instance.judgeIsTrackHasItem(track);
    this.node.y = this.isGrandPrize ? BOWL_ROOM * outwards(this.setting.isDefend) : 0;
  }

  /** Compares each camp with the one that had its place before, even if that was another player's. */
  updateTrackState(previous: TrackPhase, lastCamps: CampInfo[], camps: CampInfo[], stopType: StopType): void {
    camps.forEach((camp, index) => {
      const item = this.playerItemList[index] ?? this.createPlayerItem();
      item.setPosition(index, camps.length);
      item.updateTrackState(previous, lastCamps[index], camp, stopType);
    });
    for (const item of this.playerItemList.slice(camps.length)) item.resetTrack();
  }

  /** @param room The way from the item to this side's end of the ground. */
  keepWithin(room: number): void {
    for (const item of this.playerItemList) item.keepWithin(room - Math.abs(this.node.y));
  }

  doFinish(point: number): void {
    for (const item of this.playerItemList) item.doFinish(point);
  }

  playTrackSupportAni(): void {
    for (const item of this.playerItemList) item.playTrackSupportAni();
  }

  reset(): void {
    for (const { node } of this.playerItemList.splice(0)) node.destroy();
    this.isInit = false;
  }

  private createPlayerItem(): BattleItemPlayerBase {
    const item = squad(this.node, this.setting.isDefend);
    item.importComponents({ ...this.setting, isGrandPrize: this.isGrandPrize, idx: this.idx });
    this.playerItemList.push(item);
    return item;
  }
}
