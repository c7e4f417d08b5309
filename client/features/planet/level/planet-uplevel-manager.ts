import { OnDialogCloseEvent } from '#core/events/event-bus';
import { Log } from '#core/log';
import { ResConfig, type ResStruct } from '#core/res-config';
import { readRecord, removeItem, writeRecord } from '#core/save/items';
import { Component, type Node } from '#engine';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { openDialog } from '#ui/dialog';
import type { PlanetLobbyState } from '../lobby/planet-lobby-state';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { EBaseInfoChangeType, PlanetInfoInitEvent, PlanetInfoUpdateEvent, QuitPlanetEndEvent } from '../planet.api';

const KEY = 'planetLevel';

/** The guild and level that the player last saw on this device. */
interface Seen {
  planetId: string;
  level: number;
}

/** Notices that the guild has a new level, at once or at the next visit, and celebrates it once. */
export class PlanetUplevelManager extends Component {
  state!: PlanetLobbyState;
  uplevelTipNode!: Node;
  uplevelBtn!: UiButton;

  private hasUpLevelEvent = false;

  protected override onLoad(): void {
    this.uplevelBtn.onClick(() => this.celebrate(), SECOND);
    PlanetInfoInitEvent.on(this.onSnapshot, this);
    PlanetInfoUpdateEvent.on(this.onChange, this);
    OnDialogCloseEvent.on(this.onDialogClose, this);
    QuitPlanetEndEvent.on(() => removeItem(KEY), this);
  }

  private onSnapshot(): void {
    const before = readRecord<Seen>(KEY);
    const now = remember();
    if (before?.planetId === now.planetId && before.level < now.level) this.celebrate();
    else Log.Info(before ? '等级一样不播放升级效果' : '无缓存，不播放升级效果');
  }

  private onChange(change: EBaseInfoChangeType): void {
    if (change !== EBaseInfoChangeType.Level) return;
    remember();
    this.uplevelTipNode.active = true;
    this.hasUpLevelEvent = true;
  }

  /** Tasks bring the experience, so players who close the tasks see the new level without a tap on the hint. */
  private onDialogClose({ path }: ResStruct): void {
    if (this.hasUpLevelEvent && path === ResConfig.planetTaskNewPop.path) this.celebrate();
  }

  private celebrate(): void {
    const startCb = (done: () => void): void => {
      this.uplevelTipNode.active = false;
      this.hasUpLevelEvent = false;
      void openDialog(ResConfig.planetUpLevelPop, {}, { inTurn: true }).closed.then(done);
    };
    this.state.pushAni({ key: 'uplevel', target: this, startCb });
  }
}

function remember(): Seen {
  const { planetId, baseInfo } = PlanetDataMgr.instance.getPlanetInfo();
  const seen = { planetId, level: baseInfo?.level ?? 0 };
  writeRecord(KEY, seen);
  return seen;
}
