import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { GuildSign } from '#live/panel/guild-sign';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import {
  EMemberChangeType,
  PlanetExpUpdateEvent,
  PlanetInfoInitEvent,
  PlanetInfoUpdateEvent,
  PlanetMemberUpdateEvent,
} from '../planet.api';

const guild = PlanetDataMgr.instance;

/** What a board shows of a guild. */
export interface BoardInfo {
  planetId: string;
  members: readonly unknown[];
  baseInfo?: { name: string; level: number; exp: number };
}

/** The wooden sign with a guild's name, size and level. It follows the player's own guild until `unbindEvents`. */
export class PlanetInfoBoard extends GuildSign {
  private noNeedBindEvents = false;

  protected override onLoad(): void {
    if (this.noNeedBindEvents) return;
    for (const event of [PlanetInfoInitEvent, PlanetInfoUpdateEvent, PlanetExpUpdateEvent])
      event.on(this.refresh, this);
    PlanetMemberUpdateEvent.on(this.onMemberUpdate, this);
  }

  protected override onStart(): void {
    if (guild.infoInitFinish) this.refresh();
  }

  /** For a board that shows another guild. */
  unbindEvents(): void {
    this.noNeedBindEvents = true;
  }

  /** The guild's tables must be loaded. */
  setPlanetInfo({ planetId, members, baseInfo }: BoardInfo): void {
    const { name, level, exp } = baseInfo!;
    const need = guild.getLevelCfgByLevel(level)?.levelExp ?? 0;
    this.write({ name, planetId, members: members.length, capacity: guild.getMemberCapacity(level), level, exp, need });
  }

  private onMemberUpdate(_code: number, _userId: string, change: EMemberChangeType): void {
    if (change === EMemberChangeType.Join || change === EMemberChangeType.Leave) this.refresh();
  }

  private refresh(): void {
    if (this.noNeedBindEvents) return;
    try {
      this.setPlanetInfo(guild.getPlanetInfo());
    } catch (error) {
      Log.Error('公会信息面板设置失败', error);
      tell('公会信息面板设置失败');
    }
  }
}
